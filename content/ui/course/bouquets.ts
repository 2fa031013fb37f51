/** What a bouquet is made of: papers to wrap it in, flowers, and pretty things. */
import { deep, lit, type Color } from '../../art/kit/color.ts';
import { bloom, leaf, type Flower } from '../../art/kit/icons/flowers.ts';
import { THINGS } from '../../art/kit/icons/things.ts';
import {
  clip,
  curve,
  fill,
  glint,
  line,
  linear,
  oval,
  pearl,
  picture,
  poly,
  polar,
  puff,
  range,
  shine,
  star,
  tube,
  type Picture,
} from '../../art/kit/svg.ts';

const paper = (c: Color, print: string) => () => {
  const cone = poly('18,26 110,26 76,112 52,112', 9);
  return (
    puff(curve('12,30 28,14 46,24 64,12 82,24 100,14 116,30 96,44 32,44'), lit(c, 0.45), {
      k: 0.8,
    }) +
    puff(cone, c, { k: 1.4 }) +
    clip(cone, print) +
    puff(poly('46,84 82,84 84,96 44,96', 4), lit(deep(c, 0.2), 0.2), { k: 0.5 })
  );
};
const dots = fill(
  range(18)
    .map((i) =>
      oval(24 + (i % 6) * 17 + (Math.floor(i / 6) % 2) * 8, 44 + Math.floor(i / 6) * 20, 4),
    )
    .join(''),
  '#ffffff',
  0.8,
);
const print = line('M30 42H100M34 52H96M36 62H92M42 72H86', '#9a8f9f', 2.6, 0.7);

const basket = () =>
  tube('M30 58C30 6 98 6 98 58', 7, '#d9a05f') +
  puff(poly('18,54 110,54 98,112 30,112', 12), '#e8b878', { k: 1.3 }) +
  line(
    range(4)
      .map((i) => `M22 ${66 + i * 12}Q64 ${76 + i * 12} 106 ${66 + i * 12}`)
      .join('') +
      range(6)
        .map((i) => `M${30 + i * 14} 58L${36 + i * 11} 108`)
        .join(''),
    '#b8813f',
    2.4,
    0.6,
  );
const vase = () =>
  puff(curve('46,14 82,14 78,34 98,62 92,102 64,112 36,102 30,62 50,34'), '#a9dcff', {
    k: 1.5,
    paint: linear(['#eefaff', '#8fd0f5']),
  }) +
  fill(curve('36,72 92,72 90,100 64,108 38,100'), '#5fb4ea', 0.5) +
  shine(46, 70, 5, 20, 6);
const hat = () =>
  puff(oval(64, 78, 56, 24), '#ffd98a', { k: 1.1 }) +
  puff(curve('30,76 34,36 64,24 94,36 98,76 64,86'), '#ffe2a0', { k: 1.2 }) +
  line('M31 68Q64 84 97 68', '#ff7f9a', 9);

const bunch = (kind: Flower) => () =>
  ['M64 70L58 116', 'M40 52L56 116', 'M88 52L66 116']
    .map((stem) => tube(stem, 5, '#63c58b', 1.6))
    .join('') +
  leaf(58, 96, 34, -160) +
  leaf(66, 98, 34, -20) +
  bloom(kind, 34, 46, 24) +
  bloom(kind, 94, 46, 24) +
  bloom(kind, 64, 36, 30);

const pearls = () =>
  range(13)
    .map((i) => pearl(...polar(64, 40, 48, 10 + i * 13.4), 7))
    .join('');
const lamp = () =>
  line('M64 8V34', '#c98a3a', 4) +
  fill(oval(64, 72, 50), '#ffe9a0', 0.5) +
  puff(star(64, 70, 42), '#ffd95a', { k: 1.3 }) +
  fill(glint(64, 70, 20), '#ffffff');
const bear = () =>
  [32, 96].map((x) => puff(oval(x, 36, 17), '#d9a06f') + fill(oval(x, 37, 8), '#f5cfae')).join('') +
  puff(oval(64, 66, 47, 43), '#e3ae7c', { k: 1.5 }) +
  puff(oval(64, 82, 21, 16), '#fbe3cb', { k: 0.6, edge: 1.4 }) +
  fill(oval(46, 60, 5, 6) + oval(82, 60, 5, 6) + oval(64, 75, 6, 4.4), '#5a2a3a') +
  line('M64 80V86M56 88Q64 93 72 88', '#5a2a3a', 2.6) +
  fill(oval(36, 76, 7, 4.6) + oval(92, 76, 7, 4.6), '#ff8f8f', 0.5);

/** What pupils take for flowers. */
export const broccoli = (x: number, y: number, r: number) =>
  puff(
    poly(
      [
        [x - r * 0.3, y],
        [x + r * 0.3, y],
        [x + r * 0.22, y + r * 1.05],
        [x - r * 0.22, y + r * 1.05],
      ],
      r * 0.1,
    ),
    '#c4e59a',
  ) +
  [
    [-0.56, 0.1, 0.42],
    [0.56, 0.1, 0.42],
    [-0.36, -0.4, 0.46],
    [0.36, -0.4, 0.46],
    [0, -0.12, 0.52],
  ]
    .map(([dx, dy, size]) => {
      const [cx, cy] = [x + dx * r, y + dy * r];
      const crumbs = range(6).map((i) =>
        oval(...polar(cx, cy, size * r * 0.58, i * 60 + dx * 90), r * 0.055),
      );
      return (
        puff(oval(cx, cy, size * r), '#6cc06a', { k: r / 40 }) +
        fill(crumbs.join(''), '#a5e08c', 0.9)
      );
    })
    .join('');
