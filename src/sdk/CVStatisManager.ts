/*
 * Decides what becomes of the rows that the base classes build. In `_report` a row passes the
 * closed types, the event bus and the mode setting, and then enters the cache of StatisUpload;
 * `uploadToServerRightNow` heeds the mode setting alone. `init` has to run before the game's start
 * is dispatched, because it restores the cache and adds the listeners. After that start, resume
 * and pause share `gameLastResumeTime` to measure play, and the start record waits for the
 * preparation flags up to a time limit.
 */
import { addCheckerSection } from './addCheckerSection.ts';
import { CVConfig } from './CVConfig.ts';
import { CVConst } from './CVConst.ts';
import { CVEventDispatcher } from './CVEventDispatcher.ts';
import { CVSDK } from './CVSDK.ts';
import { CVStatisEvents } from './CVStatisEvents.ts';
import { typeId } from './CVStatisReports.ts';
import { CVTimer } from './CVTimer.ts';
import { CVTools } from './CVTools.ts';
import { readRecord, writeRecord } from './records.ts';
import { StatisUpload } from './StatisUpload.ts';
import { statisSection } from './statisSection.ts';
import { theSdk } from './theSdk.ts';

/** Shorter spans are a slip of the finger, longer ones a clock that was changed. */
const SHORTEST_PLAY = 5;
const LONGEST_PLAY = 86400;

/**
 * Hears of everything that players do, for the publisher's statistics. Channel modules are offered
 * each record; whether the server gets it too is up to the configuration.
 */
export class CVStatisManager extends CVStatisEvents {
  /**
   * Both are functions, so the upload learns the mode of the moment at which it asks, not that of
   * construction.
   */
  private readonly upload = new StatisUpload(
    () => this.postTallyhubTestMode === 1,
    () => this.saveRecord(),
  );
  /** In test mode all records go to another server, under another player. */
  private postTallyhubTestMode = 0;
  /**
   * Has to be set before test mode is switched on, since `setPostTallyhubMode` copies it into
   * `channelInfoUuid`.
   */
  postTallyhubTestUserId: string | null = null;
  private gameLastResumeTime?: number;
  /** What the record of the game's start waits for. */
  private readonly gameStartDataPreparationFlags = new Set<string>();

  init() {
    const record = readRecord('CVStatisManager');
    // Cache and test user have to be back before `setPostTallyhubMode` is called, because it saves
    // the record. The other way round, an empty cache would be written over what the earlier run
    // had left.
    this.upload.restore(record.cacheItems);
    const userId = record.postTallyhubTestUserId;
    this.postTallyhubTestUserId = typeof userId === 'string' ? userId : null;
    this.setPostTallyhubMode(record.postTallyhubTestMode === 1 ? 1 : 0);

    // In every mode: an earlier run may have left something.
    const span = CVConfig.getNumber('i_sdk_tallyhub_upload_span') / 1000;
    // The span was read once, so a later change of the setting does not reach this timer.
    CVTimer.callLoop(span, () => this.upload.tryUploadToServer());

    addCheckerSection(9, () => statisSection(this));
    const on = (event: string, run: () => void) =>
      CVEventDispatcher.getInstance().addListener(event, CVConst.PRIORITY_NONE, run);
    on(CVConst.CMD_SDK_ON_GAME_START, () => this.onGameStart());
    on(CVConst.CMD_SDK_ON_GAME_PAUSE, () => this.onGamePause());
    // The span starts afresh here, so time in the background does not count as play.
    on(CVConst.CMD_SDK_ON_GAME_RESUME, () => {
      this.gameLastResumeTime = CVTools.time();
    });
  }

  /**
   * Adding a name twice still makes one flag, and a single removal clears it.
   */
  addPreparationFlag(name: string) {
    this.gameStartDataPreparationFlags.add(name);
  }

  removePreparationFlag(name: string) {
    this.gameStartDataPreparationFlags.delete(name);
  }

  getPreparationFlags() {
    return [...this.gameStartDataPreparationFlags];
  }

  isReady() {
    return this.gameStartDataPreparationFlags.size === 0;
  }

  getPostTallyhubMode() {
    return this.postTallyhubTestMode;
  }

  setPostTallyhubMode(mode: 0 | 1) {
    this.postTallyhubTestMode = mode;
    this.saveRecord();
    const { channelInfo, moduleCheckerManager } = theSdk.manager;
    if (mode === 1) {
      this.channelInfoUuid = this.postTallyhubTestUserId ?? '';
      const text = `数据上传已开启测试模式\n测试用户id:${this.channelInfoUuid}`;
      moduleCheckerManager.addDebugInfo('postTallyhubTestModeInfo', text);
    } else {
      this.channelInfoUuid = channelInfo.uuid;
      moduleCheckerManager.removeDebugInfo('postTallyhubTestModeInfo');
    }
  }

