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

test('if home does not arrive the player hears why, and gets there as soon as the line is back', async () => {
  const player = await Player.open(resident);
  const { defaultView: page } = player.game.Stage.three.domElement.ownerDocument;
  if (!page) throw new Error('the game has no page');
  const { fetch } = page;
  page.fetch = (file, how) =>
    String(file).includes('map01.glb')
      ? Promise.resolve(new Response(undefined, { status: 500 }))
      : fetch(file, how);
  await player.tap('PanelLoading', 'CC_buttonBg');
  // All tries have been in vain.
  await player.wait(40);
  page.fetch = fetch;
  page.document.querySelector<HTMLElement>('#trouble:not([hidden]) button')?.click();
  await player.opens('PanelMain');
  await player.tap('PanelMain', 'CC_buttonGames');
});
