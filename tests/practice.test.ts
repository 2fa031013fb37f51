import { expect, test, vi } from 'vitest';
import type { mgrAdv } from '../src/host/mgrAdv.ts';
import type { BaseFacade } from '../src/economy/BaseFacade.ts';
import type { mgrInteraction } from '../src/people/fairy/mgrInteraction.ts';
import type { PanelInteractionPractice } from '../src/features/magic/PanelInteractionPractice.ts';
import type { PanelInteractionTipDialog } from '../src/people/fairy/PanelInteractionTipDialog.ts';
import type { mgrGuide } from '../src/ui/lessons/mgrGuide.ts';
import type { Label } from '../src/uikit/Label.ts';
import { collect, comeHome, goldOf } from './fairyGame.ts';
import type { Player } from './Player.ts';

const HOME = 'PanelMain';
const DOOR = 'PanelInteractionTipDialog';
const GAME = 'PanelInteractionPractice';
const SHORTCUT = 'one_key_finish_game';
/** What practice pays to those who have drawn nothing. */
const FIRST_STEP = 100;
const GOLD = 2;

async function openDoor(player: Player) {
  await player.tap(HOME, 'CC_buttonInteraction');
  await player.wait(1);
  await player.tap(HOME, 'CC_buttonInteractionMagic');
  await player.opens(DOOR);
  await player.wait(1);
  return player.find<PanelInteractionTipDialog>(DOOR);
}

async function startGame(player: Player) {
  await player.opens(GAME);
  await player.until(() => player.see(GAME, 'CC_buttonStart').visible);
  await player.wait(1);
  await player.tap(GAME, 'CC_buttonStart');
  return player.find<PanelInteractionPractice>(GAME);
}

/** Links so many stars of the next figure, or all, and waits until they are in the ball. */
async function link(player: Player, game: PanelInteractionPractice, count?: number) {
  const before = game.settlementCount;
  await player.until(() => game.starsToLink.length);
  await player.wait(2);
  await player.draw(game.starsToLink.slice(0, count));
  await player.until(() => game.settlementCount > before);
}

const triesOf = (player: Player) => {
  return player.manager<typeof mgrInteraction>('mgrInteraction').getLeftCount('magic');
};

test('Four figures bring a present, and she is at home again', async () => {
  const player = await comeHome();
  const [gold, tries] = [goldOf(player), triesOf(player)];
  await openDoor(player);
  await player.tap(DOOR, 'CC_buttonAd');
  const game = await startGame(player);

  await link(player, game);
  expect(player.see<Label>(GAME, 'CC_labelTargetContent').text).toBe('练习1/4次');
  // A player who turns her phone or makes the window smaller still meets the stars.
  const frame = player.game.Stage.canvas.ownerDocument.defaultView?.frameElement;
  (frame as HTMLElement).style.width = '40%';
  await link(player, game);
  await link(player, game, 2);
  await link(player, game);
  // Three of them are whole. The reward is hers before she sees it.
  expect([goldOf(player), triesOf(player)]).toEqual([gold + 230, tries - 1]);

  await collect(player, GAME, true);
  expect(goldOf(player)).toBe(gold + 2 * 230);
  expect(player.errors).toEqual([]);
});

test('A player who leaves in the middle has played, and gets nothing', async () => {
  const player = await comeHome();
  const [gold, tries] = [goldOf(player), triesOf(player)];
  await openDoor(player);
  await player.tap(DOOR, 'CC_buttonAd');
  const game = await startGame(player);
  await player.until(() => game.starsToLink.length);

  await player.tap(GAME, 'CC_buttonClose');
  await player.opens('PanelDialog');
  await player.tap('PanelDialog', 'CC_buttonNo');
  await player.closes('PanelDialog');
  // A stroke is under way when she thinks better of it.
  await player.draw(game.starsToLink);
  await player.tap(GAME, 'CC_buttonClose');
  await player.opens('PanelDialog');
  await player.tap('PanelDialog', 'CC_buttonYes');
  await player.opens(HOME);
  await player.closes(GAME);
  await player.wait(8);
  expect([goldOf(player), triesOf(player)]).toEqual([gold, tries - 1]);
  expect(player.errors).toEqual([]);
});

