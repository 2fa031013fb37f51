// The whole drawing of a face in one mood.

import { clamp, lerp, mix, smooth } from '../base/math.ts';
import { Mesh, WHITE, rgb } from '../base/mesh.ts';
import { type Get, MM, type Mood, dab, stroke } from './canvas.ts';
import { drawEye } from './eye.ts';
import { drawMouth } from './mouth.ts';
import { type FaceStyle, reshape } from './style.ts';

export function drawFeatures(style: FaceStyle, mood: Mood): Mesh {
  const get: Get = (k) => mood[k] ?? 0;
  const m = new Mesh();
  for (const s of [1, -1]) m.add(drawCheek(style, get, s));
  for (const s of [1, -1]) m.add(drawEye(style, get, s));
  for (const s of [1, -1]) m.add(drawBrow(style, get, s));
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
  const size = 1 + 0.18 * shy;
  const m = new Mesh().add(
    dab(
      0.0615 * s,
      -0.0785,
      [0.0235 * size, 0.0138 * size],
      0.3,
      color,
      (r) => 0.55 * (1 - r * r) ** 2,
    ),
    dab(0.0685 * s, -0.0715, [0.0042, 0.0026], 0.45, WHITE, (r) => 0.6 * (1 - r)),
  );
  // Little strokes that appear when she is shy.
  for (let i = 0; i < 3; i++) {
    const x = (0.055 + i * 0.008) * s;
    const width = (t: number) => 0.0016 * shy * (1 - (2 * t - 1) ** 2 * 0.7);
    m.add(
      stroke(
        { n: 3, lift: 0.6, color: mix(color, rgb('#e0506a'), 0.5), alpha: 0.75, width },
        (t) => [x + (t - 0.5) * 0.004 * shy, -0.079 + (t - 0.5) * 0.0095 * shy],
      ),
    );
  }
  for (const [x, y] of style.freckles
    ? [
        [48, -71],
        [55, -67],
        [60, -73],
        [52, -78],
        [67, -70],
      ]
    : []) {
    m.add(dab(x * MM * s, y * MM, [0.0011, 0.0011], 0.5, rgb(style.freckles!), () => 0.7));
  }
  if (s > 0 && style.mark)
    m.add(
      dab(style.mark[0] * MM, style.mark[1] * MM, [0.0016, 0.0016], 0.5, rgb('#5a3038'), () => 0.9),
    );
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
    const y = e.y + e.up + 13 + b.arch * (1 - (2 * k) ** 2) + b.tilt * k + feeling;
    return [(e.x - 1 + k * b.length) * MM * s, y * MM];
  });
}
