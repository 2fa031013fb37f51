/** The five places of the home screen in their New Year's clothes. */
import { bow } from '../../art/kit/icons/clothes.ts';
import { makeIcons } from '../../art/kit/icons/index.ts';
import { curve, fill, glint, line, picture, puff, rect, shine } from '../../art/kit/svg.ts';
import { inlay } from '../base/inlay.ts';
import { many } from '../base/repeat.ts';

const icons = makeIcons();

/** A small red lantern that hangs from `x`, `y`. */
const lantern = (x: number, y: number) =>
  line(`M${x} ${y}v8`, '#d8902a', 3) +
  puff(
    curve(
      `${x - 13},${y + 14} ${x},${y + 8} ${x + 13},${y + 14} ${x + 16},${y + 24} ${x + 13},${y + 34} ${x},${y + 39} ${x - 13},${y + 34} ${x - 16},${y + 24}`,
    ),
    '#f2434b',
    { k: 0.7, edge: 2 },
  ) +
  puff(rect(x - 9, y + 6, 18, 6, 3), '#ffcf4a', { k: 0.3, edge: 1.4 }) +
  puff(rect(x - 9, y + 36, 18, 6, 3), '#ffcf4a', { k: 0.3, edge: 1.4 }) +
  many(3, (i) => line(`M${x - 4 + i * 4} ${y + 43}v8`, '#f2434b', 2.4)) +
  shine(x - 6, y + 18, 3, 1.6);

const festive = (icon: string) =>
  picture(
    128,
    128,
    () =>
      inlay(icons[icon], 0, 6, 0.94) +
      lantern(106, 2) +
      bow(26, 106, 13, '#ffcf4a') +
      fill(glint(22, 22, 10) + glint(84, 112, 7), '#fff3b0'),
  );

export const newYearPictures = {
  new_art05: festive('icon-mail'),
  new_art06: festive('icon-wand'),
  new_art09: festive('icon-pot'),
  new_art10: festive('icon-dress'),
  new_art14: festive('icon-trophy'),
};
