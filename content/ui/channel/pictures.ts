/** Pictures for what lies outside the game: friends, neighbours, and the way back. Their sign is the winged letter. */
import { deep, type Color } from '../../art/kit/color.ts';
import { fairyWings } from '../../art/kit/icons/clothes.ts';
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
import { appIcon } from '../../art/appIcon.ts';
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

/** Where the app of a place lies on a phone: three in a row. */
const spot = (i: number) => [70 + (i % 3) * 55, 82 + Math.floor(i / 3) * 60] as const;

/** A phone full of apps, with a gap for what lies above them. */
const phone = (above: string, gap = -1) =>
  lifted(5, puff(rect(35, 12, 180, 300, 30), '#b9a0ff', { k: 1.5 })) +
  fill(rect(46, 36, 158, 246, 15), linear(['#ffffff', '#f6efff'])) +
  clip(
    rect(46, 36, 158, 246, 15),
    many(12, (i) => {
      const [x, y] = spot(i);
      if (i === gap) return '';
      return (
        fill(rect(x - 18, y - 18, 36, 36, 11), ICONS[i % 8]) +
        fill(rect(x - 14, y + 24, 28, 6, 3), '#e6dcf0')
      );
    }),
  ) +
  above +
  fill(oval(125, 297, 7), '#ffffff', 0.8);

/** A hand that points at a place with its forefinger. */
const hand = (x: number, y: number) =>
  puff(
    `M${x + 12} ${y + 74}V${y + 26}a9 9 0 0 1 18 0V${y + 46}h10a11 11 0 0 1 11 11V${y + 70}Q${x + 48} ${y + 96} ${x + 26} ${y + 96}Q${x + 8} ${y + 94} ${x} ${y + 78}L${x - 7} ${y + 62}Q${x - 6} ${y + 54} ${x + 2} ${y + 62}z`,
    '#ffe6d8',
    { rim: '#b0688a' },
  );

/** Our flower is easy to find; a finger helps. */
const tap = (at: number) =>
  picture(250, 330, () => {
    const [x, y] = spot(at);
    return phone(glow(x, y, 46, '#ffd766') + appIcon(x, y, 46) + hand(x, y), at);
  });

/** The finger pulls down what hides above the edge. */
const pull = () => {
  const arrow = 'M125 112V176M102 154L125 178L148 154';
  return picture(250, 330, () =>
    phone(
      clip(rect(46, 36, 158, 246, 15), puff(rect(40, -20, 170, 112, 18), '#e6dbff')) +
        appIcon(92, 64, 34) +
        fill(rect(122, 50, 62, 9, 4) + rect(122, 68, 42, 9, 4), '#ffffff') +
        line(arrow, '#ffffff', 22) +
        line(arrow, '#ff7f9f', 11) +
        hand(150, 148),
    ),
  );
};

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
      'channel-pull': pull(),
      'channel-phone-1': tap(7),
      'channel-phone-2': tap(4),
    },
  },
};
