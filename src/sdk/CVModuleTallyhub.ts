import { CVConfig } from './CVConfig.ts';
import { CVConst } from './CVConst.ts';
import type { CVEvent } from './CVEvent.ts';
import { CVEventDispatcher } from './CVEventDispatcher.ts';
import { CVModuleBase } from './CVModuleBase.ts';
import { CVSDK } from './CVSDK.ts';
import { typeId } from './CVStatisReports.ts';
import { CVTools } from './CVTools.ts';
import { theSdk } from './theSdk.ts';

/** Nobody plays a level longer than this: the device's clock has been changed. */
const LONGEST_LEVEL = 10000;

const TYPES = new Map<unknown, string>([
  [CVConst.STATIS_USER_ACTION_EVENT_LEVEL_START, CVConst.STATIS_TYPE_LEVEL_START_EVENT],
  [CVConst.STATIS_USER_ACTION_EVENT_LEVEL_COMPLETE, CVConst.STATIS_TYPE_LEVEL_COMPLETE_EVENT],
  [CVConst.STATIS_USER_ACTION_EVENT_COIN_CHANGE, CVConst.STATIS_TYPE_COIN_CHANGE_EVENT],
  [CVConst.STATIS_USER_ACTION_EVENT_ITEM_BUY, CVConst.STATIS_TYPE_ITEM_BUY],
  [CVConst.STATIS_USER_ACTION_EVENT_BUY_ACTION, CVConst.STATIS_TYPE_BUY_ACTION],
  [CVConst.STATIS_USER_ACTION_EVENT_COMMON_EVENT, CVConst.STATIS_TYPE_COMMON_EVENT],
  [CVConst.STATIS_USER_ACTION_EVENT_VIDEO_POINT_EVENT, CVConst.STATIS_TYPE_VIDEO_POINT_EVENT],
]);

/** Takes the game's own events for the statistics, and measures how long each level is played. */
export class CVModuleTallyhub extends CVModuleBase {
  /** When each open level was begun, or last come back to. */
  private readonly gameLevelStartMsgList = new Map<string, number>();

  override init() {
    super.init();
    const bus = CVEventDispatcher.getInstance();
    const { PRIORITY_NONE } = CVConst;
    bus.addListener<unknown>(CVConst.CMD_POST_TALLYHUB, 1, (event) =>
      this.take(event, CVConst.CMD_POST_TALLYHUB_RESULT, (values) => this.report(values)),
    );
    bus.addListener<unknown>(CVConst.CMD_TALLYHUB_SERVER, 1, (event) =>
      this.take(event, CVConst.CMD_TALLYHUB_SERVER_RESULT, (values) => this.reportOld(values)),
    );
    bus.addListener(CVConst.CMD_SDK_ON_GAME_RESUME, PRIORITY_NONE, () => this.onGameResume());
    bus.addListener(CVConst.CMD_SDK_ON_GAME_PAUSE, PRIORITY_NONE, () => this.onGamePause());
  }

  private take(event: CVEvent<unknown>, answer: string, report: (values: unknown[]) => void) {
    event.stopImmediatePropagation();
    const values = CVTools.toArray(event.data);
    const isSound = values.length > 0;
    theSdk.manager.response(answer, {
      code: isSound ? 1 : 0,
      message: isSound ? '上报成功' : '数据异常',
    });
    if (isSound) report(values);
  }

  private report([kind, ...values]: unknown[]) {
    const type = TYPES.get(kind);
    if (!type) return;

    const name = String(values[0]);
    switch (kind) {
      case CVConst.STATIS_USER_ACTION_EVENT_LEVEL_START:
        this.gameLevelStartMsgList.set(name, CVTools.time());
        break;
      case CVConst.STATIS_USER_ACTION_EVENT_LEVEL_COMPLETE:
        values.push(this.endLevel(name));
        tellChannel([kind, name]);
        break;
      case CVConst.STATIS_USER_ACTION_EVENT_COMMON_EVENT:
        tellChannel(values);
        break;
      case CVConst.STATIS_USER_ACTION_EVENT_VIDEO_POINT_EVENT:
        tellChannel(['videoPointShow', values[0]]);
    }
    CVSDK.console.log('CVModuleTallyhb.onCmdPostTallyhubpostData typeId:', typeId(type), values);
    theSdk.manager.statisManager.reportUserActionEvent(values, typeId(type));
  }

  /** Events in the words of older games. */
  private reportOld(event: unknown[]) {
    const { statisManager } = theSdk.manager;
    const isTest = statisManager.getPostTallyhubMode() === 1;
    const address = CVConfig.getText(isTest ? 's_sdk_tallyhub_test_url' : 's_sdk_tallyhub_url');
    const newHost = CVConfig.getText('s_sdk_tallyhub_v7_host').toLowerCase();
    if (newHost && address.toLowerCase().includes(newHost)) {
      CVSDK.console.warn('应用确定使用v7版本统计，/c/tallyhubServer接口数据不再进行上报');
      return;
    }

    const [kind, first, second] = event;
    if (kind === CVConst.STATIS_USER_EVENT_POINT_EVENT) {
      statisManager.reportPointEvent(first, second);
      return;
    }
    const level = String(first);
    if (kind === CVConst.STATIS_USER_EVENT_GAME_LEVEL_START) {
      this.gameLevelStartMsgList.set(level, CVTools.time());
    }
    const isEnd = kind === CVConst.STATIS_USER_EVENT_GAME_LEVEL_COMPLETE;
    statisManager.reportUserEvent(isEnd ? [...event, this.endLevel(level)] : event);
  }

  private endLevel(name: string) {
    const seconds = this.secondsOf(name);
    this.gameLevelStartMsgList.delete(name);
    return seconds;
  }

  private secondsOf(name: string) {
    const now = CVTools.time();
    const seconds = now - (this.gameLevelStartMsgList.get(name) ?? now);
    return String(seconds < 0 || seconds > LONGEST_LEVEL ? 0 : Math.floor(seconds));
  }

  private onGameResume() {
    const levels = Object.fromEntries(this.gameLevelStartMsgList);
    CVSDK.console.log('CVModuleTallyhb.onCmdSdkOnGameResume gameLevelStartTime:', levels);
    for (const name of this.gameLevelStartMsgList.keys()) {
      this.gameLevelStartMsgList.set(name, CVTools.time());
    }
  }

  /** The player may never come back: what was played so far is told now. */
  private onGamePause() {
    const typeid = typeId(CVConst.STATIS_TYPE_LEVEL_COMPLETE_EVENT);
    for (const name of this.gameLevelStartMsgList.keys()) {
      const values = [name, '2', 'pause', '0', '0', '0', '0', '0', '0', this.secondsOf(name)];
      theSdk.manager.statisManager.reportUserActionEvent(values, typeid);
    }
  }
}

function tellChannel(event: unknown[]) {
  CVEventDispatcher.getInstance().dispatch(CVConst.CMD_SDK_CHANNEL_TALLYHUB_POST, event);
}
