/** Pictures for what lies outside the game: friends, neighbours, and the way back. Their sign is the winged letter. */
import { deep, type Color } from '../../art/kit/color.ts';
import { fairyWings } from '../../art/kit/icons/clothes.ts';
import { bloom } from '../../art/kit/icons/flowers.ts';
import { THINGS } from '../../art/kit/icons/things.ts';
import {
  clip,
  fill,
  glint,
  heart,
  line,
  linear,
  oval,
  picture,
  puff,
  radial,
  rect,
  shine,
  turned,
} from '../../art/kit/svg.ts';
import { glow } from '../base/landscape.ts';
import { lifted } from '../base/lifted.ts';
import { placed } from '../base/placed.ts';
import { at, many } from '../base/repeat.ts';
import { written } from '../base/written.ts';

/** A letter that knows the way by itself. */
const flyingLetter = (x: number, y: number, size: number, turn: number) =>
  turned(turn, x, y, fairyWings(x, y + size * 0.1, size / 74) + placed(THINGS.mail(), x, y, size));

const post = () =>
  picture(
    400,
    220,
    () =>
      fill(
        oval(200, 112, 196, 100),
        radial([
          [0, '#fff3c0', 0.9],
          [1, '#fff3c0', 0],
        ]),
      ) +
      `<path d="M20 170Q90 60 160 120T300 70T390 40" fill="none" stroke="#ffb9cb" stroke-width="4" stroke-dasharray="2 12" stroke-linecap="round"/>` +
      flyingLetter(92, 112, 70, -14) +
      flyingLetter(306, 76, 62, 12) +
      flyingLetter(198, 116, 120, 0) +
      at('40,60,11 352,150,13 250,28,9', (x, y, r) => fill(glint(x, y, r), '#ffffff')),
  );

const ICONS: Color[] = [
  '#cfe0ff',
  '#ffe0b8',
  '#d9f2e0',
  '#e6dbff',
  '#ffd9e4',
  '#fff0b8',
  '#cfeeff',
  '#f3dcc8',
];

/** A phone on which our flower is easy to find; a finger helps. */
const phone = (rows: number, at: number) =>
  picture(250, 330, () => {
    const body = rect(35, 12, 180, 300, 30);
    const screen = rect(46, 36, 158, 246, 15);
    const [x, y] = [70 + (at % 3) * 55, 82 + Math.floor(at / 3) * 60];
    return (
      lifted(5, puff(body, '#b9a0ff', { k: 1.5 })) +
      fill(screen, linear(['#ffffff', '#f6efff'])) +
      clip(
        screen,
        many(rows * 3, (i) => {
          const [ix, iy] = [70 + (i % 3) * 55, 82 + Math.floor(i / 3) * 60];
          return i === at
            ? ''
            : fill(rect(ix - 18, iy - 18, 36, 36, 11), ICONS[i % 8]) +
                fill(rect(ix - 14, iy + 24, 28, 6, 3), '#e6dcf0');
        }),
      ) +
      glow(x, y, 46, '#ffd766') +
      puff(rect(x - 23, y - 23, 46, 46, 14), '#ff9dba') +
      bloom('daisy', x, y, 18) +
      puff(
        `M${x + 12} ${y + 74}V${y + 26}a9 9 0 0 1 18 0V${y + 46}h10a11 11 0 0 1 11 11V${y + 70}Q${x + 48} ${y + 96} ${x + 26} ${y + 96}Q${x + 8} ${y + 94} ${x} ${y + 78}L${x - 7} ${y + 62}Q${x - 6} ${y + 54} ${x + 2} ${y + 62}z`,
        '#ffe6d8',
        { rim: '#b0688a' },
      ) +
      fill(oval(125, 297, 7), '#ffffff', 0.8)
    );
  });

/** A heart with wings: who follows it gets post. */
const follow = () =>
  picture(
    280,
    200,
    () =>
      fill(
        oval(140, 100, 136, 92),
        radial([
          [0, '#ffd0e2', 0.95],
          [1, '#ffd0e2', 0],
        ]),
      ) +
      fairyWings(140, 106, 1.7) +
      puff(heart(140, 100, 58), '#ff6f95', { k: 1.8 }) +
      shine(106, 72, 16, 8) +
      puff(oval(190, 146, 26), '#3fcfab') +
      line('M178 146H202M190 134V158', deep('#3fcfab', 0.4), 13) +
      line('M178 146H202M190 134V158', '#ffffff', 7.6),
  );

/** The edge of a drawer full of neighbours. */
const handle = () =>
  picture(
    76,
    116,
    () =>
      lifted(3, puff('M-20 10H46Q66 10 66 32V82Q66 104 46 104H-20z', '#8fc8ff', { k: 1.2 })) +
      placed(THINGS.puzzle(), 31, 44, 44) +
      written('邻居', 31, 90, 18, '#ffffff', [4, deep('#8fc8ff', 0.45)]),
  );

export const sheets = {
  channel: {
    scale: 1.25,
    pictures: {
      'channel-post': post(),
      'channel-follow': follow(),
      'channel-handle': handle(),
      'channel-phone-1': phone(4, 7),
      'channel-phone-2': phone(4, 4),
    },
  },
};
