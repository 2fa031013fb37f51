/** Portraits for players and friends: one head, many hair-dos. On the 128 grid, cut to a disc. */
import { deep, lit, type Color } from '../color.ts';
import {
  clip,
  curve,
  fill,
  line,
  linear,
  mirrored,
  oval,
  pearl,
  poly,
  puff,
  radial,
  rect,
  star,
  strand,
} from '../svg.ts';
import { bow } from './clothes.ts';
import { bloom } from './flowers.ts';

export const SKIN = '#ffe6d8';
/**
 * Mirrors about x = 64, so the face must stay centred there.
 */
const both = (draw: string) => draw + mirrored(64, draw);

/**
 * A wink is one curved stroke, and `c` plays no part in it. An open eye is layered from iris to
 * pupil to the two lights, with lash and brow last. The larger light sits up and to the left, so a
 * mirrored eye carries it on the other side.
 */
const eye = (x: number, y: number, c: Color, wink = false) =>
  wink
    ? line(`M${x - 7.5} ${y + 1}Q${x} ${y + 8} ${x + 7.5} ${y}`, '#6b3355', 3.2)
    : fill(oval(x, y, 6.6, 8.8), linear(['#4a2348', deep(c, 0.2), lit(c, 0.35)])) +
      fill(oval(x, y + 1, 3.2, 4.6), '#3a1c3c', 0.75) +
      fill(oval(x - 2.2, y - 3.8, 2.6, 3), '#fff') +
      fill(oval(x + 2.4, y + 4.4, 1.5), '#fff', 0.9) +
      line(
        `M${x - 9} ${y - 1.5}Q${x - 5.5} ${y - 10.5} ${x + 1} ${y - 10}Q${x + 5} ${y - 9.6} ${x + 7} ${y - 5.4}`,
        '#5c2c4c',
        2.7,
      ) +
      line(`M${x - 6.5} ${y - 15}Q${x - 1} ${y - 19} ${x + 5} ${y - 17.5}`, '#a8604c', 1.8, 0.7);

export interface Face {
  hair: Color;
  eyes: Color;
  style: 'long' | 'buns' | 'tails' | 'bob';
  wear: 'bow' | 'rose' | 'crown' | 'star' | 'daisy';
  dress: Color;
  sky: [Color, Color];
  /**
   * Leaving this out gives two open eyes. It affects only the eye on the right of the picture.
   */
  wink?: boolean;
}

