import { FRAME } from '../../portraits/sitter.ts';
import { photo } from './svg.ts';

/** A girl as she sat for her picture, with her neck at this place. */
export function drawPhoto(name: string, x: number, y: number, side: number) {
  const [left, top] = FRAME.neck;
  const k = side / FRAME.size;
  return photo(`portraits/${name}`, x - left * k, y - top * k, side);
}

/** A heroine or a villager from head to foot, 250 high times `size`, with the feet at this place. */
export function drawWhole(name: string, x: number, y: number, size: number) {
  const side = 267 * size;
  return photo(`portraits/whole-${name}`, x - side / 2, y - side * 0.955, side);
}
