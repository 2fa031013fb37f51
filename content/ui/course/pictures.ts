/** Pictures of the school: its rooms, its pupils, and the records of the music class. */
import { deep } from '../../art/kit/color.ts';
import { clip, fill, heart, line, oval, petal, picture, puff, range } from '../../art/kit/svg.ts';
import { makeBouquets } from './bouquets.ts';
import { makeClassCards } from './classes.ts';
import { makeCollections } from './collections.ts';
import { makeFurniture } from './furniture.ts';
import { makeRooms } from './rooms.ts';
import { makeSigns } from './signs.ts';

const record = (c: string) =>
  picture(
    128,
    128,
    () =>
      puff(oval(64, 62, 56), '#6a4a8e', { k: 1.2 }) +
      range(4)
        .map((i) => line(oval(64, 62, 28 + i * 7), '#8f6fb8', 1.6, 0.8))
        .join('') +
      clip(oval(64, 62, 54), fill('M64 62L10 20L-10 70zM64 62L118 104L138 54z', '#ffffff', 0.24)) +
      puff(oval(64, 62, 24), c, { k: 0.7 }) +
      range(5)
        .map((i) => fill(petal(64, 62, 19, 6.5, i * 72 - 90, 0), '#fff', 0.5))
        .join('') +
      line(oval(64, 62, 5), deep(c, 0.4), 3) +
      fill(oval(64, 62, 5), '#fff8f2') +
      fill(heart(64, 62.5, 2.6), c),
  );

const records = ['#ff86a8', '#ffbf3d', '#4fd2b0', '#7fc0ff', '#ab92fb', '#ff9f6b', '#8fd47f'].map(
  (c, i) => [`record-${i + 1}`, record(c)] as const,
);

export const sheets = {
  course: {
    scale: 1,
    pictures: {
      ...Object.fromEntries(records),
      ...makeFurniture(),
      ...makeBouquets(),
      ...makeCollections(),
      ...makeClassCards(),
    },
  },
  courseSigns: { scale: 1.25, pictures: makeSigns() },
  courseRooms: { scale: 1, pictures: makeRooms() },
};
