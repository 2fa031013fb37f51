import { Logger } from './Logger.ts';
import { Timer } from './Timer.ts';
import { guard } from '../engine/guard.ts';

/** What the game needs of the publisher's SDK. Whoever starts the game brings the two together. */
export interface SdkController {
  init(onAnswer: (text: string) => void): void;
  isAllowStartGame(): boolean;
  /** These are called by name, with a JSON text, and answer with one. */
  initCvsdk(text: string): string;
  sendMsgToSdk(text: string): string;
}

/** The app around the game, on a phone that has installed it. */
export interface NativeApp {
  system: 'iOS' | 'Android';
  exit(): void;
  onBackPressed?(): void;
}

/** An answer, or a text that nobody understands. */
export interface SdkMessage {
  cmd?: string;
  data?: unknown;
  text?: string;
}

/** Carries texts to the SDK. Its answers wait for the next tick: nobody hears one while asking. */
export class mgrNative {
  /** In a browser there is none. An app says here that it is there, before the game starts. */
  static app?: NativeApp;
  private static controller?: SdkController;
  private static receiver?: (message: SdkMessage) => void;
  private static readonly nativeCallbackPending: SdkMessage[] = [];

  /** Starts the whole SDK. `receiver` gets its answers. */
  static onLoad(controller: SdkController, receiver: (message: SdkMessage) => void) {
    this.controller = controller;
    this.receiver = receiver;
    controller.init(ONHTML5CALLBACK);
    this.callNative('initCvsdk', null);
    Timer.callLoop(1 / 60, () => this.onTimer(), true);
  }

  /** The channel may want the player to wait. Without an SDK nobody can. */
  static isAllowStartGame() {
    return this.controller?.isAllowStartGame() ?? true;
  }

  static callNative(method: string, args: object | null = {}): unknown {
    try {
      const controller = this.controller as unknown as Record<string, (text: string) => string>;
      return JSON.parse(controller[method](JSON.stringify(args)));
    } catch (error) {
      Logger.warn('mgrNative._callNativeHtml5 jsonStr error!', error);
      return { error };
    }
  }

  static onNativeCallback(message: SdkMessage) {
    this.nativeCallbackPending.push(message);
  }

  /** Hands out everything, also what the receivers' own questions bring in meanwhile. */
  private static onTimer() {
    while (this.nativeCallbackPending.length > 0) {
      const [message] = this.nativeCallbackPending.splice(0, 1);
      guard(() => this.receiver?.(message));
    }
  }
}

/** The SDK calls this with every answer. */
function ONHTML5CALLBACK(text: string) {
  Logger.log('on ONHTML5CALLBACK', text);
  mgrNative.onNativeCallback(parse(text));
}

function parse(text: string): SdkMessage {
  try {
    return JSON.parse(text) as SdkMessage;
  } catch {
    Logger.warn('mgrNative._onNativeCallbackJs jsonStr error!');
    return { text };
  }
}
