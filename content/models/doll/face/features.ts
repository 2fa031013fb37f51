// The whole drawing of a face in one mood.

import { type V2, clamp, lerp, mix, smooth } from '../base/math.ts';
import { Mesh, WHITE, rgb } from '../base/mesh.ts';
import { type Get, MM, type Mood, dab, stroke } from './canvas.ts';
import { drawEye } from './eye.ts';
import { drawMouth } from './mouth.ts';
import { type FaceStyle, reshape } from './style.ts';

/** Pieces of what is small and of one colour. */
const SPOT: V2 = [10, 1];
/** From the middle of the face and from the cheek, in millimetres. */
const FRECKLES = [
  [48, 4],
  [56, 7],
  [61, 2],
  [53, -2],
  [69, 5],
];

export function drawFeatures(style: FaceStyle, mood: Mood): Mesh {
  const get: Get = (k) => mood[k] ?? 0;
  const m = new Mesh();
  for (const s of [1, -1]) m.add(drawEye(style, get, s));
  // Lids are skin, and would cover cheeks and freckles.
  for (const s of [1, -1]) m.add(drawCheek(style, get, s));
  for (const s of [1, -1]) m.add(drawBrow(style, get, s));
  for (const [at, size, color] of style.paint ?? [])
    m.add(
      dab(at[0] * MM, at[1] * MM, [size[0] * MM, size[1] * MM], 1.75, rgb(color), () => 0.85, SPOT),
    );
  m.add(drawNose(style), drawMouth(style, get));
  return m.each((v) => (v.p = reshape(style, v.p)));
}

/** A hint of a nose: one soft dab of shade and one of light. */
function drawNose(style: FaceStyle): Mesh {
  const shade = mix(rgb(style.skin), rgb('#d0604f'), 0.55);
  const fine = (t: number) => 0.0017 * Math.sin(Math.PI * clamp(t)) + 0.0001;
  const tickled = style.nose
    ? [dab(0, -0.069, [0.0105, 0.0075], 0.8, rgb(style.nose), (r) => 0.5 * (1 - r * r))]
    : [];
  return new Mesh().add(
    ...tickled,
    stroke({ n: 5, lift: 0.9, color: shade, alpha: 0.75, width: fine }, (t) => [
      lerp(-0.0032, 0.0032, t),
      -0.0717 + 0.0012 * (2 * t - 1) ** 2,
    ]),
    stroke({ n: 4, lift: 0.9, color: WHITE, alpha: 0.75, width: (t) => fine(t) * 1.25 }, (t) => [
      0.0006,
      lerp(-0.057, -0.0655, t),
    ]),
  );
}

function drawCheek(style: FaceStyle, get: Get, s: number): Mesh {
  const shy = get('blush');
  const color = rgb(style.blush);
  const size = (1 + 0.18 * shy) * (style.cheeks ?? 1);
  // Right below the eye, however large that is.
  const y = (style.eye.y - style.eye.down - 9) * MM;
  const m = new Mesh().add(
    dab(0.064 * s, y, [0.0245 * size, 0.0155 * size], 1.55, color, (r) => 0.6 * (1 - r * r) ** 2),
    dab(0.0715 * s, y + 0.0045, [0.0038, 0.0024], 1.6, WHITE, (r) => 0.6 * (1 - r)),
  );
  // Little strokes that appear when she is shy.
  for (let i = 0; i < 3; i++) {
    const x = (0.056 + i * 0.008) * s;
    const width = (t: number) => 0.0016 * shy * (1 - (2 * t - 1) ** 2 * 0.7);
    m.add(
      stroke(
        { n: 3, lift: 1.65, color: mix(color, rgb('#e0506a'), 0.5), alpha: 0.75, width },
        (t) => [x + (t - 0.5) * 0.004 * shy, y + (t - 0.5) * 0.0095 * shy],
      ),
    );
  }
  for (const [x, up] of style.freckles ? FRECKLES : []) {
    const place = [x * MM * s, y + up * MM] as const;
    m.add(dab(...place, [0.0015, 0.0015], 1.65, rgb(style.freckles!), () => 0.7, SPOT));
  }
  if (s > 0 && style.mark) {
    const [x, up] = style.mark;
    m.add(dab(x * MM, up * MM, [0.0016, 0.0016], 1.65, rgb('#5a3038'), () => 0.9, SPOT));
  }
  return m;
}

function drawBrow(style: FaceStyle, get: Get, s: number): Mesh {
  const b = style.brow;
  const e = style.eye;
  const width = (t: number) => b.width * MM * smooth(-0.12, 0.2, t) * smooth(1.06, 0.3, t) + 0.0002;
  return stroke({ n: 12, lift: 1.4, color: rgb(b.color), alpha: 0.92, width }, (t) => {
    const k = t - 0.5;
    const feeling =
      get('browUp') * 4 + get('browSad') * (5 - t * 10) + get('browAngry') * (t * 9 - 7.5);
    const y = e.y + e.up + 8.5 + b.arch * (1 - (2 * k) ** 2) + b.tilt * k + feeling;
    return [(e.x - 1 + k * b.length) * MM * s, y * MM];
  });
}