const broccoliBunch = () => broccoli(36, 52, 28) + broccoli(92, 52, 28) + broccoli(64, 54, 42);

const SCOOPS = ['#ffb3cc', '#fff0c9', '#a9e6d0', '#cdb8ff'];
/** Nor is this one, and it does not wait for its score. */
export const iceCream = (x: number, y: number, r: number) => {
  const scoop = SCOOPS[Math.floor(Math.abs(x * 1.7 - y) / 31) % SCOOPS.length];
  const cone = poly(
    [
      [x - r * 0.5, y + r * 0.1],
      [x + r * 0.5, y + r * 0.1],
      [x, y + r * 1.25],
    ],
    r * 0.1,
  );
  return (
    puff(cone, '#eab87a', { k: r / 50 }) +
    clip(
      cone,
      line(
        `M${x - r} ${y}L${x + r * 0.4} ${y + r * 1.4}M${x + r} ${y}L${x - r * 0.4} ${y + r * 1.4}`,
        '#b8813f',
        r * 0.06,
        0.6,
      ),
    ) +
    puff(oval(x, y - r * 0.22, r * 0.66, r * 0.6), scoop, { k: r / 34 }) +
    puff(oval(x, y - r * 0.86, r * 0.16), '#ff5f7f', { k: 0.4 }) +
    shine(x - r * 0.26, y - r * 0.46, r * 0.16, r * 0.08)
  );
};
const cones = () => iceCream(34, 54, 40) + iceCream(95, 54, 40) + iceCream(64, 62, 48);

const bowl = () =>
  puff(curve('34,20 94,20 90,32 116,70 104,108 84,118 44,118 24,108 12,70 38,32'), '#b9e3ff', {
    k: 1.4,
    paint: linear(['#eefaff', '#8fd0f5']),
  }) +
  puff(curve('52,74 28,54 32,76 28,96'), '#ff9a4f', { k: 0.6 }) +
  puff(oval(70, 75, 26, 19), '#ffab4f') +
  puff(oval(80, 70, 8.5, 9.5), '#ffffff', { k: 0.4 }) +
  fill(oval(82, 71, 4.6, 5.6), '#3a2a4a');

const glasses = () => {
  const frame = `${oval(36, 66, 24)}${oval(92, 66, 24)}M60 62Q64 56 68 62M12 60L4 54M116 60L124 54`;
  return (
    fill(oval(36, 66, 24) + oval(92, 66, 24), '#dff3ff', 0.8) +
    line(frame, '#5a3a6a', 11) +
    line(frame, '#ff8a5c', 6) +
    shine(28, 56, 7, 3) +
    shine(84, 56, 7, 3)
  );
};

const boot = () =>
  puff(
    curve('18,14 46,20 74,14 72,62 86,78 118,88 120,112 104,116 22,116 14,100 22,60'),
    '#ffcf3f',
    { k: 1.6 },
  ) +
  puff(curve('12,104 118,104 124,118 12,118'), '#c98a2a', { k: 0.7 }) +
  [36, 60]
    .map(
      (x) =>
        puff(oval(x, 50, 11, 12), '#ffffff', { k: 0.6 }) +
        fill(oval(x + 1, 52, 5.5, 6.5), '#4a2a4a'),
    )
    .join('') +
  line('M40 72Q48 80 57 72', '#7a3f20', 3.4);

const lollipop = () =>
  tube('M64 74V122', 7, '#fff6f0', 1.8) +
  puff(oval(64, 48, 42), '#ff8fb3', { k: 1.6 }) +
  line(
    'M64 48C72 40 78 54 66 60C48 66 40 44 54 32C74 18 98 40 88 62C78 84 42 82 32 60',
    '#fff4f7',
    8,
    0.95,
  ) +
  shine(42, 28, 9, 4.5);

const sock = () => {
  const shape = curve('40,8 84,8 82,64 104,84 108,106 88,116 56,100 40,78');
  return (
    puff(shape, '#8fb8ff', { k: 1.6 }) +
    clip(
      shape,
      line('M30 30H96M30 50H96M30 70H96', '#fff3c8', 9) + fill(oval(102, 106, 24), '#ff9a8f'),
    ) +
    puff(poly('36,4 88,4 88,20 36,20', 5), '#fff6f0', { k: 0.7 }) +
    puff(oval(78, 100, 8.5), '#ffd9c4', { edge: 2, k: 0.5 })
  );
};

const PARTS: Record<string, () => string> = {
  boot,
  bowl,
  glasses,
  icecream: cones,
  broccoli: broccoliBunch,
  lollipop,
  sock,
  'paper-rose': paper('#ff9fbc', dots),
  'paper-mint': paper('#8fdcc0', dots),
  'paper-news': paper('#efe6dc', print),
  basket,
  vase,
  hat,
  bow: THINGS.bow,
  card: THINGS.mail,
  pearls,
  butterfly: THINGS.butterfly,
  light: lamp,
  bear,
};
const FLOWERS: Flower[] = [
  'daisy',
  'tulip',
  'rose',
  'sunflower',
  'lily',
  'hydrangea',
  'sakura',
  'lotus',
];

export function makeBouquets() {
  const parts = { ...PARTS, ...Object.fromEntries(FLOWERS.map((kind) => [kind, bunch(kind)])) };
  const pictures: Record<string, Picture> = {};
  for (const [name, draw] of Object.entries(parts))
    pictures[`bouquet-${name}`] = picture(128, 128, draw);
  return pictures;
}
