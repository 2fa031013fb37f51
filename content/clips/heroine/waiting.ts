// How each heroine waits: the same words of body language, in her own order.

import type { Clip, Key } from './bake.ts';
import * as arm from './arms.ts';
import * as g from './gestures.ts';
import { swing } from './swing.ts';

const { left, right, both, look, bow, leanOn, even, bashful, tiptoe, tap } = g;

/** Both hands hold an open letter. */
const BOOK: arm.Arm = {
  hand: [0.24, -0.2, 0.5],
  elbow: [1, -0.8, 0],
  palm: [-0.4, 0.6, -0.7],
  wrist: [0, 0],
  fingers: [20, 26, 30],
};

const waits = (
  girl: string,
  length: number,
  keys: Key[],
  moods: [number, string][],
  layer?: Clip['layer'],
): Clip => ({ name: `temper_${girl}_idle`, length, loop: true, keys, moods, layer });

export const WAITING: Clip[] = [
  // 棠梨 follows a cloud with her eyes and forgets her feet.
  waits(
    'petal',
    7,
    [
      [0, leanOn('L'), look(-12, 14, 8), both(arm.behind)],
      [2.4, leanOn('L', 1.1), look(-15, 2, 4), both(arm.behind)],
      [4.6, leanOn('R', 0.8), look(-14, -15, -7), both(arm.behind)],
      [6, leanOn('R', 0.7), look(2, -2, -6), both(arm.behind)],
    ],
    [
      [0, 'normal'],
      [2.4, 'smile'],
    ],
  ),
  // 星野 has a plan, and does not tell.
  waits(
    'star',
    6.4,
    [
      [0, leanOn('R'), look(1, 8, -6), left(arm.hip), right(arm.chin)],
      [2.2, leanOn('R', 1.1), look(-3, -12, -9), left(arm.hip), right(arm.chin)],
      [3.6, leanOn('L', 0.9), look(-4, 5, 9), left(arm.hip), right(arm.point)],
      [4.6, leanOn('L', 0.9), look(-2, 8, 8), left(arm.hip), right(arm.point)],
    ],
    [
      [0, 'normal'],
      [2.2, 'proud'],
      [3.5, 'wink'],
      [4.8, 'smile'],
    ],
  ),
  // 海音 hums, and the waves answer.
  waits(
    'sea',
    6,
    [
      [0, leanOn('L', 1.1), look(-3, 8, 9), bow(0, 5), left(arm.arcLow), right(arm.dainty)],
      [1.5, even(0.01), look(-6, 0, 0), left(arm.heart), right(arm.arcLow)],
      [3, leanOn('R', 1.1), look(-3, -8, -9), bow(0, -5), left(arm.heart), right(arm.wide)],
      [4.5, even(0.01), look(-6, 0, 0), left(arm.arcLow), right(arm.arcLow)],
    ],
    [
      [0, 'sing'],
      [1.5, 'smile'],
      [3, 'sing'],
      [4.5, 'proud'],
    ],
  ),
  // 林杏 looks for the way, and finds another.
  waits(
    'forest',
    6.6,
    [
      [0, leanOn('L'), look(-2, 24, 2), bow(2, 8), left(arm.hip), right(arm.crown)],
      [1.8, leanOn('R', 0.9), look(-2, -26, -2), bow(2, -10), left(arm.hip), right(arm.crown)],
      [3.4, tiptoe(0.02), look(-4, 4, 0), left(arm.hip), right(arm.crown)],
      [4.6, leanOn('L', 0.9), look(4, 0, 10), both(arm.hip)],
    ],
    [
      [0, 'normal'],
      [3.2, 'surprised'],
      [4.4, 'happy'],
    ],
  ),
  // 小寒 says little; her fingers say it for her.
  waits(
    'frost',
    7,
    [
      [0, bashful(), look(6, 6, 5), both(arm.clasp)],
      [2.6, bashful(0.016), look(10, -8, -4), both(arm.clasp)],
      [4.4, bashful(), look(-2, -2, -6), both(arm.clasp), tap('L')],
      [5.6, bashful(), look(0, 4, -4), both(arm.clasp)],
    ],
    [
      [0, 'normal'],
      [2.4, 'shy'],
      [4.4, 'smile'],
    ],
  ),
  // 小满 has one biscuit for herself and one for you.
  waits(
    'candy',
    6,
    [
      [0, leanOn('L', 0.8), look(8, 12, 6), left(arm.heart), right(arm.hip)],
      [1.4, even(), look(4, 0, 0), left(arm.heart), right(arm.mouth)],
      [2.6, even(0.01), look(-4, 0, 8), left(arm.cheek), right(arm.mouth)],
      [4, leanOn('R', 0.9), look(2, 0, -8), left(arm.heart), right(arm.reach)],
      [5, leanOn('R', 0.9), look(-2, 0, -9), left(arm.heart), right(arm.reach)],
    ],
    [
      [0, 'smile'],
      [1.5, 'sing'],
      [1.8, 'smile'],
      [2.1, 'sing'],
      [2.6, 'happy'],
      [4, 'smile'],
    ],
  ),
  // 白露 reads a letter to the moon, then listens.
  waits(
    'moon',
    7.6,
    [
      [0, leanOn('L', 0.7), look(14, 4, 3), both(BOOK)],
      [2.6, leanOn('L', 0.8), look(15, -5, 3), both(BOOK)],
      [4, even(), look(-13, -12, -5), left(arm.heart), right(arm.arcLow)],
      [6, even(), look(-14, -10, -4), left(arm.heart), right(arm.arcLow)],
    ],
    [
      [0, 'sing'],
      [0.8, 'normal'],
      [1.6, 'sing'],
      [2.4, 'normal'],
      [4, 'smile'],
    ],
  ),
  // 阿雁 leans into a wind that the others have not noticed yet.
  waits(
    'sky',
    5.6,
    [
      [0, leanOn('R', 0.7), look(-6, 16, 0), bow(4, 6), both(arm.hip)],
      [1.8, tiptoe(0.016), look(-10, 4, 5), bow(6), both(arm.wide)],
      [3, tiptoe(0.02), look(-10, -6, -5), bow(7, 0, 5), both(arm.wide)],
      [4.4, leanOn('L', 0.8), look(2, -8, 6), both(arm.hip)],
    ],
    [
      [0, 'normal'],
      [1.6, 'happy'],
      [4.2, 'smile'],
    ],
    (t, p) => {
      p.handL[1] += 0.06 * swing(t, 1.6, 3.6, 1.4);
      p.handR[1] -= 0.06 * swing(t, 1.6, 3.6, 1.4);
    },
  ),
  // 立夏 goes through the list: book, ruler, the scissors that you forgot.
  waits(
    'school',
    6,
    [
      [0, even(), look(8, 6, 3), left(arm.reach, { hand: [0.2, -0.3, 0.55] }), right(arm.collar)],
      [
        1.2,
        even(),
        look(10, 2, 0),
        left(arm.reach, { hand: [0.2, -0.28, 0.55] }),
        right(arm.heart),
      ],
      [2.4, even(), look(8, 6, 3), left(arm.reach, { hand: [0.2, -0.3, 0.55] }), right(arm.collar)],
      [3.6, leanOn('R', 0.7), look(-4, -8, -8), left(arm.hip), right(arm.chin)],
      [4.8, leanOn('R', 0.7), look(-2, 4, 6), left(arm.hip), right(arm.point)],
    ],
    [
      [0, 'normal'],
      [3.6, 'surprised'],
      [4.6, 'smile'],
    ],
  ),
  // 千歌 counts the steps to the stage; at seven she shines.
  waits(
    'stage',
    6,
    [
      [0, bashful(), look(9, 4, 2), both(arm.clasp)],
      [2.4, bashful(0.014), look(8, -4, -2), both(arm.clasp)],
      [3.4, tiptoe(0.02), look(-8, 0, 6), bow(-5), left(arm.wide), right(arm.high)],
      [4.8, leanOn('L', 1.1), look(-6, -5, 9), left(arm.hip), right(arm.high)],
    ],
    [
      [0, 'shy'],
      [3.1, 'sing'],
      [4.6, 'happy'],
    ],
    (t, p) => void (p.head[0] += 4 * swing(t, 0.2, 2.9, 2.4)),
  ),
  // 谷雨 feels an idea coming. Ha… ha…
  waits(
    'bloom',
    6.4,
    [
      [0, leanOn('L', 0.8), look(0, 6, 8), both(arm.behind)],
      [1.8, even(), look(-12, 0, 0), bow(-5), left(arm.heart), right(arm.mouth)],
      [2.5, even(), look(-17, 0, 0), bow(-8), left(arm.heart), right(arm.mouth)],
      [2.75, even(0.05), look(18), bow(18), left(arm.heart), right(arm.mouth)],
      [3.5, even(), look(0, 0, 0), left(arm.heart), right(arm.chin)],
      [4.3, tiptoe(0.016), look(-8, 4, 8), left(arm.hip), right(arm.point)],
      [5.2, leanOn('L', 0.8), look(-5, 4, 8), left(arm.hip), right(arm.point)],
    ],
    [
      [0, 'normal'],
      [1.7, 'surprised'],
      [2.6, 'asleep'],
      [3.3, 'shy'],
      [4.1, 'happy'],
    ],
  ),
  // 小雪 warms her fingers, and cannot stand still when the ground is white.
  waits(
    'snow',
    5.2,
    [
      [0, even(0.01), look(10), both(arm.pray, { hand: [0.12, 0.1, 0.4] })],
      [1.6, even(0.01), look(9, 0, 4), both(arm.pray, { hand: [0.12, 0.1, 0.4] })],
      [2.6, leanOn('R', 0.8), look(-5, -14, -6), both(arm.heart)],
      [3.8, leanOn('L', 0.8), look(-4, 14, 7), both(arm.heart)],
    ],
    [
      [0, 'sing'],
      [1.5, 'smile'],
      [2.6, 'happy'],
    ],
    (t, p) => void (p.hips[1] += 0.007 * Math.abs(swing(t, 0.1, 1.9, 1.6))),
  ),
];
