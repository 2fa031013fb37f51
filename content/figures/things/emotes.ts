/** Faces that pop up over the audience, act once and are gone. */
import { lit } from '../../art/kit/color.ts';
import {
  fill,
  heart,
  line,
  linear,
  mirrored,
  moved,
  oval,
  petal,
  puff,
  range,
  shine,
  turned,
} from '../../art/kit/svg.ts';
import type { FigureSource } from '../source.ts';

const INK = '#7d2444';
/**
 * Takes the left half, with negative x, and adds its mirror image. A shape that is centred already
 * would only be drawn twice.
 */
const both = (draw: string) => draw + mirrored(0, draw);
/** The face of a flower. */
const flower = (c: string, petals: string) =>
  range(10)
    .map((i) =>
      puff(petal(0, 0, 60, 17, i * 36 + 18, 0.1), i % 2 ? petals : lit(petals, 0.25), {
        edge: 1.7,
        k: 0.7,
      }),
    )
    .join('') +
  puff('M0 -38C25 -38 41 -21 41 2C41 26 24 37 0 37C-24 37 -41 26 -41 2C-41 -21 -25 -38 0 -38z', c, {
    k: 1.3,
  }) +
  shine(-22, -24, 10, 5, -35);
const blush = (c: string) => both(fill(oval(-29, 9, 9, 5.4), c, 0.75));

/**
 * The flower comes first in each face because its disc would cover anything painted before it. In
 * `raging` the red shade fades out down the forehead and is laid under the eyes, so their whites
 * stay white. The pupils sit at 14 in whites at 16, nearer the middle, for a glare. In `thumb` the
 * cuff is inside the turned group, so hand and cuff tilt as one.
 */
const draw = () => ({
  loving:
    flower('#ffe08a', '#ff9dbb') +
    blush('#ff9a8f') +
    both(puff(heart(-17, -5, 11.5), '#ff5f8f', { edge: 1.6, k: 0.5 }) + shine(-21, -9, 3, 1.8)) +
    fill('M-14 10Q0 15 14 10Q13 28 0 28Q-13 28 -14 10z', INK) +
    fill(oval(0, 24, 8, 4), '#ff8d99'),
  raging:
    flower('#ff9a86', '#e0455f') +
    fill(
      oval(0, -18, 35, 17),
      linear([
        [0, '#e0455f', 0.75],
        [1, '#e0455f', 0],
      ]),
    ) +
    both(
      fill(oval(-16, -1, 7, 8), '#fff') +
        fill(oval(-14, 1, 4.4, 5.4), INK) +
        line('M-28 -13L-8 -5', INK, 5),
    ) +
    line('M-12 20Q-6 12 0 17T12 18', INK, 4.4),
  heart: puff(heart(0, 0, 12), '#ff6f9a', { edge: 1.7, k: 0.6 }) + shine(-5, -5, 3.4, 2),
  steam: puff('M-11 6Q-18 0 -11 -6Q-10 -15 0 -13Q10 -15 11 -6Q18 1 10 7Q0 12 -11 6z', '#ffffff', {
    edge: 1.7,
    k: 0.6,
    rim: '#d79ab4',
  }),
  thumb: turned(
    -8,
    0,
    0,
    puff(
      'M-12 -2H-2Q-6 -18 1 -21Q8 -21 8 -8L8 -4H17Q22 0 18 5Q21 10 16 13Q17 19 11 20H-12z',
      '#ffe0cb',
      { edge: 1.8, k: 0.6, rim: '#c77f78' },
    ) + moved(-18, 9, puff('M-6 -12H6V12H-6z', '#ff86ad', { edge: 1.7, k: 0.4 })),
  ),
});

/**
 * Both clips begin and end with `gone`, so a face grows from nothing and leaves nothing behind at
 * 1.8. The poses `hearts` and `steaming` only choose what `a`, `b` and `c` show; their size and
 * path come from lines of their own. Two equal s0 keys make a delay: `a` waits until .35, `c`
 * until .4 and `b` until .5, so the hearts rise one after another. In `angry` the shaking uses
 * only x, in a short line ending at .16, while the main line handles y and size. The steam goes
 * back to its starting place at s0, so that jump is not seen.
 */
export const emotes: FigureSource = {
  bones: `
    face  -     0  -56
    hand  face 44   22
    a     face  0    0
    b     face  0    0
    c     face  0    0`,
  slots: `
    a     a
    b     b
    face  face
    hand  hand
    c     c`,
  poses: {
    gone: 'face s0 y30',
    hearts: 'a heart, b heart, c heart',
    steaming: 'a steam, b steam',
  },
  clips: {
    best: `0 gone, face loving, hand thumb, hearts | .2 face s1.18 y-8 r-6 | .34 face s.94 |
      .5 face r4 | .8 face r-5 y-5 | 1.1 face r5 | 1.4 face r-3 y-3 | 1.6 face s1.1 | 1.8 gone
      0 hand s0 | .3 hand s0 | .5 hand s1.2 r-14 | .62 hand s1 | 1 hand r-10 y-4 | 1.3 hand r0 |
      1.8 hand r0
      0 a s0 | .35 a s0 | .8 a s1 x-44 y-50 r-16 | 1.5 a s0 x-52 y-84 | 1.8 a s0
      0 b s0 | .5 b s0 | 1 b s1.2 x6 y-66 r10 | 1.6 b s0 x10 y-100 | 1.8 b s0
      0 c s0 | .4 c s0 | .9 c s.9 x48 y-44 r18 | 1.5 c s0 x58 y-76 | 1.8 c s0`,
    angry: `0 gone, face raging, steaming | .2 face s1.18 y-6 | .34 face s.95 |
      .6 face sx1.08 sy.92 y4 | .9 face sx.95 sy1.07 y-4 | 1.2 face sx1.08 sy.92 y4 |
      1.6 face s1.1 | 1.8 gone
      0 | .04 face x2.4 | .12 face x-2.4 | .16
      0 a s0 x-42 y-8 | .6 a s0 x-42 y-8 | .8 a s1 x-62 y-20 | 1.15 a s0 x-80 y-34 |
      1.2 a s0 x-42 y-8
      0 b s0 x42 y-8 | .6 b s0 x42 y-8 | .8 b s1 x62 y-20 | 1.15 b s0 x80 y-34 | 1.2 b s0 x42 y-8`,
  },
  draw,
};
