/** What the stage can be decorated with: six kinds each of front flowers, back flowers and flower rain. */
import { deep, lit, type Color } from '../../art/kit/color.ts';
import { bloom, leaf } from '../../art/kit/icons/flowers.ts';
import { THINGS } from '../../art/kit/icons/things.ts';
import {
  curve,
  fill,
  glint,
  heart,
  line,
  linear,
  oval,
  petal,
  picture,
  polar,
  poly,
  puff,
  radial,
  range,
  rect,
  star,
  tube,
  turned,
} from '../../art/kit/svg.ts';
import { lifted } from '../base/lifted.ts';
import { bubble, RAINBOW } from '../base/doodles.ts';
import { placed } from '../base/placed.ts';
import { at, many } from '../base/repeat.ts';

/** Six things that fall, each a little further on its way. */
const rain = (drop: (x: number, y: number, i: number) => string) =>
  at('32,26 84,18 58,56 104,62 26,82 80,98', drop);

/**
 * The cap is a half circle, because its ends lie 2 * r apart on an arc of radius r. At y 46 with r
 * 30 its rim is at 53.5 and its top at 23.5. The stem starts at y, under the cap, and so has to be
 * drawn first.
 */
const mushroom = (x: number, y: number, r: number, c: Color) =>
  puff(rect(x - r * 0.32, y, r * 0.64, r * 1.1, r * 0.3), '#fff3e2') +
  puff(
    `M${x - r} ${y + r * 0.25}A${r} ${r} 0 0 1 ${x + r} ${y + r * 0.25}Q${x} ${y + r * 0.5} ${x - r} ${y + r * 0.25}z`,
    c,
  ) +
  [-0.45, 0.1, 0.5]
    .map((k, i) => fill(oval(x + k * r, y - r * [0.2, 0.45, 0.1][i], r * 0.15), '#fff'))
    .join('');

/**
 * The order of the entries is part of the result: makeDecorations numbers them by position, not by
 * name. Add new ones at the end, or the pictures behind the existing numbers change. The same
 * holds for BACK and RAIN.
 */
const FRONT = {
  sunflowerWall: () =>
    at(
      '26,60 64,48 102,60',
      (x, y) =>
        tube(`M${x} ${y}V112`, 6, '#63c58b', 1.6) +
        leaf(x, 104, 24, -40) +
        bloom('sunflower', x, y, 27),
    ),
  // A negative radius gives the point opposite, so three lines make six arms. All blue strokes of
  // a flake come before its white ones. Otherwise a blue edge would cut through the white middle.
  snowyPath: () =>
    fill(
      curve('30,118 50,88 40,66 76,50 70,28 92,28 98,54 74,74 90,98 104,118'),
      linear(['#ffffff', '#cfe4ff']),
    ) +
    at(
      '42,96,19 92,72,16 56,34,14',
      (x, y, r) =>
        line(
          many(3, (i) => `M${polar(x, y, r, i * 60)}L${polar(x, y, -r, i * 60)}`),
          '#7fb2f0',
          8,
        ) +
        line(
          many(3, (i) => `M${polar(x, y, r, i * 60)}L${polar(x, y, -r, i * 60)}`),
          '#ffffff',
          4,
        ),
    ),
  // Each wave is filled down to y 116, and the next one, 24 lower, covers its lower part. They
  // have to be drawn from the back to the front.
  seaSteps: () =>
    many(3, (i) =>
      puff(
        `M8 ${46 + i * 24}Q22 ${28 + i * 24} 36 ${46 + i * 24}T64 ${46 + i * 24}T92 ${46 + i * 24}T120 ${46 + i * 24}V116H8z`,
        ['#bfe8ff', '#8fd0ff', '#5fb0f5'][i],
      ),
    ) + fill(glint(34, 28, 11), '#fff'),
  mushroomRing: () =>
    mushroom(64, 46, 30, '#ff7f8f') +
    mushroom(30, 74, 23, '#ffb765') +
    mushroom(98, 76, 22, '#c3a6ff'),
  // The posts alternate between 44 and 52 at the top, and each sweet sits 4 above its post. The
  // same (i % 2) * 8 has to stay in both places.
  candyFence: () =>
    line('M10 82H118', '#ffd9e4', 9) +
    many(
      4,
      (i) =>
        tube(`M${22 + i * 28} 116V${44 + (i % 2) * 8}`, 10, '#fff6f2', 2) +
        placed(THINGS.candy(), 22 + i * 28, 40 + (i % 2) * 8, 42, -30),
    ),
  // The stars grow from 8 to 12 on their way down, as the carpet widens towards the viewer. The
  // list of shifts needs one number for each star.
  starCarpet: () =>
    puff(poly('34,20 94,20 120,114 8,114', 8), '#8f7ae8', { k: 1.2 }) +
    many(5, (i) =>
      puff(star(64 + [0, -20, 18, -26, 28][i], 38 + i * 16, 8 + i, 5, 0.56, 3), '#ffd054', {
        k: 0.4,
        edge: 1.4,
      }),
    ),
};

