/*
 * Decides how a simulated player passes her time. An activity either changes the player and
 * returns the seconds it took, or returns undefined so that the next one gets its turn. `playOn`
 * tries them in order of urgency and moves the clock by the result, which the activities here
 * leave to it. Their counters live in `player.plays`, where a key that names the day starts afresh
 * each day without being cleared.
 */
import { BASE_ACTION_ID } from '../../../src/core/BASE_ACTION_ID.ts';
import { BaseFacade } from '../../../src/economy/BaseFacade.ts';
import { games, rewardOf, type Activity } from './games.ts';
import { harvest, sow, turnWheel, unlockPlot } from './garden.ts';
import { ENERGY, GOLD, LIKE_TICKET, type Player } from './Player.ts';
import { row, rows } from './rows.ts';
import { drawCard, treat } from './treats.ts';

/** As `alert_cds_item` of the channel's settings says. */
const TREE_PAUSE = 4 * 3600;

/**
 * Such an activity succeeds whenever it is tried, so while a quest asks for it, `playOn` gets no
 * further than this.
 */
const deed =
  (action: BASE_ACTION_ID, seconds: number, target?: number): Activity =>
  (player) => {
    player.did(action, target);
    return seconds;
  };

const sign: Activity = (player) => {
  // Four stamps stand for each day.
  const days = rows('sign_db').length / 4;
  // With 28 rows there are 7 days, and `signDay` 8 starts again at row 4. `newDay` must have run
  // before, since `signDay` begins at -1.
  const gift = rows('sign_db')[(player.signDay % days) * 4 + player.signed];
  // The count is tested first: after the fourth stamp of the last day the index lies past the end,
  // and there is no gift to read.
  if (player.signed === 4 || player.time < player.lastSign + gift.rewardGap) return undefined;
  gift.rewardItemId.forEach((id, i) => player.gain(id, gift.rewardAmount[i]));
  player.signed++;
  player.lastSign = player.time;
  return 10;
};

/** After the last letter she carries one of the last five again. */
const deliver: Activity = (player) => {
  const letters = rows('stage_db').filter(({ id }) => id < 100);
  // `stage` stops at one more than the number of letters, where the lookup finds nothing. With 40
  // letters it stays at 41, and one of the last five is picked.
  const letter = letters[player.stage - 1] ?? player.pick(letters.slice(-5));
  // The score comes before the payment, so a letter she cannot pass costs no energy.
  if (player.scoreFor(letter) < letter.passScore[0]) return undefined;
  if (!player.pay(ENERGY, letter.costs)) return undefined;
  player.gainAll(letter.rewards);
  player.did(BASE_ACTION_ID.STAGE_COUNT);
  player.stage = Math.min(player.stage + 1, letters.length + 1);
  return letter.storyId ? 130 : 90;
};

const like: Activity = (player) => {
  if (!player.pay(LIKE_TICKET, 1)) return undefined;
  player.did(BASE_ACTION_ID.LIKE);
  const { maxProgress, rewards } = rows('pvp_progress_db')[0];
  // `again` returns the count before this like. If `maxProgress` is 10, the tenth like sees 9 and
  // brings the reward.
  if (player.again('like') % maxProgress === maxProgress - 1) player.gain(...rewards);
  return 7;
};

const teach: Activity = (player) => {
  const lesson = (id: number) => `class ${id} on day ${player.signDay}`;
  const open = rows('course_class_db').filter(
    ({ id, dropId, defaultCount }) => dropId && (player.plays.get(lesson(id)) ?? 0) < defaultCount,
  );
  if (!open.length) return undefined;

  const { id, dropId } = player.pick(open);
  const [prize] = BaseFacade.mDrop.makeDrop(dropId);
  player.gain(prize.itemId, prize.count);
  // Four cards together make a fairy or a heroine. Both are sets, so finding the cards complete
  // again adds nothing.
  if ([101, 102, 103, 104].every((card) => player.has(card))) player.fairies.add(9);
  if ([111, 112, 113, 114].every((card) => player.has(card))) player.roles.add(10);
  player.again(lesson(id));
  player.did(BASE_ACTION_ID.COURSE_HELP);
  return 150;
};

const guess: Activity = (player) => {
  const game = rows('guess_guess_happy_db').find(
    ({ freeCount, collectPartIds }) =>
      player.has(freeCount) && !collectPartIds.every((id) => player.has(id)),
  );
  if (!game) return undefined;

  player.pay(game.freeCount, 1);
  const prize = game.collectPartIds.findIndex((id) => !player.has(id));
  const count = `guess ${game.id}`;
  // She wins seven rounds in ten, and a lost round is not counted because `again` is then never
  // reached. If three wins are needed, the third sees a count of 2, brings the part and sets the
  // count back for the next one.
  if (player.random() < 0.7 && player.again(count) + 1 >= game.collectCounts[prize]) {
    player.gain(game.collectPartIds[prize]);
    player.plays.set(count, 0);
  }
  return 8;
};

