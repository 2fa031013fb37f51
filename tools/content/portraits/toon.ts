import type { Piece } from '../../../content/models/doll/base/glb.ts';
import { clamp, dot, mix, smooth, unit, type V3 } from '../../../content/models/doll/base/math.ts';
import { rgb } from '../../../content/models/doll/base/mesh.ts';

/** From the upper left, over the player's shoulder. */
const LIGHT = unit([-0.42, 0.62, 0.66]);
/** What faces this way gleams. */
const GLEAM = unit([LIGHT[0], LIGHT[1], LIGHT[2] + 1]);
const WHITE: V3 = [1, 1, 1];

interface Look {
  /** Multiplies what lies in the shade. */
  shade: V3;
  /** Where the shade begins, from 0 behind to 1 before the light. */
  edge: number;
  rim: number;
  gleam: number;
}
const look = (shade: string, edge: number, rim: number, gleam = 0): Look => ({
  shade: rgb(shade),
  edge,
  rim,
  gleam,
});

/** How each surface takes the light; the same in small as in the game. */
const LOOKS: Record<Piece['surface'], Look> = {
  skin: look('#ffc9bd', 0.44, 0.28),
  face: look('#ffc9bd', 0.34, 0.2),
  hair: look('#efc3c2', 0.46, 0.35, 0.25),
  cloth: look('#dcc6e6', 0.47, 0.22),
  satin: look('#d3c4ee', 0.48, 0.32, 0.5),
  shiny: look('#e0b8c8', 0.5, 0.5, 0.9),
  glass: look('#e6d8ff', 0.4, 0.7),
};

/** The colour of a point: `open` is how much light reaches it, `n` where it faces, seen from the camera. */
export function paint(surface: Piece['surface'], base: V3, open: number, n: V3): V3 {
  const { shade, edge, rim, gleam } = LOOKS[surface];
  const light = dot(n, LIGHT);
  const lit = smooth(edge - 0.05, edge + 0.05, light * 0.5 + 0.5 - (1 - open) * 0.6);
  const shaded: V3 = [base[0] * shade[0], base[1] * shade[1], base[2] * shade[2]];
  const shining = smooth(0.9, 0.98, dot(n, GLEAM)) * gleam * lit;
  const edgeLight = smooth(0.62, 0.86, 1 - Math.abs(n[2])) * smooth(-0.2, 0.5, n[1]) * rim;
  return mix(mix(shaded, base, lit), WHITE, clamp(shining + edgeLight));
}

/** The line around it is drawn in its own colour. */
export const ink = (base: V3): V3 => base.map((x, i) => x * x * 0.48 + [0.05, 0, 0.03][i]) as V3;
