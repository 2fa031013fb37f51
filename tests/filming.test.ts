import { expect, test } from 'vitest';
import type { BaseFacade } from '../src/economy/BaseFacade.ts';
import type { PanelInteractionBall } from '../src/features/sky/PanelInteractionBall.ts';
import { enterGame, comeHome } from './fairyGame.ts';
import { learned } from './resident.ts';

const [GAME, SETTINGS, FILM] = [
  'PanelInteractionBall',
  'PanelSetting',
  'PanelVideoRecordDialog',
] as const;
const DIAMOND = 1;
/** How a ball is played. */
const LESSON = 1100;

test('who switches it on sees a film of the round, and friends get it', async () => {
  const player = await comeHome({ mgrGuide: learned(LESSON) });
  const { mItem } = player.manager<typeof BaseFacade>('BaseFacade');
  await player.show(SETTINGS);
  await player.tap(SETTINGS, 'CC_buttonSwitchVideo');
  await player.photo('settings');
  await player.tap(SETTINGS, 'CC_buttonClose');
  await player.closes(SETTINGS);

  await enterGame(player, 'CC_buttonInteractionFlower', GAME);
  const game = player.find<PanelInteractionBall>(GAME);
  await player.tap(GAME, 'CC_buttonStart');
  while (game.finishCount < 5) {
    await player.wait(0.05);
    game.tap();
  }
  await player.opens(FILM);
  await player.wait(1);
  await player.photo('film');
  const diamonds = mItem.getItemAmount(DIAMOND);
  await player.tapTwice(FILM, 'CC_buttonShare');
  await player.closes(FILM);
  const [film, ...others] = player.shared.flatMap(({ files = [] }) => files);
  expect([film.type, others]).toEqual([expect.stringMatching(/^video/), []]);
  expect(mItem.getItemAmount(DIAMOND) - diamonds).toBe(20);
  expect(player.errors).toEqual([]);
});
