/** Pictures of the flower celebration. Its sign is a string of flags. */
import { deep, type Color } from '../../art/kit/color.ts';
import { bloom } from '../../art/kit/icons/flowers.ts';
import {
  curve,
  fill,
  glint,
  group,
  heart,
  line,
  oval,
  picture,
  polar,
  puff,
  range,
  rect,
  shine,
  star,
} from '../../art/kit/svg.ts';
import { lifted } from '../base/lifted.ts';
import { many } from '../base/repeat.ts';
import { satinCard } from '../base/satinCard.ts';
import { titleArt } from '../base/titleArt.ts';
import { bunting, makeComic } from './comic.ts';
import { makeDecorations } from './decorations.ts';

const card = () =>
  satinCard('#ff94b4', {
    corner: 30,
    paper: ['#fffef8', '#fff0ea'],
    // The right and lower flowers are measured back from the size handed in, so they stay in their
    // corners if it changes.
    ornament: (size) =>
      bloom('sakura', 22, 22, 15) +
      bloom('daisy', size - 22, 21, 13) +
      bloom('daisy', 21, size - 34, 11) +
      bloom('sakura', size - 22, size - 34, 13),
  });

const title = () =>
  titleArt('花之庆典', '#ff5f92', {
    size: 74,
    // Places are counted from the width and height handed in, so the flowers keep to the ends of
    // the title when its text or size changes.
    ornament: (width, height) =>
      bloom('rose', 34, height - 42, 23) +
      bloom('daisy', 62, height - 24, 14) +
      bloom('sunflower', width - 36, height - 42, 23) +
      bloom('hydrangea', width - 66, height - 24, 14) +
      fill(glint(width / 2, 12, 13), '#fff'),
  });

/** One turn of decorating is done: a flower opens in its place on the string. */
const turnDone = (kind: 'tulip' | 'sunflower' | 'rose') =>
  picture(72, 72, () => lifted(2, bloom(kind, 36, 35, 29)));
/**
 * Has the same size and middle as the opened flower, so the change does not make it jump. Round
 * ends turn the dashes of length 1 into dots.
 */
const turnTodo = () =>
  picture(
    72,
    72,
    () =>
      line(oval(36, 35, 24), '#e9a0b8', 7) +
      fill(oval(36, 35, 24), '#fff3f0') +
      `<path d="${oval(36, 35, 17)}" fill="none" stroke="#f3bccb" stroke-width="3.4" stroke-dasharray="1 8" stroke-linecap="round"/>`,
  );

/** Round buttons to cheer with. */
const cheer = (c: Color, sign: () => string) =>
  picture(
    112,
    112,
    () =>
      lifted(
        4,
        puff(curve(range(16).map((i) => polar(56, 54, i % 2 ? 42 : 48, i * 22.5))), c, { k: 1.6 }),
      ) +
      line(oval(56, 54, 33), '#ffffff', 2.6, 0.8) +
      sign(),
  );

/**
 * One hand is drawn twice, the second time mirrored. The origin is first moved to x 56, the middle
 * of the button, and so the mirror line runs through it. The turn of 24 degrees lies inside the
 * mirroring, which makes the hands lean opposite ways.
 */
const hands = () =>
  group(
    'translate(56 60)',
    [-1, 1]
      .map((side) =>
        group(
          `scale(${side} 1) rotate(24)`,
          puff('M-4 20V-22a6 6 0 0 1 11 0V-6a6 6 0 0 1 11 0V10Q16 26 4 26z', '#ffe6d8', {
            k: 0.7,
            rim: '#c77f78',
          }),
        ),
      )
      .join(''),
    line('M-16 -30l-5 -8M0 -32v-9M16 -30l5 -8', '#ffffff', 4.4),
  );
/**
 * Eight rays, 45 degrees apart, run from 11 to 24 around the button's middle. The even count lets
 * the two colours alternate all the way round.
 */
const firework = () =>
  many(8, (i) =>
    line(
      `M${polar(56, 54, 11, i * 45)}L${polar(56, 54, 24, i * 45)}`,
      ['#ffffff', '#ffe46b'][i % 2],
      5,
    ),
  ) + fill(star(56, 54, 8), '#ffffff');
const love = () =>
  puff(heart(56, 55, 20), '#ff5f8f', { k: 0.8, rim: deep('#ff5f8f', 0.4) }) + shine(46, 45, 6, 3);

/**
 * The string leaves 8 free on either side: 8 + 544 + 8 = 560. Fifteen flags use each of the five
 * colours three times.
 */
const flags = () => picture(560, 90, () => lifted(3, bunting(8, 8, 544, 20, 15)));
/**
 * Only lines, so the inside stays clear. The round corners end 36 from the sides and 40 from the
 * bottom, within the slices of 50 and 60 given below. Larger corners would need larger slices.
 */
const frame = () =>
  picture(300, 200, () =>
    lifted(
      4,
      line(rect(10, 8, 280, 178, 26), '#ffc870', 12) +
        line(rect(10, 8, 280, 178, 26), '#fff6e6', 7),
    ),
  );

/**
 * Everything here is drawn once, when the module is loaded. The frame is copied to add its slice,
 * and the cast keeps that a tuple of four instead of a plain number[].
 */
export const sheets = {
  celebration: {
    scale: 1.25,
    pictures: {
      'feast-card': card(),
      'feast-title': title(),
      'feast-flags': flags(),
      'feast-frame': { ...frame(), slice: [50, 50, 50, 60] as [number, number, number, number] },
      'feast-turn': turnTodo(),
      'feast-turn-1': turnDone('tulip'),
      'feast-turn-2': turnDone('sunflower'),
      'feast-turn-3': turnDone('rose'),
      'feast-clap': cheer('#ffb930', hands),
      'feast-firework': cheer('#7fb6ff', firework),
      'feast-heart': cheer('#ffb3cb', love),
      ...makeDecorations(),
    },
  },
  celebrationComic: { scale: 1, pictures: makeComic() },
};