/** The head on the 128 grid: what lies behind the body, and what lies before it. */
export function head(o: Face): { behind: string; front: string } {
  const { hair: h } = o,
    back = deep(h, 0.12);
  // The object holds finished drawings, so all four styles are built on a call and one is picked
  // by `style`. Darker hair forms the mass behind the head, while buns and tails take the plain
  // colour.
  const behind = {
    long:
      [30, 98, 42, 86, 54, 74, 64]
        .map((x, i) => {
          // This `o` is a number that hides the face `o` inside the callback. It runs from -1 for
          // x = 30 to 1 for x = 98. The list goes from the outer strands inwards, so the middle
          // one is painted on top.
          const o = (x - 64) / 34,
            w = i % 2 ? 3 : -3;
          // Five points pair with five widths. The strands spread downwards and end at y = 136
          // outside and 146 in the middle, beyond the 128 grid, so whoever uses `behind` has to
          // crop it.
          return puff(
            strand(
              [
                [64 + o * 26, 40],
                [64 + o * 36, 70],
                [64 + o * 41 + w, 98],
                [64 + o * 40 - w, 122],
                [64 + o * 47, 146 - Math.abs(o) * 10],
              ],
              [14, 14, 13, 10, 2],
            ),
            deep(h, 0.1 + (i % 3) * 0.03),
          );
        })
        .join('') + puff(oval(64, 60, 43, 42), back),
    buns: both(puff(oval(28, 30, 19), h)) + puff(oval(64, 66, 43, 45), back),
    tails:
      both(
        puff(curve('30,52 12,62 2,92 10,124 26,128 34,96 36,70'), h) +
          puff(oval(26, 56, 7), '#ff86ad', { k: 0.6 }),
      ) + puff(oval(64, 62, 43, 43), back),
    bob: puff(curve('64,18 102,34 110,72 106,102 84,108 44,108 22,102 18,72 26,34'), back),
  }[o.style];
  const bangs =
    'M24 78C16 40 36 18 64 18C92 18 112 40 104 78C100 70 97 62 96 54C90 62 82 65 74 65C78 60 80 55 80 50C70 62 52 68 38 65C36 72 30 76 24 78z';
  // With buns, only a thin wisp to y = 94 is left loose; the other styles get fuller locks down to
  // 118.
  const locks =
    o.style === 'buns'
      ? both(puff(strand('28,62 25,78 29,94', [5, 5, 1.5]), h, { k: 0.6 }))
      : both(puff(strand('28,58 23,78 29,98 23,118', [7, 8, 6.5, 1.6]), h, { k: 0.8 }));
  // These are functions, unlike the styles above, so only the chosen ornament is drawn.
  const wear = {
    bow: () => bow(94, 36, 19),
    rose: () => bloom('rose', 94, 40, 16),
    daisy: () => bloom('daisy', 34, 42, 15) + bloom('daisy', 48, 32, 9),
    star: () => puff(star(92, 42, 13, 5, 0.55, 4), '#ffd054', { k: 0.6 }),
    crown: () =>
      puff(poly('42,12 54,20 64,6 74,20 86,12 82,31 46,31', 4), '#ffcb45', { k: 0.7 }) +
      pearl(64, 7, 3.6),
  }[o.wear]();
  // The open right eye is a mirror of the left, but the wink is drawn directly at 78, which is 128
  // - 50. Locks and fringe follow the eyes so that hair falls over the brows, and the ornament
  // lies on top of the hair.
  const front =
    puff(curve('64,34 88,44 94,70 86,92 64,103 42,92 34,70 40,44'), SKIN, {
      k: 0.9,
      rim: '#c77f78',
    }) +
    both(
      fill(
        oval(44, 89, 7.5, 4.6),
        radial([
          [0, '#ff8fa8', 0.85],
          [1, '#ff8fa8', 0],
        ]),
      ),
    ) +
    eye(50, 78, o.eyes) +
    (o.wink ? eye(78, 78, o.eyes, true) : mirrored(64, eye(50, 78, o.eyes))) +
    line('M59.5 92Q64 96.5 68.5 92', '#c9506c', 2.6) +
    locks +
    puff(bangs, h, { k: 1 }) +
    line('M80 50C82 44 82 38 78 32M38 65C46 58 50 50 50 42', deep(h, 0.18), 2, 0.7) +
    line('M36 42Q44 30 60 27', lit(h, 0.75), 4.4, 0.85) +
    line('M68 27L74 28.5', lit(h, 0.75), 4.4, 0.85) +
    wear;
  return { behind, front };
}

export function faceIcon(o: Face): string {
  const { behind, front } = head(o);
  // The order builds depth: sky and glow, back hair, dress, neck, collar, then the face. Shoulders
  // run down to y = 134 so that the disc cuts them and no lower edge shows. The radius of 60
  // leaves 4 units free around it.
  return clip(
    oval(64, 64, 60),
    fill(rect(0, 0, 128, 128), linear(o.sky)) +
      fill(
        oval(40, 30, 50),
        radial([
          [0, '#ffffff', 0.7],
          [1, '#ffffff', 0],
        ]),
      ) +
      behind +
      puff(curve('26,134 34,114 54,107 74,107 94,114 102,134', false, 0.8), o.dress) +
      puff(rect(55, 92, 18, 22, 8), deep(SKIN, 0.06), { k: 0.6 }) +
      both(puff(curve('64,116 50,106 40,112 48,124'), '#fffaf6', { k: 0.6 })) +
      front,
  );
}

export const FACES: Face[] = [
  {
    hair: '#c98a63',
    eyes: '#7fb2ff',
    style: 'long',
    wear: 'bow',
    dress: '#ff94b4',
    sky: ['#ffd9e4', '#ffeef0'],
  },
  {
    hair: '#ffb0c8',
    eyes: '#a48afa',
    style: 'buns',
    wear: 'crown',
    dress: '#b79bff',
    sky: ['#d9ccff', '#f4ecff'],
  },
  {
    hair: '#ffd98a',
    eyes: '#4fc9a8',
    style: 'tails',
    wear: 'rose',
    dress: '#8fd0ff',
    sky: ['#bfe6ff', '#eaf8ff'],
  },
  {
    hair: '#8f7ad8',
    eyes: '#ff86ad',
    style: 'bob',
    wear: 'star',
    dress: '#ffd27a',
    sky: ['#ffe6b0', '#fff7df'],
    wink: true,
  },
  {
    hair: '#7a5560',
    eyes: '#d98a4c',
    style: 'buns',
    wear: 'daisy',
    dress: '#8fdcb8',
    sky: ['#c4efd9', '#eefaf2'],
  },
  {
    hair: '#9fd3f2',
    eyes: '#6f8df0',
    style: 'long',
    wear: 'star',
    dress: '#fff0f4',
    sky: ['#cfe0ff', '#f0f4ff'],
    wink: true,
  },
];
