import { expect, test } from 'vitest';
import type { Container } from '../src/engine/nodes.ts';
import { Player } from './Player.ts';

/** The page in which the game runs. */
function pageOf(player: Player) {
  const { defaultView } = player.game.Stage.three.domElement.ownerDocument;
  if (!defaultView) throw new Error('the game has no page');
  return defaultView;
}

/** The card over all screens, and its only button. */
const notice = ({ game }: Player) => game.Director.layers2D[6].children[0] as Container | undefined;

test('when the line is down the player hears it behind the curtain, goes back, and comes again later', async () => {
  const player = await Player.comeHome();
  const page = pageOf(player);
  const { fetch } = page;
  page.fetch = (file, how) =>
    String(file).startsWith('blob:') ? fetch(file, how) : Promise.reject(new TypeError('offline'));
  await player.tap('PanelMain', 'CC_buttonGarden');
  await player.until(() => notice(player), 'nobody says why');
  await player.tap(notice(player)?.children.at(-1) as Container);
  await player.tap('PanelMain', 'CC_buttonFreeWear');
  await player.until(() => notice(player), 'nobody says why');
  page.fetch = fetch;
  await player.opens('PanelChangeCloth');
  expect(notice(player)).toBeUndefined();
});
