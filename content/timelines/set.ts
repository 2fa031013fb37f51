/** What stands in the land of dreams: sheep, mostly. */
import { TAU, type V3, lerp } from '../models/doll/base/math.ts';
import { Mesh, mixColor, rgb, sheet } from '../models/doll/base/mesh.ts';
import { blob, hoop, tube } from '../models/doll/base/shapes.ts';
import { slim } from '../models/doll/base/slim.ts';
import { makeBow } from '../models/doll/sewing/bow.ts';
import { GOLD } from '../models/doll/sewing/jewels.ts';
import { heart, lathe, put, star, way } from '../models/props/shapes.ts';
import type { Part, Piece } from '../models/props/Thing.ts';

const all = (...meshes: Mesh[]) => new Mesh().add(...meshes);
const egg = (at: V3, size: V3, color: string, cols = 14) => blob(at, size, cols, 10, rgb(color));
const both = (one: Mesh) => all(one, put(one, [0, 0, 0]).mirrored());
const cloth = (mesh: Mesh): Piece[] => [{ mesh, surface: 'cloth' }];
const shiny = (mesh: Mesh): Piece[] => [{ mesh, surface: 'shiny' }];

/** Evenly spread directions. */
const spread = (count: number) =>
  Array.from({ length: count }, (_, i): V3 => {
    const y = 1 - (2 * i + 1) / count;
    const r = Math.sqrt(1 - y * y);
    return [Math.sin(i * 2.4) * r, y, Math.cos(i * 2.4) * r];
  });

/** Soft balls on an egg, darker below. */
function puffs(count: number, [x, y, z]: V3, radius: number, top: string, foot: string): Mesh {
  const balls = spread(count).map(([a, b, c], i) =>
    blob(
      [a * x, b * y, c * z],
      Array(3).fill(radius * (0.9 + 0.25 * (i % 3))) as V3,
      10,
      7,
      [1, 1, 1],
    ),
  );
  return all(egg([0, 0, 0], [x * 1.02, y * 1.02, z * 1.02], top), ...balls).each((v) => {
    v.color = mixColor(rgb(foot), rgb(top), 0.5 + (0.75 * v.p[1]) / y);
  });
}

/** A sheep that looks to +z and sleeps. Its head is a part of its own. `fine` gives more detail from nearby. */
export function sheep(name: string, ribbon: string, fine = 1): Part {
  const wool = put(puffs(30, [0.17, 0.15, 0.23], 0.062, '#ffffff', '#d9cff5'), [0, 0.28, 0]);
  const leg = egg([0.085, 0.07, 0.12], [0.034, 0.085, 0.036], '#f2c4b6', 10);
  const legs = all(leg, put(leg, [0, 0, -0.25]));
  const bell = all(
    put(
      makeBow({ at: [0, 0, 0], out: [0, 0, 1], size: 0.07, color: ribbon, tails: 1 }),
      [0, 0.2, 0.27],
    ),
    egg([0, 0.175, 0.29], [0.024, 0.024, 0.024], GOLD, 10),
  );
  const lid = tube(way('.03,.012,.098 .05,0,.092 .07,.014,.08'), () => 0.0048, 8, 5, {
    color: () => rgb('#6a4a5e'),
  });
  const ear = put(
    egg([0, 0, 0], [0.06, 0.02, 0.032], '#f8cfc2', 10),
    [0.125, 0.03, 0],
    [0, 0, -24],
  );
  const head = all(
    egg([0, 0, 0.02], [0.088, 0.092, 0.09], '#ffe2d3', 18),
    both(lid),
    both(ear),
    both(egg([0.058, -0.028, 0.08], [0.019, 0.012, 0.01], '#ff9fa8', 8)),
    egg([0, -0.024, 0.112], [0.014, 0.009, 0.007], '#e58f9c', 8),
    put(puffs(9, [0.062, 0.036, 0.05], 0.034, '#ffffff', '#e6dcfa'), [0, 0.085, -0.005]),
  );
  return {
    name,
    pieces: cloth(all(slim(wool, 1300 * fine), both(legs), bell)),
    children: [{ name: `${name}Head`, at: [0, 0.36, 0.25], pieces: cloth(slim(head, 900 * fine)) }],
  };
}

