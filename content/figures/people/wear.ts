/** Hats and pretty things, around the neck joint like the hair beneath them. */
import { deep, lit, type Color } from '../../art/kit/color.ts';
import { bow } from '../../art/kit/icons/clothes.ts';
import { bloom } from '../../art/kit/icons/flowers.ts';
import { curve, line, moved, oval, puff, star } from '../../art/kit/svg.ts';

/**
 * `drawPerson` picks an entry by name, passes the person's colour and adds the result after the
 * fringe. Hats therefore have to cover a crown of hair that reaches about -117 or higher.
 */
export const WEAR = {
  bow: (c: Color) => bow(30, -104, 20, c),
  // Takes no colour: the one given in the person's `wear` is passed all the same and has no
  // effect.
  flower: () => bloom('daisy', 36, -96, 13) + bloom('rose', 24, -108, 9),
  star: (c: Color) => puff(star(38, -84, 11, 5, 0.55, 4), c, { edge: 1.6, k: 0.5 }),
  // The wide deep line under the narrower one leaves a border of 1.5 on each side. The bow is
  // built at 0, 0 and then moved onto the band.
  band: (c: Color) =>
    line('M-48 -74Q-32 -107 6 -109T54 -78', deep(c, 0.4), 9.4) +
    line('M-48 -74Q-32 -107 6 -109T54 -78', c, 6.4) +
    moved(-30, -96, bow(0, 0, 13, c)),
  // The peak follows the crown so that it overlaps the front edge, reaching x 84 where the crown
  // ends at 63.
  cap: (c: Color) =>
    puff('M-57 -76C-60 -114 -28 -132 6 -132C42 -132 65 -112 63 -78Q4 -92 -57 -76z', c, {
      edge: 2,
      k: 1,
    }) +
    puff('M10 -88Q44 -92 60 -82Q84 -76 82 -70Q78 -65 58 -69Q34 -74 10 -78z', deep(c, 0.1), {
      edge: 1.9,
      k: 0.6,
    }) +
    line('M6 -131Q10 -110 8 -88', deep(c, 0.2), 2, 0.6) +
    puff(oval(6, -132, 5, 3.6), lit(c, 0.3), { edge: 1.6, k: 0.4 }),
  // The band is painted after the puffed top and hides its lower edge. The rim colour is fixed,
  // whatever `c` is.
  chef: (c: Color) =>
    puff(curve('-40,-92 -58,-122 -34,-146 4,-152 42,-146 64,-122 46,-92'), c, {
      edge: 2,
      k: 1.1,
      rim: '#cf9ab4',
    }) +
    puff('M-46 -84Q2 -104 52 -86L50 -104Q2 -120 -44 -102z', c, {
      edge: 1.9,
      k: 0.7,
      rim: '#cf9ab4',
    }) +
    line('M-14 -112Q-20 -126 -16 -138M16 -114Q20 -128 18 -140', deep(c, 0.1), 2.4, 0.7),
  // Only crown and brim follow `c`; the ribbon and the daisy keep their own colours.
  straw: (c: Color) =>
    puff('M-42 -92C-40 -128 -20 -136 4 -136C30 -136 48 -126 50 -92z', c, { edge: 2, k: 1 }) +
    puff(curve('-78,-80 -40,-98 4,-102 50,-98 86,-78 48,-80 4,-84 -40,-80'), lit(c, 0.15), {
      edge: 2,
      k: 0.9,
    }) +
    line('M-41 -101Q4 -112 49 -101', '#ff7f9a', 7) +
    bloom('daisy', 34, -104, 11),
};
export type Wear = keyof typeof WEAR;
