import { beforeEach, expect, test } from 'vitest';
import { economy } from '../../../tests/economy.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { drawPuzzle, type Puzzle } from './drawPuzzle.ts';
import { mgrGuessPart } from './mgrGuessPart.ts';

const GAME = 1;
const TRIES = 4001;
const [FIRST, SECOND] = [11, 12];
const [DRESS, HAT] = [2, 5];
const row = {
  id: GAME,
  freeCount: TRIES,
  guessPartType: DRESS,
  randomPartTypes: [HAT, DRESS],
  roleId2d: [1],
  collectPartIds: [FIRST, SECOND],
  collectCounts: [3, 2],
  gameResVersion: 1,
};
const flat = (id: number, type: number) => [id, { id, type, icon: '', resources: [] }];

beforeEach(() => {
  const item = (id: number) => [id, { id, type: 2, initCount: 0 }];
  economy.begin({
    guess_guess_happy_db: { [GAME]: row },
    item_db: Object.fromEntries([TRIES, FIRST, SECOND].map(item)),
    role_2d_db: { 1: { id: 1, partIds: [20, 30] } },
    part_2d_db: Object.fromEntries([
      ...[20, 21, 22, 23, 24].map((id) => flat(id, DRESS)),
      ...[30, 31].map((id) => flat(id, HAT)),
    ]),
  });
  mgrGuessPart.loadRecord();
});

const guess = (times: number) =>
  Array.from({ length: times }, () => mgrGuessPart.addGameCount(GAME));
const progress = () => {
  const { partId, curCount, maxCount, isOver } = mgrGuessPart.getGameProgress(GAME);
  return [partId, `${curCount}/${maxCount}`, isOver];
};

test('Each prize takes its number of right answers, and comes once', () => {
  expect(guess(2)).toEqual([undefined, undefined]);
  expect(progress()).toEqual([FIRST, '2/3', false]);
  expect(guess(1)).toEqual([FIRST]);
  expect(BaseFacade.mItem.getItemAmount(FIRST)).toBe(1);
  expect(progress()).toEqual([SECOND, '0/2', false]);
  expect(guess(4)).toEqual([undefined, SECOND, undefined, undefined]);
  expect(progress()).toEqual([SECOND, '2/2', true]);
});

test('Who gets a prize elsewhere keeps what she has counted, and wins the next one with her next answer', () => {
  guess(2);
  BaseFacade.mItem.addItem(FIRST, 1);
  expect(progress()).toEqual([SECOND, '2/2', false]);
  expect(guess(1)).toEqual([SECOND]);
});

test('No try, no answer', () => {
  expect(mgrGuessPart.addGuessCount(GAME)).toBe(false);
  mgrGuessPart.buyTries(GAME, 1);
  expect([mgrGuessPart.addGuessCount(GAME), mgrGuessPart.getLeftCount(GAME)]).toEqual([true, 0]);
});

test('One of three different answers is what she wears, and none is what she always wears', () => {
  let last: Puzzle | undefined;
  for (let draw = 0; draw < 30; draw++) {
    const puzzle = drawPuzzle(row as never, last);
    const { answers, partIds, rightPartId } = puzzle;
    expect(rightPartId).not.toBe(last?.rightPartId);
    last = puzzle;
    expect(new Set(answers).size).toBe(3);
    expect([20, 30].some((id) => [...answers, ...partIds].includes(id))).toBe(false);
    expect(answers).toContain(rightPartId);
    // What is put on last stays on.
    expect(partIds.at(-1)).toBe(rightPartId);
  }
});
