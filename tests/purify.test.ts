import { expect, test } from 'vitest';
import type { PanelInteractionPurify } from '../src/features/sky/PanelInteractionPurify.ts';
import type { mgrFairy } from '../src/people/fairy/mgrFairy.ts';
import type { mgrGuide } from '../src/ui/lessons/mgrGuide.ts';
import type { PointData } from '../src/engine/nodes.ts';
import { collect, comeHome, enterGame, goldOf } from './fairyGame.ts';
import type { Player } from './Player.ts';

const HOME = 'PanelMain';
const BUTTON = 'CC_buttonInteractionPurify';
const GAME = 'PanelInteractionPurify';
const LESSON = 900;
/** The shape of the lesson, which one gets as long as one has not had that. */
const CIRCLE = 118;
/** What it pays, by the number of good drawings. */
const PAY = [100, 150, 200, 260, 320];

const finished = (player: Player) => player.find<PanelInteractionPurify>(GAME).settlementCount;

/** Points around the middle of the board, so many pixels from it. */
function circle(player: Player, radius: number, count = 24): PointData[] {
  const { x, y } = player.see(GAME, 'CC_compDrawArena').localToGlobal();
  return Array.from({ length: count + 1 }, (_, i) => {
    const turn = (2 * Math.PI * i) / count;
    return { x: x + radius * Math.sin(turn), y: y - radius * Math.cos(turn) };
  });
}

async function draw(player: Player, radius: number, count?: number) {
  const before = finished(player);
  await player.wait(1.5);
  await player.draw(circle(player, radius, count));
  await player.until(() => finished(player) > before);
}

test('Four drawings cheer her up, and what is drawn badly only pays less', async () => {
  const player = await comeHome();
  const guide = player.manager<typeof mgrGuide>('mgrGuide');
  const gold = goldOf(player);
  // After the lesson comes any shape. Here it is the same again.
  player.game.Clock.random = () => 0.66;
  await enterGame(player, BUTTON, GAME);
  await player.tap(GAME, 'CC_buttonStart');
  await player.until(() => guide.curExecutingGuideId === LESSON);
  await draw(player, CIRCLE);
  expect(guide.isFinished(LESSON)).toBe(true);

  // A touch by mistake is no drawing.
  await player.wait(1.5);
  await player.tap(GAME, 'CC_compDrawArena');
  await player.wait(5);
  expect(finished(player)).toBe(1);

  // In a hurry, on a slow phone: only six places are known of the whole way.
  await player.tap(GAME, 'CC_buttonColorBlue');
  await draw(player, CIRCLE + 8, 6);
  await draw(player, 20);
  expect(goldOf(player)).toBe(gold);
  await draw(player, CIRCLE - 8);
  expect(goldOf(player)).toBe(gold + PAY[3]);
  await collect(player, GAME);
  expect(player.errors).toEqual([]);
});

test('A player who leaves in the middle meets the same fairy and the same lesson again', async () => {
  const player = await comeHome();
  const fairies = player.manager<typeof mgrFairy>('mgrFairy');
  const guide = player.manager<typeof mgrGuide>('mgrGuide');
  const gold = goldOf(player);
  const fairyId = fairies.getPurifyFairyId();
  for (const isAgain of [false, true]) {
    await enterGame(player, BUTTON, GAME);
    await player.tap(GAME, 'CC_buttonStart');
    await player.until(() => guide.curExecutingGuideId === LESSON);
    await player.wait(2);
    // The second time a drawing is on its way to her.
    if (isAgain) await player.draw(circle(player, CIRCLE));
    player.find<PanelInteractionPurify>(GAME).on_click_buttonBack();
    await player.opens('PanelDialog');
    await player.tap('PanelDialog', 'CC_buttonYes');
    await player.opens(HOME);
    await player.closes(GAME);
    await player.wait(8);
  }
  expect([goldOf(player), fairies.getPurifyFairyId()]).toEqual([gold, fairyId]);
  expect(player.errors).toEqual([]);
});
