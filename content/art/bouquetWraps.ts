/**
 * What a bouquet is wrapped in: a back behind the flowers, and a front before their stems. All is drawn
 * around the foot of the bouquet, which stands at 0, 0.
 */
import { deep, lit, type Color } from './kit/color.ts';
import {
  clip,
  curve,
  fill,
  line,
  linear,
  moved,
  oval,
  poly,
  polar,
  puff,
  range,
  rect,
  shine,
  tube,
  type Pt,
} from './kit/svg.ts';

/** Left, top, right and bottom of a drawing. */
export type Box = [left: number, top: number, right: number, bottom: number];
export interface Drawing {
  box: Box;
  draw(): string;
}
export const drawn = (box: Box, draw: () => string): Drawing => ({ box, draw });

/** Corners of folded paper, from the outer ones to the middle: where they point, and how far. */
const CORNERS = [
  [-30, 306],
  [30, 306],
  [-20, 378],
  [20, 378],
  [0, 412],
];
const FOOT: Pt = [0, -10];

function corner([turn, far]: number[], c: Color) {
  const at = (side: number, part: number) => polar(...FOOT, far * part, turn - 90 + side);
  return puff(poly([at(-13, 0.88), at(0, 1), at(13, 0.88), [12, -8], [-12, -8]], 16), c, { k: 2 });
}

const paperBack = (c: Color) =>
  drawn([-194, -430, 194, 4], () =>
    [
      ...CORNERS.map((one, i) => corner(one, lit(c, i % 2 ? 0.28 : 0.18))),
      // Tissue paper, a little smaller.
      ...CORNERS.map(([turn, far]) => corner([turn * 0.94, far - 26], lit(c, 0.82))),
    ].join(''),
  );

const paperFront = (c: Color, band: Color, print: (x: number, y: number) => string) =>
  drawn([-136, -222, 136, 4], () => {
    const left = poly('-124,-204 -2,-146 26,-6 -22,-6', 12);
    const right = poly('124,-204 -24,-156 -26,-6 24,-6', 12);
    const all = range(48)
      .map((i) =>
        print(-128 + (i % 8) * 34 + (Math.floor(i / 8) % 2) * 17, -206 + Math.floor(i / 8) * 34),
      )
      .join('');
    return (
      puff(right, lit(c, 0.14), { k: 2.2 }) +
      clip(right, all) +
      puff(left, c, { k: 2.2 }) +
      clip(left, all) +
      puff(curve('-3,-66 -26,-34 -30,-12 -18,-16 -6,-52', false), band, { k: 0.7 }) +
      puff(curve('3,-66 24,-36 32,-16 20,-18 6,-52', false), band, { k: 0.7 }) +
      puff(rect(-47, -80, 94, 20, 9), band, { k: 0.9 })
    );
  });

const dot = (x: number, y: number) => fill(oval(x, y, 5), '#ffffff', 0.85);
const words = (x: number, y: number) =>
  line(`M${x - 11} ${y}h22M${x - 11} ${y + 9}h15`, '#a89aa8', 2.6, 0.6);

const STRAW = '#ecbf82';
const basketBack = drawn(
  [-140, -420, 140, -150],
  () =>
    tube('M-116 -180C-124 -462 124 -462 116 -180', 13, '#d9a05f') +
    puff(oval(0, -180, 118, 24), deep('#d9a05f', 0.2)),
);
const basketFront = drawn([-142, -200, 142, 6], () => {
  const body = poly('-126,-186 126,-186 92,-4 -92,-4', 30);
  const weave =
    range(7)
      .map((i) => `M-130 ${-168 + i * 24}Q0 ${-146 + i * 24} 130 ${-168 + i * 24}`)
      .join('') +
    range(11)
      .map((i) => `M${-116 + i * 23.2} -184L${-84 + i * 16.8} -2`)
      .join('');
  return (
    puff(body, STRAW, { k: 2.4 }) +
    clip(body, line(weave, '#b8813f', 4, 0.55)) +
    tube('M-128 -182Q0 -156 128 -182', 15, '#f3cf98')
  );
});

const vaseBack = drawn([-66, -206, 66, -160], () => puff(oval(0, -184, 58, 15), '#8fcdf0'));
const vaseFront = drawn([-100, -200, 100, 6], () => {
  const body = curve('-60,-186 60,-186 48,-150 88,-92 72,-18 0,-2 -72,-18 -88,-92 -48,-150');
  const glass = linear([
    [0, '#f3fbff', 0.66],
    [1, '#9fd6f7', 0.8],
  ]);
  return (
    puff(body, '#b9e3ff', { k: 2.4, paint: glass }) +
    clip(
      body,
      fill(rect(-100, -112, 200, 120), '#6fbdf0', 0.42) +
        line('M-92 -112Q-40 -120 0 -112T92 -112', '#ffffff', 4, 0.8),
    ) +
    shine(-52, -84, 8, 36, 8)
  );
});

const hatBack = drawn([-140, -226, 140, -130], () =>
  puff(oval(0, -178, 126, 30), '#f0c878', { k: 1.6 }),
);
const hatFront = drawn(
  [-150, -204, 150, 6],
  () =>
    puff(curve('-88,-166 -56,-92 -54,-18 0,-4 54,-18 56,-92 88,-166 0,-142'), '#ffe2a0', {
      k: 2.4,
    }) +
    puff(curve('-140,-172 -86,-188 0,-164 86,-188 140,-172 94,-144 0,-130 -94,-144'), '#ffd98a', {
      k: 1.8,
    }) +
    line('M-55 -76Q0 -54 55 -76', '#ff7f9a', 18),
);

