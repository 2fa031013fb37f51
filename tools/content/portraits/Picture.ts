import sharp from 'sharp';
import type { V3 } from '../../../content/models/doll/base/math.ts';

/** A corner of a triangle: its place in the picture, how near it is, and what else it knows. */
export interface Corner {
  x: number;
  y: number;
  near: number;
  values: number[];
}

/** Gives the colour and how much it covers, or nothing where there is a hole. What `hides` is not seen itself. */
export type Shade = (values: number[]) => [color: V3, alpha: number] | 'hides' | undefined;

/** A picture of triangles, the nearest in front. */
export class Picture {
  readonly pixels: Uint8Array;
  private readonly near: Float32Array;

  constructor(
    readonly width: number,
    readonly height: number,
  ) {
    this.pixels = new Uint8Array(width * height * 4);
    this.near = new Float32Array(width * height);
  }

  /** As it is shown: so many pixels become one. */
  shrink(fine: number) {
    const { width, height } = this;
    const image = sharp(this.pixels, { raw: { width, height, channels: 4 } });
    return image.resize(Math.round(width / fine));
  }

  fill([a, b, c]: Corner[], shade: Shade) {
    const { width, height, near } = this;
    const area = (b.x - a.x) * (c.y - a.y) - (c.x - a.x) * (b.y - a.y);
    if (!area) return;
    const left = Math.max(0, Math.floor(Math.min(a.x, b.x, c.x)));
    const right = Math.min(width - 1, Math.ceil(Math.max(a.x, b.x, c.x)));
    const top = Math.max(0, Math.floor(Math.min(a.y, b.y, c.y)));
    const bottom = Math.min(height - 1, Math.ceil(Math.max(a.y, b.y, c.y)));
    // One list for all points, for there are millions of them.
    const values = [...a.values];
    for (let y = top; y <= bottom; y++) {
      for (let x = left; x <= right; x++) {
        const u = ((b.x - x) * (c.y - y) - (c.x - x) * (b.y - y)) / area;
        const v = ((c.x - x) * (a.y - y) - (a.x - x) * (c.y - y)) / area;
        const w = 1 - u - v;
        if (u < 0 || v < 0 || w < 0) continue;
        const i = y * width + x;
        const depth = u * a.near + v * b.near + w * c.near;
        if (depth <= near[i]) continue;
        for (let k = 0; k < values.length; k++) {
          values[k] = u * a.values[k] + v * b.values[k] + w * c.values[k];
        }
        const found = shade(values);
        if (found === 'hides') near[i] = depth;
        else if (found) this.put(i, depth, ...found);
      }
    }
  }

  private put(i: number, depth: number, color: V3, alpha: number) {
    const { pixels, near } = this;
    // What one can see through hides nothing.
    if (alpha > 0.95) near[i] = depth;
    const below = (pixels[i * 4 + 3] / 255) * (1 - alpha);
    const covered = alpha + below;
    for (let k = 0; k < 3; k++) {
      pixels[i * 4 + k] = (color[k] * 255 * alpha + pixels[i * 4 + k] * below) / covered;
    }
    pixels[i * 4 + 3] = covered * 255;
  }
}
