/** The pockets of the home screen, and the heroines who can be met next. */
import { deep, lit, type Color } from '../../art/kit/color.ts';
import type { Part } from '../../art/kit/parts/part.ts';
import { clip, fill, line, linear, oval, picture, rect, shine } from '../../art/kit/svg.ts';
import { lifted } from '../base/lifted.ts';
import { many } from '../base/repeat.ts';
import { drawHeroine } from './heroines.ts';
import { newYearPictures } from './newYear.ts';

/** A drawer that comes out of the left edge of the screen, so only its right end is round. */
const pocket = (cloth: Color): Part => ({
  ...picture(132, 134, () => {
    const whole = rect(-60, 5, 182, 116, 38);
    const stitches = many(16, (i) => `M${4 + i * 6} 17h0M${4 + i * 6} 109h0`);
    return (
      lifted(
        4,
        line(whole, deep(cloth, 0.3), 4.4) +
          fill(whole, linear([lit(cloth, 0.4), cloth, deep(cloth, 0.05)])),
      ) +
      line(rect(-60, 7.4, 179.6, 111.2, 36), lit(cloth, 0.8), 2, 0.9) +
      line(stitches, '#ffffff', 2.4, 0.9) +
      fill(rect(-60, 24, 164, 78, 25), linear(['#fffdf9', '#fff0f2'])) +
      line(rect(-60, 24, 164, 78, 25), deep(cloth, 0.14), 2.2) +
      shine(104, 19, 8, 3, 24)
    );
  }),
  slice: [8, 50, 64, 58],
});

/** Heroines who come by a recipe of colours; the latest looks out of the button that announces her. */
const ANNOUNCED = ['candy', 'moon', 'sky', 'snow'];
const newcomer = (name: string) =>
  picture(100, 100, () => clip(oval(50, 50, 49), drawHeroine(name, 100, 100, 48, 84, 0.58)));

export const homeSheets = {
  home: {
    scale: 1.5,
    pictures: {
      'pocket-rose': pocket('#ff9dba'),
      'pocket-lilac': pocket('#b7a0fb'),
      ...Object.fromEntries(ANNOUNCED.map((name) => [`role-main-${name}`, newcomer(name)])),
    },
  },
  newYear: { scale: 1, pictures: newYearPictures },
};