const BACK = {
  // All bands share the middle 64,70: the first has radius 50 and runs from 14 to 114, the second
  // has 43 and runs from 21 to 107. They are 8 thick but only 7 apart, so no gap shows between
  // them. The clouds come last, over the outer feet.
  rainbowArch: () =>
    RAINBOW.map((c, i) =>
      line(`M${14 + i * 7} 108V70a${50 - i * 7} ${50 - i * 7} 0 0 1 ${100 - i * 14} 0V108`, c, 8),
    ).join('') +
    at('22,106 106,106', (x, y) =>
      puff([oval(x - 10, y, 12), oval(x + 10, y, 12), oval(x, y - 8, 13)].join(''), '#ffffff', {
        rim: '#e8a9c4',
      }),
    ),
  bigMoon: () =>
    puff('M78 12A54 54 0 1 0 118 86A44 44 0 0 1 78 12z', '#ffdf80', { k: 1.4 }) +
    at('96,40,11 112,62,7 30,26,8', (x, y, r) =>
      puff(star(x, y, r, 5, 0.56, 2), '#fff0b0', { edge: 1.4, k: 0.4 }),
    ),
  // The stripes end at 45, just inside the roof's edge at 46. The base is drawn last to hide the
  // ends of the poles.
  merryGoRound: () =>
    puff(poly('64,8 118,46 10,46', 6), '#ff8fab') +
    many(3, (i) =>
      fill(
        poly(
          [
            [64, 12],
            [22 + i * 30, 45],
            [38 + i * 30, 45],
          ],
          1,
        ),
        '#fff2f5',
        0.85,
      ),
    ) +
    [28, 64, 100]
      .map(
        (x, i) =>
          tube(`M${x} 46V104`, 5, '#ffcf5c', 1.6) +
          puff(heart(x, 76 + (i % 2) * 9, 14), ['#c3a6ff', '#ffd9e4', '#8fd0ff'][i]),
      )
      .join('') +
    puff(rect(12, 102, 104, 16, 8), '#ffcf5c'),
  // The cabins hang 30 degrees on from the spokes, midway between two of them. Each takes its own
  // colour, so RAINBOW has to hold at least six.
  bigWheel: () =>
    line('M64 58L34 118M64 58L94 118', '#b98be0', 8) +
    line(oval(64, 56, 43), '#8f6ad0', 9) +
    line(oval(64, 56, 43), '#d3bcff', 5) +
    many(
      6,
      (i) =>
        line(`M64 56L${polar(64, 56, 43, i * 60)}`, '#c3a6ff', 3.4) +
        puff(oval(...polar(64, 56, 45, i * 60 + 30), 10), RAINBOW[i], { k: 0.6 }),
    ) +
    puff(oval(64, 56, 9), '#ffcf5c', { k: 0.6 }),
  // Each tower is given by its left side, a height and its width. All walls end at 116: a height
  // of 46 starts the wall at 64 and makes it 52 high. The middle tower comes last and stands in
  // front.
  castle: () =>
    at(
      '18,46,26 84,46,26 46,22,36',
      (x, y, w) =>
        puff(rect(x, y + 18, w, 116 - y - 18, 3), '#ffe3ee') +
        puff(
          poly(
            [
              [x - 5, y + 22],
              [x + w / 2, y - 16],
              [x + w + 5, y + 22],
            ],
            4,
          ),
          '#a58cf2',
        ),
    ) + puff('M54 116V98a10 10 0 0 1 20 0V116z', '#ff8fab', { k: 0.6 }),
  // Each glow fades to nothing at its edge, so no ring shows against the leaves.
  fireflyTree: () =>
    tube('M64 118V70M64 92L42 74M64 84L86 68', 9, '#b98560', 2) +
    puff(curve('64,8 96,18 116,46 100,74 64,84 28,74 12,46 32,18'), '#6fc99a', { k: 1.4 }) +
    at(
      '40,36 68,26 90,48 56,58 30,58',
      (x, y) =>
        fill(
          oval(x, y, 13),
          radial([
            [0, '#fffbd0', 1],
            [1, '#ffe66b', 0],
          ]),
        ) + fill(oval(x, y, 3.6), '#fffdf0'),
    ),
};

