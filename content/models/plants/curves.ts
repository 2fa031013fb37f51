/** Lines and curves through points. */
import { add, clamp, lerp, mix, mul, sub, type V2, type V3 } from '../doll/base/math.ts';

/** Height over x along a line through (x, height) points. */
export function heightAt(line: V2[], x: number): number {
  const i = Math.max(
    1,
    line.findIndex(([at]) => at >= x),
  );
  const [[x0, y0], [x1, y1]] = [line[i - 1], line[i]];
  return lerp(y0, y1, clamp((x - x0) / (x1 - x0)));
}

/** A point on the smooth curve through all given ones; t runs from 0 to 1. */
export function alongCurve(points: V3[], t: number): V3 {
  const last = points.length - 1;
  const i = Math.min(last - 1, Math.floor(t * last));
  const [b, c] = [points[i], points[i + 1]];
  const a = points[i - 1] ?? sub(mul(b, 2), c);
  const d = points[i + 2] ?? sub(mul(c, 2), b);
  const k = t * last - i;
  const bend = (from: V3, to: V3) => mul(sub(to, from), 0.5);
  const [leave, arrive] = [bend(a, c), bend(b, d)];
  const step = k * k * (3 - 2 * k);
  return add(
    mix(b, c, step),
    add(mul(leave, k * (1 - k) * (1 - k)), mul(arrive, -k * k * (1 - k))),
  );
}
