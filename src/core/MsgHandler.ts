import type { Messages } from './BASE_MSG.ts';
import { isKept, isNodeVaild } from './isNodeVaild.ts';
import { Logger } from './Logger.ts';

/** Names that the table does not know are welcome and may carry anything. */
type Payload<Name> = Name extends keyof Messages ? Messages[Name] : unknown;
type Sent<Name> = void extends Payload<Name> ? [payload?: Payload<Name>] : [payload: Payload<Name>];

/** Handlers by message. Those of unknown messages say themselves what they expect. */
export type Handlers<Name extends string> = {
  [Each in Name]: (payload: Each extends keyof Messages ? Messages[Each] : never) => void;
};

interface Listener {
  owner: object;
  handler: (this: object, payload: unknown) => void;
}

/** Carries messages between objects that need not know each other. */
export class MsgHandler {
  /** By message, in the order of registration. Lists are replaced, never changed: one may be in use. */
  private static readonly listeners = new Map<string, Listener[]>();

  /** These do not listen for a while. */
  private static readonly deaf = new WeakSet<object>();

  /** From now on the owner hears these messages, until it or its node is destroyed. */
  static registerListeners<Name extends string>(owner: object, handlers: Handlers<Name>) {
    this.forgetDestroyed();
    for (const [name, handler] of Object.entries(handlers) as [string, Listener['handler']][]) {
      const listeners = this.listeners.get(name) ?? [];
      if (listeners.some((listener) => listener.owner === owner)) {
        Logger.log(`[警告] MsgHandler.registerListeners msg重复注册！ msgName=${name}`);
      } else {
        this.listeners.set(name, [...listeners, { owner, handler }]);
      }
    }
  }

  /** When it returns, everybody has heard the message. */
  static sendMsg<Name extends string>(name: Name, ...payload: Sent<Name>): void;
  static sendMsg(name: string, payload?: unknown) {
    for (const { owner, handler } of this.listeners.get(name) ?? []) {
      // Those before it may have closed its panel.
      if (!isNodeVaild(owner) || this.deaf.has(owner)) continue;
      try {
        handler.call(owner, payload);
      } catch (error) {
        Logger.catchError(`MsgHandler.sendMsg:${name}`, error);
      }
    }
  }

  /** A list may be a payload, too. */
  static readonly sendMsgWithArray = this.sendMsg;

  /** The owner hears nothing until he listens again. @public */
  static stopProcMsg(owner: object) {
    this.deaf.add(owner);
  }

  /** @public */
  static startProcMsg(owner: object) {
    this.deaf.delete(owner);
  }

  private static forgetDestroyed() {
    for (const [name, listeners] of this.listeners) {
      const living = listeners.filter(({ owner }) => isKept(owner));
      this.listeners.set(name, living);
    }
  }
}