/**
 * The index runs from 0 to 5 over the six places. Lists of three colours are therefore read with i
 * % 3, while RAINBOW is read directly.
 */
const RAIN = {
  petals: () =>
    rain((x, y, i) =>
      puff(petal(x, y - 13, 28, 10, 30 + i * 50, 0.2), ['#ff9fbd', '#ffc4d4', '#ff86ad'][i % 3]),
    ),
  bubbles: () => rain((x, y, i) => bubble(x, y, 9 + (i % 3) * 4)),
  leaves: () =>
    rain((x, y, i) => leaf(x, y - 12, 32, 40 + i * 46, i % 2 ? '#ffc23d' : '#ff9f57', 0.34)),
  // The quill starts 6 before the feather does, and that end sticks out as the stalk.
  feathers: () =>
    rain((x, y, i) =>
      turned(
        i * 40 - 60,
        x,
        y,
        puff(petal(x - 16, y, 34, 9, 0, 0.5), ['#ffffff', '#dfe9ff', '#ffe3ee'][i % 3], {
          rim: '#a9a0d8',
        }) + line(`M${x - 22} ${y}H${x + 12}`, '#a9a0d8', 1.8),
      ),
    ),
  stars: () =>
    rain((x, y, i) =>
      puff(star(x, y, 12 + (i % 3) * 3, 5, 0.56, 4), ['#ffd054', '#ffe79a', '#ffb765'][i % 3], {
        k: 0.7,
      }),
    ),
  wrappers: () =>
    rain((x, y, i) =>
      turned(
        i * 50,
        x,
        y,
        puff(
          poly(
            [
              [x - 14, y - 8],
              [x + 14, y - 8],
              [x + 10, y + 9],
              [x - 12, y + 7],
            ],
            4,
          ),
          RAINBOW[i],
          { k: 0.6 },
        ) + line(`M${x - 6} ${y - 6}V${y + 6}M${x + 4} ${y - 6}V${y + 6}`, lit(RAINBOW[i], 0.8), 3),
      ),
    ),
};

/**
 * Shrinks the drawing to 120 of 128, so that 0,0 lands on 4,3 and 128,128 on 124,123. This leaves
 * a margin for what lifted adds around it.
 */
const thing = (draw: () => string) =>
  picture(128, 128, () => lifted(3, `<g transform="translate(4 3) scale(.9375)">${draw()}</g>`));

/** A record for each dance: its colour, and what it is about. */
const DANCES: [Color, () => string][] = [
  ['#ff9dba', () => bloom('rose', 64, 64, 30)],
  ['#8fd0ff', () => RAIN.bubbles()],
  ['#a58cf2', THINGS.moon],
  ['#8fdcb8', () => leaf(64, 94, 56, -120) + leaf(64, 94, 56, -60)],
  ['#ffcf5c', THINGS.energy],
  ['#ffa9c6', THINGS.candy],
  ['#6fbcff', () => FRONT.seaSteps()],
  ['#7cc99a', () => BACK.fireflyTree()],
  ['#ffb765', () => BACK.rainbowArch()],
  ['#c3a6ff', THINGS.mail],
];

/**
 * The sign comes as a bare drawing, not as a finished picture from thing, so it is lifted only
 * once, together with its record.
 */
const dance = ([c, draw]: [Color, () => string]) =>
  picture(128, 128, () =>
    lifted(
      3,
      puff(curve(range(20).map((i) => polar(64, 62, i % 2 ? 50 : 57, i * 18))), c, { k: 1.4 }) +
        fill(oval(64, 62, 42), '#fffaf3') +
        line(oval(64, 62, 42), deep(c, 0.2), 2.4) +
        placed(draw(), 64, 62, 68),
    ),
  );

export function makeDecorations() {
  const pictures: Record<string, ReturnType<typeof picture>> = {};
  // The first number is the group and the second the place in it, both from 1: the castle, fifth
  // in BACK, becomes decor-2-5.
  [FRONT, BACK, RAIN].forEach((kinds, turn) =>
    Object.values(kinds).forEach(
      (draw, i) => (pictures[`decor-${turn + 1}-${i + 1}`] = thing(draw)),
    ),
  );
  // Dances are numbered by their place in the list too, from dance-1 with the rose to dance-10
  // with the letter.
  DANCES.forEach((one, i) => (pictures[`dance-${i + 1}`] = dance(one)));
  return pictures;
}
