import type { CVEvent } from './CVEvent.ts';
import { CVSDK } from './CVSDK.ts';

export type CVCallback = (event: CVEvent) => void;

/** A callback for one kind of event. */
export class CVEventListener {
  private bNeedRemove = false;

  constructor(
    readonly type: string,
    readonly priority: number,
    readonly callback: CVCallback,
    private readonly bDispatchOnce: boolean,
  ) {}

  isDispatchOnce() {
    return this.bDispatchOnce;
  }

  isNeedRemove() {
    return this.bNeedRemove;
  }

  markNeedRemove() {
    this.bNeedRemove = true;
  }

  /** False if it failed: then nobody has heard of the event. */
  triggerCallback(event: CVEvent) {
    try {
      this.callback(event);
      return true;
    } catch (error) {
      CVSDK.console.error('CVEventListener.triggerCallback has exception!', error);
      return false;
    }
  }
}
