// How each heroine says hello; how she waits is in waiting.ts.

import type { Clip, Key } from './bake.ts';
import * as arm from './arms.ts';
import * as g from './gestures.ts';
import { waving } from './swing.ts';

/**
 * Every clip here is a plain table with two timelines in seconds: poses built from the words of
 * gestures.ts and arms.ts, and faces that change at moments of their own. Some clips also carry a
 * layer from swing.ts, set to the time in which a hand is up. The first pose comes after 0 and the
 * last one before the clip's length, so both ends are left to the code that bakes the clip.
 * Nothing is computed beyond the clip names.
 */
const { left, right, both, look, bow, leanOn, even, bashful, tiptoe } = g;

/**
 * The girl's key becomes part of the clip's name, so 'petal' gives temper_petal_hello, and
 * renaming a key renames the clip. Keys and moods pass through unchecked: keep their times rising
 * and within length. Without a layer the field is still there, but undefined.
 */
const greets = (
  girl: string,
  length: number,
  keys: Key[],
  moods: [number, string][],
  layer?: Clip['layer'],
): Clip => ({ name: `temper_${girl}_hello`, length, keys, moods, layer });

/**
 * Two neighbouring keys with the same or nearly the same words keep a pose: 'sky' has her hand at
 * her ear from 0.5 to 1.1 s, then turns to the next gesture by 1.5 s. The numbers given to waving
 * belong to the keys beside them: 'petal' has arm.wave at 1.3 and 2.2 s and waving(1.2, 2.3), so
 * shift both together. The hand that 'frost' sets for herself is in arm lengths from the middle of
 * the shoulders, outwards first: 0.4 out, 0.12 up, 0.4 forward.
 */
export const GREETING: Clip[] = [
  greets(
    'petal',
    3,
    [
      [0.6, g.curtsy(0.05), look(8, 0, 6), bow(5), both(arm.lift)],
      [1.3, leanOn('L'), look(-3, 0, 9), left(arm.heart), right(arm.wave)],
      [2.2, leanOn('L', 1.1), look(-3, 0, 7), left(arm.heart), right(arm.wave)],
    ],
    [
      [0.3, 'smile'],
      [1.2, 'happy'],
      [2.5, 'smile'],
    ],
    waving(1.2, 2.3),
  ),
  greets(
    'star',
    2.6,
    [
      [0.4, even(0.03), look(6, 10), left(arm.hip), right(arm.fist)],
      [0.9, leanOn('L', 1.1), look(-4, -6, 10), left(arm.hip), right(arm.point)],
      [1.9, leanOn('L'), look(-3, -4, 8), left(arm.hip), right(arm.show)],
    ],
    [
      [0.8, 'wink'],
      [1.9, 'smile'],
    ],
  ),
  greets(
    'sea',
    2.8,
    [
      [0.5, even(0.02), look(5), both(arm.heart)],
      [1.1, tiptoe(), look(-8, 0, 5), bow(-5), both(arm.wide)],
      [2, leanOn('R', 0.9), look(-3, 0, -8), left(arm.heart), right(arm.show)],
    ],
    [
      [0.4, 'smile'],
      [1, 'sing'],
      [1.9, 'happy'],
    ],
  ),
  greets(
    'forest',
    2.4,
    [
      [0.35, even(0.06), look(6), bow(6), both(arm.fist)],
      [0.7, tiptoe(0.05), look(-8, 0, 6), bow(-4), left(arm.hip), right(arm.high)],
      [1.8, leanOn('L'), look(-4, 0, 9), left(arm.hip), right(arm.high)],
    ],
    [[0.5, 'happy']],
    waving(0.7, 1.9),
  ),
  greets(
    'frost',
    2.8,
    [
      [0.6, bashful(0.02), look(12), bow(8), both(arm.clasp)],
      [
        1.3,
        bashful(),
        look(1, 0, 8),
        left(arm.collar),
        right(arm.wave, { hand: [0.4, 0.12, 0.4] }),
      ],
      [
        2.1,
        bashful(),
        look(2, 0, 7),
        left(arm.collar),
        right(arm.wave, { hand: [0.42, 0.13, 0.4] }),
      ],
    ],
    [
      [0.3, 'shy'],
      [1.3, 'smile'],
    ],
    waving(1.2, 2.1),
  ),
  greets(
    'candy',
    2.8,
    [
      [0.4, even(0.04), look(6), both(arm.fist)],
      [0.8, tiptoe(), look(-6, 0, 8), both(arm.show)],
      [1.8, leanOn('L'), look(-3, 0, 10), left(arm.cheek), right(arm.reach)],
    ],
    [[0.5, 'happy']],
  ),
  greets(
    'moon',
    3,
    [
      [0.9, even(), look(16), bow(16), both(arm.clasp)],
      [1.8, leanOn('L', 0.7), look(0, 0, 6), left(arm.clasp), right(arm.arcFront)],
      [2.4, leanOn('L', 0.7), look(0, 0, 5), left(arm.clasp), right(arm.arcLow)],
    ],
    [
      [0.6, 'proud'],
      [1.6, 'smile'],
    ],
  ),
  greets(
    'sky',
    2.4,
    [
      [0.5, even(), look(-4, 0, 3), left(arm.hip), right(arm.ear, { palm: [-0.2, -0.7, 0.6] })],
      [1.1, even(), look(-4, 0, 3), left(arm.hip), right(arm.ear, { palm: [-0.2, -0.7, 0.6] })],
      [1.5, leanOn('L'), look(-2, -4, 8), left(arm.hip), right(arm.show)],
    ],
    [
      [0.3, 'proud'],
      [1.2, 'wink'],
      [2, 'smile'],
    ],
  ),
  greets(
    'school',
    2.6,
    [
      [0.7, even(), look(8), bow(12), both(arm.hang)],
      [1.4, even(), look(-3, 0, 4), left(arm.hang), right(arm.wave)],
      [2, even(), look(-2, 0, 4), left(arm.hang), right(arm.wave)],
    ],
    [
      [0.6, 'normal'],
      [1.2, 'smile'],
    ],
    waving(1.3, 2.1),
  ),
  greets(
    'stage',
    2.6,
    [
      [0.4, even(0.05), look(10), bow(8), both(arm.arcLow)],
      [0.9, leanOn('L', 1.2), look(-8, -4, 10), bow(-4), left(arm.hip), right(arm.high)],
      [1.9, leanOn('L', 1.1), look(-5, -3, 8), left(arm.hip), right(arm.show)],
    ],
    [
      [0.7, 'happy'],
      [1.8, 'wink'],
    ],
  ),
  greets(
    'bloom',
    2.6,
    [
      [0.5, even(0.02), look(4, 0, 12), both(arm.cheek)],
      [1.1, leanOn('R', 0.9), look(-3, 0, -10), left(arm.cheek), right(arm.wave)],
      [2, leanOn('R'), look(-3, 0, -8), left(arm.cheek), right(arm.wave)],
    ],
    [
      [0.3, 'surprised'],
      [1, 'happy'],
    ],
    waving(1, 2),
  ),
  greets(
    'snow',
    2.4,
    [
      [0.4, even(0.04), look(5), both(arm.fist)],
      [0.8, tiptoe(0.03), look(-7, 0, 7), both(arm.high)],
      [1.7, even(0.01), look(-5, 0, -7), both(arm.high)],
    ],
    [[0.4, 'happy']],
    waving(0.8, 1.8),
  ),
];
