/** What makes a plant more precious from level to level. */
import { deep, lit, type Color } from '../../art/kit/color.ts';
import { TAU, axisAngle, rad, type V3 } from '../doll/base/math.ts';
import { Mesh, mixColor, rgb } from './mesh.ts';
import type { Shape, Track } from './glb.ts';
import { bead, lathe, petal, placed, ring, tipped, turned } from './petals.ts';

const PEBBLES = ['#ffd3e0', '#fff4e6', '#d9ccff', '#fffaf2', '#c8efe0'];
const PEARLS = ['#fffaf2', '#ffe9f0'];
const GOLD = ['#ffcf5e', '#fff6dc'];

/** Seconds after which an idle clip begins again. */
const LOOP = 4;

interface Moving {
  shape: Shape;
  tracks: Track[];
}

/** Stones from level 2, dew from 3, gems and a glow from 4, gold, stars and a butterfly at 5. */
export function treasures(
  color: Color,
  level: number,
  top: number,
): { ground: Shape; moving: Moving[] } {
  const cloth = level > 1 ? mound(12) : wildSoil();
  const shiny = new Mesh();
  if (level > 1) cloth.add(necklace([PEBBLES, PEBBLES, PEARLS, GOLD][level - 2]));
  if (level > 2) shiny.add(dew([-0.13, 0.16, 0.07]), dew([0.12, 0.17, 0.08], 0.013));
  if (level > 3) {
    shiny.add(
      crystal([-0.15, 0.01, 0.1], 0.13, '#b79bff', 14, -50),
      crystal([-0.1, 0.01, 0.14], 0.08, lit(color, 0.05), 20, -20),
      crystal([0.15, 0.01, 0.1], 0.1, '#7fd8e8', 16, 50),
    );
  }
  const meshes = { cloth, ...(level > 2 && { shiny }), ...(level > 3 && { glass: glow(color) }) };
  const moving =
    level > 4 ? [starRing(top - 0.15, 0.34), butterfly([0.1, top, 0.14], '#8fc8ff')] : [];
  return { ground: { name: 'soil', meshes }, moving };
}

/** Gold along the upper rims of all petals. */
export const gilded = (mesh: Mesh): Mesh =>
  mesh.each((v) => {
    if (!v.uv) return;
    const [around, along] = v.uv;
    const rim = Math.abs(Math.cos(around * TAU)) > 0.9;
    const gold = along === 1 ? 0.8 : rim && along > 0.6 ? 0.45 : 0;
    v.color = mixColor(v.color, rgb('#ffe08a'), gold);
  });

const SOIL = ['#d09a74', '#c4845e', '#ab6b49', '#935940'];

/** A little heap of garden soil. */
const mound = (cols: number): Mesh =>
  lathe(cols, '0,0.062 0.08,0.058 0.15,0.04 0.2,0', (row) => SOIL[row]);

/** Soil with some grass around it, before there is anything more precious. */
export function wildSoil(): Mesh {
  const blade = (length: number, color: Color) =>
    petal({ length, rise: [74, 40], color, width: '0,0.1 0.4,0.13 1,0', fine: false });
  const tuft = (i: number) =>
    new Mesh().add(
      turned(blade(0.06 + 0.012 * (i % 3), '#8fe0a0'), -34),
      turned(blade(0.075, '#6fcf8d'), 20),
    );
  return mound(22).add(ring(6, (i) => placed(tuft(i), [0, 0, 0.185]), 25));
}

/** A necklace of round stones, half sunk in the ground. */
function necklace(colors: Color[]): Mesh {
  const stone = (color: Color) => {
    const shades = [lit(color, 0.35), color, deep(color, 0.14)];
    return lathe(5, '0,0.052 0.046,0.036 0.062,0', (row) => shades[row]);
  };
  return ring(10, (i) => placed(stone(colors[i % colors.length]), [0, 0, 0.21]));
}

const dew = (at: V3, size = 0.016): Mesh => bead(at, [size, size * 1.15, size], '#e4f6ff', 4, 2);

/** A pointed gem that grows out of the soil. */
function crystal(at: V3, height: number, color: Color, lean: number, side: number): Mesh {
  const gem = lathe(
    5,
    '0,1 0.24,0.72 0.2,0',
    (row) => [lit(color, 0.7), lit(color, 0.2), deep(color, 0.12)][row],
  );
  return placed(turned(tipped(gem, lean), side), at, height);
}

/** A pool of light on the ground. */
const glow = (color: Color): Mesh =>
  lathe(9, '0,0.012 0.2,0.01 0.38,0.006', () => lit(color, 0.35)).each(
    (v) => (v.light = [0.75, 0.6, 0][Math.min(2, Math.round(Math.hypot(v.p[0], v.p[2]) / 0.19))]),
  );

const star = (at: V3, size: number): Mesh => {
  const one = lathe(
    8,
    '0,0.3 0.62,0 0,-0.3',
    (row) => (row === 1 ? '#ffc94f' : '#fff3c4'),
    (u) => (Math.round(u * 8) % 2 ? 0.42 : 1.6),
  );
  return placed(tipped(one, 90), at, size);
};

/** Little stars that circle around the blossom. */
function starRing(height: number, radius: number): Moving {
  const stars = new Mesh();
  for (let i = 0; i < 3; i++) {
    const a = (i / 3) * TAU;
    stars.add(star([Math.sin(a) * radius, 0.06 * (i - 1), Math.cos(a) * radius], 0.036));
  }
  const times = [0, 1, 2, 3, 4].map((k) => (k / 4) * LOOP);
  const values = times.flatMap((t) => axisAngle([0, 1, 0], (t / LOOP) * TAU));
  return {
    shape: { name: 'stars', at: [0, height, 0], meshes: { shiny: stars } },
    tracks: [{ node: 'stars', path: 'rotation', times, values }],
  };
}

/** A butterfly that clings to the blossom, its back to the viewer, and opens and closes its wings. */
function butterfly(at: V3, color: Color, size = 0.12): Moving {
  const LEAN = 60;
  const width = '0,0 0.2,0.2 0.6,0.42 0.9,0.36 1,0';
  const part = (length: number, angle: number, shade: Color) =>
    turned(
      petal({ length, rise: [0, 0], color: shade, foot: deep(shade, 0.3), width, fine: false }),
      angle,
    );
  const body = bead([0, 0, 0], [0.07, 0.07, 0.4], '#8a5a7c', 4, 2);
  const wing = {
    satin: placed(
      tipped(new Mesh().add(part(1.05, 124, color), part(0.78, 62, lit(color, 0.3)), body), LEAN),
      [0, 0, 0],
      size,
    ),
  };
  const times = [0, 0.5, 0.9, 1.3, 1.7, 3, LOOP];
  const open = [12, 62, 14, 66, 14, 44, 12];
  const spine: V3 = [0, -Math.sin(rad(LEAN)), Math.cos(rad(LEAN))];
  // The left wing is the right one turned over.
  const flap = (node: string, angle: (deg: number) => number): Track => ({
    node,
    path: 'rotation',
    times,
    values: open.flatMap((deg) => axisAngle(spine, rad(angle(deg)))),
  });
  return {
    shape: {
      name: 'butterfly',
      at,
      children: ['wing_r', 'wing_l'].map((name) => ({ name, meshes: wing })),
    },
    tracks: [flap('wing_r', (deg) => deg), flap('wing_l', (deg) => 180 - deg)],
  };
}
