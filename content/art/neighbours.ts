/** Signs of other games in the valley's neighbourhood: invented ones, until real games move in. */
import { deep, lit, type Color } from './kit/color.ts';
import { bow, fairyWings } from './kit/icons/clothes.ts';
import { bloom } from './kit/icons/flowers.ts';
import { THINGS } from './kit/icons/things.ts';
import {
  clip,
  curve,
  fill,
  glint,
  group,
  heart,
  line,
  linear,
  oval,
  picture,
  poly,
  puff,
  rect,
  shine,
  star,
  turned,
  type Picture,
} from './kit/svg.ts';
import { blossom, glow } from '../ui/base/landscape.ts';
import { lifted } from '../ui/base/lifted.ts';
import { placed } from '../ui/base/placed.ts';
import { at } from '../ui/base/repeat.ts';

const SIZE = 200;
const INK = '#6b4260';
const CARD = rect(10, 6, 180, 180, 46);

/** A window onto the other game, with `hero` standing before its scenery. */
const sign = (sky: Color[], scenery: () => string, hero: () => string) =>
  picture(
    SIZE,
    SIZE,
    () =>
      lifted(5, fill(CARD, '#ffffff')) +
      clip(rect(17, 13, 166, 166, 40), fill(CARD, linear(sky)) + scenery() + hero()),
  );

const hill = (path: string, c: Color) => fill(path, linear([lit(c, 0.35), c]));
const cloud = (x: number, y: number, k: number, c: Color = '#ffffff') =>
  group(
    `translate(${x} ${y}) scale(${k})`,
    puff(
      'M-44 22Q-62 20 -60 2Q-58 -14 -40 -14Q-34 -36 -8 -36Q14 -36 22 -18Q44 -22 52 -4Q60 20 40 22z',
      c,
      { k: 0.7, edge: 0 },
    ),
  );
const stars = (places: string, c: Color = '#fff3b8') =>
  at(places, (x, y, r) => fill(glint(x, y, r), c));

/** Eyes, cheeks and a smile. */
const face = (x: number, y: number, k = 1) =>
  group(
    `translate(${x} ${y}) scale(${k})`,
    fill(oval(-13, 0, 4, 5.4) + oval(13, 0, 4, 5.4), INK),
    fill(oval(-11.6, -2, 1.5) + oval(14.4, -2, 1.5), '#ffffff'),
    fill(oval(-22, 8, 6, 4) + oval(22, 8, 6, 4), '#ff8fab', 0.6),
    line('M-5 6Q0 11 5 6', INK, 2.6),
  );

const bakery = () =>
  sign(
    ['#8fd0ff', '#e6f6ff'],
    () => glow(100, 90, 90, '#fff6cf') + cloud(38, 62, 0.5) + cloud(168, 48, 0.42),
    () =>
      placed(THINGS.cake(), 100, 76, 96) +
      cloud(100, 140, 1.36) +
      face(98, 140, 1.25) +
      stars('44,100,9 160,96,11'),
  );

const cat = () =>
  sign(
    ['#ffb8c9', '#ffe9dd'],
    () =>
      fill(
        at('40,40,7 100,30,7 160,40,7 30,100,7 170,100,7', (x, y, r) => oval(x, y, r)),
        '#ffffff',
        0.5,
      ),
    () =>
      turned(32, 150, 70, placed(THINGS.needle(), 154, 70, 74)) +
      puff(poly('50,66 62,112 96,88', 8), '#ffcf9a') +
      puff(poly('142,66 132,112 98,88', 8), '#ffcf9a') +
      fill(poly('58,80 66,104 82,92', 5) + poly('134,80 128,104 112,92', 5), '#ff9fb4') +
      puff(oval(97, 126, 54, 44), '#ffe2bd', { k: 1.2 }) +
      face(97, 124, 1.45) +
      line('M54 128H34M56 138L37 144M140 128H160M138 138L157 144', '#c98a6a', 2.6) +
      bow(97, 172, 54, '#7fb6ff'),
  );

