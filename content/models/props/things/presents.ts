/** What somebody holds out to somebody: the fairy's purse of gold, an apple. */
import { TAU, type V3 } from '../../doll/base/math.ts';
import { Mesh, mixColor, rgb } from '../../doll/base/mesh.ts';
import { blob, tube } from '../../doll/base/shapes.ts';
import { makeBow } from '../../doll/sewing/bow.ts';
import { GOLD } from '../../doll/sewing/jewels.ts';
import { lathe, put, star, way } from '../shapes.ts';
import type { Thing } from '../Thing.ts';

const FRONT: V3 = [0, 0, 1];

const coin = (at: V3, turn: V3) =>
  put(
    lathe(`0 .003 ${GOLD}, .016 .003, .02 .0045 #ffe9a8, .021 0 ${GOLD}, .016 -.003, 0 -.003`, 14),
    at,
    turn,
  );

/** It hangs from the hand that holds its cord, so it is built downwards. */
export function purse(): Thing {
  const folds = (a: number, row: number) => 1 + (row < 6 ? 0.09 : 0.02) * Math.cos(a * 9);
  const bag = lathe(
    `.05 -.022 #fff1da, .058 -.026 #ffd9e4, .05 -.036 #ff9dbb, .03 -.05, .026 -.056 #ff86aa,
     .036 -.066 #ff9dbb, .062 -.09, .076 -.118 #ff92b3, .074 -.142, .058 -.158 #f77ba0, 0 -.164`,
    36,
    folds,
  );
  const cord = tube(
    way('-.012,-.052,.02 -.014,-.02,.012 0,.004,0 .014,-.02,.012 .012,-.052,.02'),
    () => 0.0028,
    20,
    5,
    {
      color: () => rgb(GOLD),
    },
  );
  const mesh = bag.add(
    cord,
    makeBow({ at: [0, -0.055, 0.03], out: FRONT, size: 0.032, color: '#ffcf6a', tails: 1 }),
    put(star([0, 0, 0], 0.027, GOLD), [0, -0.115, 0.074], [6, 0, 0]),
    coin([0.02, -0.02, 0.012], [60, 20, 0]),
    coin([-0.018, -0.014, 0.004], [80, -30, 0]),
    coin([0.002, -0.008, -0.014], [70, 5, 0]),
  );
  return { parts: [{ name: 'purse', pieces: [{ mesh, surface: 'satin' }] }] };
}

export function apple(): Thing {
  const fruit = lathe(
    `0 .022 #ffd98a, .008 .03, .02 .035 #ff8f76, .036 .026 #ff6b6b, .042 .004 #f85a66, .036 -.02,
     .024 -.033 #e8485c, .01 -.032, 0 -.028`,
    18,
    (a, row) => 1 + (row > 5 ? 0.05 * Math.cos(a * 5) : 0),
  );
  const leaf = blob([0, 0.02, 0], [0.009, 0.022, 0.003], 8, 6);
  leaf.each((v) => (v.color = mixColor(rgb('#57b36a'), rgb('#b7ec9a'), Math.abs(v.p[0]) * 110)));
  fruit.add(
    tube(way('0,.022,0 .002,.038,0 .008,.05,0'), () => 0.003, 5, 5, {
      color: () => rgb('#8a5a3c'),
    }),
    put(leaf, [0.004, 0.038, 0], [0, 0, -62]),
  );
  return { parts: [{ name: 'apple', pieces: [{ mesh: fruit, surface: 'shiny' }] }] };
}

/** A ball for juggling: a blossom of five petals from above, and one from below. */
export function ball(): Thing {
  const SIZE = 0.155;
  const mesh = new Mesh();
  for (let i = 0; i < 10; i++) {
    const isPetal = i % 2 === 0;
    const piece = blob([0, 0, 0], [SIZE, SIZE, SIZE], 4, 20, rgb(isPetal ? '#fff4f7' : '#ff7fa6'));
    piece.each((v) => {
      const down = v.uv[1] * Math.PI;
      // Petals are narrow at the poles and where both blossoms meet; the pink fills what they leave.
      const petal = 0.14 + 0.74 * Math.abs(Math.sin(2 * down)) ** 0.7;
      const width = isPetal ? petal : 2 - petal;
      const turn = ((i + (v.uv[0] - 0.5) * width) / 10) * TAU;
      v.n = [Math.sin(turn) * Math.sin(down), Math.cos(down), Math.cos(turn) * Math.sin(down)];
      v.p = [v.n[0] * SIZE, v.n[1] * SIZE, v.n[2] * SIZE];
    });
    mesh.add(piece);
  }
  for (const side of [1, -1]) {
    mesh.add(
      put(star([0, 0, 0], 0.036, GOLD, 5, 0.6), [0, side * (SIZE - 0.001), 0], [side * -90, 0, 0]),
    );
  }
  return { parts: [{ name: 'ball', pieces: [{ mesh, surface: 'shiny' }] }] };
}
