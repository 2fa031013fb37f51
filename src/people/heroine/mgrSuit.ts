import { db } from '../../core/db.ts';
import { Logger } from '../../core/Logger.ts';
import { Manager } from '../../core/Manager.ts';
import { mgrGameResVersion } from '../../core/mgrGameResVersion.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';

/** So many parts have a place on the wheel. */
const PLACES = 6;

/** How far the player has come with each suit, and what she gets when it is whole. */
export class mgrSuit extends Manager {
  protected static override readonly recordKey = 'rewardedSuitIds';
  protected static override saved = this.fresh();

  static override fresh() {
    return {
      rewardedSuitIds: [] as number[],
      /** Likes that the player gave in the weekly contest since her last present for them. */
      curProgress: 0,
    };
  }

  static override loadRecord() {
    super.loadRecord();
    Logger.log('查看rewardedSuitIds', this.saved.rewardedSuitIds);
  }

  /** The wheel that the player turns now; 0 if she has all that can be won. */
  static getCouldGetLottoId(): number {
    const wheels = Object.values(db.get_suit_lotto_db_map());
    return wheels.find(({ id }) => !this.getLottoPartIds(id).every(isOwned))?.id ?? 0;
  }

  /** In the order of their places on the wheel. */
  static getLottoPartIds(lottoId: number): number[] {
    return db.get_suit_lotto_db(lottoId)?.partIds.slice(0, PLACES) ?? [];
  }

  static getSuitIdsByTypeId(type: number): number[] {
    return openSuits()
      .filter((suit) => suit.type === type)
      .map(({ id }) => id);
  }

  /** In percent. It says 100 only when nothing is missing. */
  static getSuitProgressByType(type: number): number {
    const suits = openSuits().filter((suit) => suit.type === type);
    const partIds = suits.flatMap((suit) => suit.partIds);
    return Math.floor((partIds.filter(isOwned).length * 100) / (partIds.length || 1));
  }

  /** 1 if a reward waits among the suits of that type, and otherwise 0. */
  static hasSuitProgressFinishByType(type: number) {
    return Number(this.getSuitIdsByTypeId(type).some((id) => this.hasReward(id)));
  }

  static hasSuitProgressFinish() {
    return Number(openSuits().some(({ id }) => this.hasReward(id)));
  }

  /** From 0 to 1. */
  static getCollectProgressBySuitId(suitId: number): number {
    const partIds = db.get_suit_db(suitId)?.partIds ?? [];
    return partIds.filter(isOwned).length / (partIds.length || 1);
  }

  /** Gives the reward of a suit, once, when the suit is whole. A video may have doubled it. */
  static getRewardBySuitId(suitId: number, multiplier = 1): boolean {
    const suit = db.get_suit_db(suitId);
    if (!suit || !this.hasReward(suitId)) return false;

    this.saved.rewardedSuitIds.push(suitId);
    this.saveRecord();
    const gains = suit.collectionRewards.map(([id, amount]) => [id, amount * multiplier]);
    for (const [itemId, amount] of gains) BaseFacade.mItem.addItem(itemId, amount, '套装集齐');
    for (const [itemId, amount] of gains) {
      mgrTip.addGotItemTip(itemId, amount, undefined, { bFromAd: true });
    }
    return true;
  }

  static checkIfRewardedBySuitId(suitId: number) {
    return this.saved.rewardedSuitIds.includes(suitId);
  }

  static getWeeklyLikeProgress(): [likes: number, wanted: number] {
    return [this.saved.curProgress, db.get_pvp_progress_db(1)?.maxProgress ?? 0];
  }

  static addWeeklyLikeProgress() {
    this.saved.curProgress++;
    this.saveRecord();
  }

  static getWeeklyLikeReward() {
    const row = db.get_pvp_progress_db(1);
    if (!row || this.saved.curProgress < row.maxProgress) return;

    this.saved.curProgress -= row.maxProgress;
    this.saveRecord();
    const [itemId, amount] = row.rewards;
    BaseFacade.mItem.addItem(itemId, amount, '周赛点赞奖励');
    mgrTip.addGotItemTip(itemId, amount);
  }

  static isGameResVersionOpened(suitId: number) {
    const suit = db.get_suit_db(suitId);
    return suit !== undefined && mgrGameResVersion.isGameResOpened(suit.gameResVersion);
  }

  private static hasReward(suitId: number) {
    return this.getCollectProgressBySuitId(suitId) === 1 && !this.checkIfRewardedBySuitId(suitId);
  }
}

const isOwned = (partId: number) => BaseFacade.mItem.isOwned(partId);

const openSuits = () =>
  Object.values(db.get_suit_db_map()).filter(({ id }) => mgrSuit.isGameResVersionOpened(id));
