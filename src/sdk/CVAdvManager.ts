/*
 * Turns the game's commands to open, close or click an ad into events for channel modules, and
 * answers at once where nothing can be done. A request to open passes through open(), where an
 * item is made, registered in playingAdvItems and checked against the limits, and then through
 * show(), which starts its timer and offers it to the modules. What they report afterwards arrives
 * in the inherited stage methods, which give the final answer. init() has to run before commands
 * are heard. Pausing and resuming the game splits a banner's time into separate reports.
 */
import { kindOf } from './advKinds.ts';
import { addCheckerSection } from './addCheckerSection.ts';
import { CVAdvItem } from './CVAdvItem.ts';
import { CVAdvStages } from './CVAdvStages.ts';
import { CVConfig } from './CVConfig.ts';
import { CVConst } from './CVConst.ts';
import type { CVEvent, Payload } from './CVEvent.ts';
import { CVEventDispatcher } from './CVEventDispatcher.ts';
import { CVSDK } from './CVSDK.ts';
import { CVTools } from './CVTools.ts';
import { theSdk } from './theSdk.ts';

/**
 * Takes the game's ad requests where no channel module has taken them before: refuses what comes too
 * soon or too often, and hands the rest to whichever module can show it.
 */
export class CVAdvManager extends CVAdvStages {
  private isFirstPlayVideo = true;

  init() {
    this.limits.init();
    addCheckerSection(CVConst.PRIORITY_NONE, () => this.limits.section());
    this.serve(CVConst.CMD_OPEN_ADV, (data) => this.open(data));
    this.serve(CVConst.CMD_CLOSE_ADV, (data) => this.close(data));
    this.serve(CVConst.CMD_CLOSE_NATIVE_ADV, (data) => this.closeNative(data));
    this.serve(CVConst.CMD_CLICK_NATIVE_ADV, (data) => this.clickNative(data));

    const bus = CVEventDispatcher.getInstance();
    bus.addListener(CVConst.CMD_SDK_ON_GAME_PAUSE, CVConst.PRIORITY_NONE, () => {
      this.logBanner('onCmdSdkOnGamePause');
      this.reportBanner();
    });
    bus.addListener(CVConst.CMD_SDK_ON_GAME_RESUME, CVConst.PRIORITY_NONE, () => {
      this.logBanner('onCmdSdkOnGameResume');
      // The seconds before the pause are already reported, so counting starts again here and the
      // time away is left out.
      if (this.banner) this.banner.since = CVTools.time();
    });
  }

  private logBanner(operation: string) {
    const { banner } = this;
    CVSDK.console.log(`CVAdvManager.${operation} bannerIsShowing:`, !!banner, banner?.since);
  }

  private serve(command: string, run: (data: Payload) => void) {
    const listener = (event: CVEvent) => {
      event.stopImmediatePropagation();
      run(event.data);
    };
    CVEventDispatcher.getInstance().addListener(command, CVConst.PRIORITY_NONE, listener);
  }

  private open(data: Payload) {
    // Must come before the limits are asked, or the first request of a new day could fail on
    // yesterday's count.
    this.limits.tryDailyRefresh();
    const item = new CVAdvItem(String(data.advId), data.userData, data.tag);
    const { advId, advType, serialId } = item;
    CVSDK.console.log(
      `CVAdvManager.onCmdOpenAdv advId:[${advId}] advType:[${advType}] serialId:[${serialId}]`,
    );
    if (!advType) {
      // Answered directly: responseOpenAdvResult() would drop the answer, as this item is not
      // registered.
      answer(CVConst.CMD_OPEN_ADV_RESULT, 0, 'advType not found', data);
      return;
    }
    // The running request keeps its place in the map and its timer; only the newcomer is turned
    // down.
    if (this.playingAdvItems.get(advId)?.bRequesting) {
      CVSDK.console.log('广告请求中，请勿重复请求');
      answer(CVConst.CMD_OPEN_ADV_RESULT, 0, '广告请求中，请勿重复请求', data);
      return;
    }

    item.advData = { ...data, serialId };
    // Registered before the limits are checked, because a refusal goes through
    // responseOpenAdvResult(), which speaks for the registered item alone.
    this.playingAdvItems.set(advId, item);
    theSdk.manager.statisManager.reportAdvTotalRequest(item);
    const refusal = this.limits.refusal(advType);
    if (refusal) this.responseOpenAdvResult(0, refusal, item);
    else this.show(item);
  }

