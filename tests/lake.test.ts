import { expect, test } from 'vitest';
import type { NatalRoleFairy } from '../src/garden/NatalRoleFairy.ts';
import type { PanelNatalNewRole } from '../src/garden/PanelNatalNewRole.ts';
import type { PanelNatalRoleNew } from '../src/garden/PanelNatalRoleNew.ts';
import type { PanelNatalRoleShow } from '../src/garden/PanelNatalRoleShow.ts';
import type { Label } from '../src/uikit/Label.ts';
import { Player } from './Player.ts';
import { resident } from './resident.ts';

const [LAKE, RESULT, PIECES, HOME] = [
  'PanelNatalRoleNew',
  'PanelNatalRoleShow',
  'PanelNatalNewRole',
  'PanelMain',
];
const find = <Panel>(player: Player, name: string) =>
  player.game.Director.findPanelByName(name) as unknown as Panel;
const amountOf = (player: Player, id: number) =>
  player.saved<Record<number, { amount: number }>>('items_data')?.[id]?.amount;
const rolesOf = (player: Player) =>
  player.saved<{ unlockedRoleIds: number[] }>('mgrRole')?.unlockedRoleIds;

/** Waters the lake in this order, and pays with a finger that does not rest. */
async function water(colours: number[], pieces: number[] = []) {
  const owned = pieces.map((id) => [id, { amount: 1, bRepeated: false }]);
  const player = await Player.open({
    ...resident,
    mgrGuide: { finishedGuideIds: [200, 300, 400, 500, 501, 600, 700, 701, 702, 703, 704] },
    items_data: { 1: { amount: 1000, bRepeated: false }, ...Object.fromEntries(owned) },
  });
  await player.tap('PanelLoading', 'CC_buttonBg');
  await player.opens(HOME);
  await player.show(LAKE);
  const lake = find<PanelNatalRoleNew>(player, LAKE);
  // The fairies come from far away.
  await player.wait(8);
  const fairies = [...lake.comFairy.children] as NatalRoleFairy[];
  for (const colour of colours) {
    const fairy = fairies[colour - 1];
    // In front of the others, or one of them might get between her and the finger.
    lake.comFairy.addChild(fairy);
    while (!fairy.isWatering()) await player.tap(fairy);
    await player.wait(6);
  }
  await player.until(() => lake.buttonBigDiamond.scale.x === 1);
  for (let i = 0; i < 3; i++) lake.on_click_buttonBigDiamond();
  expect(amountOf(player, 1)).toBe(600);
  return player;
}

test('whom the colours call is hers as soon as she has paid, once, and waits at home', async () => {
  const player = await water([4, 5, 4, 1, 4]);
  await player.opens(RESULT);
  for (let i = 0; i < 3; i++) find<PanelNatalRoleShow>(player, RESULT).on_click_buttonBigDiamond();
  expect([amountOf(player, 1), rolesOf(player)]).toEqual([200, [2, 3]]);
  await player.closes(LAKE);
  await player.until(() => player.see(HOME, 'CC_buttonCallRole').visible);
  expect(player.errors).toEqual([]);
});

test('the last piece brings a heroine along, also if the player leaves before it has landed', async () => {
  const player = await water([2, 3, 1, 3, 2], [2561, 2562, 2563]);
  expect([amountOf(player, 2564), rolesOf(player)]).toEqual([1, [2, 6]]);
  await player.opens(PIECES);
  await player.wait(3);
  expect(player.see<Label>(PIECES, 'CC_labelCount').text).toBe('4/4');
  for (let i = 0; i < 2; i++) find<PanelNatalNewRole>(player, PIECES).on_click_buttonSure();
  await player.closes(LAKE);
  await player.opens(HOME);
  expect(player.errors).toEqual([]);
});
