// The shape of the head: an egg corrected by a few hand-drawn profiles.
// Faces, hair, hats and earrings all sit on this one surface.

import { TAU, type V3, add, bump, cross, mul, profile, spow, unit } from '../base/math.ts';
import type { Build } from '../body/skeleton.ts';

/** Head space: centre of the skull at 0, chin at -CHIN, crown at +CROWN. */
export const CHIN = 0.135;
export const CROWN = 0.12;

const width = profile([
  -0.135, 0.072, -0.122, 0.091, -0.105, 0.1055, -0.08, 0.1135, -0.05, 0.115, 0, 0.1145, 0.06, 0.115,
  0.12, 0.115,
]);
const front = profile([
  -0.135, 0.05, -0.12, 0.076, -0.1, 0.085, -0.07, 0.086, -0.04, 0.0885, 0, 0.095, 0.06, 0.1, 0.135,
  0.1,
]);
const back = profile([
  -0.135, 0.05, -0.11, 0.062, -0.08, 0.08, -0.04, 0.1, 0, 0.11, 0.06, 0.116, 0.135, 0.112,
]);
const centre = profile([-0.135, 0.054, -0.1, 0.03, -0.06, 0.012, 0, 0, 0.135, -0.004]);
/** Below 2 the cut is pointed, above 2 it is squarish: faces are a little flat in front. */
const SQUARE = 2.25;

const round = (y: number) => Math.sqrt(Math.max(0, 1 - (y / (y > 0 ? CROWN : CHIN)) ** 2));

/** A point of the head at azimuth `a` (0 = face, quarter turn = her left ear) and height y. */
export function onHead(a: number, y: number, lift = 0): V3 {
  const s = round(y);
  const sn = spow(Math.sin(a), 2 / SQUARE);
  const cs = spow(Math.cos(a), 2 / SQUARE);
  const c = centre(y);
  const x = width(y) * s * sn;
  const z = c + (cs > 0 ? front(y) : back(y)) * s * cs;
  if (!lift) return [x, y, z];
  return add([x, y, z], mul(headNormal([x, y, z]), lift));
}

/** Smooth outward direction, like that of a plain egg: keeps the shading of the face clean. */
export function headNormal(p: V3): V3 {
  const c = centre(p[1]);
  const d = p[2] - c > 0 ? 0.094 : 0.11;
  return unit([p[0] / 0.113 ** 2, p[1] / 0.13 ** 2, (p[2] - c * 0.6) / d ** 2]);
}

/** Depth of the face at (x, y), without the nose. */
export function faceDepth(x: number, y: number): number {
  const s = round(y);
  const w = width(y) * s;
  const k = Math.max(0, 1 - Math.abs(x / w) ** SQUARE) ** (1 / SQUARE);
  return centre(y) + front(y) * s * k;
}

/** A point of the face seen from the front, lifted off the skin by `lift`. */
export function onFace(x: number, y: number, lift = 0): V3 {
  const z = faceDepth(x, y);
  const e = 1e-3;
  const n = unit(cross([e, 0, faceDepth(x + e, y) - z], [0, e, faceDepth(x, y + e) - z]));
  return add([x, y, z], mul(n, lift));
}

export const nose = (x: number, y: number) =>
  0.0085 * bump(x, 0, 0.0075) * bump(y, -0.0655, y > -0.0655 ? 0.013 : 0.0055) +
  0.003 * bump(x, 0, 0.006) * bump(y, -0.045, 0.016);

/** Where hair begins, in mm above the middle of the skull; every wig's cap ends here. */
export const hairline = (az: number): number => hairEdge(Math.abs(az));
const hairEdge = profile([0, 62, 35, 52, 70, 5, 95, -40, 130, -78, 180, -86]);

/** From head space to model space. */
export const headToModel =
  (b: Build) =>
  (p: V3): V3 =>
    add(mul(p, b.headSize), b.skull);

export const azimuth = (p: V3) => Math.atan2(p[0], p[2]);
export const turn = (deg: number) => (deg / 360) * TAU;
