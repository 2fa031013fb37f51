import { Interval } from '../../engine/Interval.ts';
import { Vector3 } from '../../engine/nodes.ts';
import { Mathf } from '../Mathf.ts';

export interface Point {
  x: number;
  y: number;
}
interface Point3D extends Point {
  z: number;
}

/** Hops there: up by `height` in each of its jumps, and down again. */
export const jumpTo = (seconds: number, x: number, y: number, height: number, jumps: number) =>
  new Interval<Point>(seconds, (node) =>
    hopping(node, { x: x - node.x, y: y - node.y }, height, jumps),
  );

export const jumpBy = (seconds: number, x: number, y: number, height: number, jumps: number) =>
  new Interval<Point>(seconds, (node) => hopping(node, { x, y }, height, jumps));

/** Along a curve that these points pull: x and y of each in turn, the first where it starts. */
export const bezierTo = (seconds: number, points: readonly number[]) =>
  new Interval<Point>(seconds, (node) => {
    const xs = points.filter((_, i) => i % 2 === 0);
    const ys = points.filter((_, i) => i % 2 === 1);
    return (part) => {
      node.x = curve(xs, part);
      node.y = curve(ys, part);
    };
  });

/** In an arc that is never the same. The larger `bend`, the farther it goes astray. */
export function bezierFromTo(seconds: number, from: Point, to: Point, bend = 0.5) {
  const far = Mathf.distance(from, to) * bend;
  const angle = Mathf.random(200 * Mathf.PI) / 100;
  const x = from.x + Math.cos(angle) * far;
  const y = from.y + Math.sin(angle) * far;
  return bezierTo(seconds, [from.x, from.y, x, y, to.x, to.y]);
}

/** The same for whatever has a place in a scene: from the first point to the third, bent by the second. */
export const bezierV3To = (seconds: number, points: readonly Point3D[]) =>
  new Interval<{ position: Point3D }>(seconds, ({ position }) => {
    const axes = (['x', 'y', 'z'] as const).map((axis) => points.map((point) => point[axis]));
    return (part) => {
      position.x = curve(axes[0], part);
      position.y = curve(axes[1], part);
      position.z = curve(axes[2], part);
    };
  });

/** Where that curve is after a part of the way. */
export const bezierCurveMotionV3 = (p1: Point3D, p2: Point3D, p3: Point3D, part: number) =>
  new Vector3(
    curve([p1.x, p2.x, p3.x], part),
    curve([p1.y, p2.y, p3.y], part),
    curve([p1.z, p2.z, p3.z], part),
  );

/** Where one is after a part of a way from point to point: x and y of each in turn. */
export function lerpPath(path: readonly number[], part: number, out: Point = { x: 0, y: 0 }) {
  const last = path.length / 2 - 1;
  if (last < 0) return undefined;
  const place = last * Mathf.clamp01(part);
  const [from, to] = [Math.floor(place), Math.ceil(place)];
  out.x = Mathf.lerp(path[2 * from], path[2 * to], place - from);
  out.y = Mathf.lerp(path[2 * from + 1], path[2 * to + 1], place - from);
  return out;
}

function hopping(node: Point, way: Point, height: number, jumps: number) {
  const { x, y } = node;
  return (part: number) => {
    const hop = (part * jumps) % 1;
    node.x = x + way.x * part;
    // On the screen, up means less.
    node.y = y + way.y * part - 4 * height * hop * (1 - hop);
  };
}

/** One axis of a Bézier curve through any number of points. */
function curve(points: readonly number[], part: number): number {
  const last = points.length - 1;
  let sum = 0;
  let choose = 1;
  for (let i = 0; i <= last; i++) {
    sum += choose * (1 - part) ** (last - i) * part ** i * points[i];
    choose = (choose * (last - i)) / (i + 1);
  }
  return sum;
}
