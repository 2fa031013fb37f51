import type { Id } from '../core/BASE_MSG.ts';
import { cop_db } from '../core/cop_db.ts';
import { db, type Row } from '../core/db.ts';
import { FileRecord } from '../core/FileRecord.ts';
import { Global } from '../core/Global.ts';
import { isNodeVaild } from '../core/isNodeVaild.ts';
import { Logger } from '../core/Logger.ts';
import { Mathf } from '../core/Mathf.ts';
import { Timer } from '../core/Timer.ts';
import { service } from '../core/Services.ts';
import { BASE_ITEM_ID } from '../economy/BASE_ITEM_ID.ts';
import { keptVideos } from './keptVideos.ts';
import { testChannel } from './testChannel.ts';

export type AdvRow = Row<'adv_db'>;
/** What the channel has in store. */
export type Valid = Partial<Record<'video' | 'interstitial' | 'banner' | 'native', unknown>>;

/** More than anybody could watch in a day. */
const NO_LIMIT = 10000;

/** Banners and cards show by themselves, and only in places that are switched on from afar. */
const SWITCHES = {
  banner: { places: 'ad_banner_switchs', off: 'banner广告没有开启' },
  interstitial: { places: 'ad_interstitial_switchs', off: '插屏广告没有开启' },
} as const;

/**
 * Knows which advertisements may be offered now, and how often each was watched today. The chances,
 * limits and rests of an offer are places in remote lists, which its row names.
 */
export class AdvOffers {
  private static advData: Record<string, number> = {};
  /** When each was last watched. */
  private static readonly watchedAt: Record<string, number> = {};
  /** What luck has decided for each offer. It holds until the panel closes that was on top then. */
  private static readonly draws = new Map<string, { panel?: object; isLucky: boolean }>();
  protected static readonly types = {
    video: { enable: true, shownAt: 0 },
    interstitial: { enable: true, shownAt: 0 },
    banner: { enable: true, shownAt: 0 },
    embedded: { enable: true, shownAt: 0 },
    url: { enable: true, shownAt: 0 },
  };

  /**
   * Whether an offer may be shown. It stays so until the panel closes, so ask as often as you like. A
   * screen that offers the same for many things says for which.
   */
  static checkActive(advName: string, notWhileGuiding = false, thing: Id = ''): boolean {
    if (notWhileGuiding && Global.isGuiding) return false;
    if (testChannel.DEBUG_MODE || keptVideos.has(advName)) return true;
    const row = this.getAdvDb(advName);
    if (!row) return false;
    return this.isAllowed(row, `${advName} ${thing}`);
  }

  /** Whether a dialog may offer the video unasked. */
  static mayAsk(advName: string, thing: Id = ''): boolean {
    return !service('mgrGuide')?.isNewcomer() && this.checkActive(advName, true, thing);
  }

  /** Neither luck nor patience will bring the offer: the publisher has switched it off, or there are no videos. */
  static isNeverOffered(advName: string): boolean {
    const row = this.getAdvDb(advName);
    if (!row || !this.types[row.advType].enable) return true;
    return (remote(row.copKey, row.copIndex) ?? row.defaultRate) <= 0;
  }

  /** @public */
  static hasAdv(advName: string): boolean {
    return this.getAdvDb(advName) !== undefined;
  }

  static getAdvDb(advName: string): AdvRow | undefined {
    return db.get_adv_db(advName);
  }

  static getAdvReward(advName: string) {
    const row = this.getAdvDb(advName);
    return { itemId: row?.rewardItemId || BASE_ITEM_ID.GOLD, amount: row?.rewardAmount || 0 };
  }

  /** How often it may be watched today still. */
  static getLeftCount(advName: string): number {
    const row = this.getAdvDb(advName);
    if (!row) return 0;
    const limit = remote(row.copCountKey, row.copCountIndex) || NO_LIMIT;
    return limit - (this.advData[advName] ?? 0);
  }

