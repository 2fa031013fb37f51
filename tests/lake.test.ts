import { expect, test } from 'vitest';
import type { CustomVersionItem } from '../src/features/lake/CustomVersionItem.ts';
import type { NatalRoleFairy } from '../src/features/lake/NatalRoleFairy.ts';
import type { PanelNatalNewRole } from '../src/features/lake/PanelNatalNewRole.ts';
import type { PanelNatalRoleNew } from '../src/features/lake/PanelNatalRoleNew.ts';
import type { PanelNatalRoleShow } from '../src/features/lake/PanelNatalRoleShow.ts';
import type { PanelGuide } from '../src/ui/lessons/PanelGuide.ts';
import type { Label } from '../src/uikit/Label.ts';
import { holdBack } from './holdBack.ts';
import { Player } from './Player.ts';
import { bag, learned, resident } from './resident.ts';

const [LAKE, RECIPES, RESULT, PIECES, HOME] = [
  'PanelNatalRoleNew',
  'PanelNatalRoleVersionList',
  'PanelNatalRoleShow',
  'PanelNatalNewRole',
  'PanelMain',
] as const;

const rolesOf = (player: Player) =>
  player.saved<{ unlockedRoleIds: number[] }>('mgrRole')?.unlockedRoleIds;

/** Waters the lake in this order, and pays with a finger that does not rest. */
async function water(colours: number[], pieces: number[] = []) {
  const player = await Player.comeHome({
    ...resident,
    mgrGuide: { finishedGuideIds: [200, 300, 400, 500, 501, 600, 700, 701, 702, 703, 704] },
    items_data: bag({ 1: 1000, ...Object.fromEntries(pieces.map((id) => [id, 1])) }),
  });
  await player.show(LAKE);
  const lake = await pour(player, colours);
  for (let i = 0; i < 3; i++) lake.on_click_buttonBigDiamond();
  expect(player.amountOf(1)).toBe(600);
  return player;
}

/** Lets the fairies of these colours water the lake, until a heroine rises from it. */
async function pour(player: Player, colours: number[]) {
  const lake = player.find<PanelNatalRoleNew>(LAKE);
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
  await player.until(() => lake.buttonSure.scale.x === 1);
  return lake;
}

test('from home a hand leads her through the lake, and videos bring home the heroine who rises from it', async () => {
  const player = await Player.comeHome({ ...resident, items_data: bag({ 1: 0, 2: 0 }) });
  await player.tap(HOME, 'CC_buttonMainRole');
  await player.opens('PanelPreviewRole');
  await player.tap('PanelPreviewRole', 'CC_buttonStart');
  await player.opens(LAKE);
  const lake = player.find<PanelNatalRoleNew>(LAKE);
  for (let taps = 0; taps < 5; taps++) {
    const guide = () =>
      player.game.Director.findPanelByName('PanelGuide') as PanelGuide | undefined;
    await player.until(() => guide()?.isPointing && !guide()?.isClosing);
    await player.tap(guide()!.context.target!.toGlobal({ x: 50, y: 50 }));
  }
  expect(lake['selectNames']).toEqual(['cheng', 'fen', 'huang', 'lan', 'lv']);
  await player.until(() => lake.buttonSure.scale.x === 1);
  // These are nobody's colours, and with such luck the first heroine comes.
  player.game.Clock.random = () => 0;
  await player.tap(LAKE, 'CC_buttonSure');
  await player.opens('PanelPartGotDialog');
  await player.tap('PanelPartGotDialog', 'CC_buttonOk');
  expect(player.amountOf(2)).toBe(420);
  await player.opens(RESULT);
  await player.tap(RESULT, 'CC_buttonSure');
  await player.closes(LAKE);
  await player.until(() => player.see(HOME, 'CC_buttonCallRole').visible);
  expect([player.amountOf(1), rolesOf(player)]).toEqual([0, [2, 1]]);
  expect(player.errors).toEqual([]);
});

test('whom the colours call is hers as soon as she has paid, once, and waits at home', async () => {
  const player = await water([4, 5, 4, 1, 4]);
  expect(player.saved('guests')).toEqual({ lake: 3 });
  await player.opens(RESULT);
  for (let i = 0; i < 3; i++) player.find<PanelNatalRoleShow>(RESULT).on_click_buttonBigDiamond();
  expect([player.amountOf(1), rolesOf(player)]).toEqual([200, [2, 3]]);
  await player.closes(LAKE);
  await player.until(() => player.see(HOME, 'CC_buttonCallRole').visible);
  expect(player.errors).toEqual([]);
});

