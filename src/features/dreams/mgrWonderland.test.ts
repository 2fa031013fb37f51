import { beforeEach, expect, test } from 'vitest';
import { economy } from '../../../tests/economy.ts';
import { db } from '../../core/db.ts';
import { Timer } from '../../core/Timer.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { mgrWonderland } from './mgrWonderland.ts';
import { offerOfRoad } from './offerOfRoad.ts';

const DAY = 86400;
const PIECES = [181, 182, 183];
const SUIT = [11151, 11152];

const level = (id: number, type: number, defaultUnlock: 0 | 1) => ({
  id,
  type,
  levelId: 1000 + id,
  levelName: `第${id}段`,
  levelIconUrl: '',
  rewardCoinCount: 600,
  needScale: 1.3,
  defaultUnlock,
});
const levels = { 1: level(1, 1, 1), 2: level(2, 1, 0), 3: level(3, 2, 1) };

beforeEach(() => {
  economy.begin({
    item_db: Object.fromEntries([...PIECES, ...SUIT, 2].map((id) => [id, { id }])),
    role_db: { 11: { id: 11, fragments: PIECES } },
    wonderlande_level_db: levels,
    wonderlande_role_db: { 1: { id: 1, roleColor: 2, defaultUnlock: 0 } },
    wonderlande_role_config_db: { 1: { id: 1, rewardItems: SUIT } },
  });
  mgrWonderland.loadRecord();
  Object.assign(mgrWonderland, { lastSelectLevelType: 1, lastSelectLevelIndex: 0 });
});

test('four walks a day, three more for a video, and four again on the next day', () => {
  for (let left = 4; left > 0; left--) {
    expect(mgrWonderland.getPlayGameCount()).toBe(left);
    mgrWonderland.playWonderlandGame();
  }
  expect(mgrWonderland.getPlayGameCount()).toBe(0);
  mgrWonderland.setPlayGameCount();
  expect(mgrWonderland.getPlayGameCount()).toBe(3);
  economy.travelTo(Timer.time + DAY);
  expect(mgrWonderland.getPlayGameCount()).toBe(4);
});

test('each road opens stretch by stretch, also for records that are older than a stretch', () => {
  mgrWonderland.unLockLevel();
  expect(mgrWonderland.isUnlockLevle(1, 1)).toBe(true);
  mgrWonderland.lastSelectLevelIndex = 1;
  mgrWonderland.unLockLevel();

  Object.assign(db.get_wonderlande_level_db_map(), { 4: level(4, 1, 0), 5: level(5, 3, 1) });
  mgrWonderland.loadRecord();
  const open = [1, 2, 3].map((type) =>
    mgrWonderland.getLevelMapData(type)?.map(({ unlock }) => unlock),
  );
  expect(open).toEqual([[true, true, false], [true], [true]]);
});

test('at the end lie the pieces in their order, then clothes, then gold', () => {
  const found: string[] = [];
  for (let i = 0; i < 6; i++) {
    const { itemId, amount, kind } = offerOfRoad(600);
    found.push(kind === 'clothes' ? kind : `${kind} ${itemId} ${amount}`);
    BaseFacade.mItem.addItem(itemId, amount, '');
  }
  const pieces = PIECES.map((id) => `piece ${id} 1`);
  expect(found).toEqual([...pieces, 'clothes', 'clothes', 'gold 2 600']);
  expect(mgrWonderland.getCurSuidRewardProgerss()).toEqual([2, 2]);
});
