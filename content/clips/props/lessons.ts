/** Magic lessons: she conducts the stars and gathers them in the crystal ball at her feet. */
import type { Clip } from '../heroine/bake.ts';
import * as arm from '../heroine/arms.ts';
import { both, bow, curtsy, even, leanOn, left, look, right, tiptoe } from '../heroine/gestures.ts';
import { swing } from '../heroine/swing.ts';

const spin = (degrees: number) => ({ turn: [degrees] });
/** In the air, toes pointing down. */
const aloft = (high: number) => ({
  hips: [0, high, 0] as [number, number, number],
  footL: [0, high - 0.05, 0] as [number, number, number],
  footR: [0, high, -0.08] as [number, number, number],
  stepL: [4, 0, 55] as [number, number, number],
  stepR: [4, 0, 64] as [number, number, number],
});
/** Hands around the ball, which floats at her shins. */
const overBall = [even(0.11), bow(12), look(6), both(arm.arcLow, { hand: [0.24, -0.7, 0.62] })];

export const LESSONS: Clip[] = [
  {
    // "Which star first?" Her left hand shows the sky, and waits there for the player's finger.
    name: 'hd_shifa02_hd_shifa02',
    length: 4,
    loop: true,
    keys: [
      [0, even(0.02), look(2, -4, -3), left(arm.show), right(arm.heart)],
      [1, leanOn('L', 0.7), look(-3, -12, -5), left(arm.show), right(arm.heart)],
      [2, even(0.03), look(3, 4, 4), left(arm.show, { hand: [0.5, 0.1, 0.42] }), right(arm.heart)],
      [3, leanOn('R', 0.7), look(-2, 8, 6), left(arm.show), right(arm.heart)],
    ],
    moods: [
      [0, 'smile'],
      [1, 'normal'],
      [2.4, 'happy'],
      [3.4, 'smile'],
    ],
  },
  {
    // The stars come down: she catches them with wide arms and leads them into the ball.
    name: 'hd_shifa_hd_shifa04',
    length: 4.2,
    keys: [
      [0.4, tiptoe(), look(-14), bow(-8), both(arm.high)],
      [1.3, tiptoe(0.016), look(-12, 10), bow(-5, 12), both(arm.wide)],
      [2.1, even(0.03), look(2, -8), bow(6, -10), both(arm.arcFront)],
      [2.9, ...overBall],
      [3.5, ...overBall],
    ],
    moods: [
      [0, 'surprised'],
      [0.6, 'happy'],
      [2.3, 'smile'],
    ],
  },
  {
    // Only half of the stars: the ball hiccups, she fans the smoke away and laughs about it.
    name: 'hd_shifa_hd_shifa03',
    length: 3.6,
    keys: [
      [0.25, even(0.01), bow(-12), look(-10), both(arm.paw)],
      [
        0.8,
        leanOn('R'),
        bow(4, 8),
        look(2, 16, 8),
        right(arm.wave, { hand: [0.34, 0.2, 0.5] }),
        left(arm.mouth),
      ],
      [
        1.7,
        leanOn('R', 1.1),
        bow(4, 8),
        look(2, 12, 6),
        right(arm.wave, { hand: [0.34, 0.2, 0.5] }),
        left(arm.mouth),
      ],
      [2.3, leanOn('L'), look(4, -4, 10), right(arm.ear), left(arm.hip)],
      [3, leanOn('L', 1.1), look(-2, 0, 10), both(arm.fist)],
    ],
    layer: (t, p) => {
      p.handR[0] += 0.16 * swing(t, 0.7, 1.9, 3);
      p.wristR[1] += 20 * swing(t, 0.7, 1.9, 3);
    },
    moods: [
      [0, 'surprised'],
      [0.7, 'sad'],
      [2, 'shy'],
      [2.8, 'happy'],
    ],
  },
  {
    // She rises, turns once in the air and lets something grow from her hands.
    name: 'fly_shifa_shifa02',
    length: 4,
    keys: [
      [0, spin(0)],
      [0.4, even(0.06), bow(12), look(8), both(arm.arcLow)],
      [1.1, spin(90), aloft(0.16), bow(-8), look(-8), both(arm.wide)],
      [1.9, spin(330), aloft(0.2), bow(-8), look(-10), both(arm.arcHigh)],
      [2.8, spin(360), curtsy(0.04), bow(6), look(2), both(arm.show)],
      [3.4, spin(360), leanOn('R', 0.8), look(-3, 0, -7), both(arm.show)],
      [4, spin(360)],
    ],
    moods: [
      [0, 'normal'],
      [0.9, 'smile'],
      [2, 'happy'],
      [3.7, 'smile'],
    ],
  },
  {
    // Flies off: stretched out, arms behind her like wings.
    name: 'idle_fly_idle_fly',
    length: 2.4,
    loop: true,
    flying: true,
    keys: [
      [
        0,
        aloft(0.2),
        { hipsTurn: [30, 0, 0] },
        look(-26, 0, 5),
        both(arm.behind, { hand: [0.72, -0.5, -0.42] }),
      ],
      [
        1.2,
        aloft(0.24),
        { hipsTurn: [26, 0, 0] },
        look(-22, 0, -5),
        both(arm.behind, { hand: [0.78, -0.42, -0.4] }),
      ],
    ],
    moods: [[0, 'happy']],
  },
];
