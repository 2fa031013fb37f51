// Old trees, and a bridge.

import { type V3, mix, smooth } from '../../doll/base/math.ts';
import { Path } from '../clay/Path.ts';
import { Mesh, rgb } from '../clay/mesh.ts';
import { ball, block, lathe, tube } from '../clay/shapes.ts';

/** A thick trunk with ridges and roots, 3 high. */
export function trunk(r: number, lean: number): Mesh {
  const [low, high, light] = ['#a98083', '#d4ad9a', '#ecd0ba'].map(rgb);
  // Runs from the top down, so t = 0 is the crown and t = 1 the foot, a little below the ground.
  const path = new Path([
    [0, 3.2, 0],
    [lean * 0.5, 2, 0],
    [lean, 1, 0],
    [0, -0.1, 0],
  ]);
  // For r = 0.4 the radius is 0.18 at the top and 0.54 at the foot. The last term sets in at t =
  // 0.78 and spreads the roots.
  const thick = (t: number) => r * (0.45 + 0.3 * t + 0.6 * smooth(0.78, 1, t) ** 2);
  return tube(path, thick, { rows: 18, sides: 20, color: (t) => mix(high, low, t) }).paint((v) => {
    // Five ridges around the y axis; the height in the sum makes them wind slowly up the trunk.
    const ridge = Math.sin(Math.atan2(v.p[0], v.p[2]) * 5 + v.p[1] * 1.3);
    return mix(v.color, ridge > 0 ? light : low, Math.abs(ridge) * 0.4);
  });
}

/** A little hump of planks with rails, 1.1 long in z. */
export function bridge(): Mesh {
  const m = new Mesh();
  const planks = 11;
  // A point on the hump, `up` above the planks: t runs from the front, z = 0.55, to the back, and
  // the height goes from 0.06 over 0.2 back to 0.06. Planks, rails and posts share it, so they
  // bend together.
  const at = (t: number, up: number): V3 => [
    0,
    0.06 + 0.14 * Math.sin(Math.PI * t) + up,
    0.55 - t * 1.1,
  ];
  for (let i = 0; i < planks; i++) {
    const t = (i + 0.5) / planks;
    const plank = block(0.46, 0.03, 0.095, i % 2 ? '#f0c9ae' : '#e6b89e');
    m.add(plank.turn(-Math.cos(Math.PI * t) * 20).move(...at(t, 0)));
  }
  const rail = tube(new Path([0, 0.25, 0.5, 0.75, 1].map((t) => at(t, 0.24))), 0.018, {
    sides: 6,
    color: 'pearl',
  });
  for (const t of [0.04, 0.35, 0.65, 0.96])
    rail.add(lathe('.014 .25 pearl, .016 0', 6).move(...at(t, 0)));
  rail.add(ball(0.032, 'gold').move(...at(0.04, 0.28)));
  // One rail is built at x = 0 and copied to both sides, just beyond the planks, which end at
  // 0.23.
  for (const x of [-0.24, 0.24]) m.add(rail.copy().move(x, 0, 0));
  return m;
}