/** A board on a crescent moon. She jumps on its right end, the sheep sleeps on the left. */
export function seesaw(): Part[] {
  const board = new Mesh();
  const colors = ['#ffb3c9', '#fff6e8', '#ffd58f', '#fff6e8', '#b9e3c6', '#fff6e8', '#b5cdfb'];
  const width = 2.2 / colors.length;
  colors.forEach((color, i) => {
    const slat = lathe(`0 .035 ${color}, .7 .035, .72 .02, .72 -.02, .7 -.035, 0 -.035`, 4);
    // Four sides on the wheel make a square slat.
    board.add(
      put(
        put(slat, [0, 0, 0], [0, 45, 0]),
        [(i - 3) * width, 0, 0],
        [0, 0, 0],
        [width * 0.97, 1, 0.5],
      ),
    );
  });
  const moon = sheet(
    20,
    28,
    (u, v) => {
      const a = lerp(-0.12, 0.62, v) * TAU;
      const thick = 0.085 * Math.sin(Math.PI * v) ** 0.7;
      const out = 0.2 + Math.cos(u * TAU) * thick;
      return {
        p: [Math.cos(a) * -out, 0.19 - Math.sin(a) * out, Math.sin(u * TAU) * thick * 1.5],
        color: mixColor(rgb('#ffd978'), rgb('#fff3c0'), v),
      };
    },
    { wrap: true },
  );
  return [
    { name: 'board', at: [0, 0.38, 0], pieces: shiny(board) },
    { name: 'moon', at: [0, 0.02, 0], pieces: shiny(moon) },
  ];
}

/** Carries a sheep home. */
export const balloon = (name: string): Part => ({
  name,
  pieces: shiny(
    all(
      heart([0, 0.95, 0], 0.4, '#ff8fb0'),
      tube(way('0,.4,0 .03,.55,0 -.02,.68,0 0,.8,0'), () => 0.006, 12, 5, {
        color: () => rgb(GOLD),
      }),
    ),
  ),
});

/** The sign of the land of dreams. It looks to +z, asleep, under a nightcap that is too long. */
export function sleepyMoon(name: string): Part {
  const line = (points: string, thick: number, color: string) =>
    tube(way(points), () => thick, 10, 6, { color: () => rgb(color) });
  const face = blob([0, 0, 0], [1, 1, 0.9], 40, 24).each((v) => {
    v.color = mixColor(rgb('#ffd07a'), rgb('#fff6d2'), 0.5 + 0.5 * v.p[1]);
  });
  const cap = tube(
    way('0,.42,-.02 .05,.85,-.03 .32,1.28,0 .78,1.46,.04 1.2,1.3,.08 1.46,.95,.12 1.52,.7,.16'),
    (t) => lerp(0.93, 0.07, t ** 0.8),
    18,
    24,
    { color: (t) => mixColor(rgb('#a58cf2'), rgb('#cdbcff'), t) },
  );
  const rim = hoop(
    (u) => [Math.sin(u * TAU) * 0.9, 0.44, Math.cos(u * TAU) * 0.84],
    () => 0.13,
    32,
    10,
    rgb('#ffffff'),
  );
  return {
    name,
    pieces: cloth(
      all(
        face,
        cap,
        rim,
        egg([1.52, 0.66, 0.18], [0.19, 0.19, 0.19], '#ffffff'),
        both(line('.2,0,.9 .25,-.06,.89 .34,-.09,.86 .43,-.06,.83 .48,0,.8', 0.028, '#a8642c')),
        both(egg([0.54, -0.24, 0.71], [0.15, 0.09, 0.06], '#ffb09a')),
        line('-.08,-.26,.88 -.05,-.31,.87 0,-.33,.87 .05,-.31,.87 .08,-.26,.88', 0.024, '#c9605a'),
      ),
    ),
  };
}

