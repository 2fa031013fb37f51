/** Dyes, prints and trimmings. */
import { deep, lit, type Color } from '../../art/kit/color.ts';
import { bow, CLOTHES } from '../../art/kit/icons/clothes.ts';
import { bloom } from '../../art/kit/icons/flowers.ts';
import { THINGS } from '../../art/kit/icons/things.ts';
import {
  clip,
  curve,
  fill,
  heart,
  line,
  oval,
  picture,
  polar,
  poly,
  puff,
  range,
  rect,
  shine,
  sized,
  star,
  turned,
} from '../../art/kit/svg.ts';
import { lifted } from '../base/lifted.ts';
import { placed } from '../base/placed.ts';
import { many } from '../base/repeat.ts';

const thing = (draw: () => string) =>
  picture(128, 128, () => lifted(3, `<g transform="translate(4 3) scale(.9375)">${draw()}</g>`));

/** In the order of their numbers. */
export const DYES: Color[] = [
  '#ff9ebb',
  '#ffcf5c',
  '#8fdec4',
  '#8fc8ff',
  '#b9a0ff',
  '#f0626e',
  '#ff9a4f',
  '#fff6e8',
  '#a06e54',
  '#3f6fb8',
  '#40385c',
  '#e8aa96',
];

/** A tin with a drop on its way into it. */
const dye = (c: Color) => () =>
  puff('M18 56H110L102 108Q100 118 90 118H38Q28 118 26 108z', '#e3e9fb', {
    k: 1.3,
    rim: '#8b9ad8',
  }) +
  puff(oval(64, 56, 47, 15), c, { edge: 2.4 }) +
  fill(oval(58, 53, 26, 6), lit(c, 0.5), 0.7) +
  puff(rect(32, 72, 64, 28, 9), c, { k: 0.7, edge: 1.6 }) +
  puff('M64 4Q82 27 76 38Q64 49 52 38Q46 27 64 4z', c, { k: 0.7 });

/** A shape with a rim, which also shows on white cloth. */
const edged = (d: string, paint: Color, edge: Color) => line(d, edge, 1.6) + fill(d, paint);

/** What is printed all over a cloth, and the colour of the cloth. */
type Print = [ground: Color, motif: (x: number, y: number) => string];

/** A folded piece of printed cloth. */
const cloth =
  ([c, motif]: Print) =>
  () => {
    const piece = curve(
      '14,34 40,26 64,30 90,24 114,32 118,64 112,98 88,106 62,102 38,108 14,98 10,64',
      false,
      0.8,
    );
    return (
      puff(piece, c, { k: 1.3 }) +
      clip(
        piece,
        many(12, (i) =>
          motif(24 + (i % 4) * 28 + (Math.floor(i / 4) % 2) * 10, 44 + Math.floor(i / 4) * 25),
        ),
      ) +
      line('M16 88Q40 98 62 92T112 88', deep(c, 0.16), 2.6, 0.6) +
      shine(28, 40, 9, 3)
    );
  };

export const PRINTS: Record<string, Print> = {
  star: ['#8fa8f5', (x, y) => edged(star(x, y, 9), '#fff3b8', '#f2b84b')],
  dot: ['#ff9db8', (x, y) => edged(oval(x, y, 7), '#ffffff', '#f59ab6')],
  cherry: [
    '#fff6ec',
    (x, y) =>
      line(
        `M${x - 5} ${y + 3}Q${x} ${y - 9} ${x + 6} ${y - 10}Q${x + 4} ${y - 4} ${x + 6} ${y + 4}`,
        '#5fb07a',
        2,
      ) + fill([oval(x - 5, y + 5, 5), oval(x + 6, y + 6, 5)].join(''), '#f0506a'),
  ],
  plaid: [
    '#ffe0b0',
    (x, y) =>
      fill([rect(x - 6, y - 30, 8, 80), rect(x - 40, y - 4, 90, 7)].join(''), '#f08f7a', 0.45),
  ],
  daisy: [
    '#8fdcb8',
    (x, y) =>
      fill(
        many(6, (i) => oval(...polar(x, y, 6, i * 60), 4)),
        '#ffffff',
      ) + fill(oval(x, y, 3.6), '#ffc93c'),
  ],
  cloud: [
    '#a9dcff',
    (x, y) =>
      edged(
        [oval(x - 6, y + 2, 6), oval(x + 6, y + 2, 6), oval(x, y - 3, 7)].join(''),
        '#ffffff',
        '#7fb8ea',
      ),
  ],
  paw: [
    '#ffd0a8',
    (x, y) =>
      fill(
        [
          oval(x, y + 4, 6, 5),
          ...range(4).map((i) => oval(x - 8 + i * 5.3, y - 5 - (i % 3 ? 3 : 0), 2.6)),
        ].join(''),
        '#b9784a',
      ),
  ],
  note: [
    '#d9c8ff',
    (x, y) =>
      line(`M${x + 3} ${y + 6}V${y - 9}l7 3`, '#7a5ac8', 3) + fill(oval(x, y + 6, 5, 4), '#7a5ac8'),
  ],
};

