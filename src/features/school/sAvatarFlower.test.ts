/*
 * Drives a bouquet through its methods and commands and checks which part ids it holds afterwards.
 * In the small tables here, types 61 to 63 have a default part, 65 has two fixed places, and 64
 * and 68 have none and so can grow. `beforeEach` sets the tables and makes a new bouquet, so each
 * test starts from paper, daisy and fern.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { economy } from '../../../tests/economy.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { Clock } from '../../engine/Clock.ts';
import { sAvatarFlower } from './sAvatarFlower.ts';

const type = (
  id: number,
  fixedPartCount: number,
  defaultId = 0,
  beforeAddRemoveTypes?: number[],
) => ({
  id,
  fixedPartCount,
  defaultId,
  beforeAddRemoveTypes,
});
/**
 * The type comes from the id: 65010 / 1000 rounds down to 65. A `level` left out stays undefined
 * and weighs 0.
 */
const part = (id: number, level?: number, bIgnoreInGrade = 0) => ({
  id,
  type: Math.floor(id / 1000),
  level,
  bIgnoreInGrade,
});
const byId = <Row extends { id: number }>(...rows: Row[]) =>
  Object.fromEntries(rows.map((row) => [row.id, row]));

const PAPER = 61001;
const BASKET = 61002;
const DAISY = 62001;
const ROSE = 62002;
const FERN = 63001;
const IVY = 63015;
const SPRIG = 65010;
/** Leaves no room for side flowers. */
const BEAR = 66001;
const BOW = 66002;
const STICKER = 68001;

let bouquet: sAvatarFlower;
beforeEach(() => {
  economy.begin({
    flower_part_type_db: byId(
      type(61, 1, PAPER),
      type(62, 1, DAISY),
      type(63, 1, FERN),
      type(64, 0),
      type(65, 2),
      type(66, 1, 0, [63]),
      type(67, 1),
      type(68, 0),
    ),
    flower_part_db: byId(
      ...[part(PAPER, 1), part(BASKET, 2), part(DAISY, 1), part(ROSE, 3), part(FERN, 1, 1)],
      ...[part(IVY), part(SPRIG, 2), part(65011, 2), part(BEAR, 1), part(BOW, 3), part(STICKER)],
    ),
  });
  // The tables have to be there first, because the constructor reads the types and puts in their
  // defaults.
  bouquet = new sAvatarFlower();
});

const fillAll = () => bouquet.fillByPartIds([SPRIG, BASKET, ROSE, IVY]);

test('what may not be missing comes back by itself', () => {
  expect(bouquet.getUsedPartIds(true)).toEqual([PAPER, DAISY, FERN]);
  expect(bouquet.isAllUsedPartIsDefault()).toBe(true);

  fillAll();
  expect(bouquet.getUsedPartIds(true)).toEqual([BASKET, ROSE, IVY, SPRIG]);
  expect(bouquet.getPartDatas()).toEqual([BASKET, ROSE, IVY, SPRIG]);
  bouquet.fillByPartIds([]);
  expect(bouquet.getPartId(62)).toBe(ROSE);

  bouquet.onCmd('CMD_AVATAR_FLOWER_PART_REMOVE', { partType: 62 });
  expect(bouquet.getPartId(62)).toBe(DAISY);
  bouquet.removePartsByType(62, true);
  expect(bouquet.getPartId(62)).toBeNull();
  bouquet.fillByPartIds([IVY], false);
  expect(bouquet.getUsedPartIds(true)).toEqual([PAPER, DAISY, IVY]);
});

test('a part clears the types that it cannot stand beside, and only their defaults return', () => {
  fillAll();
  bouquet.fillByPartIds([BEAR]);
  // The bear's type 66 names 63, so the ivy goes, the bear takes its place, and then the check
  // finds 63 empty and puts in the fern. Type 65 is not named and keeps its sprigs.
  expect(bouquet.getPartId(63)).toBe(FERN);
  expect(bouquet.getPartId(65, 1)).toBe(SPRIG);
});

