import { expect, test } from 'vitest';
import type { PanelTryout } from '../src/devtools/tryout/PanelTryout.ts';
import { Player } from './Player.ts';

test('of a thousand letters one may open any, and she wears what is in it', async () => {
  const player = await Player.open(undefined, { script: 'devtools/tryout/main' });
  await player.opens('PanelTryout');
  const { heroine } = player.game.Director.findPanelByName('PanelTryout') as PanelTryout;
  await player.until(() => !heroine.bLoading, 'she is not dressed');
  const before = heroine.getPartIds();

  await player.drag({ x: 0, y: -200 }, 'PanelTryout', 'CC_listLetter');
  await player.wait(1);
  await player.tap({ x: 288, y: 850 });
  await player.until(() => !heroine.bLoading, 'nothing comes');
  expect(heroine.getPartIds()).not.toEqual(before);
  expect(player.errors).toEqual([]);
});
