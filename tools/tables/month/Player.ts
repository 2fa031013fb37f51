import { gunzipSync } from 'node:zlib';
import { BASE_ACTION_ID } from '../../../src/core/BASE_ACTION_ID.ts';
import type { ItemChangeEvent } from '../../../src/core/BASE_MSG.ts';
import { CfgLoader } from '../../../src/core/CfgLoader.ts';
import { db, type Row } from '../../../src/core/db.ts';
import { FileRecord } from '../../../src/core/FileRecord.ts';
import { Global } from '../../../src/core/Global.ts';
import { Logger } from '../../../src/core/Logger.ts';
import type { Reward } from '../../../src/core/tables/columns.ts';
import { Timer } from '../../../src/core/Timer.ts';
import { BaseFacade } from '../../../src/economy/BaseFacade.ts';
import { Clock } from '../../../src/engine/Clock.ts';
import { Loop } from '../../../src/engine/Loop.ts';
import { bestScore, sum } from '../bestScore.ts';
import { packTables } from '../pack.ts';
import { row, rows } from './rows.ts';

export const GEM = 1;
export const GOLD = 2;
export const ENERGY = 3;
export const WHEEL_TICKET = 4;
export const LIKE_TICKET = 800;

/** The first day begins. */
const MIDNIGHT = new Date(2024, 8, 2).getTime() / 1000;
/** The chain of quests that she follows. */
const MAIN = 0;

for (const kind of ['log', 'warn']) Object.defineProperty(Logger, kind, { value() {} });
CfgLoader.initCfg(JSON.parse(gunzipSync(packTables()).toString()));

/**
 * One child with her garden and her luck. What she owns and what she is asked for is kept by the game
 * itself, so only one can play at a time.
 */
export class Player {
  readonly plots = [1, 8].map((id) => ({ id, ready: 0, seed: 0 }));
  readonly flowerLevels = new Map<number, number>();
  readonly fairies = new Set<number>();
  readonly roles = new Set([1]);
  readonly rewardedSuits = new Set<number>();
  readonly plays = new Map<string, number>();
  /** New clothes, and when they came. */
  readonly finds: number[] = [];
  readonly idle = { first: 0, all: 0 };
  stage = 1;
  start?: number;
  signDay = -1;
  signed = 0;
  lastSign = 0;
  /** Set when the next child plays: then this one hears no more messages of the game. */
  destroyed = false;

  constructor(
    private seed: number,
    /** She takes what there is for a video. */
    readonly videos: boolean,
  ) {
    Clock.random = () => this.random();
    Clock.wind(MIDNIGHT);
    Timer.updateTime();
    FileRecord.resetRecord();
    BaseFacade.loadAllMgr();
    for (const id of row('role_db', 1).partIds) this.gain(id);
    Global.registerListeners(this, { ITEM_CHANGE: this.onItemChange });
  }

  /** The same seed gives the same month. */
  random() {
    this.seed = (this.seed * 48271) % 2147483647;
    return this.seed / 2147483647;
  }

  pick<Thing>(list: Thing[]) {
    return list[Math.floor(this.random() * list.length)];
  }

  /** In seconds, from the first midnight on. */
  get time() {
    return Timer.time - MIDNIGHT;
  }

  count(id: number) {
    return BaseFacade.mItem.getItemAmount(id);
  }

  has(id: number, count = 1) {
    return BaseFacade.mItem.enoughItem(id, count);
  }

  gain(id: number, count = 1) {
    BaseFacade.mItem.addItem(id, count);
  }

  gainAll(rewards: Reward[]) {
    for (const [id, count] of rewards) this.gain(id, count);
  }

  pay(id: number, count: number) {
    return BaseFacade.mItem.subItem(id, count);
  }

  /** She did something that quests may ask for. */
  did(deed: BASE_ACTION_ID, target?: number) {
    BaseFacade.mGoal.commit(deed, 1, target);
  }

  /** How often this has happened before. Counts it, too. */
  again(what: string) {
    const times = this.plays.get(what) ?? 0;
    this.plays.set(what, times + 1);
    return times;
  }

  newDay() {
    this.signDay++;
    this.signed = 0;
    this.lastSign = 0;
  }

  /** She opens the game. */
  arrive(time: number) {
    this.start ??= time;
    Loop.step(time - this.time);
    BaseFacade.loadAllMgr();
  }

  spend(seconds: number, isIdle = false) {
    if (isIdle) {
      this.idle.all += seconds;
      if (this.time - (this.start ?? 0) < 3600) this.idle.first += seconds;
    }
    Loop.step(seconds);
  }

  parts() {
    return rows('part_db').filter(({ id }) => this.has(id));
  }

  completeSuits() {
    return rows('suit_db').filter(({ partIds }) => partIds.every((id) => this.has(id)));
  }

  scoreFor(stage: Row<'stage_db'>) {
    return bestScore(stage, this.parts());
  }

  /** What the task bar asks for. */
  goal() {
    const quest = db.get_quest_db(BaseFacade.mQuest.getHeadMainQuest() ?? 0);
    return quest && row('goal_db', quest.goals[0]);
  }

  /** The seed that the quest asks her to grow. */
  wantedSeed() {
    const goal = this.goal();
    return goal?.actionId === BASE_ACTION_ID.PLANT_FLOWER_COUNT ? Number(goal.targetId) : 0;
  }

  /** Takes the reward in the task bar, if it is ready. */
  claimQuest() {
    const { mQuest } = BaseFacade;
    const id = mQuest.getHeadMainQuest();
    return id !== undefined && mQuest.isCommitable(id) && mQuest.commit(id) !== undefined;
  }

  summary() {
    const { mQuest } = BaseFacade;
    return {
      gold: this.count(GOLD),
      diamonds: this.count(GEM),
      energy: this.count(ENERGY),
      parts: this.parts().length,
      suits: this.rewardedSuits.size,
      fairies: this.fairies.size,
      heroines: this.roles.size,
      letters: this.stage - 1,
      quests: mQuest.getQuestByType(MAIN).filter((id) => mQuest.isFinish(id)).length,
      plots: this.plots.length,
      'flower levels': sum([...this.flowerLevels.values()]),
    };
  }

  missing() {
    const plain = new Set(rows('role_db').flatMap(({ partIds }) => partIds));
    return {
      parts: rows('part_db').filter(({ id }) => !plain.has(id) && !this.has(id)).length,
      suits: rows('suit_db').length - this.rewardedSuits.size,
      fairies: rows('fairy_tale_db').length - this.fairies.size,
      roles: rows('role_db').length - this.roles.size,
    };
  }

  private onItemChange({ itemId, changeCount }: ItemChangeEvent) {
    if (changeCount < 0) return;
    if (itemId in db.get_part_db_map()) this.collect();
    // Six pieces make a heroine.
    for (const { id, fragments } of rows('role_db')) {
      if (fragments.length && fragments.every((piece) => this.has(piece))) this.roles.add(id);
    }
  }

  /** One more piece of clothing. It may complete a suit. */
  private collect() {
    const { mGoal } = BaseFacade;
    this.finds.push(this.time);
    mGoal.commit(BASE_ACTION_ID.COURSE_COLLECT_PART, this.parts().length, '', 1);
    for (const { id, collectionRewards } of this.completeSuits()) {
      mGoal.commit(BASE_ACTION_ID.COURSE_COLLECT_SUIT, 1, '', 1);
      if (this.rewardedSuits.has(id)) continue;
      this.rewardedSuits.add(id);
      this.gainAll(collectionRewards);
    }
  }
}