  protected override _report(typeid: string, updata: unknown[]) {
    const closed = CVConfig.getText('s_sdk_tallyhub_close_table_type_ids').split(';');
    // The setting lists bare types such as 8, whereas typeid is the full 61-8. Testing this before
    // the dispatch keeps closed types from the channel modules too.
    if (closed.some((type) => typeId(type) === typeid)) {
      CVSDK.console.log('CVStatisManager._report 大数据分表控制表数据上传closeId:', typeid);
      return;
    }
    const parameter = { typeid, updata };
    CVEventDispatcher.getInstance().dispatch(CVConst.CMD_SDK_ON_REPORT_CVSDK_EVENT, { parameter });

    if (!CVConfig.isOn('i_sdk_tallyhub_mode')) {
      CVSDK.console.log('CVStatisManager._report !i_sdk_tallyhub_mode 关闭统计功能');
    } else if (updata.length === 0) {
      CVSDK.console.log('CVStatisManager._report !updata 无有效数据，无法上报:', typeid);
    } else {
      // null and undefined become empty texts, so that the columns behind them keep their places.
      const texts = updata.map((value) => String(value ?? ''));
      // The type id is rewritten on entry, so a record that waits keeps the id of the mode in
      // which it was made.
      this.upload.add({ typeid: this.inMode(typeid), updata: texts });
    }
  }

  override uploadToServerRightNow(typeid: string, updata: unknown[]) {
    if (!CVConfig.isOn('i_sdk_tallyhub_mode')) {
      CVSDK.console.log('CVStatisManager.uploadToServerRightNow !i_sdk_tallyhub_mode 关闭统计功能');
      return;
    }
    // The answer is merely logged. The record never enters the cache, so no later upload from
    // there repeats it.
    this.upload.send([{ typeid: this.inMode(typeid), updata }], (isTaken) =>
      CVSDK.console.log('CVStatisManager.uploadToServerRightNow', typeid, isTaken),
    );
  }

  private inMode(typeid: string) {
    // `typeId('')` is the prefix with its dash. If that is 61-, then 61-8 becomes 1-8; an id
    // without the prefix stays as it is.
    return this.postTallyhubTestMode === 1 ? typeid.replace(typeId(''), '1-') : typeid;
  }

  private onGameStart() {
    // Taken before any waiting, so the record bears the moment of the start and not the one at
    // which the flags were cleared.
    this.gameStartTime = CVTools.time();
    this.gameLastResumeTime = this.gameStartTime;
    if (this.isReady()) {
      this.tellOfStart();
      return;
    }
    // A function, so that the second message names the flags that are still set by then.
    const flags = () => this.getPreparationFlags().join(',');
    CVSDK.console.log('CVStatiManager.onCmdSdkOnGameStart 上报数据没有准备好,flags:', flags());
    const limit = CVConfig.getNumber('i_game_start_ready_timeout') / 1000;
    CVTimer.callLoop(1 / 60, (timer) => {
      // Goes on when the flags are gone or time is up; in the second case the start is reported
      // with whatever is known. Stopping the timer first keeps the report to a single one.
      if (!this.isReady() && timer.usedTime < limit) return;
      timer.stop();
      CVSDK.console.log('CVStatiManager.onCmdSdkOnGameStart 触发reportGameStart flags:', flags());
      this.tellOfStart();
    });
  }

  private tellOfStart() {
    this.reportGameStart();
    this.upload.tryUploadToServer();
  }

  private onGamePause() {
    // Stands before the early returns, so that it happens even if no play time is reported.
    this.upload.flush();
    if (this.gameLastResumeTime === undefined) {
      CVSDK.console.warn(
        'CVStatisManager.onCmdSdkOnGamePause gameLastResumeTime not found! 无法上报在线时间',
      );
      return;
    }
    const now = CVTools.time();
    const seconds = now - this.gameLastResumeTime;
    // Exactly 5 seconds is dropped, exactly 86400 still counts. The resume time stays untouched in
    // a dropped case.
    if (seconds <= SHORTEST_PLAY || seconds > LONGEST_PLAY) return;

    // Moved forward, so that a second pause without a resume between them counts only the time
    // since this one.
    this.gameLastResumeTime = now;
    this.reportOnlineTime(Math.floor(seconds));
    const event = CVConfig.getText('s_sdk_miniplay_user_play_game_time_event_id');
    CVEventDispatcher.getInstance().dispatch(CVConst.CMD_SDK_CHANNEL_TALLYHUB_POST, [
      event,
      Math.floor(seconds),
    ]);
  }

  private saveRecord() {
    writeRecord('CVStatisManager', {
      cacheItems: this.upload.cacheItems,
      postTallyhubTestUserId: this.postTallyhubTestUserId,
      postTallyhubTestMode: this.postTallyhubTestMode,
    });
  }
}
