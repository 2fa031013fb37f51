import { Logger } from './Logger.ts';
import { mgrNative, type SdkController, type SdkMessage } from './mgrNative.ts';

type Callback = (data: never) => void;

/** How the game talks to its channel: it sends commands, and hears the answers by their names. */
export class SDKBridge {
  private static bInited = false;
  private static readonly m_callbacks = new Map<string, Callback>();

  /** Starts the SDK, once. Until then nothing is sent. */
  static init(controller: SdkController) {
    if (this.bInited) return;
    this.bInited = true;
    mgrNative.onLoad(controller, (message) => this.recieveFromSdk(message));
  }

  /** `Data` is what this answer holds. */
  static registerCmd<Data>(cmd: string, callback: (data: Data) => void) {
    if (this.m_callbacks.has(cmd)) Logger.warn('the cmd has registed:', cmd);
    this.m_callbacks.set(cmd, callback);
  }

  /** False if the SDK could not be reached: then there will be no answer. */
  static sendToSdk(cmd: string, data: object): boolean {
    if (!this.bInited) return true;
    const told = mgrNative.callNative('sendMsgToSdk', { cmd, data });
    return !(told instanceof Object && 'error' in told);
  }

  static recieveFromSdk({ cmd = '', data }: SdkMessage) {
    const callback = this.m_callbacks.get(cmd);
    if (callback) callback(data as never);
    else Logger.warn(`SDKBridge.recieveFromSdk can't find callback with cmd: ${cmd}`);
  }
}
