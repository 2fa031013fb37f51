import { BASE_ACTION_ID } from '../../core/BASE_ACTION_ID.ts';
import type { Id } from '../../core/BASE_MSG.ts';
import { db, type Row } from '../../core/db.ts';
import { Global } from '../../core/Global.ts';
import { Logger } from '../../core/Logger.ts';
import { Manager } from '../../core/Manager.ts';
import { Timer } from '../../core/Timer.ts';
import { Tools } from '../../core/Tools.ts';
import { BASE_ITEM_ID } from '../../economy/BASE_ITEM_ID.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { GameStatistics } from '../../economy/GameStatistics.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import {
  calcScore,
  getRecommendPartByStageAndType,
  getRecommendTagsByStageId,
} from './tasteOfLetters.ts';

export enum EStageRating {
  unpass,
  pass,
}

/** Chapters of other types do not lie on the map. */
export enum EStageType {
  normal = 1,
}

export interface StageResult {
  stageId: number;
  rating: EStageRating;
  rewards: { itemId: number; amount: number }[];
  score: number;
}

const FULL_POWER_COUNT = 3;
/** From here on there are hard letters and dates, which are no part of the way. */
const END_OF_CAMPAIGN = 100;
const HARD_CHAPTER = 999;
/** When all letters are delivered, some of the last ones come again. */
const ENCORES = 5;
/** Chapters that are open for every player, whatever an old record says. */
const OPEN_CHAPTERS = [1, 2, 3, 4, 5];
/** What a goal does with a new value: it keeps the best. */
const KEEP_BEST = 2;

/** Knows the letters: which is next, what to wear for it, how well that goes, and what it brings. */
export class mgrStage extends Manager {
  protected static override readonly recordKey = 'stage';
  protected static override saved = this.fresh();
  /** What the heroine last wore for a letter or a contest. */
  private static lastSummitPartIds: number[] = [];
  /** The letter that has come again, until it is delivered: all screens speak of the same one. */
  private static encoreId = 0;

  static override onLoad() {
    super.onLoad();
    for (const chapterId of OPEN_CHAPTERS) this.openChapter(chapterId);
  }

  static override fresh() {
    return {
      stageDatas: {} as Record<Id, { rating: EStageRating }>,
      /** The place in the campaign of the last letter delivered. */
      stageProgress: 0,
      chapterOpened: undefined as Record<Id, unknown> | undefined,
      powerCount: 0,
      /** The day of both counts. */
      lastFinishTime: 0,
      todayFinishNormalStageCount: 0,
      todayInHardStageCount: 0,
      forcePassStageIds: {} as Record<Id, unknown>,
    };
  }

  static override loadRecord() {
    super.loadRecord();
    const { saved } = this;
    saved.chapterOpened ??= Object.fromEntries(allChapters().map(({ id, bOpen }) => [id, bOpen]));
    for (const { id } of allStages()) saved.stageDatas[id] ??= { rating: EStageRating.unpass };
    this.encoreId = 0;
  }

  /** Takes the energy. False if the player has too little, and then nothing has begun. */
  static beginStage(stageId: Id, isFree = false): boolean {
    const stage = findStage(stageId, 'beginStage');
    if (!stage) return false;
    const { costs, statisPoint } = stage;
    if (!isFree && costs > 0) {
      if (!BaseFacade.mItem.subItem(BASE_ITEM_ID.ENERGY, costs, '关卡消耗')) return false;
      mgrTip.addGotItemTip(BASE_ITEM_ID.ENERGY, -costs);
    }
    if (this.calcChapterIdByStageId(stageId) === HARD_CHAPTER) {
      this.countToday();
      this.saved.todayInHardStageCount++;
      Global.sendMsg('MSG_DAILY_HARD_IN_COUNT_CHANGED');
    }
    if (statisPoint) GameStatistics.statisOnStageStart(statisPoint);
    return true;
  }

