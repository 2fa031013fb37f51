import { beforeEach, expect, test, vi } from 'vitest';
import { economy } from '../../../tests/economy.ts';
import { ResLoader } from '../../core/ResLoader.ts';
import { mgrStory } from './mgrStory.ts';

const [SHORT, LONG, ROUND] = [1, 2, 3];

beforeEach(() => {
  const line = (id: number, content = '') => ({ id, content });
  economy.begin({
    story_db: {
      [SHORT]: { id: SHORT, startMovieId: 10 },
      [LONG]: { id: LONG, startMovieId: 20 },
      [ROUND]: { id: ROUND, startMovieId: 30 },
    },
    movie_db: {
      10: line(10, '没有图'),
      20: line(20, '[7]和[8]'),
      21: line(21, '[7]'),
      30: line(30),
      31: line(31),
    },
    story_play_db: {
      10: { id: 10, nextMovieId: 0 },
      20: { id: 20, nextMovieId: 21 },
      30: { id: 30, nextMovieId: 31 },
      31: { id: 31, nextMovieId: 30 },
    },
    movie_pic_db: { 7: { id: 7, pic: 'icon-star' }, 8: { id: 8, pic: 'res/letter.png' } },
  });
});

test.each([
  ['一颗[7]', "一颗<img src='icon-star' width='30' height='30'/>", [7]],
  [
    '[7][7]',
    "<img src='icon-star' width='30' height='30'/><img src='icon-star' width='30' height='30'/>",
    [7, 7],
  ],
  ['[a]、[]、[7a]、[color=#ff0000]红[/color]', undefined, []],
  ['没有这张图[99]', undefined, [99]],
])('%s', (text, shown = text, picIds) => {
  expect(mgrStory.parseContent(text, 30, 30)).toBe(shown);
  expect(mgrStory.findAllPicIds(text)).toEqual(picIds);
});

test.each([
  { story: SHORT, lines: [10] },
  { story: LONG, lines: [20, 21] },
  { story: ROUND, lines: [30, 31] },
])('story $story has the lines $lines', ({ story, lines }) => {
  expect(mgrStory.getAllMovieIdsByStoryId(story)).toEqual(lines);
});

test('a story waits for its pictures, also for one that never comes', async () => {
  const fetch = vi.spyOn(ResLoader, 'fetch').mockResolvedValue(undefined);
  const begin = vi.fn();
  mgrStory.loadAllStoryRes(SHORT, begin);
  expect(begin).toHaveBeenCalledTimes(1);
  mgrStory.loadAllStoryRes(LONG, begin);
  expect([begin.mock.calls.length, fetch.mock.calls.length]).toEqual([1, 1]);
  await expect.poll(() => begin).toHaveBeenCalledTimes(2);
});
