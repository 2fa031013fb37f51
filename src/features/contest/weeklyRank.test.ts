import { beforeEach, describe, expect, test, vi } from 'vitest';
import { economy, MONDAY } from '../../../tests/economy.ts';
import { mgrFairy } from '../../people/fairy/mgrFairy.ts';
import { mgrName } from '../../ui/settings/mgrName.ts';
import { mgrCollectRank } from './mgrCollectRank.ts';
import { mgrLikeRank } from './mgrLikeRank.ts';
import { mgrSpriteRank } from './mgrSpriteRank.ts';
import { isRival } from './RankEntry.ts';

const DAY = 86400;
const FAIRIES = 6;
const ids = (count: number) =>
  Object.fromEntries(Array.from({ length: count }, (_, i) => [i + 1, { id: i + 1 }]));
/** Each week begins with four rivals, and each day brings one more and two points for everybody. */
const rank = {
  1: {
    ...{ id: 1, initCountMin: 4, initCountMax: 4, dailyCountMin: 1, dailyCountMax: 1 },
    ...{ dailyLikeCountMin: 2, dailyLikeCountMax: 2 },
  },
};
const words = ['桃子', '糯米', '布丁', '团子'];
const tables = {
  random_name_db: words.map((word) => ({ word1: `${word}的`, word2: word, word3: word })),
  role_db: { 1: { id: 1, headIcon: 'petal', partIds: [] } },
  fairy_tale_db: ids(FAIRIES),
  part_db: ids(9),
  sprite_rank_offline_db: rank,
  like_rank_offline_db: rank,
  collect_rank_offline_db: rank,
};
const lists = { mgrSpriteRank, mgrLikeRank, mgrCollectRank };
const all = Object.values(lists);

function start(time: number) {
  economy.travelTo(time);
  economy.restart();
  mgrName.loadRecord();
  for (const list of all) list.onLoad();
}

const scores = (list = mgrCollectRank) => list.getPvpDatas().map(({ score }) => score);
const sizes = () => all.map((list) => list.getPvpDatas().length);

beforeEach(() => economy.begin(tables));

test('For four weeks the lists grow by the day, begin anew on Sundays, and stay believable', () => {
  for (let day = 0; day < 28; day++) {
    start(MONDAY + day * DAY);
    const weekday = (day + 1) % 7;
    if (weekday === 0) expect(sizes()).toEqual([4, 4, 4]);
    for (const list of all) list.replacePlayerData({}, 1);
    expect(sizes()).toEqual([5 + weekday, 5 + weekday, 5 + weekday]);

    for (const list of all) {
      const entries = list.getPvpDatas();
      expect(entries.filter((entry) => !isRival(entry))).toHaveLength(1);
      expect(new Set(entries.map(({ name }) => name)).size).toBe(entries.length);
      expect(new Set(entries.map(({ uid }) => uid)).size).toBe(entries.length);
      expect(entries.map(({ rank }) => rank)).toEqual(entries.map((_, i) => i + 1));
      expect(entries.every(({ score }, i) => score <= (entries[i - 1]?.score ?? score))).toBe(true);
      expect(Math.min(...entries.map(({ score }) => score))).toBeGreaterThanOrEqual(0);
    }
    expect(Math.max(...scores(mgrSpriteRank))).toBeLessThanOrEqual(FAIRIES);
    expect(Math.max(...scores())).toBeLessThanOrEqual(9);
  }
});

