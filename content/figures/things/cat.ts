/** The school cat. */
import { deep } from '../../art/kit/color.ts';
import {
  clip,
  curve,
  fill,
  line,
  moved,
  oval,
  pearl,
  poly,
  puff,
  radial,
  shine,
  strand,
} from '../../art/kit/svg.ts';
import { PACE, stepping, strideTime } from '../gait.ts';
import type { FigureSource } from '../source.ts';

const FUR = '#fff0dc';
const PATCH = '#f2a65e';
/**
 * Besides the outline in `soft`, this colours the toe line and the thin strokes over the white
 * whiskers.
 */
const rim = '#c08a6a';
/**
 * Larger and smaller parts spread this and replace only `k`, so edge and rim stay the same all
 * over the cat.
 */
const soft = { edge: 1.8, k: 0.8, rim };
/**
 * Used for the fur and again as the clip for the patches, so both follow one outline. The patch on
 * the back reaches up to -51 while the back is at -40; the clip cuts off the rest.
 */
const BODY = '-30,-20 -28,-35 -6,-40 16,-36 26,-22 22,-8 0,-4 -22,-6';
/**
 * Shared by fur and clip in the same way: the right patch would run to x 38, past the head's edge
 * at 29.
 */
const HEAD = '-28,-14 -24,-34 0,-42 24,-34 29,-14 20,2 0,8 -20,2';

/**
 * Painted from dark to light, so the two white glints end up on top. The eyes at -6 and 15 have
 * their middle at 4.5, the same as the nose, which turns the face to the right. `shut` repeats
 * those two numbers, so move them together.
 */
const eye = (x: number) =>
  fill(oval(x, -12, 5.6, 7.4), '#3f2a4f') +
  fill(oval(x, -8, 4, 3), '#7fc8a8', 0.8) +
  fill(oval(x - 1.8, -15, 2.2, 2.6), '#fff') +
  fill(oval(x + 2, -8.6, 1.2), '#fff');

/**
 * One `leg` serves four slots and one `ear` serves two, so a change shows on all of them. The tail
 * is drawn straight down to 52, and the slot's three bones do the bending. `open` and `shut` are
 * exchanged in the `eyes` slot for a blink.
 */
const draw = () => ({
  tail:
    puff(
      strand(
        [
          [0, 0],
          [0, 24],
          [0, 52],
        ],
        [5, 5.6, 5.4],
      ),
      FUR,
      soft,
    ) +
    fill(
      strand(
        [
          [0, 40],
          [0, 50],
        ],
        [5, 5],
      ),
      PATCH,
      0.9,
    ),
  leg:
    puff(curve('-6,-8 0,-10 6,-8 6,8 9,14 6,18 -5,18 -7,14'), FUR, { ...soft, k: 0.5 }) +
    line('M2 14V17', rim, 1.5),
  body:
    puff(curve(BODY), FUR, { ...soft, k: 1.1 }) +
    clip(
      curve(BODY),
      fill(oval(-12, -40, 17, 11), PATCH, 0.85) + fill(oval(-27, -22, 8, 9), PATCH, 0.85),
    ),
  ear:
    puff(poly('-11,4 -7,-19 11,-2', 5), PATCH, soft) + fill(poly('-6,0 -5,-11 5,-1', 3), '#ffb0b8'),
  head:
    puff(curve(HEAD), FUR, { ...soft, k: 1.1 }) +
    clip(
      curve(HEAD),
      fill(oval(-18, -38, 19, 16), PATCH, 0.85) +
        fill(oval(24, -40, 14, 13), deep(PATCH, 0.1), 0.5),
    ) +
    [-13, 21]
      .map((x) =>
        fill(
          oval(x, -1, 6, 4),
          radial([
            [0, '#ff8f9a', 0.8],
            [1, '#ff8f9a', 0],
          ]),
        ),
      )
      .join('') +
    shine(-10, -32, 7, 3, -25, 0.7),
  open: eye(-6) + eye(15),
  shut: [-6, 15].map((x) => line(`M${x - 6} -12Q${x} -5 ${x + 6} -12`, '#5a2a48', 2.6)).join(''),
  muzzle:
    fill(curve('1.6,-5 7.4,-5 4.5,-1.8'), '#f0708a') +
    line('M4.5 -2V0Q3.6 3.6 -1 1.4M4.5 0Q5.4 3.6 10 1.4', '#8a4a4f', 1.9) +
    line('M-10 -3L-24 -6M-10 0L-23 2M19 -3L31 -6M19 0L30 2', '#fff', 1.6) +
    line('M-10 -3L-24 -6M-10 0L-23 2M19 -3L31 -6M19 0L30 2', rim, 0.8, 0.7),
  collar:
    line('M-13 0Q1 8 14 -1', '#c4305f', 7) +
    line('M-13 0Q1 8 14 -1', '#ff7199', 4) +
    moved(4, 8, pearl(0, 0, 5, '#ffd054')),
});

