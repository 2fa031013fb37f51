/** Pictures of offers that cost a video or money. Their sign is a strip of film. */
import { deep, type Color } from '../../art/kit/color.ts';
import { bloom } from '../../art/kit/icons/flowers.ts';
import { THINGS } from '../../art/kit/icons/things.ts';
import {
  clip,
  fill,
  glint,
  line,
  linear,
  oval,
  picture,
  polar,
  poly,
  puff,
  radial,
  range,
  rect,
  shine,
} from '../../art/kit/svg.ts';
import { lifted } from '../base/lifted.ts';
import { placed } from '../base/placed.ts';
import { at, many } from '../base/repeat.ts';

/** One frame of a film. Whatever the video brings lies in it. */
const frame = () =>
  picture(470, 250, () => {
    const film = rect(10, 8, 450, 228, 18);
    const holes = range(14).flatMap((i) => [
      rect(24 + i * 31, 17, 18, 14, 4),
      rect(24 + i * 31, 213, 18, 14, 4),
    ]);
    const screen = rect(22, 42, 426, 160, 16);
    return (
      lifted(4, line(film, deep('#8f7ad8', 0.3), 4) + fill(film, linear(['#a592ea', '#7f69cc']))) +
      fill(holes.join(''), '#fff6e6') +
      fill(screen, radial(['#ffffff', '#fff3d6', '#ffe0e8'], 0.5, 0.45, 0.75)) +
      clip(
        screen,
        many(12, (i) =>
          fill(
            poly([[235, 122], polar(235, 122, 300, i * 30), polar(235, 122, 300, i * 30 + 14)], 0),
            '#ffffff',
            0.55,
          ),
        ),
      ) +
      line(screen, '#ffffff', 3, 0.8)
    );
  });

/** A heap of coins or gems, with some in the air. */
const heap = (thing: () => string, glow: Color) =>
  picture(300, 210, () => {
    const spots: [number, number, number, number][] = [
      [62, 150, 64, -14],
      [238, 150, 64, 14],
      [108, 158, 78, -6],
      [194, 158, 78, 8],
      [150, 150, 92, 0],
      [150, 88, 76, 4],
      [96, 98, 58, -16],
      [206, 96, 58, 16],
      [40, 84, 34, -24],
      [262, 78, 34, 20],
      [150, 32, 40, 10],
    ];
    return (
      fill(
        oval(150, 116, 148, 94),
        radial([
          [0, glow, 0.9],
          [1, glow, 0],
        ]),
      ) +
      fill(oval(150, 186, 118, 13), '#8a5a4a', 0.2) +
      spots.map(([x, y, size, turn]) => placed(thing(), x, y, size, turn)).join('') +
      at('30,40,11 272,34,13 226,24,8', (x, y, r) => fill(glint(x, y, r), '#ffffff'))
    );
  });

const gift = () =>
  picture(
    320,
    250,
    () =>
      fill(
        oval(160, 130, 156, 112),
        radial([
          [0, '#ffd9ec', 0.95],
          [1, '#ffd9ec', 0],
        ]),
      ) +
      at('90,62,50,-18 232,60,50,16 160,44,66,0 126,70,46,-8 196,70,46,10', (x, y, size, turn) =>
        placed(THINGS.gem(), x, y, size, turn),
      ) +
      placed(THINGS.chest(), 160, 160, 178) +
      bloom('rose', 74, 222, 20) +
      bloom('daisy', 104, 230, 14) +
      bloom('sakura', 246, 222, 20) +
      fill(glint(40, 100, 13) + glint(284, 112, 11), '#ffffff'),
  );

const arrow = () =>
  picture(
    84,
    70,
    () =>
      lifted(3, puff(poly('8,24 42,24 42,8 76,34 42,60 42,44 8,44', 7), '#ff7f9f', { k: 1.2 })) +
      shine(20, 29, 7, 2.6, 0),
  );

export const sheets = {
  adv: {
    scale: 1.25,
    pictures: {
      'film-frame': frame(),
      'offer-gold': heap(THINGS.coin, '#ffe9a0'),
      'offer-gems': heap(THINGS.gem, '#ffd0e8'),
      'offer-chest': gift(),
      'offer-twice': arrow(),
    },
  },
};
