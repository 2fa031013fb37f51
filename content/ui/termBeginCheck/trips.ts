/** What a child dreams of doing at the end of the journey. */
import { CLOTHES } from '../../art/kit/icons/clothes.ts';
import { THINGS } from '../../art/kit/icons/things.ts';
import {
  curve,
  fill,
  glint,
  heart,
  line,
  oval,
  petal,
  picture,
  poly,
  puff,
  rect,
  shine,
  star,
  turned,
} from '../../art/kit/svg.ts';
import { lifted } from '../base/lifted.ts';
import { placed } from '../base/placed.ts';
import { at, many } from '../base/repeat.ts';

const sea = (y: number) =>
  puff(`M6 ${y}Q20 ${y - 14} 34 ${y}T64 ${y}T94 ${y}T122 ${y}V118H6z`, '#8fd0ff');

const TRIPS: Record<string, () => string> = {
  sandcastle: () =>
    puff(oval(64, 108, 58, 14), '#ffe0a0') +
    at(
      '20,62,26 82,62,26 42,38,44',
      (x, y, w) =>
        puff(rect(x, y, w, 108 - y, 4), '#ffcf7a', { k: 1.2 }) +
        many(3, (i) => puff(rect(x + (i * w) / 3, y - 9, w / 4, 12, 2), '#ffcf7a', { k: 0.5 })),
    ) +
    puff('M54 108V92a10 10 0 0 1 20 0V108z', '#d98f4a', { k: 0.6 }) +
    line('M64 30V6', '#b0567a', 4) +
    puff(poly('66,6 90,14 66,22', 2), '#ff7f9f', { k: 0.5 }),
  frisbee: () =>
    turned(
      -18,
      64,
      64,
      puff(oval(64, 66, 50, 24), '#ff8fab', { k: 1.4 }) +
        puff(oval(64, 60, 34, 13), '#ffd0dd') +
        puff(star(64, 60, 9), '#ffcf5c', { k: 0.4 }),
    ) + line('M8 96Q30 112 58 108M4 78Q8 88 18 94', '#8fc8ff', 5),
  picnic: () =>
    puff(poly('10,92 118,92 108,118 20,118', 5), '#ffffff', { rim: '#d98fa6' }) +
    many(4, (i) => fill(rect(24 + i * 23, 94, 11, 22), '#ff9db8')) +
    line('M38 66Q64 8 90 66', '#b9784a', 9) +
    line('M38 66Q64 8 90 66', '#e8a56c', 5) +
    puff(poly('24,60 104,60 94,98 34,98', 10), '#e8a56c', { k: 1.3 }) +
    line('M30 74H98M33 86H95', '#c98a4a', 3.4) +
    puff(oval(50, 56, 13), '#ff7f8f') +
    placed(THINGS.candy(), 80, 54, 40),
  boat: () =>
    line('M62 12V84', '#b9784a', 7) +
    puff(poly('68,14 110,72 68,72', 5), '#ffd0dd') +
    puff(poly('56,24 56,72 24,72', 5), '#fff6ee', { rim: '#d98fa6' }) +
    puff('M12 78H116Q108 108 84 108H44Q20 108 12 78z', '#ffb765', { k: 1.2 }) +
    fill(heart(64, 92, 8), '#ffffff') +
    sea(108),
  stars: () =>
    puff(rect(8, 10, 112, 108, 26), '#5f4db4', { k: 1.2 }) +
    placed(THINGS.moon(), 84, 44, 52) +
    at('32,36,10 48,66,7 92,84,9 26,92,6', (x, y, r) => fill(glint(x, y, r), '#fff3c0')) +
    puff(star(58, 92, 14, 5, 0.56, 4), '#ffd054', { k: 0.6 }),
  shells: () =>
    many(7, (i) =>
      puff(petal(60, 100, 84, 13, -142 + i * 17.4, 0), i % 2 ? '#ffd0dd' : '#ff9db8'),
    ) +
    puff(oval(60, 100, 17, 12), '#ff86a8') +
    puff(curve('92,92 116,84 120,104 104,116 88,108'), '#ffe0a0') +
    line('M100 98Q108 94 110 102', '#d98f4a', 3) +
    shine(40, 44, 5, 12, 20) +
    placed(CLOTHES.hat(), 100, 30, 44),
};

export const makeTrips = () =>
  Object.fromEntries(
    Object.entries(TRIPS).map(([name, draw]) => [
      `trip-${name}`,
      picture(128, 128, () => lifted(3, placed(draw(), 64, 63, 120))),
    ]),
  );
