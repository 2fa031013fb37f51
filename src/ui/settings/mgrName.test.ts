import { beforeEach, expect, test } from 'vitest';
import { economy } from '../../../tests/economy.ts';
import { mgrSdk } from '../../host/mgrSdk.ts';
import { mgrName } from './mgrName.ts';
import { mgrWordFilter } from './mgrWordFilter.ts';

const names = (...random_name_db: object[]) => economy.begin({ random_name_db });

beforeEach(() => {
  names();
  mgrSdk.uuid = 'from the channel';
  mgrName.loadRecord();
});

test('name and id outlive the game, and a new player has the id of her channel', () => {
  expect([mgrName.getName(), mgrName.getUid()]).toEqual(['', 'from the channel']);
  mgrName.setUid('mine');
  mgrName.setName('桃子');
  economy.restart();
  mgrName.loadRecord();
  expect([mgrName.getName(), mgrName.getUid()]).toEqual(['桃子', 'mine']);
});

test.each([
  { rows: [{ word1: '会飞的', word2: '桃子', word3: '公主' }], name: '会飞的桃子公主' },
  { rows: [{ word1: '会飞的', word2: '桃子' }], name: '会飞的桃子' },
  { rows: [{ word1: '会飞的', word2: ' ', word3: '公主' }], name: '' },
  { rows: [], name: '' },
])('of $rows comes the name "$name"', ({ rows, name }) => {
  names(...rows);
  expect(mgrName.calcRandomName()).toBe(name);
});

test.each([
  { text: '桃子，公主！', clean: '桃子，公主！' },
  { text: 'a-b c_d', clean: 'abcd' },
  { text: '', clean: '' },
])('"$text" without symbols is "$clean"', ({ text, clean }) => {
  expect(mgrWordFilter.filterSymbol(text)).toBe(clean);
  expect(mgrWordFilter.hasSymbol(text)).toBe(text !== clean);
});
