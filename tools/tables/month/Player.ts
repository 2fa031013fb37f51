import { BASE_ACTION_ID } from '../../../src/core/BASE_ACTION_ID.ts';
import type { Row } from '../../../src/core/db.ts';
import type { Reward } from '../../../src/core/tables/columns.ts';
import { bestScore, sum } from '../bestScore.ts';
import { row, rows } from './rows.ts';

export const GEM = 1;
export const GOLD = 2;
export const ENERGY = 3;
export const WHEEL_TICKET = 4;
export const LIKE_TICKET = 800;

/** Goals that look at what she has; all others count what she does. */
const POSSESSIONS: Record<string, (player: Player) => number> = {
  [BASE_ACTION_ID.COURSE_COLLECT_PART]: (player) => player.parts().length,
  [BASE_ACTION_ID.COURSE_COLLECT_SUIT]: (player) => (player.completeSuits().length ? 1 : 0),
};

/** One child with her bag, her garden and her luck. */
export class Player {
  readonly bag = new Map(rows('item_db').map((item) => [item.id, item.initCount]));
  readonly plots = [1, 8].map((id) => ({ id, ready: 0, seed: 0 }));
  readonly flowerLevels = new Map<number, number>();
  readonly fairies = new Set<number>();
  readonly roles = new Set([1]);
  readonly rewardedSuits = new Set<number>();
  readonly deeds = new Map<string, number>();
  readonly plays = new Map<string, number>();
  readonly refilled = new Map<number, number>();
  /** New clothes, and when they came. */
  readonly finds: number[] = [];
  readonly idle = { first: 0, all: 0 };
  stage = 1;
  quest = 0;
  time = 0;
  start?: number;
  signDay = -1;
  signed = 0;
  lastSign = 0;

  constructor(private seed: number) {
    for (const { id, initCount } of rows('seed_db')) this.bag.set(id, initCount);
    for (const id of row('role_db', 1).partIds) this.bag.set(id, 1);
  }

  /** The same seed gives the same month. */
  random() {
    this.seed = (this.seed * 48271) % 2147483647;
    return this.seed / 2147483647;
  }

  pick<Thing>(list: Thing[]) {
    return list[Math.floor(this.random() * list.length)];
  }

  count(id: number) {
    return this.bag.get(id) ?? 0;
  }

  has(id: number, count = 1) {
    return this.count(id) >= count;
  }

  gain(id: number, count = 1) {
    const part = rows('part_db').find((one) => one.id === id);
    if (part && this.has(id)) {
      this.gain(part.sellItemId, part.sellItemAmount * count);
      return;
    }
    this.bag.set(id, this.count(id) + count);
    if (part) this.finds.push(this.time);
    this.collectSuits();
    this.joinPieces();
  }

  gainAll(rewards: Reward[]) {
    for (const [id, count] of rewards) this.gain(id, count);
  }

  pay(id: number, count: number) {
    if (!this.has(id, count)) return false;
    this.bag.set(id, this.count(id) - count);
    return true;
  }

  /** She did something that quests may ask for. */
  did(deed: string, target: number | '' = '') {
    for (const key of new Set([`${deed}/`, `${deed}/${target}`])) this.again(key, this.deeds);
  }

  /** How often this has happened before. Counts it, too. */
  again(what: string, counts = this.plays) {
    const times = counts.get(what) ?? 0;
    counts.set(what, times + 1);
    return times;
  }

  newDay() {
    this.signDay++;
    this.signed = 0;
    this.lastSign = 0;
  }

  /** Time has passed, here or elsewhere: some things refill by themselves. */
  arrive(time: number) {
    this.start ??= time;
    this.time = time;
    for (const { itemId, increaseDelta, maxAmount } of rows('auto_increase_db')) {
      const since = this.refilled.get(itemId) ?? time;
      const steps = Math.floor((time - since) / increaseDelta);
      const room = Math.max(0, maxAmount - this.count(itemId));
      this.bag.set(itemId, this.count(itemId) + Math.min(steps, room));
      this.refilled.set(itemId, since + steps * increaseDelta);
    }
  }

  spend(seconds: number, isIdle = false) {
    if (isIdle) {
      this.idle.all += seconds;
      if (this.time - (this.start ?? 0) < 3600) this.idle.first += seconds;
    }
    this.arrive(this.time + seconds);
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

  questGoal() {
    const quest = rows('quest_db').filter(({ type }) => type === 0)[this.quest];
    return quest && { quest, goal: row('goal_db', quest.goals[0]) };
  }

  /** The seed that the quest asks her to grow. */
  wantedSeed() {
    const goal = this.questGoal()?.goal;
    return goal?.actionId === BASE_ACTION_ID.PLANT_FLOWER_COUNT ? Number(goal.targetId) : 0;
  }

  /** Takes the reward of the first quest in the chain when its goal is reached. */
  claimQuest() {
    const asked = this.questGoal();
    if (!asked) return false;
    const { quest, goal } = asked;
    const done =
      POSSESSIONS[goal.actionId]?.(this) ??
      this.deeds.get(`${goal.actionId}/${goal.targetId}`) ??
      0;
    if (done < goal.value) return false;

    for (const { id, max } of row('drop_db', quest.dropId).items) this.gain(id, max);
    this.quest++;
    const next = this.questGoal()?.goal;
    if (next?.bReset) this.deeds.set(`${next.actionId}/${next.targetId}`, 0);
    return true;
  }

  summary() {
    return {
      gold: this.count(GOLD),
      diamonds: this.count(GEM),
      parts: this.parts().length,
      suits: this.rewardedSuits.size,
      fairies: this.fairies.size,
      heroines: this.roles.size,
      letters: this.stage - 1,
      quests: this.quest,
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

  private collectSuits() {
    for (const { id, collectionRewards } of this.completeSuits()) {
      if (this.rewardedSuits.has(id)) continue;
      this.rewardedSuits.add(id);
      this.gainAll(collectionRewards);
    }
  }

  /** Six pieces make a heroine. */
  private joinPieces() {
    for (const { id, fragments } of rows('role_db')) {
      if (fragments.length && fragments.every((piece) => this.has(piece))) this.roles.add(id);
    }
  }
}
