import { CVConst } from './CVConst.ts';
import { CVEvent, type Payload } from './CVEvent.ts';
import { CVEventListener, type CVCallback } from './CVEventListener.ts';
import { CVSDK } from './CVSDK.ts';

/** How the parts of the SDK hear of the game and of each other, by priority. */
export class CVEventDispatcher {
  private static _instance?: CVEventDispatcher;
  private readonly allListeners = new Map<string, CVEventListener[]>();

  static getInstance() {
    return (this._instance ??= new CVEventDispatcher());
  }

  /** `Data` is what the sender of this event promises. What the game sends promises nothing. */
  addListener<Data = Payload>(
    type: string,
    priority: number,
    callback: (event: CVEvent<Data>) => void,
  ) {
    return this._addListener(type, priority, callback as CVCallback, false);
  }

  /** Like `addListener`, but hears of one event only. */
  once<Data = Payload>(type: string, priority: number, callback: (event: CVEvent<Data>) => void) {
    return this._addListener(type, priority, callback as CVCallback, true);
  }

  removeListenerByCallback(type: string, callback: (event: never) => void) {
    this.remove(type, (listener) => listener.callback === callback);
  }

  /** @public */
  removeListenersByType(type: string) {
    this.remove(type, () => true);
  }

  /** Whether anybody took care of it. */
  dispatch(event: string | CVEvent, data: object = {}) {
    return this._inner_dispatch('dispatch', event, data).isCalled;
  }

  /** The answer to a question, or null. */
  dispatchWithReturn(event: string | CVEvent, data: object = {}) {
    return this._inner_dispatch('dispatchWithReturn', event, data).returnValue;
  }

  private _addListener(type: string, priority: number, callback: CVCallback, isOnce: boolean) {
    if (priority < CVConst.PRIORITY_NONE) {
      this.removeListenerByCallback(type, callback);
      return false;
    }
    const listeners = this.allListeners.get(type) ?? [];
    if (listeners.some((other) => other.callback === callback)) {
      CVSDK.console.warn('CVEventDispatcher._addListener callback already exists:', type);
      return false;
    }
    const listener = new CVEventListener(type, priority, callback, isOnce);
    // Sorting keeps the order of equals: who came first is still first.
    this.allListeners.set(
      type,
      [...listeners, listener].sort((a, b) => b.priority - a.priority),
    );
    return true;
  }

  private _inner_dispatch(operation: string, event: string | CVEvent, data: object) {
    const sent = typeof event === 'string' ? new CVEvent(event, data as Payload) : event;
    // Lists are replaced, never changed, so this one stays whole whatever the callbacks do to it.
    const listeners = this.allListeners.get(sent.type);
    if (CVConst.B_INNER_DEBUG) {
      CVSDK.console.log(`CVEventDispatcher.${operation}`, sent.type, sent.data);
      if (!listeners) CVSDK.console.log('  listeners not found');
    }

    let isCalled = false;
    for (const listener of listeners ?? []) {
      if (listener.isNeedRemove()) continue;
      if (listener.isDispatchOnce()) listener.markNeedRemove();
      if (listener.triggerCallback(sent)) isCalled = true;
      if (sent.isPropagationStoped()) break;
    }
    this.remove(sent.type, (listener) => listener.isNeedRemove());
    return { isCalled, returnValue: sent.getReturnValue() };
  }

  private remove(type: string, isMeant: (listener: CVEventListener) => boolean) {
    const listeners = this.allListeners.get(type);
    if (!listeners?.some(isMeant)) return;
    this.allListeners.set(
      type,
      listeners.filter((listener) => !isMeant(listener)),
    );
  }
}
