/*
 * Takes a player through the flower celebration: three decorations, a dance, perhaps a friend's
 * dance, the prize, and the way home. The helpers follow that order, and each needs the screen
 * that the one before has left open. Between them the tests change one thing at a time: she leaves
 * early, the files stop coming, or the videos answer late. The record then shows whether she got
 * one prize, and whether late videos were kept for her.
 */
import { expect, test } from 'vitest';
import type { mgrFlowerCelebration } from '../src/features/celebration/mgrFlowerCelebration.ts';
import type { PanelFlowerCelebrationMain } from '../src/features/celebration/PanelFlowerCelebrationMain.ts';
import type { PanelMain } from '../src/features/home/PanelMain.ts';
import { holdBack } from './holdBack.ts';
import { Player } from './Player.ts';

const PAGE = 'PanelFlowerCelebrationBegin';
const SHOW = 'PanelFlowerCelebrationMain';
const PRIZE = 'PanelFlowerCelebrationSettlement';
const WAY = 21;
/** The suit of the festival. */
const SUIT = [11201, 11202, 11203, 11204, 11205, 11206];

async function enter(player: Player) {
  await player.wait(8);
  // Calls the way to the festival directly instead of looking for its button. Without an entry for
  // 21 nothing happens here, and the wait for the page fails.
  player.manager<typeof PanelMain>('PanelMain').router2Fun[WAY]?.();
  await player.opens(PAGE);
  await player.until(() => player.see(PAGE, 'CC_buttonStart').visible);
  await player.wait(1);
  await player.tap(PAGE, 'CC_buttonStart');
  await player.opens(SHOW);
  return player.find<PanelFlowerCelebrationMain>(SHOW);
}

/** Chooses three decorations, and lets the music begin. */
async function decorate(player: Player, show: PanelFlowerCelebrationMain) {
  for (const count of [1, 2, 3]) {
    // The options move for each choice. Comparing with the y from before keeps the last position
    // from passing for the new one, and y below 1000 means that they have come up far enough.
    const { y } = show.comOption;
    await player.until(() => show.comOption.y !== y && show.comOption.y < 1000);
    await player.wait(1.5);
    await player.tapTwice(SHOW, 'CC_buttonOption2');
    // Two quick taps must count as one choice: after the first round there is one decoration, not
    // two.
    expect(show.resultOptionIds).toHaveLength(count);
    await player.wait(1);
  }
  await player.wait(3);
  await player.tapTwice(SHOW, 'CC_buttonStartDance');
}

/** A friend comes by after the first dance. */
async function danceWithFriend(player: Player, show: PanelFlowerCelebrationMain) {
  await player.wait(40);
  await player.until(() => show.comInvate.y < 1000);
  await player.wait(1);
  await player.tap(SHOW, 'CC_buttonAgreeInvate');
}

/** The prize, its card, and the question whether the festival may stay. */
async function takePrizeHome(player: Player) {
  await player.wait(1);
  await player.tapTwice(PRIZE, 'CC_buttonClose');
  await player.opens('PanelPartGotDialog');
  await player.wait(1);
  await player.tap('PanelPartGotDialog', 'CC_buttonOk');
  await player.opens('PanelDialog');
  await player.wait(1);
  await player.tap('PanelDialog', 'CC_buttonYes');
  await player.opens('PanelMain');
}

test('three decorations bring a dance, a friend joins in, and the festival stays at home', async () => {
  const player = await Player.comeHome();
  // Friends come when luck wants it.
  player.offerVideos('flower_celebration_double');
  const show = await enter(player);
  await decorate(player, show);
  await player.wait(4);
  const book = player.manager<typeof mgrFlowerCelebration>('mgrFlowerCelebration');
  // Exactly one dance is unlocked by now, whichever luck has picked.
  expect(player.saved('mgrFlowerCelebration')).toMatchObject({
    unlockedDances: [expect.any(Number)],
  });
  await player.tap(SHOW, 'CC_buttonHeart');

  await danceWithFriend(player, show);
  await player.wait(50);
  await player.opens(PRIZE);
  expect(SUIT.filter((id) => player.amountOf(id))).toHaveLength(1);
  await takePrizeHome(player);
  // The panel object still knows her three choices after it has closed, and saying yes at the end
  // must have kept the same ones at home.
  expect(book.isSameDecoration(show.resultOptionIds)).toBe(true);
  expect(player.errors).toEqual([]);
});

test('who leaves while a friend dances has her prize', async () => {
  const player = await Player.comeHome();
  player.offerVideos('flower_celebration_double');
  const show = await enter(player);
  await decorate(player, show);
  await danceWithFriend(player, show);
  // The piece is in the record while the friend still dances, before the prize screen opens. The
  // same count at the end shows that leaving and collecting add no second one.
  expect(SUIT.filter((id) => player.amountOf(id))).toHaveLength(1);
  await player.wait(8);
  await player.tapTwice(SHOW, 'CC_buttonBack2');
  await player.opens(PRIZE);
  await takePrizeHome(player);
  expect(SUIT.filter((id) => player.amountOf(id))).toHaveLength(1);
});

test('if the steps of the dance do not arrive, the prize comes at once', async () => {
  const player = await Player.comeHome();
  const show = await enter(player);
  // Cut after entering, so that the show itself could still load. Nothing waits for a dance or a
  // friend after this: the prize has to follow the decorations directly.
  player.cutLine();
  await decorate(player, show);
  await player.opens(PRIZE);
});

test('videos that come when the show has gone on make the next ones free', async () => {
  const player = await Player.comeHome();
  player.offerVideos('flower_celebration_double');
  const show = await enter(player);
  const answer = holdBack(player, '/c/openAdv');
  await decorate(player, show);
  // The first one seems lost.
  await player.wait(11);
  // The start asks for its video a second time. With the request from decorate, whose double tap
  // counts once, that makes the two expected below.
  await player.tap(SHOW, 'CC_buttonStartDance');
  expect(answer()).toBe(2);
  await danceWithFriend(player, show);
  await player.wait(11);
  // She has agreed, but the friend's video has not answered, so she refuses and goes on to the
  // prize.
  await player.tap(SHOW, 'CC_buttonRefuseInvate');
  await player.opens(PRIZE);
  expect(answer()).toBe(1);
  // The start was asked for twice and used once, which leaves 2 - 1 = 1. The friend's video was
  // asked for once and not used, which leaves 1. Both are compared as JSON text, so the order of
  // the keys matters too.
  const kept = { flower_celebration_start: 1, flower_celebration_double: 1 };
  await player.until(() => JSON.stringify(player.saved('KEY_ADV_KEPT')) === JSON.stringify(kept));
  expect(player.errors).toEqual([]);
});
