// Sky, clouds and light that can be seen.

import { TAU, type V3, clamp, lerp, mix } from '../../doll/base/math.ts';
import type { Mesh } from '../clay/mesh.ts';
import { rgb, sheet } from '../clay/mesh.ts';
import { star } from '../clay/outlines.ts';
import { plate } from '../clay/shapes.ts';

/** From the top down: height of the sight line in degrees, and colour. */
type Gradient = [number, string][];
export const BLUE_SKY: Gradient = [
  [60, '#74b4fa'],
  [19, '#8ecbff'],
  [10, '#c3e4ff'],
  [4, '#ffeaf1'],
  [0, '#fff3ea'],
  [-12, '#e6e2fb'],
  [-60, '#cfd4f6'],
];

/** Straight ahead and level is 0, 0; degrees count to the right and up. */
function sightLine(right: number, up: number, far: number): V3 {
  const [a, b] = [(right * Math.PI) / 180, (up * Math.PI) / 180];
  return [Math.sin(a) * Math.cos(b) * far, Math.sin(b) * far, -Math.cos(a) * Math.cos(b) * far];
}

/** A dome with a gradient; around the sun the air is brighter. */
export function skyDome(stops: Gradient, sun: [number, number] = [-20, 20], glow = 9): Mesh {
  const colors = stops.map(([, color]) => rgb(color));
  // Most rows are where most of the sky is seen.
  const rows = [90, 70, 55, 42, 33, 26, 20, 15, 11, 8, 5, 2.5, 0, -4, -12, -30, -90];
  return sheet(28, rows.length - 1, (u, v) => {
    const [right, up] = [u * 360 - 180, rows[Math.round(v * (rows.length - 1))]];
    const below = Math.max(
      1,
      stops.findIndex(([height], i) => i === stops.length - 1 || height <= up),
    );
    const [high, low] = [stops[below - 1][0], stops[below][0]];
    const color = mix(colors[below - 1], colors[below], clamp((high - up) / (high - low)));
    const away = Math.hypot((right - sun[0]) / 1.5, up - sun[1]) / glow;
    return {
      p: sightLine(right, up, 60),
      color: mix(color, rgb('#fffbea'), Math.exp(-away * away)),
    };
  });
}

/** The band on which painted clouds drift: eight pictures around, between two heights in degrees. */
export function cloudBand([high, low] = [23.5, 1]): Mesh {
  return sheet(40, 3, (u, v) => ({
    p: sightLine(u * 360, lerp(high, low, v), 52),
    uv: [u * 8, v],
    glow: 1,
  }));
}

/** A beam of light: bright in its middle, gone at both ends. */
export function ray(from: V3, to: V3, width: number, color: string, strength: number): Mesh {
  return sheet(4, 4, (u, v) => {
    const [x, y, z] = mix(from, to, v);
    const side = (u - 0.5) * width * lerp(0.4, 1, v);
    return {
      p: [x + side, y + side * 0.35, z],
      color: rgb(color),
      glow: strength * Math.sin(Math.PI * u) * Math.sin(Math.PI * Math.min(1, v * 1.15)) ** 0.8,
    };
  });
}

/** A round soft light that faces the player. */
export function halo(at: V3, radius: number, color: string, strength: number): Mesh {
  const fine = radius > 0.08;
  return sheet(fine ? 14 : 5, fine ? 3 : 1, (u, v) => ({
    p: [at[0] + Math.sin(u * TAU) * v * radius, at[1] + Math.cos(u * TAU) * v * radius, at[2]],
    color: rgb(color),
    glow: strength * (1 - v) ** 1.6,
  }));
}

/** A four-pointed star in the direction of a sight line. */
export const sparkle = (
  right: number,
  up: number,
  size: number,
  color = '#fff3c9',
  far = 50,
): Mesh =>
  plate(star(4, size, 0.22), '#ffffff', color)
    .glow(0.9)
    .move(0, 0, -far)
    .turn(up, -right);
