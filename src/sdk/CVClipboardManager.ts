/*
 * Passes clipboard wishes to whichever channel listens on the event bus, and answers itself when
 * none does. The caller's callback travels inside the event, so the listener calls it directly.
 */
import { CVConst } from './CVConst.ts';
import { CVEventDispatcher } from './CVEventDispatcher.ts';

/** The clipboard, as far as the channel lets us use it. */
export class CVClipboardManager {
  private static _instance?: CVClipboardManager;

  static getInstance() {
    return (this._instance ??= new CVClipboardManager());
  }

  /** Null if there is no clipboard. */
  getClipboardData(finishCallback: (text: string | null) => void) {
    const bus = CVEventDispatcher.getInstance();
    // `dispatch` is false when no listener ran through without failing; the callback then still
    // gets its answer.
    if (!bus.dispatch(CVConst.CMD_SDK_GET_CLIPBOARD_DATA, { finishCallback })) finishCallback(null);
  }

  setClipboardData(text: string, finishCallback: (isDone: boolean) => void) {
    const bus = CVEventDispatcher.getInstance();
    const event = { data: text, finishCallback };
    if (!bus.dispatch(CVConst.CMD_SDK_SET_CLIPBOARD_DATA, event)) finishCallback(false);
  }

  isSupport() {
    const bus = CVEventDispatcher.getInstance();
    // Without an answer this is null, hence false.
    return Boolean(bus.dispatchWithReturn(CVConst.CMD_SDK_IS_SUPPORT_CLIPBOARD));
  }
}