  private show(item: CVAdvItem) {
    const kind = kindOf(item.advType);
    if (!kind) {
      CVSDK.console.warn(`CVAdvManager.onCmdOpenAdv unknown advType! advId=[${item.advId}]`);
      this.responseOpenAdvResult(0, 'unknown advType', item);
      return;
    }
    const bus = CVEventDispatcher.getInstance();
    // The timer starts before the modules are called, so that one that answers at once can stop
    // it. The configured value is in milliseconds.
    item.startimeoutTimer(CVConfig.getNumber(kind.timeout) / 1000);
    bus.dispatch(kind.prepare, item);
    // If no module takes the ad, the game hears so now and need not wait for the timer.
    if (!bus.dispatch(kind.show, item)) this.responseOpenAdvResult(0, '无模块响应', item);
    if (item.advType === 'video') this.tellOfVideo(item.tag);
  }

  /** Channels want to know how soon players come to their first video. */
  private tellOfVideo(tag: unknown) {
    const bus = CVEventDispatcher.getInstance();
    const seconds = Math.floor(this.limits.secondsSinceStart);
    const limit = 't_sdk_miniplay_game_adv_point_first_click_event_report_time_limit';
    if (this.isFirstPlayVideo && seconds < CVConfig.getNumber(limit)) {
      const first = CVConfig.getText('s_sdk_miniplay_game_adv_point_first_click_event_id');
      bus.dispatch(CVConst.CMD_SDK_CHANNEL_TALLYHUB_POST, [first, tag, String(seconds)]);
    }
    // Cleared even if the first video came too late: with a limit of 60, a first video at 75
    // seconds sends no first event, and neither does a later one.
    this.isFirstPlayVideo = false;
    const every = CVConfig.getText('s_sdk_miniplay_game_click_video_event_id');
    bus.dispatch(CVConst.CMD_SDK_CHANNEL_TALLYHUB_POST, [every, tag]);
  }

  private close(data: Payload) {
    const item = this.itemOf(CVConst.CMD_CLOSE_ADV_RESULT, data);
    if (!item) return;
    CVSDK.console.log(`CVAdvManager.onCmdCloseAdv advId:[${item.advId}] advType:[${item.advType}]`);
    const kind = kindOf(item.advType);
    if (kind) CVEventDispatcher.getInstance().dispatch(kind.close, item);
    if (item.advType === 'banner') {
      // The last seconds are reported while the banner is still set; clearing it then keeps a
      // later pause from reporting them again.
      this.reportBanner();
      this.banner = undefined;
    }
    answer(CVConst.CMD_CLOSE_ADV_RESULT, 1, '关闭成功', data);
  }

  private closeNative(data: Payload) {
    const advItem = this.itemOf(CVConst.CMD_CLOSE_NATIVE_ADV_RESULT, data);
    if (!advItem) return;
    const event = { advItem, closeType: data.closeType };
    CVEventDispatcher.getInstance().dispatch(CVConst.CMD_SDK_CLOSE_NATIVE_ADV, event);
    answer(CVConst.CMD_CLOSE_NATIVE_ADV_RESULT, 1, '关闭成功', data);
  }

  private clickNative(data: Payload) {
    const item = this.itemOf(CVConst.CMD_CLICK_NATIVE_ADV_RESULT, data);
    if (!item) return;
    CVEventDispatcher.getInstance().dispatch(CVConst.CMD_SDK_CLICK_NATIVE_ADV, item);
    answer(CVConst.CMD_CLICK_NATIVE_ADV_RESULT, 1, '汇报成功', data);
  }

  /** The ad that is meant. Without one the game is told so. */
  private itemOf(command: string, data: Payload) {
    // Ids are kept as strings, so a game that sends the number 4 finds the ad registered as '4'.
    const item = this.playingAdvItems.get(String(data.advId));
    if (!item) answer(command, 0, 'adv not found!', data);
    return item;
  }
}

/**
 * The ad id and the user data go back as they came, which lets the game match answer and request.
 */
function answer(command: string, code: number, msg: string, { advId, userData }: Payload) {
  theSdk.manager.response(command, { code, msg, advId, userData });
}
