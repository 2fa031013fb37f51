import { expect, test, vi } from 'vitest';
import type { BaseFacade } from '../src/economy/BaseFacade.ts';
import type { mgrGuessPart } from '../src/features/guess/mgrGuessPart.ts';
import type { PanelGuessMain } from '../src/features/guess/PanelGuessMain.ts';
import type { mgrTip } from '../src/ui/tips/mgrTip.ts';
import type { Label } from '../src/uikit/Label.ts';
import { comeHome } from './fairyGame.ts';
import type { Player } from './Player.ts';

const GAME = 'PanelGuessMain';
const GOT = 'PanelPartGotDialog';
const [DRESSES, HATS] = [1, 2];
const TRIES = 4001;
const CLOTHES = /res.2d/;
const ANSWERS = ['CC_buttonPart1', 'CC_buttonPart2', 'CC_buttonPart3'];

const triesOf = (player: Player) =>
  player.manager<typeof BaseFacade>('BaseFacade').mItem.getItemAmount(TRIES);
const progressOf = (player: Player) => player.see<Label>(GAME, 'CC_labelRewardProgress').text;

/** Once the shadow stands there: what she wears, or something else. */
async function answer(player: Player, isRight: boolean, tap: 'tap' | 'tapTwice' = 'tap') {
  const game = player.find<PanelGuessMain>(GAME);
  await player.until(() => game.isWaiting);
  const { answers = [], rightPartId } = game.puzzle ?? {};
  const place = answers.findIndex((partId) => (partId === rightPartId) === isRight);
  await player[tap](GAME, ANSWERS[place]);
}

test('Shadow after shadow brings her nearer to a prize, and each answer costs one try', async () => {
  const player = await comeHome({ mgrGuessPart: { gameCount: { [DRESSES]: 10 } } });
  await player.show(GAME, { gameId: DRESSES });
  expect(progressOf(player)).toBe('10/12');
  const tries = triesOf(player);

  await answer(player, false);
  await answer(player, true, 'tapTwice');
  expect(triesOf(player)).toBe(tries - 2);
  await player.until(() => progressOf(player) === '11/12');
  // What is under way belongs to this game.
  await player.tap(GAME, 'CC_buttonFunc1');
  expect(player.find<PanelGuessMain>(GAME).gameId).toBe(DRESSES);

  await answer(player, true);
  await player.opens(GOT);
  await player.wait(1);
  await player.tap(GOT, 'CC_buttonOk');
  await player.until(() => progressOf(player) === '0/18');

  await player.until(() => player.find<PanelGuessMain>(GAME).isWaiting);
  await player.tap(GAME, 'CC_buttonFunc1');
  await player.until(() => player.find<PanelGuessMain>(GAME).gameId === HATS);
  await answer(player, true);
  await player.until(() => progressOf(player) === '1/12');

  await player.tap(GAME, 'CC_buttonRewardPreview');
  await player.opens('PanelGuessPreview');
  await player.tap('PanelGuessPreview', 'CC_buttonLeft');
  expect(player.see<Label>('PanelGuessPreview', 'CC_labelProgress').text).toBe('0/50');
  await player.tap('PanelGuessPreview', 'CC_buttonClose');
  await player.closes('PanelGuessPreview');
  await player.tap(GAME, 'CC_buttonBack');
  await player.opens('PanelMain');
  expect(player.errors).toEqual([]);
});

test('The first shadow comes as soon as its clothes are there', { timeout: 120_000 }, async () => {
  const player = await comeHome();
  await player.show(GAME, { gameId: DRESSES });
  // Time stands still until then, however slow the machine is.
  await player.find<{ next: { arrival: Promise<unknown> } }>(GAME).next.arrival;
  const { Clock } = player.game;
  const start = Clock.now;
  await player.until(() => player.find<PanelGuessMain>(GAME).isWaiting);
  expect(Clock.now - start).toBeLessThan(4);
});

test.each([
  { what: 'the line is down', hinder: (on: Player) => on.lose(CLOTHES, 500), why: '网络睡着了' },
  { what: 'her clothes take long', hinder: (on: Player) => on.slow(CLOTHES, 40), why: '有点慢' },
  { what: 'the answers take long', hinder: (on: Player) => on.slow(/sheets/, 40), why: '有点慢' },
])('While $what, no answer counts, and the player hears why', async ({ hinder, why }) => {
  const player = await comeHome();
  const tip = vi.spyOn(player.manager<typeof mgrTip>('mgrTip'), 'showMsgTip');
  const mend = hinder(player);
  await player.show(GAME, { gameId: DRESSES });
  const tries = triesOf(player);
  for (const isRight of [false, true]) await answer(player, isRight);
  expect([triesOf(player), progressOf(player)]).toEqual([tries, '0/12']);
  expect(tip).toHaveBeenCalledWith(expect.stringContaining(why));
  mend();
  await player.wait(40);
  await answer(player, true);
  expect(triesOf(player)).toBe(tries - 1);
  await player.until(() => progressOf(player) === '1/12');
});

test('Without any clothes one plays on, and it costs no try', async () => {
  const player = await comeHome();
  player.lose(CLOTHES);
  await player.show(GAME, { gameId: DRESSES });
  const tries = triesOf(player);
  for (const isRight of [false, true, true]) await answer(player, isRight);
  expect(triesOf(player)).toBe(tries);
  await player.until(() => progressOf(player) === '2/12');
  await player.tap(GAME, 'CC_buttonBack');
  await player.opens('PanelMain');
});

test('A player who has won everything plays for fun, without tries and videos', async () => {
  const player = await comeHome();
  const { mItem } = player.manager<typeof BaseFacade>('BaseFacade');
  const prizes = player.manager<typeof mgrGuessPart>('mgrGuessPart');
  while (!prizes.getGameProgress(DRESSES).isOver) {
    mItem.addItem(prizes.getGameProgress(DRESSES).partId, 1);
  }
  mItem.subItem(TRIES, triesOf(player));
  player.offerVideos('add_guess_count');
  await player.show(GAME, { gameId: DRESSES });
  await answer(player, true);
  const { puzzle } = player.find<PanelGuessMain>(GAME);
  await player.until(() => player.find<PanelGuessMain>(GAME).puzzle !== puzzle);
  expect(player.see(GAME, 'CC_buttonAdd').visible).toBe(false);
  expect(player.errors).toEqual([]);
});

test('A player who has no tries left can have some for a video', async () => {
  const player = await comeHome();
  const { mItem } = player.manager<typeof BaseFacade>('BaseFacade');
  mItem.subItem(TRIES, mItem.getItemAmount(TRIES) - 1);
  player.offerVideos();
  await player.show(GAME, { gameId: DRESSES });
  await answer(player, false);
  await answer(player, true);
  await player.wait(2);
  expect([triesOf(player), progressOf(player)]).toEqual([0, '0/12']);

  player.offerVideos('add_guess_count');
  await player.wait(1.1);
  await player.tap(GAME, 'CC_buttonAdd');
  await player.opens('PanelAdDialog');
  // As when she has watched it.
  player.find<{ context: { callback(): void } }>('PanelAdDialog').context.callback();
  expect(triesOf(player)).toBe(5);
  expect(player.errors).toEqual([]);
});
