/** The bubble over a plot: a plate with a ring that fills from below, and what the plot asks for. */
import { bloom, seedIcon } from './kit/icons/flowers.ts';
import { THINGS } from './kit/icons/things.ts';
import { fill, glint, line, oval, picture, poly, puff, shine, type Picture } from './kit/svg.ts';
import { inlay } from '../ui/base/inlay.ts';
import { lifted } from '../ui/base/lifted.ts';
import { sheets } from '../ui/base/pictures.ts';
import { placed } from '../ui/base/placed.ts';

const SIZE = 256;
const MIDDLE = SIZE / 2;

const plate = () =>
  picture(
    SIZE,
    SIZE,
    () =>
      lifted(
        5,
        puff(`${oval(MIDDLE, MIDDLE - 6, 104)}${poly('104,222 152,222 128,252', 6)}`, '#fffaf5', {
          rim: '#f29ab5',
          edge: 4,
          k: 2,
        }),
      ) + line(oval(MIDDLE, MIDDLE - 6, 88), '#ffdbe4', 17),
  );
/** Code shows as much of it as has grown. */
const ring = () =>
  picture(
    SIZE,
    SIZE,
    () =>
      line(oval(MIDDLE, MIDDLE - 6, 88), '#2fb896', 17) +
      line(oval(MIDDLE, MIDDLE - 6, 88), '#6fe0bd', 12) +
      line(oval(MIDDLE, MIDDLE - 8, 90), '#ffffff', 2.4, 0.7),
  );

const tagged = (tag?: Picture) => (tag ? inlay(tag, 142, 140, 1.6) : '');

/** In the middle of the plate. */
const wish = (draw: () => string, size = 132, tag?: Picture) =>
  picture(SIZE, SIZE, () => placed(draw(), MIDDLE, MIDDLE - 6, size) + tagged(tag));

const harvest = () =>
  THINGS.scissors() + bloom('daisy', 94, 34, 26) + fill(glint(24, 30, 13), '#ffffff');
/** Everything is ripe at once: a clock that has run out. */
const soon = () =>
  THINGS.clock() + fill(glint(104, 28, 18), '#fff3b0') + fill(glint(20, 96, 12), '#ffffff');
const faster = () =>
  puff(poly('64,10 108,58 82,58 82,76 46,76 46,58 20,58', 8), '#55d3ae', { k: 1.2 }) +
  puff(poly('64,66 100,104 78,104 78,118 50,118 50,104 28,104', 7), '#8fe6c4') +
  shine(48, 44, 8, 4, -45);

/** Plots that are still closed have no plate, so these bring their own. */
const closed = (tag?: Picture) =>
  picture(
    SIZE,
    SIZE,
    () =>
      lifted(5, puff(oval(MIDDLE, MIDDLE - 6, 96), '#fff3dc', { rim: '#d9a05f', edge: 4, k: 2 })) +
      placed(THINGS.lock(), MIDDLE, MIDDLE - 10, 126) +
      tagged(tag),
  );

const { icon_adv_normal_yellow: film, icon_adv_headline_yellow: headline } = sheets.ui.pictures;

export const plots = {
  'icon/ope_probg.png': plate(),
  'icon/ope_profg.png': ring(),
  'icon/ope_seed.png': wish(() => seedIcon('daisy')),
  'icon/ope_watering.png': wish(THINGS.wateringCan),
  'icon/ope_ferlizer.png': wish(THINGS.fertiliser),
  'icon/ope_sun.png': wish(THINGS.sun, 140),
  'icon/ope_harvest.png': wish(harvest),
  'icon/ope_one_key_harverst.png': wish(soon, 150, film),
  'icon/ope_up.png': wish(faster, 112),
  'icon/ope_unlock.png': closed(),
  'icon/ope_unlock_ad.png': closed(film),
  'icon/ope_unlock_ad_headline.png': closed(headline),
};
