/** What asks whether one wants to see a video: the village cinema, and a reel that has rolled away. */
import { deep, lit, type Color } from '../../art/kit/color.ts';
import { bow } from '../../art/kit/icons/clothes.ts';
import { bloom } from '../../art/kit/icons/flowers.ts';
import { THINGS } from '../../art/kit/icons/things.ts';
import {
  clip,
  fill,
  line,
  linear,
  oval,
  picture,
  poly,
  polar,
  puff,
  rect,
  star,
  tube,
  turned,
} from '../../art/kit/svg.ts';
import { placed } from './placed.ts';
import { many } from './repeat.ts';

/** The village cinema, which has only a first row. */
const cinema = () =>
  picture(330, 200, () => {
    const screen = rect(40, 14, 250, 128, 16);
    const seat = (x: number, c: Color) =>
      puff(`M${x - 27} 190V160a27 27 0 0 1 54 0V190z`, c, { k: 1 });
    return (
      line(screen, deep('#8f7ad8', 0.2), 15) +
      line(screen, '#fff6e6', 9) +
      fill(screen, linear(['#bfe6ff', '#ffe3ee'])) +
      clip(
        screen,
        fill(oval(90, 150, 90, 40) + oval(240, 150, 100, 46), '#a9e0b0') +
          placed(THINGS.sun(), 238, 48, 52) +
          bloom('daisy', 124, 82, 30) +
          `<g fill="none" stroke="#6d3a58" stroke-width="2.6" stroke-linecap="round"><path d="M119 80v3M129 80v3M119 88q5 5 10 0"/></g>`,
      ) +
      [60, 130, 200, 270]
        .map((x, i) => seat(x, ['#ff9dba', '#ffcf5c', '#8fdcb8', '#b9a0ff'][i]))
        .join('') +
      turned(
        -6,
        165,
        168,
        tube('M150 190L146 158H184L180 190z', 3, '#ff7f9f') +
          puff(poly('146,156 184,156 179,194 151,194', 4), '#fff6f2') +
          line('M156 158L158 192M165 158V192M174 158L172 192', '#ff7f9f', 4) +
          many(6, (i) =>
            puff(oval(...polar(165, 152, 13, i * 60), 7), lit('#ffe08a', 0.3), {
              k: 0.4,
              edge: 1.4,
            }),
          ),
      )
    );
  });

const lost = () =>
  picture(
    180,
    150,
    () =>
      line('M30 126Q80 146 116 112Q150 84 168 118', '#8f7ad8', 11) +
      line('M30 126Q80 146 116 112Q150 84 168 118', '#d9ccff', 5) +
      puff(oval(76, 70, 52), '#a58cf2', { k: 1.4 }) +
      many(5, (i) => fill(oval(...polar(76, 70, 29, i * 72 - 90), 11), '#fff3f6')) +
      `<g fill="none" stroke="#4a3565" stroke-width="4" stroke-linecap="round"><path d="M68 66v5M84 66v5M70 82q6 -6 12 0"/></g>` +
      bow(112, 34, 17) +
      puff(star(28, 40, 10, 5, 0.56, 3), '#ffd054', { k: 0.5 }),
  );

export const makeCinema = () => ({ cinema: cinema(), 'film-lost': lost() });
