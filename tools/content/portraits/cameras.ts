import {
  add,
  cross,
  dot,
  mul,
  sub,
  unit,
  type V2,
  type V3,
} from '../../../content/models/doll/base/math.ts';

export interface Camera {
  /** Metres in a pixel. */
  pixel: number;
  /** A direction as the camera sees it. */
  turn(direction: V3): V3;
  /** Where a point is in the picture, and how near. */
  place(point: V3): { x: number; y: number; near: number };
}

/** Where the photographer stands: a little to the side. */
const FROM = unit([-0.32, 0.08, 1]);
const RIGHT = unit(cross([0, 1, 0], FROM));
const UP = cross(FROM, RIGHT);
/** Half the angle of the lens, as a slope. */
const LENS = Math.tan(Math.PI / 18);

/** A camera that has all these points in its picture; of a pair only the left one. */
export function portraitCamera(points: V3[], size: number, isPair: boolean): Camera {
  const ends = [0, 1, 2].map((axis) => {
    const all = points.map((point) => point[axis]);
    return [Math.min(...all), Math.max(...all)];
  });
  if (isPair) ends[0][0] = ends[0][1] - (ends[1][1] - ends[1][0]) * 0.6;
  const [w, h, d] = ends.map(([low, high]) => high - low);
  const middle = ends.map(([low, high]) => (low + high) / 2) as V3;
  const distance = Math.max(h, Math.hypot(w, d) * 0.96) / 2 / LENS + d / 2;
  const eye = add(middle, mul(FROM, distance));

  return {
    pixel: (distance * LENS * 2) / size,
    turn: (n: V3): V3 => [dot(n, RIGHT), dot(n, UP), dot(n, FROM)],
    place(point: V3) {
      const way = sub(point, eye);
      const far = -dot(way, FROM);
      const scale = size / 2 / (far * LENS);
      return {
        x: size / 2 + dot(way, RIGHT) * scale,
        y: size / 2 - dot(way, UP) * scale,
        near: 1 / far,
      };
    },
  };
}

/** Straight from the front, without a vanishing point: `scale` pixels to the metre, below and beside `corner`. */
export const flatCamera = (scale: number, [left, top]: V2): Camera => ({
  pixel: 1 / scale,
  turn: (n) => n,
  place: ([x, y, z]) => ({ x: (x - left) * scale, y: (top - y) * scale, near: z + 10 }),
});