const post = () =>
  sign(
    ['#6a6fd8', '#c9a6f2'],
    () => glow(100, 104, 84, '#ffe9a8') + stars('40,46,9 160,40,12 150,150,8 46,150,10 100,32,7'),
    () =>
      fairyWings(100, 104, 1.25) +
      placed(THINGS.mail(), 100, 112, 108) +
      turned(-10, 136, 76, puff(star(136, 78, 24, 5, 0.56, 7), '#ffd451', { k: 1 })),
  );

const mushrooms = () =>
  sign(
    ['#bfeedd', '#f6ffe0'],
    () =>
      hill('M0 120Q50 84 104 112T210 100V200H0z', '#8fd9a6') +
      hill('M0 158Q70 128 200 160V200H0z', '#5fbf86') +
      puff('M146 166V132Q146 124 154 124Q162 124 162 132V166z', '#fff0d8') +
      puff('M126 136Q128 104 154 104Q180 104 182 136Q154 146 126 136z', '#ffb45e'),
    () =>
      puff('M66 170Q72 128 68 112H122Q118 128 126 170Q96 180 66 170z', '#fff3e0', { k: 1.1 }) +
      puff('M26 116Q30 42 95 42Q160 42 164 116Q95 138 26 116z', '#ff7d8c', { k: 1.6 }) +
      fill(
        oval(64, 84, 13, 11) + oval(104, 68, 14, 12) + oval(134, 100, 11, 9) + oval(88, 108, 9, 7),
        '#fff6ee',
      ) +
      shine(56, 62, 14, 6) +
      face(96, 146, 0.95) +
      blossom(44, 168, 9, '#ffffff') +
      blossom(168, 174, 8, '#ffe07a'),
  );

const train = () =>
  sign(
    ['#ffc2dc', '#fff4d6'],
    () =>
      cloud(70, 44, 0.46) +
      cloud(38, 66, 0.32) +
      hill('M0 150Q100 118 200 150V200H0z', '#9fe0c4') +
      line('M0 168H200', '#b98a6a', 6),
    () =>
      placed(THINGS.candy(), 150, 62, 62, 18) +
      puff(rect(88, 70, 64, 82, 14), '#b48cf2', { k: 1.2 }) +
      fill(rect(102, 82, 36, 30, 9), '#fff6cf') +
      puff(rect(30, 102, 76, 50, 18), '#ff7fa6', { k: 1.2 }) +
      puff(poly('44,74 72,74 66,104 50,104', 5), '#ffd05a') +
      face(66, 124, 0.95) +
      at('52,158,16 92,158,16 132,158,16', (x, y, r) =>
        [puff(oval(x, y, r), '#7fc4ff'), fill(oval(x, y, r * 0.4), '#ffffff')].join(''),
      ),
  );

const tea = () =>
  sign(
    ['#58c6ea', '#2f82d0'],
    () =>
      fill('M40 0L70 0L40 200L-10 200z M110 0L134 0L150 200L104 200z', '#ffffff', 0.14) +
      hill('M0 158Q60 136 110 156T200 150V200H0z', '#ffe0a8') +
      line('M28 168Q20 140 30 122Q38 104 28 88M172 164Q182 140 172 120', '#4fd0a8', 9) +
      line(
        at('44,48,7 160,62,9 150,36,5 58,30,4', (x, y, r) => oval(x, y, r)),
        '#ffffff',
        2.6,
        0.85,
      ),
    () =>
      line('M132 104Q164 98 160 122Q156 142 126 140', '#ff9dbb', 11) +
      puff('M50 92H140Q142 150 112 160H78Q48 150 50 92z', '#ffc0d2', { k: 1.4 }) +
      puff(oval(95, 92, 46, 13), '#fff4ee') +
      fill(oval(95, 93, 37, 8), '#d98a4e') +
      face(94, 124, 1.15) +
      puff('M84 66Q102 44 126 62L144 50Q140 66 146 80L126 70Q104 86 84 66z', '#ffb44e') +
      fill(oval(98, 64, 3.4), INK),
  );