  /** As much as a letter costs, for another time: the player has paid and could not go. */
  static giveEnergy(stageId: Id, reason: string) {
    const energy = { itemId: BASE_ITEM_ID.ENERGY, count: db.get_stage_db(stageId)?.costs ?? 0 };
    BaseFacade.mItem.addItem(energy.itemId, energy.count, reason);
    mgrTip.alertItemsByText(energy);
  }

  /** Says how well the heroine was dressed. If that was well enough, the rewards are in the bag, each time. */
  static finishStage(stageId: Id, partIds: number[], extraScore = 0): StageResult | undefined {
    const stage = findStage(stageId, 'finishStage');
    if (!stage) return undefined;
    if (stage.statisPoint) GameStatistics.statisOnStageEnd(stage.statisPoint);

    const score = this.calcScore(stageId, partIds) + extraScore;
    const rating = this.getRating(stageId, score);
    const isBetter = rating > this.getStageRating(stageId);
    if (isBetter) this.improve(stage, rating);
    BaseFacade.mGoal.commit(BASE_ACTION_ID.STAGE, rating, stageId, KEEP_BEST);
    BaseFacade.mGoal.commit(BASE_ACTION_ID.STAGE_COUNT);
    if (rating === EStageRating.unpass) return { stageId: stage.id, rating, rewards: [], score };

    if (stage.id === this.encoreId) this.encoreId = 0;
    const rewards = stage.rewards.map(([itemId, amount]) => ({ itemId, amount }));
    for (const { itemId, amount } of rewards) BaseFacade.mItem.addItem(itemId, amount, '关卡结算');
    if (isBetter) {
      this.saveRecord();
      Global.sendMsg('MSG_STAGE_RATING_CHAGNED', { stageId: stage.id, rating });
    }
    return { stageId: stage.id, rating, rewards, score };
  }

  /** Whether the player may begin a letter. If not, she is told why. */
  static tryBeginStage(stageId: Id): boolean {
    if (!findStage(stageId, 'tryBeginStage')) {
      mgrTip.showMsgTip(`stage not found!${stageId}`);
      return false;
    }
    const isUnlocked = this.isStageUnlocked(stageId);
    if (!isUnlocked) mgrTip.showMsgTip('尚未解锁');
    return isUnlocked;
  }

  /** Whether there is such a letter. The preview compares its price with the bag. @public */
  static checkStageCost(stageId: Id) {
    return stageId in db.get_stage_db_map();
  }

  /** What a letter promises. Clothes that the player has already would turn into gold, and are no prize. */
  static getPrize(stageId: Id): readonly number[] {
    const { rewards = [] } = db.get_stage_db(stageId) ?? {};
    return rewards.find(([id]) => !mgrTip.isPart(id) || !BaseFacade.mItem.isOwned(id)) ?? [];
  }

  /**
   * Clothes that a letter did not bring yet when the player delivered it come after all. They are in the
   * bag when it returns, and she never loses any, so none comes twice.
   */
  static catchUp(): Id[] {
    const delivered = campaign().filter(({ id }) => this.isDelivered(id));
    const clothes = delivered.flatMap(({ rewards }) => rewards.map(([itemId]) => itemId));
    const missing = clothes.filter((id) => mgrTip.isPart(id) && !BaseFacade.mItem.isOwned(id));
    for (const partId of missing) BaseFacade.mItem.addItem(partId, 1, '关卡结算');
    return missing;
  }

  static readonly calcScore = calcScore;
  static readonly getRecommendTagsByStageId = getRecommendTagsByStageId;
  static readonly getRecommendPartByStageAndType = getRecommendPartByStageAndType;

  static getRating(stageId: Id, score: number): EStageRating {
    const [enough = Infinity] = db.get_stage_db(stageId)?.passScore ?? [];
    return score >= enough ? EStageRating.pass : EStageRating.unpass;
  }

  /** @public */
  static getStageProgress() {
    return this.saved.stageProgress;
  }

  static getStageRating(stageId: Id): EStageRating {
    return this.saved.stageDatas[stageId]?.rating ?? EStageRating.unpass;
  }

  /** Whether a letter was delivered. That is true for one that has come again, too. */
  static isDelivered(stageId: Id): boolean {
    const place = db.get_stage_db(stageId)?.stageProgress ?? Infinity;
    return place <= this.saved.stageProgress;
  }

