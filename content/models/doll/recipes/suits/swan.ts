// The night swan, sister of the frost dancer: the tutu wears feathers, and so does everything else.

import { TAU, type V3, add, lerp, smooth } from '../../base/math.ts';
import { Mesh } from '../../base/mesh.ts';
import type { Figure } from '../../body/figure.ts';
import type { Recipes } from '../../recipe.ts';
import { SILVER, headPiece, onHair, pearl, star, wire } from '../../sewing/jewels.ts';
import { makePetal, petal } from '../../sewing/petals.ts';
import type { Skirt } from '../../sewing/skirt.ts';
import { Tailor, fromFront, outward } from '../../sewing/tailor.ts';
import { feathers } from '../../sewing/wingPictures.ts';
import { wings } from '../../sewing/wings.ts';
import { type Frost, dress } from './frost.ts';

const RUBY = '#e0446e';
const PLUME: [string, string, string] = ['#2c2950', '#5a549a', '#c9c2f5'];

const SWAN: Frost = {
  ice: '#332f5c',
  sky: '#6a62a8',
  mist: '#3f3a70',
  lilac: '#8d83cc',
  satin: '#4a4482',
  sheer: ['#5a5390', '#37325f'],
  trim: plumes,
};

/** Feathers lie on the tulle and fold over her heart like two wings. */
function plumes(t: Tailor, top: Skirt, edge: (turn: number) => number): void {
  for (let i = 0; i < 14; i++) {
    const at = top.on(i / 14, 0.2 + 0.14 * (i % 2), 0.008);
    const o = outward(at);
    petal(t, {
      at,
      along: [o[0], -0.08, o[2]],
      out: [0, 1, 0],
      length: 0.155,
      width: 0.09,
      curl: 0.1,
      bend: 0.04,
      colors: PLUME,
      point: 1.3,
      rows: 4,
    });
  }
  for (const s of [1, -1])
    for (let i = 0; i < 5; i++) {
      const turn = lerp(0.02, 0.17, i / 4) * s;
      const at = t.around(turn, edge(Math.abs(turn)) - 0.05 + 0.006 * i, 0.006);
      petal(
        t,
        {
          at,
          along: add(outward(at), [0.9 * s, 1.5, -0.6]) as V3,
          out: outward(at),
          length: 0.07 - 0.005 * i,
          width: 0.034,
          colors: PLUME,
          rows: 4,
        },
        t.trunk,
      );
    }
  t.add(pearl(t.around(0, 0.99, 0.014), 0.011, RUBY, 1.3), t.trunk);
}

/** Three proud feathers on a band of silver. */
const crown = (figure: Figure, id: string) => {
  const line = (az: number, up = 0) => onHair(az, lerp(98, 70, Math.abs(az) / 70), up, 30);
  const band = Array.from({ length: 15 }, (_, i) => line(lerp(-70, 70, i / 14)));
  const m = new Mesh().add(wire(band, 0.0034, SILVER));
  for (const [az, length] of [
    [0, 0.1],
    [20, 0.082],
    [-20, 0.082],
    [38, 0.05],
    [-38, 0.05],
  ]) {
    const at = line(az);
    const up = line(az, 1).map((x, k) => x - at[k]) as V3;
    m.add(
      makePetal({
        at,
        along: add(up, [az * 0.008, 0, -0.1]),
        out: outward(at),
        length,
        width: 0.03,
        curl: -0.12,
        bend: 0.05,
        colors: PLUME,
        rows: 7,
      }),
    );
  }
  m.add(
    pearl(line(0, 0.004), 0.0085, RUBY, 1.3),
    star(line(30, 0.004), [0.4, 0.2, 1], 0.008, SILVER, 4, 0.3),
    star(line(-30, 0.004), [-0.4, 0.2, 1], 0.008, SILVER, 4, 0.3),
  );
  return headPiece(figure, id, 'headDec', m);
};

const collar = (figure: Figure, id: string) => {
  const t = new Tailor(figure);
  for (let i = 0; i < 18; i++) {
    const turn = (i + 0.5) / 18;
    const long = lerp(0.028, 0.052, smooth(0.25, 0, fromFront(turn)));
    const at = t.around(turn, 1.128 - 0.008 * Math.cos(turn * TAU), 0.004);
    const o = outward(at);
    petal(
      t,
      {
        at,
        along: [o[0] * 0.8, -1, o[2] * 0.8],
        out: o,
        length: long,
        width: 0.022,
        colors: PLUME,
        rows: 4,
      },
      t.skeleton.weigh,
    );
  }
  t.add(pearl(t.around(0, 1.122, 0.01), 0.008, RUBY, 1.2));
  return t.part(id, { slot: 'neckDec' }, { texture: undefined });
};

export const recipes: Recipes = {
  dress_swan_tutu: dress(SWAN),
  head_swan_crown: crown,
  neck_swan_feather: collar,
  wing_swan_night: (f, id) =>
    wings(f, { id, size: 1.05, picture: feathers(['#2c2950', '#5a52a0', '#8d83cc'], '#c9c2f5') }),
};