  static addCount(advName: string) {
    if (!this.getAdvDb(advName)?.copCountKey) return;
    this.advData[advName] = (this.advData[advName] ?? 0) + 1;
    this.saveRecord();
  }

  static resetCount(advName: string) {
    this.advData[advName] = 0;
    this.saveRecord();
  }

  static resetAllCount() {
    for (const advName in this.advData) this.advData[advName] = 0;
    this.saveRecord();
  }

  /** All advertisements of its type rest for a moment. */
  static updateCdByType(advName: string) {
    const row = this.getAdvDb(advName);
    if (row) this.types[row.advType].shownAt = Timer.time;
  }

  static resetCD(advName: string) {
    this.updateCdByType(advName);
    this.saveRecord();
  }

  static saveRecord() {
    FileRecord.setData('KEY_ADV_DATA', this.advData);
  }

  protected static loadRecord() {
    this.advData = FileRecord.restore('KEY_ADV_DATA', {}, 0);
  }

  /** The channel knows which types it has in store. */
  protected static onAdvVoidCount_V6(valid?: Valid) {
    if (valid) {
      this.types.video.enable = Boolean(valid.video);
      this.types.interstitial.enable = Boolean(valid.interstitial);
      this.types.banner.enable = Boolean(valid.banner);
      this.types.embedded.enable = Boolean(valid.native);
    }
    Global.sendMsg('SDK_COP_CHANGED');
  }

  /** Without `offer` the player takes what a screen has shown, so luck has decided already. */
  protected static isAllowed(row: AdvRow, offer?: string): boolean {
    const refusal = this.refuse(row, offer);
    if (refusal) Logger.log(refusal, row.advName);
    return !refusal;
  }

  protected static startRest(advName: string) {
    this.watchedAt[advName] = Timer.time;
  }

  private static refuse(row: AdvRow, offer?: string): string | undefined {
    const { advName, advType, copKey, copIndex, defaultRate } = row;
    const { enable, shownAt } = this.types[advType];
    const typeRest = advType === 'interstitial' ? cop_db.ad_inst_cd : 0;
    if (!enable || isResting(shownAt, typeRest)) return '广告无次数或广告类型CD中';
    if (this.getLeftCount(advName) <= 0) return '广告点无次数';

    let place = copIndex;
    let isLucky = (percent: number) => this.isLucky(percent, offer);
    if (advType === 'banner' || advType === 'interstitial') {
      const { places, off } = SWITCHES[advType];
      // Their chances stand in the order of the switches.
      place = cop_db[places].indexOf(copIndex + 1);
      if (place < 0) return off;
      isLucky = Mathf.randomEnable;
    }
    if (!isLucky(remote(copKey, place) ?? defaultRate)) return '广告概率无效';
    const rest = remote(row.copCdKey, row.copCdIndex) ?? 0;
    return isResting(this.watchedAt[advName], rest) ? '广告点CD中' : undefined;
  }

  private static isLucky(percent: number, offer?: string): boolean {
    if (percent <= 0 || percent >= 100 || offer === undefined) return percent > 0;
    const drawn = this.draws.get(offer);
    if (drawn && isNodeVaild(drawn.panel)) return drawn.isLucky;

    for (const [other, { panel }] of this.draws) {
      if (!isNodeVaild(panel)) this.draws.delete(other);
    }
    const panel = service('Director')?.getLayer().top;
    const isLucky = Mathf.randomEnable(percent);
    this.draws.set(offer, { panel, isLucky });
    return isLucky;
  }
}

/** A player who has set her clock back must not wait until that time comes again. */
function isResting(since: number, seconds: number): boolean {
  const rested = Timer.time - since;
  return rested >= 0 && rested < seconds;
}

/** What stands at a place of a remote list: nothing if there is no such place, 0 if it was left empty. */
function remote(key: string, index: number): number | undefined {
  const list = (cop_db as Record<string, unknown>)[key];
  return Array.isArray(list) && index in list ? Number(list[index] ?? 0) : undefined;
}
