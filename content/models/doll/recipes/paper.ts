// White garments cut after a paper pattern, for the tailor's workshop.

import { TAU, lerp, smooth } from '../base/math.ts';
import type { Maker, Recipes } from '../recipe.ts';
import { bodice } from '../sewing/bodice.ts';
import { cape, hood, standCollar } from '../sewing/collar.ts';
import { trousers } from '../sewing/legwear.ts';
import { paperGarment } from '../sewing/paper.ts';
import { SHAPES, skirt } from '../sewing/skirt.ts';
import { puffSleeves, shirtSleeves } from '../sewing/sleeve.ts';
import { Tailor } from '../sewing/tailor.ts';

/** Not her shorts: a hem that flies up must not show a hole. */
const TRUNK = ['chest', 'hips', 'shoulders'];

/** A bodice and a skirt that swings, the ground of every pattern. */
function gown(
  t: Tailor,
  hem: number,
  cut: keyof typeof SHAPES,
  folds: number,
  { offset = 0.007, color = '#ffffff' } = {},
) {
  const waist = 0.885;
  // The middle of a long strand has to hang before the knee, which else slips past it into the cloth.
  const low = hem < 0.45 ? 0.12 : hem;
  const reach = (waist - low) / (waist - hem);
  const radius = (k: number) => 0.085 + SHAPES[cut](Math.min(1, k * reach));
  t.swing({ waist, hem: low, radius, stiffness: 0.5 });
  bodice(t, { top: 1.105, bottom: waist - 0.005, offset, shirt: true, cols: 44, color });
  skirt(t, { waist, hem, shape: SHAPES[cut], folds, depth: 0.013, cols: 72, rows: 10 });
}

const dress: Maker = (figure, id) => {
  const t = new Tailor(figure);
  gown(t, 0.58, 'aLine', 8);
  puffSleeves(t, { from: 0.02, to: 0.55 });
  return paperGarment(t, id, TRUNK);
};

const hoodie: Maker = (figure, id) => {
  const t = new Tailor(figure);
  const [top, bottom] = [1.108, 0.64];
  t.swing({ waist: 0.86, hem: bottom, radius: (k) => 0.1 + 0.05 * k, stiffness: 0.6 });
  bodice(t, {
    top,
    bottom,
    offset: (k, u) =>
      lerp(0.007, 0.034, smooth(0, 0.55, k)) -
      0.01 * smooth(0.93, 1, k) +
      0.002 * Math.sin(u * TAU * 6),
    rows: 20,
    cols: 46,
    shirt: true,
    weights: (p) => (p[1] < 0.86 ? t.hanging(p) : t.loose(p)),
  });
  shirtSleeves(t, { to: 1.95, wide: 0.021, cuff: 0.1 });
  hood(t, '#ffffff', '#f2ecf7');
  return paperGarment(t, id, [...TRUNK, 'upperArm', 'forearm', 'mane']);
};

/** Worn below the hoodie, whose hem goes up with her arms. Nobody paints them. */
const jeans: Maker = (figure, id) => {
  const t = new Tailor(figure);
  trousers(t, { waist: 0.8, hem: 0.604, wide: [0.003, 0.004, 0.004, 0.004], color: '#a5bbe6' });
  return t.part(id, { slot: 'dress', hides: ['seat', 'thighTop'] });
};

const qipao: Maker = (figure, id) => {
  const t = new Tailor(figure);
  gown(t, 0.36, 'aLine', 0, { offset: 0.005 });
  standCollar(t, { high: 0.03 });
  shirtSleeves(t, { to: 0.5, wide: 0.014 });
  return paperGarment(t, id, [...TRUNK, 'seat', 'thighTop', 'thigh']);
};

const cloak: Maker = (figure, id) => {
  const t = new Tailor(figure);
  // White lies on white: only a shade tells where the cape ends.
  gown(t, 0.56, 'aLine', 6, { color: '#e2d8ed' });
  cape(t, { hem: 0.92, wide: 0.15, overArms: 0.13, open: 0.06, folds: 5, rows: 12 });
  hood(t, '#ffffff', '#f2ecf7');
  return paperGarment(t, id, [...TRUNK, 'mane']);
};

export const recipes: Recipes = {
  paper_dress: dress,
  paper_hoodie: hoodie,
  skirt_paper_jeans: jeans,
  paper_qipao: qipao,
  paper_cape: cloak,
};