  static isStageUnlocked(stageId: Id): boolean {
    if (this.isForcePass(stageId)) return true;
    const goals = db.get_stage_db_map()[stageId]?.unlockAids;
    return goals?.every((goalId) => BaseFacade.mGoal.isDone(goalId)) ?? false;
  }

  static isForcePass(stageId: Id) {
    return Boolean(this.saved.forcePassStageIds[stageId]);
  }

  /** The next letter. */
  static getCurrentStageId(): number {
    const way = campaign();
    const next = way.find(({ stageProgress }) => stageProgress === this.saved.stageProgress + 1);
    if (next) return next.id;
    return (this.encoreId ||= Tools.randomOne(way.slice(-ENCORES))?.id ?? 0);
  }

  static calcChapterIdByStageId(stageId: Id): number | undefined {
    return allChapters().find(({ stageIds }) => stageIds.includes(Number(stageId)))?.id;
  }

  /** @public */
  static getCurrentChapterId() {
    return this.calcChapterIdByStageId(this.getCurrentStageId());
  }

  /** @public */
  static isChapterOpen(chapterId?: Id) {
    return !chapterId || Boolean(this.saved.chapterOpened?.[chapterId]);
  }

  static openChapter(chapterId: Id) {
    this.saved.chapterOpened = { ...this.saved.chapterOpened, [chapterId]: true };
    this.saveRecord();
  }

  /** @public */
  static getTotalStageCount() {
    return campaign().length;
  }

  /** The next of the hard letters; 0 when all are delivered. @public */
  static getHardStageId(): number {
    const { stageIds = [] } = db.get_stage_chapter_db(HARD_CHAPTER) ?? {};
    return stageIds.find((stageId) => !this.getStageRating(stageId)) ?? 0;
  }

  /** @public */
  static getNormalTodayFinishCount() {
    this.countToday();
    return this.saved.todayFinishNormalStageCount;
  }

  /** @public */
  static getHardTodayInCount() {
    this.countToday();
    return this.saved.todayInHardStageCount;
  }

  /** @public */
  static tryAddPowerCount() {
    this.saved.powerCount = Math.min(this.saved.powerCount + 1, FULL_POWER_COUNT);
  }

  /** @public */
  static cleanPowerCount() {
    this.saved.powerCount = 0;
    this.saveRecord();
  }

  /** @public */
  static getPowerCountAndMax(): [count: number, max: number] {
    return [this.saved.powerCount, FULL_POWER_COUNT];
  }

  /** @public */
  static isPowerFull() {
    return this.saved.powerCount === FULL_POWER_COUNT;
  }

  static getRecommendTagsByStageIdPure(stageId: Id) {
    return this.getRecommendTagsByStageId(stageId).map(({ index }) => index);
  }

  static setSummitCloths(partIds: number[]) {
    this.lastSummitPartIds = partIds;
  }

  static getSummitCloths() {
    return this.lastSummitPartIds;
  }

  private static improve({ id, stageProgress }: Row<'stage_db'>, rating: EStageRating) {
    this.saved.stageDatas[id] = { rating };
    if (id >= END_OF_CAMPAIGN) return;
    this.saved.stageProgress = Math.max(this.saved.stageProgress, stageProgress);
  }

  /** A new day begins at nothing. */
  private static countToday() {
    const { saved } = this;
    if (!Tools.hasDayBegun(saved.lastFinishTime)) return;
    saved.lastFinishTime = Timer.time;
    saved.todayFinishNormalStageCount = saved.todayInHardStageCount = 0;
  }
}

function findStage(stageId: Id, asker: string) {
  const stage = db.get_stage_db_map()[stageId];
  if (!stage) Logger.log(`mgrStage.${asker} stage not found!`, stageId);
  return stage;
}

const allStages = () => Object.values(db.get_stage_db_map());
const campaign = () => allStages().filter(({ id }) => id < END_OF_CAMPAIGN);
const allChapters = () => Object.values(db.get_stage_chapter_db_map());