test('a player who closes the game before she sees who has come sees her next time, until she answers', async () => {
  const player = await Player.comeHome({ ...resident, guests: { lake: 3, flower: 3 } });
  await player.wait(1);
  await player.show(LAKE);
  await player.opens(RESULT);
  expect(player.see<Label>(RESULT, 'CC_labelName').text).toBe('海音');
  await player.tap(RESULT, 'CC_buttonBack');
  await player.tap('PanelDialog', 'CC_buttonYes');
  await player.closes('PanelWarpWithAnim');

  await player.show('PanelNatalFairy');
  await player.opens('PanelNatalFairyShow');
  expect(player.see<Label>('PanelNatalFairyShow', 'CC_labelFairyName').text).toBe('刺刺');
  // She is paid for, and no careless tap sends her away.
  await player.tap('PanelNatalFairyShow', 'CC_buttonBack');
  await player.tap('PanelDialog', 'CC_buttonNo');
  await player.closes('PanelDialog');
  expect(player.saved('guests')).toEqual({ lake: 0, flower: 3 });
  await player.tap('PanelNatalFairyShow', 'CC_buttonBack');
  await player.tap('PanelDialog', 'CC_buttonYes');
  expect([player.saved('guests'), player.errors]).toEqual([{ lake: 0, flower: 0 }, []]);
});

test('the last piece brings a heroine along, also if the player leaves before it has landed', async () => {
  const player = await water([2, 3, 1, 3, 2], [2561, 2562, 2563]);
  expect([player.amountOf(2564), rolesOf(player)]).toEqual([1, [2, 6]]);
  await player.opens(PIECES);
  await player.wait(3);
  expect(player.see<Label>(PIECES, 'CC_labelCount').text).toBe('4/4');
  for (let i = 0; i < 2; i++) player.find<PanelNatalNewRole>(PIECES).on_click_buttonSure();
  await player.closes(LAKE);
  await player.opens(HOME);
  expect(player.errors).toEqual([]);
});

test('a player who went home before her video came hears there what it has brought, and who waits', async () => {
  const [card, got] = ['PanelNatalFairyAd', 'PanelPartGotDialog'] as const;
  const player = await Player.comeHome();
  player.offerVideos('check_fairy');
  const answer = holdBack(player, '/c/openAdv');
  const watchLate = async (colorIds: number[]) => {
    await player.show(card, { colorIds });
    await player.tap(card, 'CC_buttonSure');
    await player.wait(12);
    await player.tap(card, 'CC_buttonBack');
    await player.closes(card);
    expect(answer()).toBe(1);
  };
  // A piece of a fairy.
  await watchLate([1, 2, 3, 4, 5]);
  await player.opens(got);
  await player.tap(got, 'CC_buttonOk');
  await player.closes(got);
  // A whole one.
  await watchLate([3, 3, 3, 4, 5]);
  await player.until(() => player.saved<{ flower: number }>('guests')?.flower);
  const news = player.game.Director.getLayer(5).getChildrenByLabel('CC_textLabel', true) as Label[];
  expect(news.map(({ text }) => text)).toContain('有人在花苞里等你哦');
  expect(player.errors).toEqual([]);
});

test('A player who has all heroines is offered none, and pays for none of her old friends', async () => {
  const all = Array.from({ length: 40 }, (_, i) => i + 1);
  const player = await Player.comeHome({
    ...resident,
    mgrRole: { natalRoleId: 2, unlockedRoleIds: all },
    mgrFairy: { natalFairyId: 1, unlockedFairyIds: all },
    mgrGuide: learned(700, 701, 702, 703, 704),
    items_data: bag({ 1: 1000 }),
  });
  await player.tap(HOME, 'CC_buttonMainRole');
  await player.opens(LAKE);
  await player.tap(LAKE, 'CC_buttonOldVerison');
  await player.opens(RECIPES);
  const card = player.cell<CustomVersionItem>(RECIPES, 'CC_list', 0);
  expect([card.buttonAdv, card.buttonBigDiamond].map(({ visible }) => visible)).toEqual([
    false,
    false,
  ]);
  await player.tap(RECIPES, 'CC_buttonClose');
  await player.closes(RECIPES);

  await pour(player, [4, 5, 4, 1, 4]);
  expect(player.see(LAKE, 'CC_buttonBigDiamond').visible).toBe(false);
  await player.tap(LAKE, 'CC_buttonSure');
  await player.opens(RESULT);
  expect(player.amountOf(1)).toBe(1000);

  await player.show('PanelNatalFairyAd', { colorIds: [1, 1, 1, 1, 1] });
  await player.wait(2);
  expect(player.see('PanelNatalFairyAd', 'CC_buttonBigDiamond').visible).toBe(false);
  await player.tap('PanelNatalFairyAd', 'CC_buttonSure');
  await player.opens('PanelNatalFairyShow');
  expect([player.amountOf(1), player.errors]).toEqual([1000, []]);
});
