import { mgrAdv } from '../src/host/mgrAdv.ts';
import { mgrChannel } from '../src/host/mgrChannel.ts';
import { mgrSdk } from '../src/host/mgrSdk.ts';
import { SDKBridge } from '../src/core/SDKBridge.ts';
import { cop_db } from '../src/core/cop_db.ts';
import { Global } from '../src/core/Global.ts';
import { Loop } from '../src/engine/Loop.ts';
import { camera } from '../src/sdk/camera.ts';
import { cConfig } from '../src/sdk/cConfig.ts';
import { CVNativeControllerHtml5 } from '../src/sdk/CVNativeControllerHtml5.ts';
import { CVSDK } from '../src/sdk/CVSDK.ts';
import { economy } from './economy.ts';

const defaults = structuredClone(cop_db);

/** The game and its simulated channel, which answers in the next frame. */
export const channelGame = {
  /** What the player was told. */
  tips: [] as string[],

  /** All is up and running, with only the rows that a test needs. */
  begin(rows: Record<string, object> = {}) {
    CVSDK.console.allowConsole = false;
    cConfig.i_sdk_demo_video_seconds = 0;
    // There is nothing to film. The menu for friends stays open until a test says what was chosen.
    camera.act = () => {};
    Object.assign(navigator, { canShare: () => true, share: () => new Promise(() => {}) });
    Object.assign(cop_db, structuredClone(defaults));
    economy.begin(rows);
    SDKBridge.init(CVNativeControllerHtml5);
    mgrSdk.init();
    mgrAdv.init();
    mgrSdk.setVersion();
    mgrChannel.onLoad();
    Loop.step();
    Global.sendMsg('BASE_MGR_LOADED');
    channelGame.tips.length = 0;
  },

  /** The channel says something that nobody has asked for. */
  say(cmd: string, data?: object) {
    SDKBridge.recieveFromSdk({ cmd, data });
  },
};

Global.registerListeners(channelGame, {
  UI_SHOW_TIP: (text) => void channelGame.tips.push(text),
});
