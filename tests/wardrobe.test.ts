import { expect, test } from 'vitest';
import type { BaseFacade as Facade } from '../src/economy/BaseFacade.ts';
import type { mgrStage } from '../src/people/story/mgrStage.ts';
import type { PanelChangeCloth } from '../src/features/wardrobe/PanelChangeCloth.ts';
import type { List } from '../src/uikit/List.ts';
import { Player } from './Player.ts';

const ROOM = 'PanelChangeCloth';
const HEROINE = { mgrRole: { natalRoleId: 2, unlockedRoleIds: [2] } };
const [DIAMOND, FIRST_DRESS, SAILOR] = [1, 11011, 11021];
const [BOB, OWN_HAIR] = [11015, 10022];
const PATTERN = 12001;
const HATS = 3;

async function comeIn(context?: object, save: object = {}) {
  const player = await Player.comeHome({ ...HEROINE, ...save });
  await player.wait(1);
  const bag = player.manager<typeof Facade>('BaseFacade').mItem;
  bag.setItem(DIAMOND, 250);
  // Luck offers no videos today.
  player.offerVideos();
  await player.show(ROOM, context);
  await player.wait(1);
  const room = player.find<PanelChangeCloth>(ROOM);
  const tap = (list: string) => async (i: number) => {
    await player.tap(player.cell(ROOM, list, i));
    // A hasty second tap would count as the same one.
    await player.wait(0.2);
  };
  return { player, bag, room, tab: tap('CC_listType'), tap: tap('CC_listPart') };
}

test('For herself she wears what was tapped last, and goes home in it', async () => {
  const { player, room, tap } = await comeIn(undefined, { mgrPart: { mainPartIds: [SAILOR] } });
  await player.until(() => room.heroine.isPartUsed(SAILOR));
  for (const tile of [1, 0, 0, 0]) await tap(tile);
  await player.tap(ROOM, 'CC_buttonSummit');
  await player.closes(ROOM);
  await player.opens('PanelMain');
  expect(player.saved('mgrPart')).toMatchObject({
    mainPartIds: expect.arrayContaining([FIRST_DRESS]) as number[],
  });
  expect(player.errors).toEqual([]);
});

test('A double tap on clothes puts them on, and a later tap takes them off', async () => {
  const { player, room, tap } = await comeIn(undefined, { mgrPart: { mainPartIds: [SAILOR] } });
  await player.until(() => room.heroine.isPartUsed(SAILOR));
  await player.tapTwice(player.cell(ROOM, 'CC_listPart', 0));
  await player.wait(1);
  expect(room.heroine.outfit.has(FIRST_DRESS)).toBe(true);
  await tap(0);
  expect(room.heroine.outfit.has(FIRST_DRESS)).toBe(false);
  expect(player.errors).toEqual([]);
});

test('For a letter a try costs diamonds once, and what she wears is what counts', async () => {
  const { player, bag, room, tab, tap } = await comeIn({ stageId: 1 });
  const stage = player.manager<typeof mgrStage>('mgrStage');
  expect(player.see<List>(ROOM, 'CC_listPart').count).toBe(12);
  await tab(2);
  await tap(0);
  // The first time she is asked, and a double tap on yes pays once.
  await player.opens('PanelDialog');
  expect(bag.getItemAmount(DIAMOND)).toBe(250);
  await player.tapTwice('PanelDialog', 'CC_buttonYes');
  await player.closes('PanelDialog');
  await tap(0);
  await tap(0);
  await player.wait(2);
  expect(bag.getItemAmount(DIAMOND)).toBe(150);

  await player.tap(ROOM, 'CC_buttonBack');
  await player.opens('PanelDialog');
  await player.tap('PanelDialog', 'CC_buttonYes');
  await player.closes('PanelDialog');
  const look = room.heroine.getPartIds();
  await player.tap(ROOM, 'CC_buttonSummit');
  await player.until(() => stage.getSummitCloths().length);
  expect(stage.getSummitCloths()).toEqual(look);
  expect(player.errors).toEqual([]);
});

test('Hair that she has won hangs with the hats, and comes off like these', async () => {
  const { player, bag, room, tab, tap } = await comeIn();
  await tab(HATS);
  const hats = player.see<List>(ROOM, 'CC_listPart').count;
  bag.addItem(BOB, 1);
  await tab(HATS);
  expect(player.see<List>(ROOM, 'CC_listPart').count).toBe(hats + 1);
  for (const hair of [BOB, OWN_HAIR]) {
    await tap(0);
    await player.until(() => room.heroine.isPartUsed(hair));
  }
  expect(player.errors).toEqual([]);
});

test('Nobody pays to try on white cloth, which hangs there once she has made a dress of it', async () => {
  const { player, bag, tab } = await comeIn();
  const dresses = player.see<List>(ROOM, 'CC_listPart').count;
  bag.addItem(PATTERN, 1);
  await tab(0);
  expect(player.see<List>(ROOM, 'CC_listPart').count).toBe(dresses + 1);
  expect(player.errors).toEqual([]);
});

test('The key for the way back does nothing that a finger could not do', async () => {
  const player = await Player.comeHome(HEROINE, { videoSeconds: 4 });
  await player.wait(1);
  player.offerVideos('ad_part_try');
  await player.show(ROOM);
  await player.wait(1);
  const { defaultView: page } = player.game.Stage.canvas.ownerDocument;
  const press = () => page?.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape' }));
  await player.tap(player.cell(ROOM, 'CC_listPart', 3));
  await player.wait(1);
  press();
  await player.wait(6);
  expect(player.find<PanelChangeCloth>(ROOM).isDone).toBe(false);
  press();
  await player.closes(ROOM);
  expect(player.errors).toEqual([]);
});
