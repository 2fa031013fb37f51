/** What one friend holds out to another: the fairy's purse of gold, an apple. */
import type { V3 } from '../../doll/base/math.ts';
import { mixColor, rgb } from '../../doll/base/mesh.ts';
import { blob, tube } from '../../doll/base/shapes.ts';
import { makeBlossom, makeBow } from '../../doll/sewing/bow.ts';
import { GOLD } from '../../doll/sewing/jewels.ts';
import { lathe, put, star, way } from '../shapes.ts';
import type { Thing } from '../Thing.ts';

const FRONT: V3 = [0, 0, 1];

/**
 * The profile is a list of radius and height. It starts and ends at radius 0, so both faces of the
 * coin are closed.
 */
const coin = (at: V3, turn: V3) =>
  put(
    lathe(`0 .003 ${GOLD}, .016 .003, .02 .0045 #ffe9a8, .021 0 ${GOLD}, .016 -.003, 0 -.003`, 14),
    at,
    turn,
  );

/** A purse. It hangs from the hand that holds its cord, so it is built downwards. */
export function purse(): Thing {
  // Nine whole waves go round, so the last fold meets the first without a step. The first rows,
  // from the mouth down, swing between 0.91 and 1.09 of their radius; the later rows of the belly
  // swing only between 0.98 and 1.02.
  const folds = (a: number, row: number) => 1 + (row < 6 ? 0.09 : 0.02) * Math.cos(a * 9);
  const bag = lathe(
    `.05 -.022 #fff1da, .058 -.026 #ffd9e4, .05 -.036 #ff9dbb, .03 -.05, .026 -.056 #ff86aa,
     .036 -.066 #ff9dbb, .062 -.09, .076 -.118 #ff92b3, .074 -.142, .058 -.158 #f77ba0, 0 -.164`,
    36,
    folds,
  );
  // Both ends start at the narrow neck, near y −0.05, and the middle passes just over the origin,
  // which is where the hand holds it.
  const cord = tube(
    way('-.012,-.052,.02 -.014,-.02,.012 0,.004,0 .014,-.02,.012 .012,-.052,.02'),
    () => 0.0028,
    20,
    5,
    {
      color: () => rgb(GOLD),
    },
  );
  // The star lies at z 0.074 because the belly is about 0.076 wide at that height. The coins lie
  // between y −0.008 and −0.02, just above the mouth at −0.022, so they peep out.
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
  // The profile climbs from 0.022 on the axis to 0.035 and then falls: that is the hollow for the
  // stem. Five soft bumps shape the lower rows only.
  const fruit = lathe(
    `0 .022 #ffd98a, .008 .03, .02 .035 #ff8f76, .036 .026 #ff6b6b, .042 .004 #f85a66, .036 -.02,
     .024 -.033 #e8485c, .01 -.032, 0 -.028`,
    18,
    (a, row) => 1 + (row > 5 ? 0.05 * Math.cos(a * 5) : 0),
  );
  const leaf = blob([0, 0.02, 0], [0.009, 0.022, 0.003], 8, 6);
  // The leaf is 0.009 wide to either side, so the share runs from 0 on the midrib to 0.99 at the
  // edge.
  leaf.each((v) => (v.color = mixColor(rgb('#57b36a'), rgb('#b7ec9a'), Math.abs(v.p[0]) * 110)));
  fruit.add(
    tube(way('0,.022,0 .002,.038,0 .008,.05,0'), () => 0.003, 5, 5, {
      color: () => rgb('#8a5a3c'),
    }),
    put(leaf, [0.004, 0.038, 0], [0, 0, -62]),
  );
  return { parts: [{ name: 'apple', pieces: [{ mesh: fruit, surface: 'shiny' }] }] };
}

/** A ball of flowers for juggling: twelve blossoms, as far from each other as they can be. */
export function ball(): Thing {
  const SIZE = 0.155;
  const GOLDEN = (1 + Math.sqrt(5)) / 2;
  const mesh = blob([0, 0, 0], [0.8 * SIZE, 0.8 * SIZE, 0.8 * SIZE], 14, 10, rgb('#8fd6a0'));
  // The corners of an icosahedron are (±1, ±1.618, 0) with the axes passed round in a ring: three
  // axes, two signs and two heights make twelve. Each colour gets the four corners of one
  // rectangle.
  for (const [i, color] of ['#ff8fb4', '#fff2f6', '#ffc766'].entries()) {
    for (const side of [1, -1]) {
      for (const height of [GOLDEN, -GOLDEN]) {
        const corner: V3 = [0, 0, 0];
        corner[i] = side / Math.hypot(1, GOLDEN);
        // Divided by the length 1.902, the corner becomes (±0.526, ±0.851, 0). It must have length
        // 1, since it serves both as direction and as place.
        corner[(i + 1) % 3] = height / Math.hypot(1, GOLDEN);
        const at = corner.map((part) => 0.82 * SIZE * part) as V3;
        const heart = i === 2 ? '#ff8f5c' : '#ffd054';
        mesh.add(makeBlossom({ at, out: corner, size: 0.62 * SIZE, color, heart }));
      }
    }
  }
  return { parts: [{ name: 'ball', pieces: [{ mesh, surface: 'cloth' }] }] };
}
