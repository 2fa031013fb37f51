/** Juggling a ball with a friend who happens to be the sky. The ball comes down before her, at her waist. */
import type { Clip } from '../heroine/bake.ts';
import * as arm from '../heroine/arms.ts';
import {
  both,
  bow,
  even,
  kickBack,
  leanOn,
  left,
  look,
  right,
  tiptoe,
} from '../heroine/gestures.ts';

const ready = (down: number) => [
  even(down),
  bow(10),
  look(-10),
  both(arm.reach, { hand: [0.66, -0.34, 0.62], elbow: [0.8, -0.9, -0.2], palm: [-0.1, 1, 0.15] }),
];
/** Palms under the ball. */
const touch = [even(0.05), bow(16), look(-6), both(arm.reach, { hand: [0.14, -0.3, 0.9] })];

export const BALL_GAME: Clip[] = [
  {
    name: 'idle_yundong_idle_qiuqiu',
    length: 1.6,
    loop: true,
    keys: [
      [0, ...ready(0.05)],
      [0.8, ...ready(0.025)],
    ],
    moods: [[0, 'smile']],
  },
  {
    // Touches the ball a tenth of a second after the start, so it begins almost there.
    name: 'qiuqiu_play_qq_play02',
    length: 0.9,
    keys: [
      [0, ...touch],
      [0.1, ...touch],
      [0.3, tiptoe(0.03), bow(-4), look(-18), both(arm.high, { hand: [0.3, 0.5, 0.6] })],
      [0.9, ...ready(0.05)],
    ],
    moods: [[0, 'happy']],
  },
  {
    // The last toss: a deep swing, and the ball goes to the clouds.
    name: 'qiuqiu_play_qq_play01',
    length: 2.2,
    keys: [
      [0, ...ready(0.04)],
      [0.4, even(0.11), bow(26), look(-12), both(arm.arcLow)],
      // The ball comes down from high above, so she meets it up there.
      [0.6, tiptoe(0.06), bow(-6), look(-22), both(arm.high, { hand: [0.26, 0.94, 0.5] })],
      [0.85, even(0.04), bow(20), look(-14), both(arm.reach)],
      [1.5, leanOn('L'), kickBack('R', 0.12), look(-20, 6, 6), left(arm.high), right(arm.heart)],
      [2.2, leanOn('L')],
    ],
    moods: [
      [0, 'normal'],
      [0.7, 'happy'],
    ],
  },
  {
    // Missed! She looks after it, scratches her head, and is ready for the next.
    name: 'shibai_shibai02',
    length: 3.2,
    keys: [
      [0.3, even(0.03), bow(18), look(16, 20), both(arm.reach)],
      [0.9, leanOn('R'), bow(6), look(18, 28, 6), both(arm.hang)],
      [1.6, leanOn('R', 1.1), look(6, 8, -10), right(arm.ear), left(arm.hip)],
      [2.5, even(0.02), look(-4, 0, 6), both(arm.fist)],
    ],
    moods: [
      [0, 'surprised'],
      [0.8, 'sad'],
      [1.6, 'shy'],
      [2.4, 'happy'],
    ],
  },
];
