/** Where a letter can be delivered: a letter box that sleeps, waits or has its letter. */
import { deep, lit, type Color } from '../../art/kit/color.ts';
import { bow } from '../../art/kit/icons/clothes.ts';
import { bloom, leaf } from '../../art/kit/icons/flowers.ts';
import {
  curve,
  fill,
  glint,
  heart,
  line,
  linear,
  oval,
  pearl,
  petal,
  picture,
  polar,
  puff,
  rect,
  shadow,
  shine,
  tube,
  turned,
} from '../../art/kit/svg.ts';
import { lifted } from '../base/lifted.ts';
import { many } from '../base/repeat.ts';

/**
 * Draws the places where letters are delivered, together with the halo, vines, number badges and
 * signboard around them. A Box describes one letter box: two colours and two independent switches,
 * both off when left out. letterBox turns it into a picture, and doorsteps calls it for three
 * states and collects all pictures under their names. Nothing is kept between calls, so each call
 * of doorsteps draws the set anew.
 */
interface Box {
  paint: Color;
  grass: Color;
  /** With the flap down and the letter looking out. */
  open?: boolean;
  /**
   * Changes just the flag: raised with its cloth, or a bare arm sloping down. The door does not
   * follow it, so a waiting box sets both switches.
   */
  flagUp?: boolean;
}

/**
 * The order of painting is the order of depth: ground, post and plants, then the flag, whose arm
 * at x 152 is partly tucked behind the body ending at 150, then body and door. When open, the flap
 * reaches down to 138, past the body's foot at 132.
 */
const letterBox = ({ paint, grass, open, flagUp }: Box) =>
  picture(210, 190, () => {
    const body = 'M58 126V74a46 46 0 0 1 92 0V126a6 6 0 0 1 -6 6H64a6 6 0 0 1 -6 -6z';
    // One outline serves both states, as the dark opening or as the shut door. Its arch of radius
    // 36 sits inside the body's arch of 46, leaving a border of 10 at the sides and 12 at the top.
    const door = 'M68 120V76a36 36 0 0 1 72 0V120z';
    return (
      shadow(
        0,
        4,
        4,
        '#4f7a4a',
        0.3,
        puff(curve('10,158 40,140 104,134 170,140 200,158 168,178 104,184 42,178'), grass, {
          k: 1.2,
        }),
      ) +
      tube('M104 128V164', 14, '#d9a27c') +
      leaf(66, 160, 30, 196) +
      leaf(146, 160, 30, -16) +
      bloom('daisy', 52, 158, 12) +
      bloom('sakura', 158, 158, 12) +
      bloom('daisy', 174, 164, 8) +
      (flagUp
        ? tube('M152 96V54', 5, '#ffd27a', 1.8) +
          puff(rect(152, 46, 26, 19, 4), '#ff7f9f', { k: 0.6 })
        : tube('M152 98L176 106', 5, '#ffd27a', 1.8)) +
      puff(body, paint, { k: 1.3, edge: 2.8 }) +
      (open
        ? fill(door, deep(paint, 0.42)) +
          turned(
            -7,
            104,
            84,
            puff(rect(72, 60, 66, 46, 6), '#fffdf8', { rim: '#d9889f', k: 0.7 }) +
              line('M76 65L105 88L134 65', '#ffb3c9', 3.4) +
              fill(heart(105, 89, 8), '#ff7f9f'),
          ) +
          puff('M64 116H144L152 138H56z', lit(paint, 0.2), { k: 0.8 }) +
          bow(104, 127, 9, '#ffcf5c')
        : fill(door, linear([lit(paint, 0.3), lit(paint, 0.06)])) +
          line(door, deep(paint, 0.2), 2.4) +
          puff(heart(104, 86, 14), lit(paint, 0.7), { k: 0.5, edge: 1.6 }) +
          pearl(104, 112, 4)) +
      shine(74, 54, 9, 4, -50)
    );
  });

/** Has grown over what must still wait. */
const vines = () =>
  picture(130, 130, () => {
    // Each text is used twice, once for the curve and once split into points that each carry a
    // leaf, so moving a point moves both. Leaf angles count on across both stems: the second stem
    // begins with i 5, which is 365 degrees.
    const stems = ['16,106 34,70 62,64 88,42 108,24', '18,30 40,38 66,66 92,88 108,104'];
    return (
      stems.map((stem) => tube(curve(stem, true), 5, '#7cc08a', 1.8)).join('') +
      stems
        .flatMap((stem) => stem.split(' ').map((point) => point.split(',').map(Number)))
        .map(([x, y], i) => leaf(x, y, 26, i * 73))
        .join('') +
      bloom('sakura', 64, 65, 17) +
      bloom('daisy', 96, 40, 9) +
      bloom('daisy', 34, 92, 9)
    );
  });

/** Behind the number. */
const badge = (c: Color) =>
  picture(
    66,
    66,
    () =>
      lifted(
        2,
        puff(many(6, (i) => oval(...polar(33, 32, 15, i * 60), 13)) + oval(33, 32, 8), c, {
          k: 0.8,
        }),
      ) + fill(oval(33, 32, 17), '#ffffff', 0.26),
  );

/**
 * Adds slice beside the picture's own fields. The cast keeps it a tuple of four, where TypeScript
 * would otherwise widen it to a plain number array.
 */
const signboard = () => ({
  ...picture(120, 50, () => {
    const board = rect(5, 4, 110, 38, 15);
    return (
      shadow(
        0,
        3,
        2,
        '#4f5a4a',
        0.26,
        line(board, '#d99a6c', 3.4) + fill(board, linear(['#fffdf6', '#ffeeda'])),
      ) +
      line(rect(8.4, 7.4, 103.2, 31.2, 12), '#f6cfa4', 1.6) +
      [14, 106].map((x) => fill(oval(x, 23, 2.4), '#d99a6c')).join('')
    );
  }),
  slice: [30, 22, 30, 24] as [number, number, number, number],
});

/**
 * Twelve rays at steps of 30 degrees close the circle. Each is 98 long from 120, 102, so the tips
 * stay inside the 240 by 210 field.
 */
const halo = () =>
  picture(
    240,
    210,
    () =>
      many(12, (i) => fill(petal(120, 102, 98, 21, i * 30, 0.2), '#fff3b0', 0.55)) +
      [
        [30, 40, 13],
        [208, 30, 16],
        [216, 130, 10],
        [22, 126, 9],
      ]
        .map(([x, y, r]) => fill(glint(x, y, r), '#ffffff'))
        .join(''),
  );

export const doorsteps = () => ({
  'box-asleep': letterBox({ paint: '#cdbfe2', grass: '#b4d9a6' }),
  'box-served': letterBox({ paint: '#8fd8c0', grass: '#a8dd98' }),
  'box-waiting': letterBox({ paint: '#ff8fb0', grass: '#a8dd98', open: true, flagUp: true }),
  'box-halo': halo(),
  'box-vines': vines(),
  'box-number': badge('#b7a0fb'),
  'box-number-now': badge('#ffb83d'),
  signboard: signboard(),
});
