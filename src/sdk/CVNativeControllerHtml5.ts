import { CVSdkMiddleware } from './CVSdkMiddleware.ts';

/** The SDK's only door to the game. Only texts pass: neither side needs the other's code. */
export class CVNativeControllerHtml5 {
  /** `gameCallback` gets every answer. */
  static init(gameCallback: (text: string) => void) {
    CVSdkMiddleware.registerOnResponseCallback(gameCallback);
  }

  static initCvsdk() {
    return JSON.stringify({ ret: CVSdkMiddleware.initCvsdk() });
  }

  static sendMsgToSdk(text: string) {
    return JSON.stringify({ ret: CVSdkMiddleware.request(text) });
  }

  static isAllowStartGame() {
    return CVSdkMiddleware.isAllowStartGame();
  }
}