const STRIPES = ['#ffe3ec', '#ffffff'];

/** An island like a pillow, with a fence to jump over. */
export function pillow(): Part {
  const soft = sheet(
    40,
    14,
    (u, v) => {
      const a = u * TAU;
      // Corners are drawn out a little.
      const corner = 1 + 0.13 * Math.cos(4 * a + Math.PI) ** 3;
      const r = Math.sin((v * Math.PI) / 1) ** 0.5 * corner;
      const y = 0.55 * Math.cos(v * Math.PI);
      return {
        p: [Math.sin(a) * r * 3.6, -0.55 + y, Math.cos(a) * r * 2.7],
        color: mixColor(rgb('#c3b2f2'), rgb(STRIPES[Math.floor(u * 40) % 2]), 0.55 + 0.9 * y),
      };
    },
    { wrap: true },
  );
  const post = lathe('0 .6 #ffffff, .05 .56, .045 .5, .045 0', 8);
  const bar = lathe('0 .7 #ffe9f0, .026 .7, .026 .7, .026 -.7, .026 -.7, 0 -.7', 8);
  const rail = (y: number) => put(bar, [0, y, 0], [90, 0, 0]);
  const fence = all(
    ...[-0.55, 0, 0.55].map((z) => put(post, [0, 0, z])),
    rail(0.2),
    rail(0.4),
    star([0, 0.66, 0], 0.16, '#ffd978'),
  );
  return { name: 'pillow', pieces: cloth(all(soft, put(fence, [0, -0.02, -1]))) };
}

/** A heap of cloud, wide enough to hide a land. It is seen from the front, where it is round. */
export function cloud(name: string): Part {
  const mesh = all(
    ...spread(11).map(([x, y, z], i) => {
      const r = 0.95 + 0.22 * (i % 3);
      return put(blob([0, 0, 0], [r, 0.4 * r, r], 36, 12), [1.15 * x, 2 * y, 0.35 * z], [90, 0, 0]);
    }),
  );
  mesh.each((v) => (v.color = mixColor(rgb('#cbbff6'), rgb('#ffffff'), 0.62 + 0.2 * v.p[1])));
  return { name, pieces: cloth(mesh) };
}

const RAINBOW = ['#ff9fb6', '#ffc79a', '#fff0a3', '#b9ebb4', '#a5d8ff', '#c3b4ff'];

/** Begins at the origin and rises far away, towards -z. */
export function rainbow(): Part {
  const mesh = new Mesh();
  RAINBOW.forEach((color, band) => {
    mesh.add(
      sheet(1, 40, (u, v) => ({
        p: [lerp(1.2, -1.2, (band + u) / RAINBOW.length), 7 * v * v, -26 * v],
        color: mixColor(rgb(color), rgb('#ffffff'), 0.15 + 0.45 * v),
      })),
    );
  });
  return { name: 'rainbow', pieces: cloth(mesh) };
}

/** One of the six petals of which a friend is made. */
export function petal(index: number): Part {
  const shape = egg([0, 0.62, 0], [0.34, 0.62, 0.07], '#ffffff', 18).each((v) => {
    v.color = mixColor(rgb('#ffffff'), rgb(RAINBOW[index]), 0.25 + 0.6 * v.p[1]);
  });
  return { name: `petal${index + 1}`, pieces: shiny(shape) };
}

export const tear = (name: string): Part => ({
  name,
  pieces: shiny(
    lathe('0 .09 #d8f2ff, .012 .06, .03 .02 #8fd0ff, .034 -.005, .02 -.032, 0 -.04', 12),
  ),
});
