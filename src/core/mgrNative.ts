import { Base64 } from './Base64.ts';
import { Logger } from './Logger.ts';
import { Timer } from './Timer.ts';
import { guard } from '../engine/guard.ts';

/** What the game needs of the publisher's SDK. `Main.ts` brings the two together. */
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
  /** Calls a method of the app's own SDK with a text, and gives the one that it answers. Without it the page's SDK serves. */
  call?(className: string, method: string, text: string): string;
}

declare global {
  /** An app leaves itself here before the game starts. */
  var nativeApp: NativeApp | undefined;
}

/** The SDK's own classes in an app. */
const JAVA_FILE_PATH = 'demo/CVNativeController';
const OC_FILE_NAME = 'CVNativeController';

/** An answer, or a text that nobody understands. */
export interface SdkMessage {
  cmd?: string;
  data?: unknown;
  text?: string;
}

/**
 * Carries texts to the SDK: the one that comes with the game, or on phones the one of the app. Its answers
 * wait for the next tick, so nobody hears one while asking.
 */
export class mgrNative {
  static app = globalThis.nativeApp;
  private static controller?: SdkController;
  private static receiver?: (message: SdkMessage) => void;
  private static readonly nativeCallbackPending: SdkMessage[] = [];

  /** Starts the whole SDK. `receiver` gets its answers. */
  static onLoad(controller: SdkController, receiver: (message: SdkMessage) => void) {
    this.controller = controller;
    this.receiver = receiver;
    Object.assign(globalThis, { JAVACALLBACK: hearPhone, OCCALLBACK: hearPhone });
    this.registerNativeCallback();
    Timer.callLoop(1 / 60, () => this.onTimer(), true);
  }

  static isHtml5Platform() {
    return !this.app?.call;
  }

  /** The channel may want the player to wait. Without an SDK in the page nobody can. */
  static isAllowStartGame() {
    return !this.isHtml5Platform() || (this.controller?.isAllowStartGame() ?? true);
  }

  static callNative(method: string, args: object | null = {}): unknown {
    try {
      return JSON.parse(this.call(method, JSON.stringify(args)));
    } catch (error) {
      Logger.warn(`mgrNative.callNative ${method} jsonStr error!`, error);
      return { error };
    }
  }

  static onNativeCallback(message: SdkMessage) {
    this.nativeCallbackPending.push(message);
  }

  /** Tells the SDK where its answers go, and lets it begin. */
  private static registerNativeCallback() {
    if (this.isHtml5Platform()) {
      this.controller?.init(ONHTML5CALLBACK);
      this.callNative('initCvsdk', null);
      return;
    }
    // One wants the bare name, the other an object.
    if (this.app?.system === 'Android') guard(() => this.call('setCallFuncName', 'JAVACALLBACK'));
    else this.callNative('setCallbackName', { callbackName: 'OCCALLBACK' });
    this.callNative('initCVSDK');
  }

  private static call(method: string, text: string): string {
    const { app } = this;
    if (app?.call) {
      return app.system === 'Android'
        ? app.call(JAVA_FILE_PATH, method, text)
        : app.call(OC_FILE_NAME, `${method}:`, text);
    }
    const controller = this.controller as unknown as Record<string, (text: string) => string>;
    return controller[method](text);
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
  mgrNative.onNativeCallback(parse(text) ?? complain(text));
}

/** Phones send theirs in Base64, and some as they are. */
function hearPhone(text: string) {
  const decoded = parse(Base64.decode(text));
  if (decoded) mgrNative.onNativeCallback(decoded);
  else ONHTML5CALLBACK(text);
}

function complain(text: string): SdkMessage {
  Logger.warn('mgrNative: an answer that is no JSON');
  return { text };
}

function parse(text: string): SdkMessage | undefined {
  try {
    return JSON.parse(text) as SdkMessage;
  } catch {
    return undefined;
  }
}
