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

/** Left free on each side, as a part of the picture. */
const RIM = 0.02;

const endsOf = (values: number[]) => [Math.min(...values), Math.max(...values)];

/** A camera whose picture is full of all these points; of a pair only of the left ones. */
export function portraitCamera(points: V3[], size: number, isPair: boolean): Camera {
  const ends = [0, 1, 2].map((axis) => endsOf(points.map((point) => point[axis])));
  const height = ends[1][1] - ends[1][0];
  if (isPair) ends[0][0] = ends[0][1] - height * 0.6;
  const middle = ends.map(([low, high]) => (low + high) / 2) as V3;
  const [w, h, d] = ends.map(([low, high]) => high - low);
  const distance = Math.max(w, h) / 2 / LENS + d / 2;
  const eye = add(middle, mul(FROM, distance));
  const look = (point: V3) => {
    const way = sub(point, eye);
    const far = -dot(way, FROM);
    return { x: dot(way, RIGHT) / far, y: -dot(way, UP) / far, near: 1 / far };
  };

  const seen = points.filter(([x]) => x >= ends[0][0]).map(look);
  const [left, right] = endsOf(seen.map(({ x }) => x));
  const [top, bottom] = endsOf(seen.map(({ y }) => y));
  const scale = (size * (1 - 2 * RIM)) / Math.max(right - left, bottom - top);
  return {
    pixel: distance / scale,
    turn: (n: V3): V3 => [dot(n, RIGHT), dot(n, UP), dot(n, FROM)],
    place(point: V3) {
      const { x, y, near } = look(point);
      return {
        x: size / 2 + (x - (left + right) / 2) * scale,
        y: size / 2 + (y - (top + bottom) / 2) * scale,
        near,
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

/** Metres from which people are looked at. */
const AWAY = 4;

/** Looks a girl in the face: `at` is seen at `place`, and `scale` pixels are a metre there. */
export const bustCamera = (at: V3, [left, top]: V2, scale: number): Camera => ({
  pixel: 1 / scale,
  turn: (n) => n,
  place(point) {
    const [x, y, z] = sub(point, at);
    const near = AWAY / (AWAY - z);
    return { x: left + x * scale * near, y: top - y * scale * near, near };
  },
});