const HANGINGS: Record<string, () => string> = {
  bow: () => bow(64, 58, 52, '#ff86ad', true),
  star: () =>
    puff(star(64, 62, 54, 5, 0.58, 13), '#ffcb45', { k: 1.5 }) +
    line(star(64, 62, 38, 5, 0.58, 8), '#fff3b8', 3.4) +
    fill(heart(64, 62, 12), '#ff7f9f'),
  flower: () => bloom('rose', 64, 60, 48),
  bell: THINGS.bell,
  button: () =>
    puff(oval(64, 64, 50), '#a9a3b8', { k: 1.5 }) +
    line(oval(64, 64, 37), '#d9d3e6', 4) +
    many(5, (i) => fill(oval(...polar(64, 64, 17, i * 72 - 90), 6), '#6a6280')),
  fish: () =>
    turned(
      -20,
      64,
      64,
      puff(poly('96,64 122,42 122,86', 6), '#8fb8d8') +
        puff(oval(58, 64, 46, 25), '#a9cfe8', { k: 1.3 }) +
        line('M60 48q10 16 0 32M76 50q8 14 0 28', '#ffffff', 3.4) +
        fill(oval(32, 60, 4.6), '#4a3a5a') +
        line('M14 72q6 4 12 2', '#4a3a5a', 2.4),
    ),
};

/** Clothes to be cut from paper. */
const PATTERNS: Record<string, [ground: Color, clothes: () => string]> = {
  dress: ['#ff9db8', () => CLOTHES.dress('#ffffff', '#ffd3df')],
  hoodie: ['#8fc8ff', () => CLOTHES.top('#ffffff', '#cfe6ff')],
  qipao: ['#ffb45c', () => CLOTHES.gown('#ffffff', '#ffe0b8')],
  cape: ['#b9a0ff', () => CLOTHES.coat('#ffffff', '#e2d8ff')],
};

/** A sheet of paper with the line along which one cuts. */
const pattern = (ground: Color, clothes: () => string) => () =>
  puff(rect(6, 6, 116, 116, 20), ground, { k: 1.2 }) +
  line(rect(15, 15, 98, 98, 13), '#ffffff', 2.4, 0.8).replace('/>', ' stroke-dasharray="7 6"/>') +
  sized(0.76, 64, 64, clothes());

export function makeMaterials() {
  const pictures: Record<string, ReturnType<typeof picture>> = {};
  DYES.forEach((c, i) => (pictures[`dye-${i + 1}`] = thing(dye(c))));
  for (const [name, print] of Object.entries(PRINTS)) {
    pictures[`print-${name}`] = thing(cloth(print));
  }
  for (const [name, draw] of Object.entries(HANGINGS)) pictures[`hanging-${name}`] = thing(draw);
  for (const [name, sheet] of Object.entries(PATTERNS)) {
    pictures[`pattern-${name}`] = thing(pattern(...sheet));
  }
  pictures['brush-soft'] = thing(
    () =>
      many(3, (i) => fill(oval(34, 92, 30 - i * 8), '#ff8fb2', 0.3 + i * 0.2)) +
      placed(THINGS.brush(), 76, 52, 92),
  );
  pictures['brush-hard'] = thing(
    () => puff(oval(34, 92, 24), '#ff6f95', { k: 0.8 }) + placed(THINGS.pencil(), 78, 50, 92),
  );
  pictures['brush-white'] = thing(
    () =>
      line('M18 104Q58 118 110 100', '#ff8fb2', 15) +
      line('M50 112Q76 112 92 106', '#ffffff', 16) +
      turned(
        -32,
        64,
        58,
        puff(rect(30, 24, 68, 62, 12), '#ffffff', { k: 1 }) +
          puff(rect(30, 24, 68, 34, 12), '#8fc8ff', { k: 1 }),
      ),
  );
  return pictures;
}
