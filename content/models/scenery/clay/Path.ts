import { type V3, clamp, distance, mix, mul, sub, unit } from '../../doll/base/math.ts';

/**
 * A smooth curve through points; `at(t)` runs at even speed for t in 0..1. That of dolls rounds in another
 * way, and in a finely lit place the last digit decides whether a ray of light passes by a leaf.
 */
export class Path {
  private samples: V3[] = [];
  /** How far it is to each sample. */
  private reach: number[] = [0];

  constructor(points: V3[], steps = 24) {
    // Both ends run straight on.
    const last = points.length - 1;
    const before = sub(mul(points[0], 2), points[1]);
    const after = sub(mul(points[last], 2), points[last - 1]);
    const all = [before, ...points, after];
    for (let i = 0; i < last; i++) {
      const [a, b, c, d] = all.slice(i, i + 4);
      for (let k = i ? 1 : 0; k <= steps; k++) this.samples.push(between(a, b, c, d, k / steps));
    }
    for (let i = 1; i < this.samples.length; i++) {
      this.reach.push(this.reach[i - 1] + distance(this.samples[i], this.samples[i - 1]));
    }
  }

  at(t: number): V3 {
    const want = clamp(t) * this.reach[this.reach.length - 1];
    const i = Math.max(
      1,
      this.reach.findIndex((far) => far >= want),
    );
    const [from, to] = [this.reach[i - 1], this.reach[i]];
    return mix(this.samples[i - 1], this.samples[i], (want - from) / (to - from || 1));
  }

  tangent(t: number): V3 {
    return unit(sub(this.at(t + 0.01), this.at(t - 0.01)));
  }
}

/** From b to c on a curve that comes from a and goes on to d. */
function between(a: V3, b: V3, c: V3, d: V3, t: number): V3 {
  const along = (a: number, b: number, c: number, d: number) =>
    b + 0.5 * t * (c - a + t * (2 * a - 5 * b + 4 * c - d + t * (3 * (b - c) + d - a)));
  return [0, 1, 2].map((k) => along(a[k], b[k], c[k], d[k])) as V3;
}
