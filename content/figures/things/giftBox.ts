/** A present that can hardly wait. Its middle is at 0, 0. */
import { deep, lit } from '../../art/kit/color.ts';
import { bow } from '../../art/kit/icons/clothes.ts';
import {
  clip,
  fill,
  glint,
  heart,
  line,
  oval,
  petal,
  puff,
  radial,
  range,
  rect,
  shine,
  star,
} from '../../art/kit/svg.ts';
import type { FigureSource } from '../source.ts';

const PAPER = '#ff94b4';
const RIBBON = '#ffd054';
const BOX = rect(-74, -104, 148, 104, 12);

const dots = (top: number, rows: number) =>
  range(rows * 7)
    .map((i) =>
      fill(
        heart(-66 + (i % 7) * 22 + (Math.floor(i / 7) % 2) * 11, top + Math.floor(i / 7) * 22, 4),
        lit(PAPER, 0.65),
        0.8,
      ),
    )
    .join('');

const draw = () => ({
  box:
    puff(BOX, PAPER, { k: 1.6 }) +
    clip(BOX, dots(-78, 4) + fill(rect(-80, -108, 160, 16), deep(PAPER, 0.4), 0.5)) +
    puff(rect(-14, -104, 28, 104, 2), RIBBON, { edge: 1.8, k: 0.8 }) +
    shine(-58, -70, 4, 14, 8, 0.8),
  inside: fill(oval(0, 0, 66, 13), deep(PAPER, 0.55)) + fill(oval(0, 3, 58, 9), '#fff2b8'),
  lid:
    puff(rect(-83, -30, 166, 36, 11), lit(PAPER, 0.14), { k: 1.2 }) +
    puff(rect(-15, -30, 30, 36, 3), RIBBON, { edge: 1.8, k: 0.7 }) +
    line('M-70 -22H-24', lit(PAPER, 0.8), 4, 0.9) +
    bow(0, -42, 46, RIBBON, false),
  rays: range(9)
    .map((i) =>
      fill(
        petal(0, 0, i % 2 ? 150 : 190, 17, -90 + (i - 4) * 19, 0),
        radial(
          [
            [0, '#fff6c8', 0.95],
            [1, '#fff0a8', 0],
          ],
          0.5,
          0.9,
          0.9,
        ),
      ),
    )
    .join(''),
  glow: fill(
    oval(0, 0, 110, 90),
    radial([
      [0, '#fffbe0', 0.95],
      [0.5, '#fff0a8', 0.5],
      [1, '#ffe27a', 0],
    ]),
  ),
  shadow: fill(
    oval(0, 0, 92, 13),
    radial([
      [0, '#8f4478', 0.4],
      [1, '#8f4478', 0],
    ]),
  ),
  star: puff(star(0, 0, 17, 5, 0.55, 5), '#ffd054', { k: 0.7 }) + shine(-5, -6, 4, 2),
  heart: puff(heart(0, 0, 15), '#ff6f9a', { k: 0.6 }) + shine(-6, -6, 4, 2.4),
  gem: fill(glint(0, 0, 20), '#ffffff') + fill(glint(0, 0, 12), '#ffe9a8'),
});

/** Treats fly out of the box: where each lands. */
const TREATS = [
  ['star', -120, -150],
  ['heart', -70, -215],
  ['gem', -10, -240],
  ['star', 62, -210],
  ['heart', 122, -140],
] as const;
const treat = ([picture, x, y]: (typeof TREATS)[number], i: number) =>
  `0 t${i} s0, t${i} ${picture} | .9 t${i} s0 | 1.25 t${i} s1.2 x${x} y${y} r${x / 4} |
    1.6 t${i} s1 x${x * 1.1} y${y + 16} r${x / 8} | 1.9 t${i} s0 x${x * 1.2} y${y + 70}`;

export const giftBox: FigureSource = {
  bones: `
    shadow  -      0  62
    box     -      0  60
    glow    box    0 -104
    lid     box    0 -104  lag .03
    ${TREATS.map((_, i) => `t${i} box 0 -96`).join('\n')}`,
  slots: `
    shadow  shadow
    rays    glow = none
    inside  glow
    ${TREATS.map((_, i) => `t${i} t${i}`).join('\n')}
    box     box
    lid     lid
    glow    glow = none`,
  poses: {
    squash: 'box sx1.08 sy.88',
    stretch: 'box sx.94 sy1.1',
  },
  clips: {
    idle1: `0 | .5 box sy1.02 | 1 | 1.12 squash |
      1.28 stretch, box y-22 r-5, shadow s.8, lid y-8 r-6 | 1.42 squash |
      1.55 stretch, box y-10 r4, shadow s.9, lid y-5 r5 | 1.7 squash | 1.9 | 2.4`,
    idle2: `0 | .08 box r-4 | .16 box r4 | .24 box r-5 | .32 box r5 | .4 box r-6 | .48 box r6 |
      .75 box sx1.16 sy.76 | .9 stretch, box sy1.08 y-14 !open | 1.05 squash | 1.2 | 1.9
      0 | .75 lid y2 | .95 lid y-130 r40 x50 | 1.2 lid y-190 x130 r120 | 1.9 lid y700 x240 r260
      0 rays none, glow none, glow s0 | .85 rays rays, glow glow, glow s0 | 1.1 glow s1.15 |
      1.5 glow s1 r4 | 1.9 glow s1.2 r-3
      ${TREATS.map(treat).join('\n')}`,
  },
  draw,
};
