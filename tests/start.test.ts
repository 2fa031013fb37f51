import { expect, test } from 'vitest';
import { Player } from './Player.ts';
import { resident } from './resident.ts';

test('a new player opens the wardrobe with a tap, and is asked who she is', async () => {
  const player = await Player.open();
  await player.tap('PanelLoading', 'CC_buttonBg');
  await player.closes('PanelLoading');
  await player.opens('PanelRoleSelect');
  expect(player.errors).toEqual([]);
});

test.each([
  { where: 'in a page', hasNotice: true },
  { where: 'in a host, which has no page', hasNotice: false },
])('$where the player hears why home does not arrive, and may try again', async ({ hasNotice }) => {
  const player = await Player.open(resident);
  const page = player.game.Stage.canvas.ownerDocument;
  const notice = page.querySelector('#trouble');
  if (!hasNotice) notice?.remove();
  const find = player.lose(/map01\.glb/, 500);
  await player.tap('PanelLoading', 'CC_buttonBg');
  // All tries have been in vain.
  await player.wait(40);
  find();
  if (hasNotice) notice?.querySelector('button')?.click();
  else await player.tap({ x: 288, y: 743 });
  await player.opens('PanelMain');
  await player.tap('PanelMain', 'CC_buttonGames');
});
