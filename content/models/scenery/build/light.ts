// Light is worked out once, here, and kept in the colours of the points: the phone only shows it.
// Each point asks how much sky it sees (corners and leaves get deep), whether the sun reaches it
// (soft, coloured shadows) and how near the lamps are (for the night).

import {
  type V3,
  add,
  clamp,
  cross,
  distance,
  dot,
  length,
  lerp,
  mix,
  mul,
  random,
  smooth,
  sub,
  unit,
} from '../../doll/base/math.ts';
import type { Mesh } from '../clay/mesh.ts';
import { rgb } from '../clay/mesh.ts';
import { type Way } from './rays.ts';

export interface Lamp {
  at: V3;
  /** How far its light reaches. */
  reach: number;
}

export interface Weather {
  /** Towards the sun. It comes from the top left in front, as in every picture of the game. */
  sun: V3;
  light: string;
  shade: string;
  /** Colour of corners that see little sky. */
  nook: string;
  /** How far things throw shadows. */
  shadow: number;
  /** Colour of the air, where it begins to show, and how far one sees through it. */
  haze: [string, number, number];
}

export const NOON: Weather = {
  sun: unit([-0.5, 0.78, 0.62]),
  light: '#fffdf6',
  shade: '#d8cbf2',
  nook: '#a893cf',
  shadow: 9,
  haze: ['#eef1ff', 6, 42],
};

/** Between trees the air itself is bright. */
export const WOODS: Weather = {
  ...NOON,
  shade: '#dcd6ee',
  nook: '#b3abc9',
  shadow: 2.5,
  haze: ['#f6fbe2', 2.2, 8.5],
};

/** Rooms are lit from everywhere: only things near by throw shadows, and the shade is warm. */
export const INDOORS: Weather = {
  sun: unit([-0.42, 0.7, 0.75]),
  light: '#fffcf6',
  shade: '#eadcf4',
  nook: '#c4a6cf',
  shadow: 0.9,
  haze: ['#fff0f6', 4.5, 60],
};

/** A stage in its own light. */
export const EVENING: Weather = {
  ...INDOORS,
  light: '#fff6fd',
  shade: '#cfb2ee',
  nook: '#9a78cf',
  shadow: 0.35,
  haze: ['#e9b9ee', 4, 22],
};

const SKY_RAYS = 22;
const SUN_RAYS = 7;

/** Paints light, shadow and haze into the colours of a mesh. */
export function shine(mesh: Mesh, way: Way, lamps: Lamp[], weather: Weather) {
  const roll = random(7);
  const [air, begins, thins] = weather.haze;
  const [light, shade, nook, haze] = [weather.light, weather.shade, weather.nook, air].map(rgb);
  const sky = spread(SKY_RAYS);

  /** 0 in a corner, 1 in the open. */
  const openness = (from: V3, n: V3, reach: number) => {
    const [x, y] = basis(n);
    const free = sky.map(([a, b, c]) => {
      const to = add(add(mul(x, a), mul(y, b)), mul(n, c));
      const far = Math.sqrt(way(from, to, reach));
      // The ground gives back half of its light.
      return to[1] < 0 ? 0.5 + far / 2 : far;
    });
    return free.reduce((sum, x) => sum + x) / SKY_RAYS;
  };

  const sunlight = (from: V3, n: V3) => {
    const facing = smooth(-0.25, 0.7, dot(n, weather.sun));
    if (!facing) return 0;
    let reached = 0;
    for (let i = 0; i < SUN_RAYS; i++) {
      const soft: V3 = [roll() - 0.5, roll() - 0.5, roll() - 0.5];
      const to = unit(add(weather.sun, mul(soft, 0.22)));
      if (way(from, to, weather.shadow) === 1) reached++;
    }
    return (facing * reached) / SUN_RAYS;
  };

  for (const v of mesh.verts) {
    const far = length(v.p);
    // Distant things are big: their corners are wide, too.
    const scale = Math.max(1, far / 8);
    const from = add(v.p, mul(v.n, 0.02 * scale));
    const open = openness(from, v.n, 0.85 * scale);

    const lit = v.color.map((c, i) => c * light[i]) as V3;
    const color = mix(tinted(v.color, shade), lit, sunlight(from, v.n));
    const deep = mix(tinted(color, nook), color, smooth(0.1, 0.85, open));
    v.color = mix(
      deep.map((c) => clamp(c)) as V3,
      haze,
      1 - Math.exp(Math.min(0, begins - far) / thins),
    );
    v.glow = Math.max(v.glow, lamplight(v.p, v.n, lamps) * lerp(0.5, 1, open));
  }
}

/** Shaded colours keep their own hue, or green leaves would turn grey under lilac. */
function tinted(color: V3, tint: V3): V3 {
  const top = Math.max(...color);
  return color.map((c, i) => c * lerp(tint[i], c / top, 0.6 * (1 - tint[1]))) as V3;
}

function lamplight(p: V3, n: V3, lamps: Lamp[]): number {
  let sum = 0;
  for (const { at, reach } of lamps) {
    const near = clamp(1 - distance(at, p) / reach);
    if (near > 0) sum += near ** 1.5 * (0.45 + 0.55 * dot(n, unit(sub(at, p))));
  }
  return clamp(sum, 0, 0.85);
}

/** Directions over the half space, more of them straight up. */
const spread = (n: number): V3[] =>
  Array.from({ length: n }, (_, i) => {
    const up = Math.sqrt(1 - (i + 0.5) / n);
    const out = Math.sqrt(1 - up * up);
    return [Math.cos(i * 2.39996) * out, Math.sin(i * 2.39996) * out, up];
  });

function basis(n: V3): [V3, V3] {
  const x = unit(cross(Math.abs(n[1]) < 0.9 ? [0, 1, 0] : [1, 0, 0], n));
  return [x, cross(n, x)];
}
