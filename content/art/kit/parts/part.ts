import { shadow, type Picture } from '../svg.ts';
import { SHADOW } from '../tokens.ts';

/** left, top, right, bottom borders that keep their shape when the picture is stretched */
export type Slice = [number, number, number, number];

export interface Part extends Picture {
  slice?: Slice;
}

export const sliced = (p: Picture, ...slice: Slice): Part => ({ ...p, slice });

export const lift = (how: 'low' | 'mid' | 'high', body: string) => {
  const [x, y, r, a] = SHADOW[how];
  return shadow(x, y, r, SHADOW.color, a, body);
};
