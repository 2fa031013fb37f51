/** Everything that a check can find. */
import { lit, type Color } from '../../art/kit/color.ts';
import { curve, picture, polar, puff, range } from '../../art/kit/svg.ts';
import { lifted } from '../base/lifted.ts';
import { placed } from '../base/placed.ts';
import { JOURNEY_THINGS } from './journeyThings.ts';
import { SCHOOL_THINGS } from './schoolThings.ts';

const onGrid = (draw: () => string, backing?: Color) =>
  picture(128, 128, () =>
    lifted(
      3,
      (backing
        ? puff(curve(range(12).map((i) => polar(64, 64, i % 2 ? 56 : 60, i * 30))), backing, {
            k: 1,
          })
        : '') + placed(draw(), 64, 64, backing ? 84 : 120),
    ),
  );

/** Two ways of dealing with each of them. Their colours say nothing about which is the right one. */
export function makeThings() {
  const pictures: Record<string, ReturnType<typeof picture>> = {};
  Object.entries({ ...SCHOOL_THINGS, ...JOURNEY_THINGS }).forEach(([name, draw], i) => {
    pictures[`thing-${name}`] = onGrid(draw);
    [1, 2].forEach(
      (answer) =>
        (pictures[`answer-${name}-${answer}`] = onGrid(
          draw,
          lit((i + answer) % 2 ? '#ffb3c8' : '#a9c8ff', 0.3),
        )),
    );
  });
  return pictures;
}
