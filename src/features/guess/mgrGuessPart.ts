import type { Id } from '../../core/BASE_MSG.ts';
import { db } from '../../core/db.ts';
import { Manager } from '../../core/Manager.ts';
import { mgrGameResVersion } from '../../core/mgrGameResVersion.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';

/** The prize that comes next, and how far the player is. */
export interface GuessProgress {
  partId: number;
  curCount: number;
  maxCount: number;
  /** Its place among the prizes. */
  index: number;
  /** The player has all prizes. */
  isOver: boolean;
}

/** Counts what the player has guessed in each game of guessing, up to the next prize. */
export class mgrGuessPart extends Manager {
  protected static override saved = this.fresh();

  static override fresh() {
    return { gameCount: {} as Partial<Record<Id, number>> };
  }

  /** The newest game; 0 while there is none. */
  static getCurGameResGuessId(): number {
    return mgrGameResVersion.getNewest(db.get_guess_guess_happy_db_map())?.id ?? 0;
  }

  static getGameCurCount(gameId: Id): number {
    return this.saved.gameCount[gameId] ?? 0;
  }

  /** Leaves out prizes that the player has from elsewhere. If she has all, the last one counts as full. */
  static getGameProgress(gameId: Id): GuessProgress {
    const { collectPartIds = [], collectCounts = [] } = db.get_guess_guess_happy_db(gameId) ?? {};
    const next = collectPartIds.findIndex((partId) => !BaseFacade.mItem.isOwned(partId));
    const isOver = next < 0;
    const index = isOver ? collectPartIds.length - 1 : next;
    const maxCount = collectCounts[index] ?? 0;
    const curCount = isOver ? maxCount : Math.min(maxCount, this.getGameCurCount(gameId));
    return { partId: collectPartIds[index] ?? 0, curCount, maxCount, index, isOver };
  }

  static getLeftCount(gameId: Id): number {
    return BaseFacade.mItem.getItemAmount(tryOf(gameId));
  }

  /** Takes a try. False if there is none. */
  static addGuessCount(gameId: Id): boolean {
    return BaseFacade.mItem.subItem(tryOf(gameId), 1, '猜部件次数');
  }

  static buyTries(gameId: Id, amount: number) {
    BaseFacade.mItem.addItem(tryOf(gameId), amount, '广告次数');
  }

  /** The player has guessed right. If that brings a prize, she has it at once, and this is its id. */
  static addGameCount(gameId: Id): number | undefined {
    const { maxCount, isOver } = this.getGameProgress(gameId);
    if (isOver) return undefined;

    const count = (this.saved.gameCount[gameId] = this.getGameCurCount(gameId) + 1);
    if (count >= maxCount) return this.getReward(gameId);
    this.saveRecord();
    return undefined;
  }

  /** Hands over the prize that comes next, and begins to count for the one after it. */
  static getReward(gameId: Id): number {
    const { partId } = this.getGameProgress(gameId);
    this.saved.gameCount[gameId] = 0;
    BaseFacade.mItem.addItem(partId, 1, '猜部件');
    this.saveRecord();
    return partId;
  }
}

const tryOf = (gameId: Id) => db.get_guess_guess_happy_db(gameId)?.freeCount ?? 0;
