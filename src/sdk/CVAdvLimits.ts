/*
 * Decides whether an ad of a given type may be requested now, and remembers what the decision
 * needs. The waits and limits come from the configuration and are set against the last times and
 * today's counts, which count() moves on after a success. The counts and the day they belong to
 * are stored; the last times live in memory, so a wait between ads does not outlast a restart.
 * init() has to run first, and tryDailyRefresh() before refusal() is asked, or yesterday's counts
 * still apply.
 */
import { advKinds, type AdvKind, kindOf } from './advKinds.ts';
import { type CheckerItem, label, newLine } from './CheckerItem.ts';
import { CVConfig } from './CVConfig.ts';
import { CVConst } from './CVConst.ts';
import { CVSDK } from './CVSDK.ts';
import { CVTools } from './CVTools.ts';
import { readRecord, writeRecord } from './records.ts';

/** How soon and how often ads of one type may follow each other. Only those that were really shown count. */
export class CVAdvLimits {
  private readonly advTypeLastTriggerTimeLog = new Map<string, number>();
  private advTypeDailyCountLog = new Map<string, number>();
  private advTypeDailyRefreshTime = 0;
  private sdkInitTime = 0;

  init() {
    this.sdkInitTime = CVTools.time();
    // Loading must come before the refresh: with the refresh time still at 0, the refresh would
    // clear the counts and overwrite the stored ones.
    this.loadRecord();
    this.tryDailyRefresh();
  }

  get secondsSinceStart() {
    return secondsSince(this.sdkInitTime);
  }

  /** Why there can be no ad of this type now. */
  refusal(advType: string): string | undefined {
    if (this.secondsSinceStart < CVConfig.getNumber('i_sdk_adv_all_launch_cd') / 1000) {
      CVSDK.console.log('广告处于启动请求cd中');
      return 'in all adv launch cd';
    }
    const kind = kindOf(advType);
    // An unknown type is not refused here; the caller finds out by itself that it has no kind.
    if (!kind) return undefined;
    if (this.secondsSinceStart < CVConfig.getNumber(kind.launchCd) / 1000) {
      CVSDK.console.log('广告处于启动请求cd中');
      return `in ${advType} adv launch cd`;
    }

    const cd = CVConfig.getNumber(kind.cd) / 1000;
    // A type that has not been shown yet counts from 0, so the elapsed time is far longer than any
    // usual wait.
    const elapsed = secondsSince(this.advTypeLastTriggerTimeLog.get(advType) ?? 0);
    if (cd > 0) {
      CVSDK.console.log(`检查广告类型cd。上次播放间隔${Math.floor(elapsed)}秒，cd${cd}秒`);
      // Exactly at the end it is still refused: a configured 10000 makes cd 10, and 10 seconds
      // after the last ad are too few while 10.001 are enough.
      if (elapsed <= cd) {
        CVSDK.console.log(`广告类型[${advType}]cd中，请${Math.ceil(cd - elapsed)}后再试`);
        return `${CVConst.ADV_FAIL_TIP_BUSY} ${CVConst.ADV_ERR_CODE_ADV_TYPE_CD}`;
      }
    }

    const limit = CVConfig.getNumber(kind.dailyLimit);
    const count = this.advTypeDailyCountLog.get(advType) ?? 0;
    // 0 or less means no limit. With a limit of 2, the counts 0 and 1 pass and 2 is refused.
    if (limit > 0) {
      CVSDK.console.log(`检查广告日限。今日已播放${count}次，日限制${limit}次`);
      if (count >= limit) {
        CVSDK.console.log(`广告类型[${advType}]今日已播放${count}次，限制${limit}次。无法播放。`);
        return `${CVConst.ADV_FAIL_TIP_NOAD} ${CVConst.ADV_ERR_CODE_ADV_TYPE_DAILY_LIMIT}`;
      }
    }
    return undefined;
  }

  count(advType: string) {
    this.advTypeLastTriggerTimeLog.set(advType, CVTools.time());
    this.advTypeDailyCountLog.set(advType, (this.advTypeDailyCountLog.get(advType) ?? 0) + 1);
    this.saveRecord();
  }

  tryDailyRefresh() {
    if (CVTools.isOneDay(this.advTypeDailyRefreshTime, CVTools.time())) return;
    CVSDK.console.log('CVAdvManager.tryDailyRefresh 进行日常刷新');
    this.advTypeDailyCountLog.clear();
    this.advTypeDailyRefreshTime = CVTools.time();
    this.saveRecord();
  }

  section(): CheckerItem[] {
    const kinds = Object.entries(advKinds);
    return [
      newLine,
      label('广告cd限制:'),
      newLine,
      ...kinds.flatMap(([advType, kind]) => [label(this.cdLine(advType, kind)), newLine]),
      label('广告次数限制:'),
      newLine,
      ...kinds.flatMap(([advType, kind]) => [label(this.limitLine(advType, kind)), newLine]),
    ];
  }

  private cdLine(advType: string, kind: AdvKind) {
    const cd = Math.floor(CVConfig.getNumber(kind.cd) / 1000);
    const time = this.advTypeLastTriggerTimeLog.get(advType);
    const last = time
      ? `触发时间：${CVTools.formatDate(new Date(time * 1000), 'HH:mm:ss')}`
      : '未触发';
    return `${advType}: ${cd > 0 ? `CD${cd}秒` : '未配置CD'} ${last}`;
  }

  private limitLine(advType: string, kind: AdvKind) {
    const limit = CVConfig.getNumber(kind.dailyLimit);
    const count = this.advTypeDailyCountLog.get(advType);
    const today = count ? `今日已触发${count}次` : '未触发';
    return `${advType}: ${limit > 0 ? `日限制${limit}次` : '未配置次数限制'} ${today}`;
  }

  private loadRecord() {
    const record = readRecord('CVAdvManager');
    const counts = Object.entries(record.advTypeDailyCountLog ?? {});
    // Whatever is stored and is not a number becomes 0. A NaN would stay NaN with each further ad
    // and never reach the limit.
    this.advTypeDailyCountLog = new Map(counts.map(([type, count]) => [type, Number(count) || 0]));
    this.advTypeDailyRefreshTime = Number(record.advTypeDailyRefreshTime) || 0;
  }

  private saveRecord() {
    writeRecord('CVAdvManager', {
      advTypeDailyCountLog: Object.fromEntries(this.advTypeDailyCountLog),
      advTypeDailyRefreshTime: this.advTypeDailyRefreshTime,
    });
  }
}

/** A clock that was turned back must not keep ads away until it has caught up. */
function secondsSince(time: number) {
  // Example: the last ad was at 1000 and the clock now says 400, so 600 seconds count as elapsed
  // and a wait of 60 is over.
  return Math.abs(CVTools.time() - time);
}
