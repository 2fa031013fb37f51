// The seven colours that were borrowed and given back.

import type { V3 } from './math.ts';
import { mixColor, rgb } from './mesh.ts';

export const SEVEN = [
  '#ff7f92',
  '#ffad62',
  '#ffdc66',
  '#8fdc8c',
  '#74d3ea',
  '#8fa2fa',
  '#d893f2',
] as const;

/** The colour at a part of the way around; one melts into the next. */
export function spectrum(turn: number): V3 {
  const k = (((turn % 1) + 1) % 1) * SEVEN.length;
  const i = Math.floor(k);
  return mixColor(rgb(SEVEN[i]), rgb(SEVEN[(i + 1) % SEVEN.length]), k - i);
}