test('A video that finishes the game at once does so once, and pays for the first step', async () => {
  const player = await comeHome();
  await openDoor(player);
  player.offerVideos(SHORTCUT);
  const offers = player.manager<typeof mgrAdv>('mgrAdv');
  const watch = vi.spyOn(offers, 'watch').mockReturnValue(true);
  const gold = goldOf(player);
  await player.tap(DOOR, 'CC_buttonAd');
  await player.opens(GAME);
  const looks = ['CC_buttonOneKeyFinish', 'CC_buttonOneKeyFinishHead'];
  const findOffer = () => looks.find((name) => player.see(GAME, name).visible);
  await player.until(findOffer);
  await player.wait(1);
  expect(player.see(GAME, 'CC_buttonStart').visible).toBe(false);
  await player.tap(GAME, findOffer() ?? '');

  const [, , pay] = watch.mock.calls[0];
  for (let i = 0; i < 2; i++) pay();
  expect(player.find<PanelInteractionPractice>(GAME).settlementCount).toBe(4);
  await collect(player, GAME);
  expect(goldOf(player)).toBe(gold + FIRST_STEP);
  expect(player.errors).toEqual([]);
});

test.each([
  { button: 'buttonAd', tries: 5, left: 4, paid: 0 },
  { button: 'buttonDiamond', tries: 0, left: 0, paid: 800 },
] as const)('Two taps on $button cost as much as one', async ({ button, tries, left, paid }) => {
  const now = new Date(2024, 4, 6, 11).getTime() / 1000;
  const books = { leftFunCount: { magic: tries }, lastRefreshFunTime: { magic: now } };
  const player = await comeHome({ mgrInteraction: books });
  const { mItem } = player.manager<typeof BaseFacade>('BaseFacade');
  mItem.addItem(GOLD, 2000);
  const gold = goldOf(player);
  const door = await openDoor(player);
  door[`on_click_${button}`]();
  door[`on_click_${button}`]();
  await player.opens(GAME);
  expect([triesOf(player), goldOf(player)]).toEqual([left, gold - paid]);
  expect(player.errors).toEqual([]);
});

test('The stars stay where they appear, also on a phone that stutters', async () => {
  const player = await comeHome();
  await openDoor(player);
  await player.tap(DOOR, 'CC_buttonAd');
  const game = await startGame(player);
  player.game.Loop.step(2);
  const places = game.starsToLink;
  await player.wait(2);
  const ways = game.starsToLink.map(({ x, y }, i) => Math.hypot(x - places[i].x, y - places[i].y));
  expect(ways.length).toBeGreaterThan(0);
  expect(Math.max(...ways)).toBeLessThan(1);
  expect(player.errors).toEqual([]);
});

test('The first lessons lead through the game to the next one, also without a way out', async () => {
  const player = await comeHome({ mgrFairy: {}, mgrGuide: { finishedGuideIds: [200] } });
  const guide = player.manager<typeof mgrGuide>('mgrGuide');
  guide.endGuide();
  guide.resetGuide(300);
  await openDoor(player);
  guide.startGuide(302);
  await player.tap(DOOR, 'CC_buttonAd');
  const game = await startGame(player);
  expect(player.see(GAME, 'CC_buttonClose').visible).toBe(false);
  await player.until(() => guide.curExecutingGuideId === 304 && game.starsToLink.length === 3);
  await link(player, game);
  await collect(player, GAME);
  expect([302, 303, 304].every((id) => guide.isFinished(id))).toBe(true);
  expect(player.errors).toEqual([]);
});
