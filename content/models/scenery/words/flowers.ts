// Flowers look upwards and are about 1 in radius; `planted` puts them where they belong.

import type { Path } from '../clay/Path.ts';
import { TAU, type V3, add, clamp, mix, mul, unit } from '../../doll/base/math.ts';
import { between, pick, roll, wander } from '../clay/luck.ts';
import { Mesh, rgb, sheet } from '../clay/mesh.ts';
import { round } from '../clay/outlines.ts';
import { ball, plate } from '../clay/shapes.ts';
import { leaf, vine } from './leaves.ts';

/**
 * From the foot of the petal to its edge. `rose` blends deep to full over the inner half and full
 * to rim over the outer one.
 */
export type Petals = [deep: string, full: string, rim: string];

/**
 * Samples and the bouquet choose from this list by position, so a new palette does least harm at
 * the end.
 */
export const ROSES: Petals[] = [
  ['#e2497d', '#ff8fb0', '#ffd3dc'],
  ['#f07f94', '#ffb9c2', '#fff0ee'],
  ['#f3a58a', '#ffd2bd', '#fff6e8'],
  ['#ee9fb8', '#ffe3ea', '#ffffff'],
  ['#c62f6c', '#f76a99', '#ffb3c8'],
];

/** A flower catches the light as one cup, not petal by petal. */
const asCup = (m: Mesh) => m.each((v) => (v.n = unit([v.p[0] * 0.7, 0.8, v.p[2] * 0.7])));

/** Rings of petals around a rolled heart; `fine` for close-ups. */
export function rose([deep, full, rim]: Petals, fine = false): Mesh {
  const [d, f, r] = [deep, full, rim].map(rgb);
  const m = new Mesh();
  const rings = [
    { petals: 5, radius: 1, height: 0.16, curl: 0.16 },
    { petals: 5, radius: 0.76, height: 0.46, curl: 0.1 },
    { petals: 3, radius: 0.46, height: 0.62, curl: 0.04 },
  ];
  rings.forEach(({ petals, radius, height, curl }, ring) => {
    for (let i = 0; i < petals; i++) {
      // The second ring is shifted by half a petal, 36 degrees, so that its petals stand over the
      // gaps of the first.
      const middle = ((i + ring * 0.5) / petals) * TAU;
      // One row has points at v = 0 and v = 1 alone, so a plain rose runs straight from `deep` to
      // `rim`. With two rows v = 0.5 comes in, and with it the colour `full` and a rounder bend.
      const petal = sheet(2, fine ? 2 : 1, (u, v) => {
        const side = (u - 0.5) * 2;
        // Half the angle that the petal covers. With five petals it grows from about 24 degrees at
        // the foot to 46 at the edge; an even share would be 36, so neighbours overlap.
        const wide = (TAU / petals) * 0.66 * (0.5 + 0.5 * Math.sin(v * Math.PI * 0.62));
        const out = radius * (0.25 + 0.75 * v) * (1 - 0.1 * side * side * v);
        const rise = height * Math.sin(Math.min(1, v * 1.25) * Math.PI * 0.5);
        // The petal is at full height from v = 0.8 on, and the curl bends it down again beyond v =
        // 0.6. At the edge the whole `curl` is taken off: the outer ring ends at 0.16 - 0.16 = 0
        // in its middle and at -0.08 in its corners.
        const up = rise - curl * Math.max(0, v - 0.6) * 2.5 - 0.08 * side * side * v;
        const a = middle + side * wide;
        return {
          p: [Math.sin(a) * out, up, Math.cos(a) * out],
          color: v < 0.5 ? mix(d, f, v * 2) : mix(f, r, v * 2 - 1),
        };
      });
      m.add(petal);
    }
  });
  m.add(ball([0.24, 0.3, 0.24], (n) => mix(d, f, clamp(n[1])), 5, 3).move(0, 0.42, 0));
  // Must come while the flower is still at the origin and looks up, because the new normals are
  // worked out from the positions: straight up in the middle, about 41 degrees outwards at radius
  // 1.
  return asCup(m);
}

/** A rose from far away: two nested cups. */
export function bud([deep, full, rim]: Petals): Mesh {
  const cup = (sides: number, r: number, y: number, middle: string, edge: string) =>
    plate(round(sides, r), middle, edge, -0.22).turn(-90).move(0, y, 0);
  // The cups are joined first, so that both are lit as a single flower.
  return asCup(cup(8, 1, 0.3, full, rim).add(cup(5, 0.52, 0.5, deep, full)));
}

/** Five simple petals and a dot: the flower of meadows and hedges. */
export function daisy(color: string, heart = '#ffd667', fine = false): Mesh {
  const m = new Mesh();
  const [c, h] = [color, heart].map(rgb);
  for (let i = 0; i < 5; i++) {
    const a = (i / 5) * TAU;
    m.add(
      leaf({
        at: [0, 0, 0],
        along: [Math.cos(a), 0.18, Math.sin(a)],
        out: [0, 1, 0],
        size: 1,
        width: 0.95,
        colors: [mix(c, h, 0.35), c],
        fine,
      }),
    );
  }
  // Close up the dot is a real dome; from afar a flat pentagon will do, laid down to look up like
  // the petals.
  const dot = fine ? ball([0.26, 0.2, 0.26], heart, 7, 4) : plate(round(5, 0.24), heart).turn(-90);
  return m.add(dot.move(0, fine ? 0.1 : 0.2, 0));
}

interface GarlandOptions {
  leaves?: number;
  roses?: number;
  size?: number;
}

/** Leaves and roses along a path: arches, rails, strings. `out` says where the flowers look. */
export function garland(
  path: Path,
  thick: number,
  out: (p: V3) => V3,
  { leaves = 60, roses = 8, size = 0.08 }: GarlandOptions = {},
): Mesh {
  const m = vine(path, thick, out, leaves, size);
  // Made once for each palette and used again along the path. `rose` is wrapped because map also
  // passes the index, which would land in `fine`; `bud` has a single parameter.
  const [large, small] = [ROSES.map((petals) => rose(petals)), ROSES.map(bud)];
  for (let i = 0; i < roses; i++) {
    // Each rose keeps to the middle half of its own stretch of the path, so they look scattered
    // but don't bunch up. With 8 roses the first lies between 0.03 and 0.09.
    const p = path.at((i + between(0.25, 0.75)) / roses);
    const n = unit(add(out(p), mul(wander(), 0.7)));
    // Between 0.55 and 1.15, leaning towards small. The small ones, up to 0.72, become buds, which
    // need far fewer faces; a roll of about 0.35 is the dividing line.
    const r = 0.55 + 0.6 * roll() ** 1.2;
    const kind = pick(r > 0.72 ? large : small);
    m.add(
      kind.planted(add(p, mul(n, thick * 0.8)), { out: n, size: size * r, twist: roll() * 360 }),
    );
  }
  return m;
}
