/*
 * Goes from PanelSetting to the advanced settings and on to the privacy policy, then closes both
 * pages from the top down. These pages are looked up below the stage child labelled SDK_ROOT, by
 * the words with which their texts begin.
 */
import { expect, test } from 'vitest';
import type { Container } from '../src/engine/nodes.ts';
import { SDK_ROOT } from '../src/sdk/watchTaps.ts';
import { Player } from './Player.ts';

/** The words that begin so, wherever they stand. */
function find(node: Container | null, words: string): Container | undefined {
  if (!node) return undefined;
  if ('text' in node && String(node.text).startsWith(words)) return node;
  for (const child of node.children) {
    const found = find(child as Container, words);
    if (found) return found;
  }
  return undefined;
}

test('players read how the game treats what it knows, and come back to the settings', async () => {
  const player = await Player.comeHome();
  const root = () => player.game.Stage.root.getChildByLabel(SDK_ROOT);
  const see = async (words: string) => {
    await player.until(() => find(root(), words), `nobody says ${words}`);
    // Searches again after the pause, so that the node handed back is one that stands there now.
    await player.wait(0.5);
    return find(root(), words) as Container;
  };
  await player.show('PanelSetting');
  await player.tapTwice('PanelSetting', 'CC_buttonAdvancedSetting');
  await player.tap(await see('《隐私政策》'));
  await see('我们希望你放心地玩');
  // The settings and the policy make two; a second page from the double tap would make three.
  expect(root()?.children).toHaveLength(2);

  for (const left of [1, 0]) {
    // The newest lies above the others.
    const [top] = (root()?.children ?? []).slice(-1);
    await player.tap(find(top, '返回') as Container);
    await player.until(() => root()?.children.length === left);
  }
  await player.tap('PanelSetting', 'CC_buttonClose');
  await player.closes('PanelSetting');
  expect(player.errors).toEqual([]);
});
