import { expect, test } from 'vitest';
import { Player } from './Player.ts';

test('a new player opens the wardrobe with a tap, and is asked who she is', async () => {
  const player = await Player.open();
  await player.tap('PanelLoading', 'CC_buttonBg');
  await player.closes('PanelLoading');
  await player.opens('PanelRoleSelect');
  expect(player.errors).toEqual([]);
});