test('only free types grow, and only fixed ones can be emptied', () => {
  const at = { x: 3, y: 4 };
  bouquet.onCmd('CMD_AVATAR_FLOWER_PART_ADD', { partType: 68, partId: STICKER, ...at });
  // Ignored, as no part has the id 404. So is the next one: 67 has a fixed place, and only types
  // without any can grow.
  bouquet.onCmd('CMD_AVATAR_FLOWER_PART_ADD', { partType: 68, partId: 404, ...at });
  bouquet.onCmd('CMD_AVATAR_FLOWER_PART_ADD', { partType: 67, partId: STICKER, ...at });
  // With zero fixed places, index 0 is already past the end, so the sticker stays.
  bouquet.onCmd('CMD_AVATAR_FLOWER_PART_REMOVE', { partType: 68 });
  bouquet.onCmd('CMD_AVATAR_FLOWER_PART_MOVE', { partType: 68, index: 7, ...at });
  bouquet.onCmd('CMD_AVATAR_FLOWER_PART_MOVE', { partType: 68, x: 5, y: 6 });
  expect(bouquet.allParts[68]).toEqual([{ partId: STICKER, x: 5, y: 6 }]);
  expect(bouquet.allParts[67]).toEqual([]);
  expect(bouquet.isEmptyPartType(68)).toBe(true);
});

test('some parts do not count, and none counts twice', () => {
  expect(bouquet.getUsedPartIds()).toEqual([PAPER, DAISY]);
  expect(bouquet.isPartUsed(FERN)).toBe(true);
  fillAll();
  // Basket 2, rose 3, ivy 0 for want of a level, and the sprig 2 just once although it fills two
  // places.
  expect(bouquet.calcWeight()).toBe(2 + 3 + 0 + 2);
  expect(bouquet.getFinishedPartId(65)).toBe(SPRIG);
  expect(bouquet.getFlyPartData()).toEqual({
    flyPartIds: [ROSE, IVY, SPRIG],
    partIdBaoZhuang: BASKET,
  });
  bouquet.onCmd('CMD_AVATAR_FLOWER_PART_REPLACE', { partType: 65, index: 1, partId: 65011 });
  expect(bouquet.getFinishedPartId(65)).toBeNull();
});

test('what the player does not own goes', () => {
  fillAll();
  vi.spyOn(BaseFacade.mItem, 'getItemAmount').mockImplementation((id) => (id === ROSE ? 1 : 0));
  bouquet.removeUnownPart();
  expect(bouquet.getUsedPartIds(true)).toEqual([PAPER, ROSE, FERN]);
});

// A level allows parts from one below it up to itself: 3 gives 2..3, which leaves rose and bow,
// and 1 gives 1..1, daisy and bear. At 0.95 the 90 percent chance of that range is missed, so all
// parts of the type are open and the second is drawn.
test.each([
  { what: 'most choose what they are good at', luck: 0.5, level: 3, found: [ROSE, BOW] },
  { what: 'a beginner takes simple things', luck: 0.5, level: 1, found: [DAISY, BEAR] },
  { what: 'now and then anything comes', luck: 0.95, level: 1, found: [ROSE, BOW] },
])('in a bouquet by chance $what', ({ luck, level, found }) => {
  vi.spyOn(Clock, 'random').mockReturnValue(luck);
  bouquet._specialTypeLevelFillRandom({ 62: level, 66: level });
  expect([bouquet.getPartId(62), bouquet.getPartId(66)]).toEqual(found);
  bouquet._specialTypeLevelFillRandom();
  expect(bouquet.getPartId(62)).toBe(found[0]);
  vi.restoreAllMocks();
});

test('a bouquet becomes one line, and the line a bouquet', () => {
  bouquet.removePartsByType(63, true);
  bouquet.onCmd('CMD_AVATAR_FLOWER_PART_REPLACE', { partType: 63, partId: IVY, x: 12, y: -5 });
  bouquet.onCmd('CMD_AVATAR_FLOWER_PART_REPLACE', { partType: 65, index: 1, partId: SPRIG, y: 7 });
  // Ids are hexadecimal: 61001 is ee49. Place 0 of type 65 was not filled and is written as
  // `,0,0`, which keeps the sprig at index 1 when the line is read back.
  const line = '1|ee49|f231|f627,12,-5||,0,0@fdf2,0,7|||';
  expect(bouquet.serializeToText()).toBe(line);

  const other = new sAvatarFlower();
  other.fillBySerializeText(line);
  expect(other.allParts[63]).toEqual([{ partId: IVY, x: 12, y: -5 }]);
  expect(other.getPartId(65, 1)).toBe(SPRIG);
  expect(other.serializeToText()).toBe(line);
  other.fillBySerializeText('');
  expect(other.getPartId(63)).toBe(IVY);
});

// Too few fields, another version, no fields at all, and eight fields without one id above 0: each
// time `read` returns nothing, and the reset before it remains.
test.each(['1|ee4a', '2|ee4a|||||||', 'rubbish', '1|zz@|,,|@@@|||||'])(
  'the line %s gives the default bouquet',
  (line) => {
    fillAll();
    bouquet.fillBySerializeText(line);
    expect(bouquet.isAllUsedPartIsDefault()).toBe(true);
  },
);
