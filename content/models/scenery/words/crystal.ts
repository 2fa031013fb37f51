// Crystals, and flowers made of them.

import { TAU, type V3, lerp, mix, unit } from '../../doll/base/math.ts';
import { between, roll } from '../clay/luck.ts';
import { Mesh, rgb, sheet } from '../clay/mesh.ts';
import { ball } from '../clay/shapes.ts';

export type Gem = [foot: string, body: string, tip: string];
export const ROSE_GEM: Gem = ['#ff8fc0', '#ffc4e0', '#fff3fb'];
export const SKY_GEM: Gem = ['#7fb4ff', '#bfe0ff', '#f6fdff'];
export const LILAC_GEM: Gem = ['#9b7df0', '#d2bfff', '#fbf6ff'];

/** A pointed prism, 1 high. Each face has a light of its own, which is what makes it sparkle. */
function crystal(gem: Gem): Mesh {
  const m = new Mesh();
  const [foot, body, tip] = gem.map(rgb);
  const rings = [
    { r: 0.006, y: 1, color: tip },
    { r: 0.14, y: 0.72, color: mix(body, tip, 0.35) },
    { r: 0.1, y: 0, color: foot },
  ];
  for (let i = 0; i < 6; i++) {
    const light = between(0.82, 1.18);
    const face = sheet(1, 2, (u, v) => {
      const { r, y, color } = rings[v * 2];
      const a = ((i + u) / 6) * TAU;
      return {
        p: [Math.sin(a) * r, y, Math.cos(a) * r],
        color: color.map((c) => Math.min(1, c * light)) as V3,
      };
    });
    m.add(face);
  }
  return m;
}

/** Crystals that grow out of one spot, the tallest `h` high. */
export function cluster(h: number, gems: Gem[], count = 6): Mesh {
  const m = crystal(gems[0]).size(h);
  for (let i = 1; i < count; i++) {
    const a = (i / count) * TAU + roll();
    const [x, z] = [Math.sin(a), Math.cos(a)];
    const lean = between(0.25, 0.75);
    m.add(
      crystal(gems[i % gems.length]).planted([x * lean * h * 0.25, 0, z * lean * h * 0.25], {
        out: unit([x * lean, 1, z * lean]),
        size: h * between(0.35, 0.8),
        twist: roll() * 60,
      }),
    );
  }
  return m;
}

/** A petal of coloured glass from the origin upwards, bent outwards at the tip. Looks to +z. */
export function glassPetal(h: number, w: number, gem: Gem, bend = 0.35): Mesh {
  const [foot, body, tip] = gem.map(rgb);
  return sheet(6, 9, (u, v) => {
    const up = 1 - v;
    const side = u * 2 - 1;
    const half = w * 0.5 * Math.sin(Math.PI * (0.08 + 0.92 * up) ** 0.72) ** 0.75;
    const rim = Math.max(Math.abs(side) ** 3, up ** 4) * 0.75;
    const vein = Math.max(0, 1 - Math.abs(side) * 7) * 0.25;
    return {
      p: [
        side * half,
        up * h * (1 - bend * 0.25 * up),
        0.3 * half * side * side - bend * h * up * up * 0.5,
      ],
      color: mix(mix(foot, body, up ** 0.8), tip, Math.max(rim, vein)),
    };
  });
}

/** An open flower of glass petals, about 1 in radius, looking up. */
export function crystalFlower(gems: Gem[]): Mesh {
  const m = new Mesh();
  gems.forEach((gem, ring) => {
    const count = 5 + ring;
    const k = ring / gems.length;
    for (let i = 0; i < count; i++) {
      const petal = glassPetal(lerp(0.5, 1, k), lerp(0.42, 0.62, k), gem, 0.5);
      m.add(petal.turn(-18 - ring * 24).turn(0, ((i + ring * 0.5) / count) * 360));
    }
  });
  for (let i = 0; i < 7; i++) {
    m.add(
      ball(0.04, '#ffe08a', 6, 4)
        .glow(0.9)
        .move(between(-0.1, 0.1), between(0.18, 0.28), between(-0.1, 0.1)),
    );
  }
  return m;
}