/**
 * How far a paw steps. The timing of the body and all four paws use this one value; a different
 * reach for one of them would put it out of step.
 */
const REACH = 13;
const trot = strideTime(REACH);

/**
 * Paws and heels have no parent, so the walk can move them apart from the body, while the tops of
 * the legs follow it. Every line of a clip starts again at 0 and runs beside the others, as with
 * the blink from .7 to .84. In `walk` the body is low at 0, high at a quarter of `trot` and low
 * again at half, so it bobs twice in a stride. The `ahead` values 0 and .5, .6 and .1 keep each
 * pair half a stride apart, with the hind paws a tenth off their diagonal partners.
 */
export const cat: FigureSource = {
  bones: `
    body   -     0    0
    tail   body -25  -32  spring 120 limit 40
    tail2  tail -15  -13  spring 90 limit 50
    tail3  tail2 -1  -24
    frontA body  14  -16
    frontB body  21  -16
    backA  body -20  -16
    backB  body -13  -16
    neck   body  17  -34  lag .03
    head   neck   3  -10  lag .04
    earL   head -18  -30  spring 160 limit 30
    earR   head  19  -31  spring 160 limit 30
    face   head   0    0  lag .02
    pawA   -     14    0
    pawB   -     21    0
    heelA  -    -20    0
    heelB  -    -13    0`,
  slots: `
    tail   tail tail2 tail3
    legFB  frontB pawB  = leg
    legBB  backB heelB  = leg
    body   body
    legBA  backA heelA  = leg
    legFA  frontA pawA  = leg
    collar neck
    earL   earL = ear
    earR   earR = ear
    head   head
    muzzle face
    eyes   face = open`,
  poses: {
    breathe: 'body sy1.04, neck y-1',
    curl: 'tail r14, tail2 r24',
    wave: 'tail r-12, tail2 r-22',
  },
  clips: {
    idle: `0 | 1.2 breathe | 2.4
      0 curl | .9 wave | 1.7 curl | 2.4 curl
      0 | 1.1 head r-5, face x-2 | 1.5 head r7 y1, face x3 | 2 head r7, face x3 | 2.4
      0 eyes open | .7 eyes shut | .84 eyes open | 2.4
      0 | 1.5 | 1.56 earL r16 | 1.62 earL r-4 | 1.7 earL r14 | 1.8 | 2.4`,
    walk: `0 body y2, head y1 | ${(trot / 4).toFixed(3)} body y-2 r-2, head y-1 r2 |
      ${(trot / 2).toFixed(3)} body y2, head y1
      0 curl | .5 wave | 1 curl
      ${stepping('pawA', { reach: REACH, lift: 0.7 })}
      ${stepping('pawB', { reach: REACH, lift: 0.7, ahead: 0.5 })}
      ${stepping('heelA', { reach: REACH, lift: 0.7, ahead: 0.6 })}
      ${stepping('heelB', { reach: REACH, lift: 0.7, ahead: 0.1 })}`,
  },
  pace: { walk: PACE },
  draw,
};