/** The money tree comes back after hours. She taps it four times a second. */
const shakeTree: Activity = (player) => {
  // Unlike the other entries, this one holds the time from which the tree is ready again, not a
  // count.
  if (player.time < (player.plays.get('money tree') ?? 0)) return undefined;
  player.gain(GOLD, row('money_tree_config', 1).baseRewardAmount * 4);
  player.plays.set('money tree', player.time + TREE_PAUSE);
  return 15;
};

/** Gold and diamonds for a video, three times a day each. */
const watch: Activity = (player) => {
  if (!player.videos) return undefined;
  const offers = ['free_gold', 'free_diamond'].map((name) => row('adv_db', name));
  const count = (name: string) => `${name} on day ${player.signDay}`;
  // The first offer with fewer than three views today wins, so gold is used up before diamonds.
  const offer = offers.find(({ advName }) => (player.plays.get(count(advName)) ?? 0) < 3);
  if (!offer) return undefined;
  player.again(count(offer.advName));
  player.gain(offer.rewardItemId, offer.rewardAmount);
  return 40;
};

/** What she does when a quest asks for a deed. */
const FOR_QUEST: Record<string, Activity> = {
  [BASE_ACTION_ID.FAIRY_GIFT]: deed(BASE_ACTION_ID.FAIRY_GIFT, 10),
  [BASE_ACTION_ID.FREE_WEAR]: deed(BASE_ACTION_ID.FREE_WEAR, 60),
  [BASE_ACTION_ID.STAGE_COUNT]: deliver,
  [BASE_ACTION_ID.LIKE]: like,
  [BASE_ACTION_ID.MATCH]: deed(BASE_ACTION_ID.MATCH, 90),
  [BASE_ACTION_ID.CLICK_ROLE]: deed(BASE_ACTION_ID.CLICK_ROLE, 5, 1),
  [BASE_ACTION_ID.COURSE_HELP]: teach,
  [BASE_ACTION_ID.EXTRACT_CLOTH]: drawCard(BASE_ACTION_ID.EXTRACT_CLOTH),
  [BASE_ACTION_ID.ROLE_TEST]: drawCard(BASE_ACTION_ID.ROLE_TEST),
  [BASE_ACTION_ID.FAIRY_TEST]: drawCard(BASE_ACTION_ID.FAIRY_TEST),
  [BASE_ACTION_ID.INTERACTION_PRACTICE]: games.magic,
  [BASE_ACTION_ID.INTERACTION_PURIFY]: games.purify,
  [BASE_ACTION_ID.INTERACTION_BALL]: games.ball,
  [BASE_ACTION_ID.INTERACTION_DATE]: games.date,
};

const CHORES = [sign, shakeTree, watch, harvest, unlockPlot, sow, turnWheel];
const FUN = [deliver, guess, like, teach, ...Object.values(games)];

/** Rewards first, then the garden, then the quest, then whatever she feels like. */
export function playOn(player: Player) {
  if (player.claimQuest()) return player.spend(5);
  const asked = FOR_QUEST[player.goal()?.actionId ?? ''] ?? (() => undefined);
  // The random pick is made while the list is built, so it uses up a random number even when a
  // chore comes first. All of `FUN` follows it, in case the picked activity is not possible now.
  for (const activity of [...CHORES, asked, treat, player.pick(FUN), ...FUN]) {
    const seconds = activity(player);
    if (seconds) return player.spend(seconds);
  }
  // Idle time must pass too, or a caller that plays until a certain time would never finish.
  return player.spend(20, true);
}

/** The first minutes, in which everything is free: a heroine, magic, the first fairy and flower. */
export function tutorial(player: Player) {
  // Clothes are noted with the time at which they come, so the waits between the gifts matter: the
  // flower's part comes after 250 seconds and part 11011 after 290.
  player.spend(100);
  player.gain(GOLD, rewardOf('magic', 2));
  player.spend(90);
  player.fairies.add(1);
  player.spend(60);
  player.pay(301, 1);
  player.did(BASE_ACTION_ID.PLANT_COUNT);
  player.did(BASE_ACTION_ID.PLANT_FLOWER_COUNT, 301);
  player.gain(player.pick(row('seed_db', 301).dropPartIds));
  player.spend(40);
  player.gain(11011);
}
