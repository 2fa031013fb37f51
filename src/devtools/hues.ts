/** Each part from 0 to 1. */
type Color = readonly [red: number, green: number, blue: number];

const KEYS: Color[] = [
  [1, 0, 0],
  [1, 1, 0],
  [0, 1, 0],
  [0, 1, 1],
  [0, 0, 1],
  [1, 0, 1],
  [1, 0, 0],
];

/** All colours in a circle, from 0 to 1. */
export function hueAt(part: number): Color {
  const end = Math.min(6, Math.max(1, Math.ceil(part * 6)));
  const t = part * 6 - end + 1;
  return mix(KEYS[end - 1], KEYS[end], t);
}

/** From white to the hue, and down to black. */
export const shadeAt = (hue: Color, x: number, y: number): Color =>
  mix(mix([1, 1, 1], hue, x), [0, 0, 0], y);

function mix(from: Color, to: Color, t: number): Color {
  const part = (i: 0 | 1 | 2) => Math.max(0, Math.min(1, from[i] * (1 - t) + to[i] * t));
  return [part(0), part(1), part(2)];
}
