import { cConfig } from '../src/sdk/cConfig.ts';
import { CVSDK } from '../src/sdk/CVSDK.ts';
import { CVSdkManager } from '../src/sdk/CVSdkManager.ts';
import { CVSdkMiddleware } from '../src/sdk/CVSdkMiddleware.ts';

interface Message {
  cmd: string;
  data: Record<string, unknown>;
}

/** The game as the SDK sees it: it asks, and hears the answers. */
export const sdkGame = {
  /** Since the last look. */
  heard: [] as Message[],

  start() {
    CVSDK.console.allowConsole = false;
    cConfig.i_sdk_demo_video_seconds = 0;
    CVSdkMiddleware.registerOnResponseCallback((text) => {
      sdkGame.heard.push(JSON.parse(text) as Message);
    });
    CVSdkManager.getInstance().initCvsdk();
    return sdkGame.ask('/c/setVersion');
  },

  /** The answers that come at once. */
  ask(cmd: string, data: object = {}) {
    sdkGame.heard = [];
    CVSdkManager.getInstance().onRequest(JSON.stringify({ cmd, data }));
    return sdkGame.heard;
  },
};
