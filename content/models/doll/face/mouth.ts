// The mouth: a thin smile that opens into a laugh, an "oh" or a pout.

import { type V2, clamp, lerp, mix } from '../base/math.ts';
import { Mesh, rgb } from '../base/mesh.ts';
import { type Get, MM, dab, flat, stroke } from './canvas.ts';
import type { FaceStyle } from './style.ts';

const hill = (t: number) => Math.sin(Math.PI * clamp(t));

export function drawMouth(style: FaceStyle, get: Get): Mesh {
  const { width, curve } = style.mouth;
  const [grin, open, oh, frown, pout] = [
    get('grin'),
    get('open'),
    get('oh'),
    get('frown'),
    get('pout'),
  ];
  const half = width / 2 + grin * 3.5 + open * 4 - oh * width * 0.16 - pout * width * 0.12;
  const y0 = -98 + open * 3.4 + oh * 1.4;
  const bend =
    curve + grin * 2.4 - frown * (curve + 4) - pout * (curve + 1.8) - oh * curve + open * 0.6;
  const round = (k: number) => Math.sqrt(Math.max(0, 1 - k * k));
  /** Edges of the lips at k in -1..1. */
  const topLip = (k: number) => {
    const peak = 0.7 * Math.exp(-((k / 0.16) ** 2)) * (1 - grin * 0.6);
    const sulk = pout * 0.8 * Math.cos(k * Math.PI * 2) * (1 - k * k);
    return (
      y0 + bend * (k * k - 0.45) + oh * 3.6 * round(k) - open * 0.9 * (1 - k * k) + sulk - peak
    );
  };
  const lowLip = (k: number) =>
    topLip(k) - (oh * 9.5 + open * 13.5 * (1 - 0.12 * Math.abs(k))) * round(k);
  const at = (k: number, v: number): V2 => [half * k * MM, lerp(topLip(k), lowLip(k), v) * MM];
  const part = (
    cols: number,
    rows: number,
    lift: number,
    color: string,
    place: (k: number, v: number) => V2,
  ) =>
    flat(cols, rows, lift, (u, v) => {
      const [x, y] = place(u * 2 - 1, v);
      return { x, y, color: rgb(color) };
    });

  const lip = rgb(style.mouth.lip);
  const soft = mix(rgb(style.skin), lip, 0.55);
  const m = new Mesh();
  if (style.tooth)
    m.add(
      flat(1, 2, 1.2, (u, v) => {
        const k = (style.tooth! + (u - 0.5) * 4.6 * (1 - v)) / half;
        return { x: half * k * MM, y: (topLip(k) - v * 4.4) * MM, color: rgb('#fffaf6') };
      }),
    );
  return m.add(
    // Inside, tongue and teeth.
    part(14, 3, 0.8, '#a13a55', at),
    part(10, 2, 1, '#f48a94', (k, v) => at(k * 0.72, lerp(0.58 + 0.42 * k * k, 1, v))),
    part(10, 1, 1, '#fffaf6', (k, v) => at(k * 0.84, v * 0.2)),
    // The lower lip: a breath of colour and a glint.
    dab(0, (lowLip(0) - 2.6) * MM, [half * 0.62 * MM, 0.0024], 0.7, soft, (r) => 0.6 * (1 - r * r)),
    dab(
      0.0012,
      (lowLip(0) - 2.4) * MM,
      [half * 0.2 * MM, 0.0008],
      0.9,
      [1, 1, 1],
      (r) => 0.75 * (1 - r),
    ),
    stroke(
      { n: 14, lift: 1.3, color: lip, width: (t) => 0.0024 * (0.4 + 0.6 * hill(t)) + 0.0001 },
      (t) => at(t * 2 - 1, 0),
    ),
    stroke(
      { n: 12, lift: 1.3, color: lip, width: (t) => 0.0012 * (open + oh) * hill(t) + 0.00005 },
      (t) => at(clamp(t) * 2 - 1, 1),
    ),
  );
}
