import { beforeEach, expect, test, vi } from 'vitest';
import { economy } from '../../../tests/economy.ts';
import { BASE_ACTION_ID } from '../../core/BASE_ACTION_ID.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { Clock } from '../../engine/Clock.ts';
import { mgrRole } from './mgrRole.ts';
import { Model } from '../../render/Model.ts';
import { mgrPart } from './mgrPart.ts';

const HERS = 20;
const [DRESS, SOCK, SHOE, HAT, OTHER_HAT, EARRING, NECKLACE] = [21, 31, 41, 51, 52, 61, 71];

beforeEach(() => {
  const part = (id: number, more = {}) => {
    const type = Math.floor(id / 10);
    return [
      id,
      { id, type, modelId: [`m${id}`], gameResVersion: 0, score3: 5, score7: 5, ...more },
    ];
  };
  const parts = [11, HERS, DRESS, SOCK, SHOE, HAT, OTHER_HAT, NECKLACE].map((id) => part(id));
  economy.begin({
    part_db: Object.fromEntries([...parts, part(EARRING, { gameResVersion: 7, score9: 8 })]),
    part_tag_db: Object.fromEntries([1, 3, 7, 9].map((id) => [id, { id, icon: `tag${id}` }])),
    suit_db: {
      1: { id: 1, partIds: [DRESS, SOCK, HAT] },
      2: { id: 2, partIds: [EARRING] },
      3: { id: 3, partIds: [NECKLACE], color: 'blue' },
    },
    role_db: { 1: { id: 1, partIds: [11, HERS] } },
  });
  mgrRole.onLoad();
  for (const id of Object.keys(Model.allLoadedModelIds)) delete Model.allLoadedModelIds[id];
  vi.spyOn(Clock, 'random').mockReturnValue(0);
});

test('The last look is kept, and clothes that have left the game are not', () => {
  BaseFacade.mItem.addItem(HAT, 1);
  mgrPart.setLastClothes([DRESS, HAT, 4711]);
  economy.restart();
  mgrPart.loadRecord();
  expect([mgrPart.getLastClothes(), mgrPart.getLastClothes(true)]).toEqual([[DRESS, HAT], [HAT]]);
});

test.each([
  { id: HAT, styles: [3, 7] },
  { id: EARRING, styles: [9, 3] },
])('Part $id goes best with styles $styles', ({ id, styles }) => {
  expect(mgrPart.getRecommendTagsByPartId(id).map((tag) => tag.id)).toEqual(styles);
});

test.each([
  { loaded: [], look: [DRESS, SHOE], why: 'waits for one part, and does not go barefoot' },
  { loaded: [SOCK, OTHER_HAT], look: [DRESS, SOCK, SHOE, OTHER_HAT], why: 'takes what is there' },
  { loaded: [DRESS, SOCK, SHOE, HAT], look: [DRESS, SOCK, SHOE, HAT], why: 'may wear anything' },
])('A rival $why', ({ loaded, look }) => {
  for (const id of loaded) Model.allLoadedModelIds[`m${id}`] = true;
  expect(mgrPart.randomMatchHavedParts([HAT, SHOE, DRESS, SOCK])).toEqual(look);
});

test('A rival wears a suit and borrows only what goes with it, or she wears her own clothes', () => {
  expect(mgrPart.getRandomSuitFromAllPart(1)).toEqual([DRESS, SOCK, HAT, EARRING]);
  vi.spyOn(Clock, 'random').mockReturnValue(0.999);
  expect([1, 2].map((roleId) => mgrPart.getRandomSuitFromAllPart(roleId))).toEqual([[HERS], []]);
});

test('A player who collects hears how far she is', () => {
  const commit = vi.spyOn(BaseFacade.mGoal, 'commit');
  for (const id of [DRESS, EARRING, SOCK, HAT]) BaseFacade.mItem.addItem(id, 1);
  commit.mockClear();
  mgrPart.onMsgItemAmountChanged();
  expect(commit.mock.calls).toEqual(
    expect.arrayContaining([
      [BASE_ACTION_ID.COURSE_COLLECT_PART, 3, '', 1],
      [BASE_ACTION_ID.COURSE_COLLECT_SUIT, 1, '', 1],
      [BASE_ACTION_ID.COLLECT_SPECIAL_SUIT, 1, 1, 1],
    ]),
  );
  expect([mgrPart.getSuitProgress(1), mgrPart.getAllUnlockedPartNum()]).toEqual([[3, 3], 4]);
});
