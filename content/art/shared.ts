/** Pictures that also lie on a sheet, or that look like a thing of the look: code loads these alone. */
import { THINGS } from './kit/icons/things.ts';
import { makeParts } from './kit/parts.ts';
import { fill, glint, heart, picture, puff, range, rect, star, type Picture } from './kit/svg.ts';
import { lifted } from '../ui/base/lifted.ts';
import { placed } from '../ui/base/placed.ts';
import { written } from '../ui/base/written.ts';
import { sheets as interaction } from '../ui/interaction/pictures.ts';
import { makeCards } from '../ui/natal/cards.ts';
import { sheets as dream } from '../ui/sleepwalkingWonderland/pictures.ts';
import { makeMarks } from '../ui/termBeginCheck/marks.ts';

const paints: Record<string, Picture> = interaction.interaction.pictures;
const dreams: Record<string, Picture> = dream.dream.pictures;
const checks = makeMarks();

/** A sticker for a pupil who did well. */
const sticker = () =>
  picture(
    86,
    86,
    () =>
      lifted(2, puff(star(43, 45, 38, 9, 0.82, 8), '#ffd04a', { k: 1.2 })) +
      fill(heart(43, 45, 17), '#ff6f95') +
      fill(glint(66, 20, 9), '#ffffff'),
  );
/** Sewn around an arm. */
const armband = (c: string, sign: string) =>
  picture(66, 66, () => puff(rect(5, 13, 56, 40, 11), c, { k: 0.9 }) + sign);
const number = (digit: string, c: string) =>
  picture(
    48,
    48,
    () =>
      lifted(2, puff(star(24, 24, 21, 8, 0.84, 5), c, { k: 0.8 })) +
      written(digit, 24, 33, 26, '#ffffff', [4, '#6a4a9a']),
  );

export const shared = {
  // The light behind a reward. On a sheet it would lie in steps.
  'rays.png': makeParts().rays,
  'fairy_icon/p_n.png': makeCards()['card-back'],
  'course_icon/raiseItem1.png': sticker(),
  'icon/bizhang.png': armband('#ff6f7f', fill(star(33, 33, 12), '#ffe08a')),
  'icon/bizhang2.png': armband('#5f9ff0', fill(heart(33, 33, 11), '#ffffff')),
  'icon/ticket.png': picture(100, 100, () => placed(THINGS.ticket(), 50, 50, 96)),
  'icon/iconGold.png': picture(96, 96, () => placed(THINGS.coin(), 48, 48, 92)),
  ...Object.fromEntries([
    ...['Yellow', 'Green', 'Blue', 'Red', 'Pink', 'Purple', 'Gold'].map((name) => [
      `icon/color${name}.png`,
      paints[`paint-${name}`],
    ]),
    ...range(6).map((i) => [`suipian_icon/qnb${i + 1}.png`, dreams[`dream-piece-${i + 1}`]]),
    ...range(6).map((i) => [`suipian_icon/school${i + 1}.png`, checks[`prefect-${i + 1}`]]),
    ...range(3).map((i) => [
      `title_icon/wonderlandLevel${i + 1}.png`,
      dreams[`road-title-${i + 1}`],
    ]),
    ...['#7fc0ff', '#b79bff', '#ff8fb8'].map((c, i) => [
      `icon/num_${i + 1}.png`,
      number(`${i + 1}`, c),
    ]),
  ]),
};
