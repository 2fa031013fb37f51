import { CVSDK } from './CVSDK.ts';
import { CVSdkManager } from './CVSdkManager.ts';
import { theSdk } from './theSdk.ts';

/** Stands between the game and the SDK, so that no failure of the one reaches the other. */
export class CVSdkMiddleware {
  static initCvsdk() {
    return attempt(() => CVSdkManager.getInstance().initCvsdk());
  }

  static request(text: string) {
    return attempt(() => CVSdkManager.getInstance().onRequest(text));
  }

  static isAllowStartGame() {
    return CVSdkManager.getInstance().isAllowStartGame();
  }

  static registerOnResponseCallback(callback: (text: string) => void) {
    theSdk.onResponse = callback;
  }

  static onResponse(text: string) {
    theSdk.onResponse?.(text);
  }
}

/** Whether it went well. */
function attempt(run: () => void) {
  try {
    run();
    return true;
  } catch (error) {
    CVSDK.console.error(error);
    return false;
  }
}