describe('When the game starts', () => {
  test.each([
    {
      title: 'on a Wednesday, three days come at once',
      first: 2,
      next: 2,
      scores: [8, 8, 8, 8, 6, 4, 2],
    },
    { title: 'again on the same day, nothing comes', first: 0, next: 0.2, scores: [4, 4, 4, 4, 2] },
    {
      title: 'after a pause, the days between come too',
      first: 0,
      next: 2,
      scores: [8, 8, 8, 8, 6, 4, 2],
    },
    {
      title: 'on a Sunday, everybody has made a first step, and waits for Monday',
      first: 6,
      next: 6.1,
      scores: [2, 2, 2, 2],
    },
    { title: 'on the Monday after, one day comes', first: 6, next: 7, scores: [4, 4, 4, 4, 2] },
    {
      title: 'on a Sunday morning, the week still lasts',
      first: 0,
      next: 5.9,
      scores: [4, 4, 4, 4, 2],
    },
    {
      title: 'with the clock a day back, nothing comes',
      first: 1,
      next: 0,
      scores: [6, 6, 6, 6, 4, 2],
    },
    {
      title: 'with the clock weeks back, this week counts',
      first: 30,
      next: 0,
      scores: [4, 4, 4, 4, 2],
    },
  ])('$title', ({ first, next, scores: expected }) => {
    start(MONDAY + first * DAY);
    start(MONDAY + next * DAY);
    expect(scores()).toEqual(expected);
  });

  test('likes come by the full hour, to the player too, also after the clock was ahead', () => {
    start(MONDAY);
    mgrLikeRank.replacePlayerData({}, 0);
    const likes = () => mgrLikeRank.getPlayerData()?.score ?? -1;
    start(MONDAY + 3600);
    expect(likes()).toBe(0);
    start(MONDAY + 3 * 3600 - 60);
    const first = likes();
    expect([first > 0, first % 2]).toEqual([true, 0]);

    start(MONDAY + 2 * 3600);
    expect(likes()).toBe(first);
    start(MONDAY + 4 * 3600);
    expect(likes()).toBeGreaterThan(first);
  });
});

test('Some rivals are ahead of the player, but only she can have all there is', () => {
  const owned = vi.spyOn(mgrFairy, 'getUnlockedFairyNum').mockReturnValue(3);
  start(MONDAY);
  expect(scores(mgrSpriteRank)).toEqual([4, 4, 4, 4, 2]);
  owned.mockReturnValue(FAIRIES);
  start(MONDAY + 7 * DAY);
  mgrSpriteRank.replacePlayerData({}, FAIRIES);
  expect(scores(mgrSpriteRank)).toEqual([6, 5, 5, 5, 4, 4]);
});

test('The player stands once in a list, below her equals, though her id came late', () => {
  start(MONDAY);
  mgrName.setUid('');
  mgrCollectRank.replacePlayerData({}, 9);
  mgrName.setUid('from the channel');
  mgrCollectRank.replacePlayerData({}, 2);
  expect(mgrCollectRank.getPvpDatas().map(isRival)).toEqual([true, true, true, true, true, false]);
  expect(mgrCollectRank.getPlayerRank()).toBe(6);
});

test('A page that stays open sees the same week as one that is opened', () => {
  start(MONDAY);
  for (const [day, rivals] of [
    [2, 7],
    [6.1, 4],
    [7, 5],
  ]) {
    economy.travelTo(MONDAY + day * DAY);
    expect(sizes(), `after ${day} days`).toEqual([rivals, rivals, rivals]);
  }
  // A look that she enters with when a week has just begun belongs to it.
  economy.travelTo(MONDAY + 14 * DAY);
  mgrLikeRank.replacePlayerData({}, 0);
  expect(mgrLikeRank.getPlayerData()).toBeDefined();
});

test('When the words run out, rivals have numbers', () => {
  economy.begin({ ...tables, random_name_db: tables.random_name_db.slice(0, 1) });
  start(MONDAY);
  const names = mgrCollectRank.getPvpDatas().map(({ name }) => name);
  expect(names.sort()).toEqual(['桃子的桃子桃子', '花友2', '花友3', '花友4', '花友5']);
});

test('Others may ask for a part of a list, and for the time that is left', () => {
  start(MONDAY);
  const ranks = (entries: { rank: number }[]) => entries.map(({ rank }) => rank);
  expect(ranks(mgrLikeRank.getPvpDatasRange(3))).toEqual([3, 4, 5]);
  expect(ranks(mgrLikeRank.getPvpDatasRange(9, 4))).toEqual([3, 4]);
  expect([1, 2, 4].map((of) => ranks(mgrLikeRank.getStoreResultData(of)))).toEqual([
    [1, 2],
    [1, 2],
    [3, 4],
  ]);
  expect(new Set(ranks(mgrLikeRank.getPkList())).size).toBe(3);
  const left = [-5, 3599, 3600, DAY + 7200].map((seconds) =>
    mgrLikeRank.buildRemainTimeStr(MONDAY + seconds),
  );
  expect(left).toEqual(['即将结束', '即将结束', '1小时', '1天2小时']);
});
