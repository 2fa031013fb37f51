/** The safety gate that a child stands in. Its sill is at 0, 0. */
import { deep, lit, type Color } from '../../art/kit/color.ts';
import { bloom } from '../../art/kit/icons/flowers.ts';
import {
  fill,
  line,
  linear,
  mirrored,
  oval,
  puff,
  radial,
  range,
  rect,
  shine,
} from '../../art/kit/svg.ts';
import type { FigureSource } from '../source.ts';

const FRAME = '#b7a2f2';
const both = (draw: string) => draw + mirrored(0, draw);
/**
 * A glow that fades to nothing at 26, then the bulb of 11 on top. The three states differ only in
 * colour, so exchanging them never shifts the lamp.
 */
const lamp = (c: Color) =>
  fill(
    oval(0, 0, 26),
    radial([
      [0.3, c, 0.6],
      [1, c, 0],
    ]),
  ) +
  puff(oval(0, 0, 11), c, { k: 0.7 }) +
  shine(-4, -4, 3.4, 2);
/**
 * Seven bulbs to a side, 34 apart, from y -38 up to -242. Their x of -95 is the middle of the
 * post, which spans -110 to -80; move both together.
 */
const bulbs = (c: Color) =>
  both(
    range(7)
      .map((i) => puff(oval(-95, -38 - i * 34, 5.4), c, { edge: 1.5, k: 0.4 }))
      .join(''),
  );

/**
 * The clips change pictures in the slots as well as moving bones: lamp, bulbs, beam and glass each
 * have a slot to themselves. In `idle2_1` the beam climbs 232 from its bone at -34 to -266, just
 * short of the glass's top at -282, while the bulbs change every .15. In `idle3_1` lamp and frame
 * finish at the size they started with, so a repeat has no jerk.
 */
export const gate: FigureSource = {
  bones: `
    frame  -      0    0
    lamp   frame  0 -300
    beam   frame  0  -34
    glass  frame  0    0`,
  slots: `
    glass  glass
    beam   beam = none
    frame  frame
    bulbs  frame = dim
    lamp   lamp = asleep`,
  scale: 1.2,
  clips: {
    idle1_1: `0 lamp asleep, bulbs dim | 1 lamp s1.06 | 2`,
    idle2_1: `0 lamp looking, lamp s1 | .3 lamp s1.25 | .6 lamp s1
      0 beam beam | .7 beam y-232 | 1.4
      0 bulbs dim | .15 bulbs bright | .3 bulbs dim | .45 bulbs bright | .6`,
    idle3_1: `0 lamp found, bulbs warm, glass seen, lamp s1.3 | .18 lamp s1 r10 | .36 lamp s1.3 |
      .54 lamp s1 r-10 | .72 lamp s1.3
      0 frame sx1.01 | .36 frame sx.995 | .72 frame sx1.01`,
  },
  // `glass` and `seen` use the same rectangle, so one can replace the other without moving an
  // edge. The posts go first, then the arch that covers their tops, then the light along it and
  // the flowers. `beam` fades out at the top and bottom, so it has no hard edge as it travels.
  draw: () => ({
    glass: fill(
      rect(-82, -282, 164, 272, 20),
      linear(
        [
          [0, '#dff4ff', 0.26],
          [0.5, '#ffffff', 0.12],
          [1, '#dff4ff', 0.22],
        ],
        60,
      ),
    ),
    seen: fill(
      rect(-82, -282, 164, 272, 20),
      radial([
        [0, '#fffbe0', 0.2],
        [0.6, '#ffe99a', 0.42],
        [1, '#ffd054', 0.6],
      ]),
    ),
    frame:
      both(
        puff(rect(-110, -286, 30, 280, 12), FRAME, { k: 1.2 }) +
          line('M-103 -270V-24', lit(FRAME, 0.7), 3, 0.8) +
          puff(rect(-118, -18, 46, 20, 8), deep(FRAME, 0.08), { k: 0.8 }),
      ) +
      puff(
        'M-112 -262C-112 -312 -60 -324 0 -324C60 -324 112 -312 112 -262V-258H80C80 -282 50 -286 0 -286C-50 -286 -80 -282 -80 -258H-112z',
        lit(FRAME, 0.12),
        { k: 1.2 },
      ) +
      line('M-92 -284Q-60 -314 0 -315', lit(FRAME, 0.8), 4, 0.9) +
      both(bloom('sakura', -88, -292, 15) + bloom('daisy', -106, -276, 9)),
    dim: bulbs('#e6dcff'),
    bright: bulbs('#7fe0ff'),
    warm: bulbs('#ffd054'),
    asleep: lamp('#d9cfee'),
    looking: lamp('#6fd0ff'),
    found: lamp('#ff8f6f'),
    beam:
      fill(
        rect(-80, -26, 160, 40, 4),
        linear([
          [0, '#6fd0ff', 0],
          [0.7, '#6fd0ff', 0.45],
          [1, '#6fd0ff', 0],
        ]),
      ) +
      line('M-78 0H78', '#ffffff', 4) +
      line('M-78 0H78', '#6fd0ff', 2, 0.8),
  }),
};