const RUBBER = '#ffcf3f';
const bootBack = drawn([-100, -216, 100, -140], () =>
  puff(oval(0, -180, 84, 22), deep(RUBBER, 0.3)),
);
/** A rubber boot, straight from a puddle, which looks at the teacher. */
const bootFront = drawn([-102, -206, 186, 6], () => {
  const boot = curve(
    '-92,-186 -50,-172 34,-172 76,-186 70,-110 92,-78 150,-64 166,-28 150,-12 -86,-12 -96,-40 -84,-110',
  );
  const eye = (x: number) => puff(oval(x, -118, 25, 28), '#ffffff', { k: 1 });
  return moved(
    8,
    0,
    puff(boot, RUBBER, { k: 2.6 }) +
      puff(rect(-102, -24, 272, 22, 11), deep(RUBBER, 0.34), { k: 1 }) +
      tube('M-94 -184Q-8 -156 78 -184', 15, lit(RUBBER, 0.25)) +
      eye(-38) +
      eye(24) +
      fill(oval(-66, -82, 13, 8) + oval(52, -82, 13, 8), '#ff8f7a', 0.6) +
      line('M-26 -78Q-8 -58 12 -78', '#7a3f20', 6) +
      shine(118, -48, 18, 6, 14) +
      fill(oval(-70, -34, 9, 6) + oval(96, -42, 7, 5) + oval(-50, -42, 5, 4), '#9c6a3c', 0.75),
  );
});

/** The boot looks around, so its pupils are a picture of their own. */
const bootEyes = drawn([-50, -136, 52, -94], () =>
  [-30, 32]
    .map((x) => fill(oval(x, -114, 13, 15), '#4a2a4a') + fill(oval(x + 5, -121, 5), '#ffffff'))
    .join(''),
);

const bowlBack = drawn([-80, -200, 80, -150], () => puff(oval(0, -176, 66, 15), '#8fcdf0'));
/** A fishbowl with a fish that wonders about the flowers. */
const bowlFront = drawn([-112, -196, 112, 6], () => {
  const body = curve(
    '-68,-180 68,-180 62,-162 102,-104 86,-30 48,-2 -48,-2 -86,-30 -102,-104 -62,-162',
  );
  const glass = linear([
    [0, '#f3fbff', 0.5],
    [1, '#a9dcf7', 0.66],
  ]);
  const fish =
    puff(curve('-22,-78 -66,-112 -58,-76 -68,-40'), '#ff9a4f', { k: 1 }) +
    puff(oval(14, -76, 48, 35), '#ffab4f', { k: 1.6 }) +
    puff(curve('-4,-110 16,-130 34,-106', false), '#ff9a4f', { k: 0.7 }) +
    puff(oval(30, -84, 17, 19), '#ffffff', { k: 0.7 }) +
    puff(oval(58, -66, 7, 9), '#ff8a5c', { k: 0.5 }) +
    fill(oval(22, -58, 9, 5), '#ff7f6a', 0.6);
  const bubbles = [oval(70, -104, 6), oval(78, -124, 4.4), oval(68, -138, 3.4)].join('');
  return (
    puff(body, '#b9e3ff', { k: 2.4, paint: glass }) +
    clip(body, fill(rect(-110, -136, 220, 140), '#6fbdf0', 0.32)) +
    fish +
    line(bubbles, '#ffffff', 2.6, 0.95) +
    shine(-72, -92, 8, 32, 10)
  );
});
const fishEye = drawn(
  [18, -100, 46, -68],
  () => fill(oval(32, -83, 9, 11), '#3a2a4a') + fill(oval(35, -88, 3.6), '#ffffff'),
);

export const WRAPS: Record<string, Drawing> = {
  'paper-rose-back': paperBack('#ff9fbc'),
  'paper-rose-front': paperFront('#ff9fbc', '#fff3f0', dot),
  'paper-mint-back': paperBack('#8fdcc0'),
  'paper-mint-front': paperFront('#8fdcc0', '#fff3f0', dot),
  'paper-news-back': paperBack('#e6dacd'),
  'paper-news-front': paperFront('#efe6dc', '#ff9a8f', words),
  'basket-back': basketBack,
  'basket-front': basketFront,
  'vase-back': vaseBack,
  'vase-front': vaseFront,
  'hat-back': hatBack,
  'hat-front': hatFront,
  'boot-back': bootBack,
  'boot-front': bootFront,
  'boot-eyes': bootEyes,
  'bowl-back': bowlBack,
  'bowl-front': bowlFront,
  'bowl-eyes': fishEye,
};

/**
 * Where things belong when they are put on this and not on paper: by the ids of `flower_part_db`, first
 * of the wrapping, then of the thing, then by the number of its picture.
 */
export const bouquetLayouts = {
  // On the band.
  61006: { 68001: { 0: { posY: 26, scaleX: 0.8, scaleY: 0.8 } } },
  // On the toe, or it could not see its teacher.
  61007: { 68001: { 0: { posX: 112, posY: 42, scaleX: 0.62, scaleY: 0.62, rotate: 12 } } },
  // The fish wants to see something, too.
  61008: {
    68001: { 0: { posY: -74, scaleX: 0.74, scaleY: 0.74 } },
    68003: { 0: { posX: -112, posY: 10 } },
  },
};

/** What stands on a large foot throws a large shadow. By the ids of `flower_part_db`. */
export const bouquetShadows = {
  61004: { shadowType: 0, scaleX: 1.36, scaleY: 1.1, posY: -12 },
  61007: { shadowType: 0, scaleX: 1.5, scaleY: 1.1, posX: 34, posY: -12 },
};
