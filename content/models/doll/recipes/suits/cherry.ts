// The cherry term, sister of the school days: a round collar, short puffs, petals on every edge.

import { add } from '../../base/math.ts';
import type { Figure } from '../../body/figure.ts';
import type { Recipes } from '../../recipe.ts';
import { blossom, makeBlossom } from '../../sewing/bow.ts';
import { headPiece, onHair, wire } from '../../sewing/jewels.ts';
import { makePetal } from '../../sewing/petals.ts';
import type { Tailor } from '../../sewing/tailor.ts';
import { cord } from '../../sewing/trims.ts';
import { type School, beret, blouse, loafers, pleated, satchel } from './school.ts';

const [PETAL, HEART] = ['#ffe3ec', '#ff7f9f'];

const CHERRY: School = {
  navy: '#f79ab2',
  red: '#b5475f',
  white: '#ffffff',
  fold: '#c9587a',
  cap: '#e0708f',
  leather: '#b5475f',
  sole: '#7a3346',
  bag: ['#ffd3dc', '#ffe6ea', '#d98a9c'],
  flap: 0,
  sleeve: 0.44,
  checks: '#ffd3dc',
  lines: [
    ['#ffd3dc', 60, 20],
    ['#ffffff', 84, 4],
  ],
  trim: sprig,
};

/** A small branch in bloom instead of a scarf. */
function sprig(t: Tailor): void {
  const line = [0.11, 0.07, 0.03, -0.01].map((u, i) => t.around(u, 1.0 + 0.014 * i, 0.014));
  cord(t, line, 0.0022, '#8a5a4c', t.trunk);
  for (const [i, size] of [0.02, 0.027, 0.022].entries())
    blossom(t, {
      at: add(line[i], [0, 0.008, 0.004]),
      out: [0.2, 0.1, 1],
      size,
      color: PETAL,
      heart: HEART,
    });
  for (const s of [1, -1])
    blossom(t, {
      at: t.around(0.035 * s, 1.074, 0.016),
      out: [0.2 * s, 0.3, 1],
      size: 0.014,
      color: '#ffffff',
      heart: HEART,
    });
}

/** The round cap, with a twig of spring pinned to it. */
const twigBeret = (figure: Figure, id: string) => {
  const part = beret(CHERRY)(figure, id);
  const twig = wire(
    [onHair(-30, 84, 0, 40), onHair(-48, 92, 0.016, 42), onHair(-66, 90, 0.034, 42)],
    0.003,
    '#8a5a4c',
    8,
  );
  for (const [az, y, size] of [
    [-32, 88, 0.026],
    [-48, 98, 0.032],
    [-62, 96, 0.024],
  ]) {
    const at = onHair(az, y, 0.008, 46);
    twig.add(makeBlossom({ at, out: add(at, [0, 0.04, 0.02]), size, color: PETAL, heart: HEART }));
  }
  twig.add(
    makePetal({
      at: onHair(-66, 92, 0.03, 42),
      along: [-0.6, 0.8, 0],
      out: [0, 0, 1],
      length: 0.034,
      width: 0.016,
      colors: ['#6fb56c', '#b5e08a'],
      rows: 4,
    }),
  );
  const more = headPiece(figure, id, 'headDec', twig, 'cloth');
  part.pieces[0].mesh.add(more.pieces[0].mesh);
  return part;
};

export const recipes: Recipes = {
  top_cherry_sailor: blouse(CHERRY),
  skirt_cherry_pleats: pleated(CHERRY),
  shoe_cherry_janes: loafers(CHERRY),
  head_cherry_beret: twigBeret,
  wing_cherry_satchel: satchel(CHERRY),
};