const moonFlowers = () =>
  sign(
    ['#3f4a9e', '#a88ae0'],
    () => glow(96, 92, 88, '#ffeeb0') + stars('44,46,9 156,42,8 168,96,10 34,112,6'),
    () =>
      puff('M118 30A66 66 0 1 0 160 128A56 56 0 1 1 118 30z', '#ffdf78', { k: 1.8 }) +
      bloom('rose', 74, 142, 27) +
      bloom('daisy', 120, 156, 24) +
      bloom('tulip', 154, 134, 24) +
      bloom('daisy', 42, 118, 17),
  );

const penguin = () =>
  sign(
    ['#9fd4ff', '#eaf8ff'],
    () =>
      hill('M0 96L46 56L86 96L136 44L200 108V200H0z', '#b9d4f6') +
      hill('M0 128Q80 108 200 158V200H0z', '#f4fbff') +
      at('36,36,5 74,26,4 158,30,5 176,66,4 24,80,4', (x, y, r) => fill(oval(x, y, r), '#ffffff')),
    () =>
      turned(
        12,
        100,
        120,
        line('M52 172H154Q166 172 168 162', '#ff7f9f', 8) +
          puff(oval(100, 118, 46, 54), '#4c5f9c', { k: 1.3 }) +
          puff(oval(100, 128, 33, 42), '#ffffff', { k: 0.8, edge: 0 }) +
          face(100, 98, 1.05) +
          puff(poly('90,104 110,104 100,116', 4), '#ffb23e') +
          puff('M58 70Q100 34 142 70Q100 82 58 70z', '#ff7f9f') +
          puff(oval(100, 46, 11), '#fff3d0') +
          line('M60 146Q100 160 140 146', '#ffd05a', 11) +
          fill(oval(84, 170, 15, 7) + oval(118, 170, 15, 7), '#ffb23e'),
      ),
  );

const plane = () =>
  sign(
    ['#78bcff', '#ffe6cf'],
    () =>
      cloud(48, 150, 0.82) +
      cloud(154, 164, 0.74) +
      `<path d="M26 128Q50 84 84 112T122 104" fill="none" stroke="#ffffff" stroke-width="5" stroke-dasharray="3 12" stroke-linecap="round"/>`,
    () =>
      puff(poly('172,36 52,82 92,100', 4), '#ffffff', { k: 1 }) +
      puff(poly('172,36 92,100 100,140 118,112', 4), '#cfe0ff', { k: 0.8 }) +
      puff(poly('172,36 114,108 146,126', 4), '#fff4f7', { k: 1 }) +
      fill(heart(124, 84, 9), '#ff7f9f') +
      stars('50,44,9 96,34,7'),
  );

const RAINBOW: Color[] = ['#ff8fab', '#ffc46b', '#fff08a', '#8fe0b0', '#8fc4ff', '#c0a0ff'];
const paint = () =>
  sign(
    ['#fff7ee', '#ffe3f0'],
    () =>
      RAINBOW.map((c, i) =>
        line(curve(`10,${96 + i * 11} 60,${66 + i * 11} 112,${112 + i * 11}`, true), c, 12),
      ).join(''),
    () =>
      turned(8, 130, 92, placed(THINGS.brush(), 122, 90, 132)) +
      stars('44,44,12 160,150,13 78,40,7', '#ffb84e') +
      fill(heart(150, 44, 11), deep('#ff9dbb', 0.1)),
  );

const signs = [bakery, cat, post, mushrooms, train, tea, moonFlowers, penguin, plane, paint];

/** By the numbers that `content/channel/jumpInfo.json` gives them. */
export const neighbours: Record<string, Picture> = Object.fromEntries(
  signs.map((draw, i) => [
    `h5_games_res/common/jump_games/${String(i + 1).padStart(2, '0')}.png`,
    draw(),
  ]),
);
