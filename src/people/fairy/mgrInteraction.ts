import { BASE_ACTION_ID } from '../../core/BASE_ACTION_ID.ts';
import type { Id } from '../../core/BASE_MSG.ts';
import { CNewFlowerType } from '../pupil/CFlowerType.ts';
import { db } from '../../core/db.ts';
import { Logger } from '../../core/Logger.ts';
import { Manager } from '../../core/Manager.ts';
import { ResLoader } from '../../core/ResLoader.ts';
import type { StarRewardRow } from '../../core/tables/play.ts';
import { Timer } from '../../core/Timer.ts';
import { Tools } from '../../core/Tools.ts';
import { BASE_ITEM_ID } from '../../economy/BASE_ITEM_ID.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { mgrFairy } from './mgrFairy.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import type { EInteractionGame } from './EInteractionGame.ts';

type Game = `${EInteractionGame}`;
type Counts = Partial<Record<Game, number>>;
type Point = { x: number; y: number };
/** As the file of figures has them: stars by their names, in the order in which they are drawn. */
type Figures = Record<string, { child: Record<string, Point> } | undefined>;

interface Reward {
  itemId: number;
  ammount: number;
}

/** What each game pays, and what counts as done after it. */
const SETTLEMENTS: Record<
  Game,
  { row(rowId?: Id): StarRewardRow | undefined; reason: string; action: BASE_ACTION_ID }
> = {
  magic: {
    row: () => db.get_link_start_reward_db(1),
    reason: '连星星结算',
    action: BASE_ACTION_ID.INTERACTION_PRACTICE,
  },
  purify: {
    row: () => db.get_purify_reward_db(1),
    reason: '净化结算',
    action: BASE_ACTION_ID.INTERACTION_PURIFY,
  },
  date: {
    row: () => db.get_invite_reward_db(1),
    reason: '出游结算',
    action: BASE_ACTION_ID.INTERACTION_DATE,
  },
  ball: {
    row: (target = 5) => db.get_ball_reward_db(target),
    reason: '拍球结算',
    action: BASE_ACTION_ID.INTERACTION_BALL,
  },
};
const BEST_STEP = 5;

/** Keeps the books of the games that one plays with the fairy: tries, rewards, and what comes up next. */
export class mgrInteraction extends Manager {
  protected static override saved = this.fresh();
  private static readonly linkStarEditorConfig: Record<Id, Point[] | undefined> = {};

  static override onLoad() {
    this.loadEditorConfig();
    super.onLoad();
  }

  static override fresh() {
    return {
      lastDateRefreshTime: 0,
      todayDateId: undefined as number | undefined,
      targetFlowerPartIds: [] as number[],
      lastBuyCountTime: 0,
      todayBuyCount: {} as Counts,
      leftFunCount: {} as Counts,
      /** When the wait for the next try began. Without an entry it began so long ago that all tries are back. */
      lastRefreshFunTime: {} as Counts,
    };
  }

  /** How often the player can play now. */
  static getLeftCount(game: Game): number {
    this.refreshLeftCount(game);
    return this.saved.leftFunCount[game] ?? 0;
  }

  static getFunMaxCount(game: Game): number {
    return db.get_interaction_config_db(game)?.maxCount ?? 0;
  }

  static getMaxCD(game: Game): number {
    return db.get_interaction_config_db(game)?.cd ?? 0;
  }

  static getLastRefreshTime(game: Game): number {
    return this.saved.lastRefreshFunTime[game] ?? 0;
  }

  /** Whole seconds until the next try comes back. */
  static getFunCD(game: Game): number {
    if ((this.saved.leftFunCount[game] ?? 0) > this.getFunMaxCount(game)) return 0;
    const cd = this.getMaxCD(game);
    const left = cd - (Timer.time - this.getLastRefreshTime(game));
    return Math.ceil(Math.min(cd, Math.max(0, left)));
  }

  /** Adds the tries that have come back, also while the game was closed. */
  static refreshLeftCount(game: Game) {
    const { leftFunCount, lastRefreshFunTime } = this.saved;
    const before = leftFunCount[game] ?? 0;
    const room = this.getFunMaxCount(game) - before;
    if (room <= 0) return;

    const cd = this.getMaxCD(game);
    const last = this.getLastRefreshTime(game);
    // The player has set her clock back. She must not wait until that day comes again.
    if (last > Timer.time) {
      lastRefreshFunTime[game] = Timer.time;
      return this.saveRecord();
    }
    const due = cd > 0 ? Math.floor((Timer.time - last) / cd) : room;
    if (due <= 0) return;

    const added = Math.min(room, due);
    leftFunCount[game] = before + added;
    // The time that she has waited for the next try counts.
    lastRefreshFunTime[game] = last + added * cd;
    this.saveRecord();
  }

  /** Takes a try. */
  static startGame(game: Game) {
    const left = this.getLeftCount(game);
    if (left >= this.getFunMaxCount(game)) this.saved.lastRefreshFunTime[game] = Timer.time;
    this.saved.leftFunCount[game] = Math.max(0, left - 1);
    this.saveRecord();
  }

