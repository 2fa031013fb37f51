/*
 * Runs Chant on one fixed draw in place of Clock.random, so that slips and ducks come out alike
 * each time and whole verses can be compared.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Clock } from '../../engine/Clock.ts';
import { Chant } from './Chant.ts';

const luck = vi.fn<() => number>();
const TEACHER = 0;

beforeEach(() => {
  vi.spyOn(Clock, 'random').mockImplementation(luck);
  // One duck, and nobody slips.
  luck.mockReturnValue(0.999);
});

const sing = (chant: Chant, lines: number) => Array.from({ length: lines }, () => chant.next());

test('Everybody in the room says one line, and then it is the turn of the teacher', () => {
  const gone = [6, 3];
  const lines = sing(new Chant((roleId) => !gone.includes(roleId)), 9);
  expect(lines.map(({ speaker }) => speaker)).toEqual([2, 4, 8, 7, 5, 1, TEACHER, 2, 4]);
  // Nobody is left: the teacher chants alone.
  expect(sing(new Chant(() => false), 3).every(({ speaker }) => speaker === TEACHER)).toBe(true);
});

test.each([
  { draw: 0, ducks: 1 },
  { draw: 0.999, ducks: 10 },
])('There is a quack for each of $ducks ducks', ({ draw, ducks }) => {
  luck.mockReturnValue(draw);
  const verse = ['抓鸭子', '抓几只', `抓${ducks}只`, '抓到了', ...Array(ducks).fill('嘎')];
  // One line beyond the verse shows that the last quack leads back to the first line.
  const lines = sing(new Chant(() => true), verse.length + 1);
  expect(lines.map(({ right }) => right)).toEqual([...verse, '抓鸭子']);
});

test('Nobody slips in the first two verses, and a new round begins with two of them', () => {
  luck.mockReturnValue(0);
  const chant = new Chant(() => true);
  for (let round = 0; round < 2; round++) {
    const lines = sing(chant, 11);
    expect(lines.map(({ isWrong }) => isWrong)).toEqual([...Array(10).fill(false), true]);
    expect(lines[10]).toMatchObject({ text: '嘎', right: '抓鸭子', step: 5 });
    // Puts the verses back to 0, and so the chance too, while the speakers go on in turn.
    chant.restart();
  }
});