  static getTodyBuyCount(game: Game): number {
    const { lastBuyCountTime, todayBuyCount } = this.saved;
    const isOver = Tools.hasDayBegun(lastBuyCountTime);
    if (isOver && Object.keys(todayBuyCount).length > 0) {
      this.saved.todayBuyCount = {};
      this.saveRecord();
    }
    return this.saved.todayBuyCount[game] ?? 0;
  }

  static getLeftBuyCount(game: Game): number {
    const most = db.get_interaction_config_db(game)?.daiyBuyCount ?? 0;
    return Math.max(0, most - this.getTodyBuyCount(game));
  }

  /** Buys a try, also if the player has as many as there is room for. */
  static buyCount(game: Game): boolean {
    const row = db.get_interaction_config_db(game);
    if (!row || this.getLeftBuyCount(game) <= 0) {
      mgrTip.showMsgTip('今日购买次数已用完!');
      return false;
    }
    const { buyConsumeItemId, buyConsumeItemAmount } = row;
    if (BaseFacade.mItem.getItemAmount(buyConsumeItemId) < buyConsumeItemAmount) {
      mgrTip.alertNotEnough(buyConsumeItemId, true);
      return false;
    }
    BaseFacade.mItem.subItem(buyConsumeItemId, buyConsumeItemAmount, '大额钻石互动');
    this.saved.todayBuyCount[game] = this.getTodyBuyCount(game) + 1;
    this.saved.lastBuyCountTime = Timer.time;
    this.addTry(game);
    return true;
  }

  static addTry(game: Game) {
    this.saved.leftFunCount[game] = this.getLeftCount(game) + 1;
    this.saveRecord();
  }

  /** Pays for a game that reached this step, from 1 to 5. Each game calls it once, at its end. */
  static settlementFun(game: Game, step: number, rowId?: Id, multiplier = 1) {
    const reward = this.preSettlemetnFun(game, step, rowId, multiplier);
    if (!reward.itemId) return reward;

    const { reason, action } = SETTLEMENTS[game];
    BaseFacade.mItem.addItem(reward.itemId, reward.ammount, reason);
    if (game === 'purify') mgrFairy.maskPurify();
    BaseFacade.mGoal.commit(action);
    return reward;
  }

  /** The same once more, for a video. The game itself has been counted. */
  static doubleReward(game: Game, { itemId, ammount }: Reward) {
    BaseFacade.mItem.addItem(itemId, ammount, SETTLEMENTS[game].reason);
  }

  /** The same amount, to be shown before it is paid. */
  static preSettlemetnFun(game: Game, step: number, rowId?: Id, multiplier = 1): Reward {
    const settlement = SETTLEMENTS[game] as (typeof SETTLEMENTS)[Game] | undefined;
    if (!settlement) return { itemId: 0, ammount: 0 };
    const reached = Math.min(BEST_STEP, Math.max(1, Math.floor(step) || 1));
    const amount = Number(settlement.row(rowId)?.[`stage${reached}Reward`]) * multiplier;
    return { itemId: BASE_ITEM_ID.GOLD, ammount: amount || 0 };
  }

  /** The outing of the day, and never that of the day before. */
  static getDateId(): number | undefined {
    if (Tools.hasDayBegun(this.saved.lastDateRefreshTime)) {
      const { todayDateId } = this.saved;
      const others = Object.values(db.get_date_db_map()).filter(({ id }) => id !== todayDateId);
      this.saved.todayDateId = Tools.randomOne(others)?.id ?? todayDateId;
      this.saved.lastDateRefreshTime = Timer.time;
      this.saveRecord();
    }
    return this.saved.todayDateId;
  }

  /** What the next pupil of the flower class has found: something to wrap in, flowers, and a trimming. */
  static getFlowerTargetPartIds(): number[] {
    const rows = Object.values(db.get_new_flower_part_db_map());
    const { BAO_ZHUANG, FLOWER, DEC } = CNewFlowerType;
    const wanted = [BAO_ZHUANG, FLOWER, DEC].map((type) => {
      const ofType = rows.filter((row) => row.type === Number(type));
      return Tools.RoundTableProbability(ofType, 'sellItemId');
    });
    this.saved.targetFlowerPartIds = wanted.flatMap((row) => row?.id ?? []);
    this.saveRecord();
    return this.saved.targetFlowerPartIds;
  }

  /** The stars of a figure, in pixels of the sky. Nothing until the file has come. */
  static getLinkStarEditorConfig(id: Id): Point[] | undefined {
    return this.linkStarEditorConfig[id];
  }

  private static loadEditorConfig() {
    ResLoader.loadJson<Figures>('res/cfg/mergeEngineConfig.json', (figures) => {
      for (const { id, resPath } of Object.values(db.get_link_start_db_map())) {
        const stars = Object.values(figures?.[resPath]?.child ?? {});
        if (stars.length === 0) Logger.error(`there are no stars for ${resPath}`);
        this.linkStarEditorConfig[id] = stars.map(({ x, y }) => ({ x, y }));
      }
    });
  }
}
