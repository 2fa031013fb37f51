// One eye, from the white up to the lashes.

import { type V2, clamp, lerp, mix, profile, smooth } from '../base/math.ts';
import { Mesh, rgb } from '../base/mesh.ts';
import { type Get, MM, flat, stroke } from './canvas.ts';
import { type FaceStyle, complexion } from './style.ts';

/** Everything about one eye in one mood: lid edges as heights over x (mm from its centre). */
function lids(style: FaceStyle, get: Get, s: number) {
  const e = style.eye;
  const close = get(s > 0 ? 'closeL' : 'closeR');
  const happy = get(s > 0 ? 'smileL' : 'smileR');
  const wide = get('wide');
  const corner = e.up * (0.08 + 0.3 * style.corner);
  const top = profile([
    -e.inner,
    -5,
    -e.inner * 0.8,
    e.up * 0.4,
    -e.inner * 0.34,
    e.up * 0.9,
    e.outer * 0.14,
    e.up,
    e.outer * 0.62,
    e.up * (0.8 + 0.08 * style.corner),
    e.outer,
    corner,
  ]);
  const low = profile([
    -e.inner,
    -5,
    -e.inner * 0.62,
    -e.down * 0.8,
    0,
    -e.down,
    e.outer * 0.52,
    -e.down * 0.84,
    e.outer * 0.86,
    lerp(-e.down * 0.4, corner, 0.3),
    e.outer,
    corner,
  ]);
  const half = (e.inner + e.outer) / 2;
  const middle = (e.outer - e.inner) / 2;
  const off = (x: number) => Math.abs((x - middle) / half);
  /** Asleep the line sags, laughing it arches. */
  const shut = (open: number, x: number) => {
    const closed = -e.down * 0.52 - 5.5 * (1 - off(x) ** 2) + 1.5;
    const arch = -e.down * 0.55 + 12 * (1 - off(x) ** 2.2);
    return open + close * (closed - open) + happy * (arch - open);
  };
  return {
    close,
    happy,
    wide,
    top,
    low,
    upper: (x: number) =>
      shut(top(x) + wide * 2.2 * smooth(-e.inner, 0, x) * smooth(e.outer, 0, x), x),
    lower: (x: number) => shut(low(x) - wide * 0.8, x),
  };
}

export function drawEye(style: FaceStyle, get: Get, s: number): Mesh {
  const e = style.eye;
  const lid = lids(style, get, s);
  const put = (x: number, y: number): V2 => [(e.x + x) * MM * s, (e.y + y) * MM];
  const spot = (x: number, y: number) => ({ x: (e.x + x) * MM * s, y: (e.y + y) * MM });
  const span = (t: number) => lerp(-e.inner, e.outer, t);
  const lash = rgb(style.lash.color);
  const m = new Mesh();

  // The white, in the shade of the lashes.
  m.add(
    flat(10, 3, 0.6, (u, v) => {
      const x = span(u);
      const color = mix(rgb('#cfd3ee'), rgb('#ffffff'), smooth(0.12, 0.55, v));
      return { ...spot(x, lerp(lid.top(x) + 3, lid.low(x) - 2, v)), color };
    }),
  );

  // Iris: a curved picture that may look around; its top always hides under the lid.
  const size = 1 - 0.2 * get('small');
  const gx = get('lookX') * 5 * s - 0.4;
  const gy = get('lookY') * 3.4 + (e.up - e.down) * 0.5;
  const [w, h] = [style.iris.width * size, style.iris.height * size];
  m.add(
    flat(6, 6, 0.85, (u, v) => ({
      ...spot(gx + (u - 0.5) * w, gy + (0.5 - v) * h),
      uv: [s > 0 ? u * 0.5 : (1 - u) * 0.5, v],
    })),
    // Shade thrown by the upper lid.
    flat(10, 2, 1.05, (u, v) => {
      const x = span(u);
      const up = lid.upper(x);
      const y = lerp(up, Math.max(lid.lower(x), up - 12), v);
      return { ...spot(x, y), color: rgb('#3f2f66'), alpha: 0.5 * (1 - v) };
    }),
    // Sparkle, the same way round in both eyes.
    flat(4, 4, 1.25, (u, v) => ({
      ...spot(gx * 0.85 + (u - 0.5) * w * 1.02 * s, gy * 0.9 + (0.5 - v) * h * 1.02),
      uv: [0.5 + u * 0.48, v * 0.91],
    })),
  );

  // Skin that covers the eye above and below the opening.
  const cover = (edge: (x: number) => number, far: (x: number) => number) =>
    flat(14, 2, 1.5, (u, v) => {
      const x = lerp(-e.inner - 3.5, e.outer + 3.5, u);
      const p = spot(x, lerp(edge(clamp(x, -e.inner, e.outer)), far(x), v));
      return { ...p, color: complexion(style, p.x, p.y) };
    });
  m.add(
    cover(lid.lower, (x) => -e.down - 12 + 0.006 * x * x),
    cover(lid.upper, (x) => e.up + 10 - 0.006 * x * x),
  );
  return m.add(lowerLashes(), fold(), upperLashes(), ...spikes());

  function lowerLashes() {
    const open = (1 - lid.happy) * (1 - lid.close * 0.9);
    const width = (t: number) => 0.0014 * (0.2 + 0.8 * t) * open;
    const color = mix(lash, rgb('#c26a5a'), 0.35);
    return stroke({ n: 10, lift: 1.7, color, alpha: 0.8, width }, (t) => {
      const x = lerp(-e.inner * 0.4, e.outer, t);
      return put(x, lid.lower(x) - 0.3);
    });
  }

  /** The fold of the upper lid. */
  function fold() {
    const width = (t: number) => 0.0012 * Math.sin(Math.PI * clamp(t * 0.9 + 0.08)) + 0.0001;
    const color = mix(rgb(style.skin), rgb('#a8506a'), 0.42);
    const shut = Math.max(lid.close, lid.happy) * 0.55;
    return stroke({ n: 10, lift: 1.7, color, alpha: 0.85, width }, (t) => {
      const x = lerp(-e.inner * 0.6, e.outer * 0.9, t);
      return put(x, lerp(lid.top(x) + 6.8, lid.upper(x) + 7.4, shut) + lid.wide * 0.8);
    });
  }

  /** One heavy brush stroke that lifts off at the outer corner. */
  function lashLine(t: number): V2 {
    const x = lerp(-e.inner - 0.3, e.outer + 2 + 3.4 * style.lash.wing, t);
    const w = Math.max(0, t - 0.84) / 0.16;
    const lift = lerp(lerp(1 + 2.6 * style.lash.wing, -2.6, lid.close), -1.4, lid.happy);
    return put(x, lid.upper(Math.min(x, e.outer)) + w * w * lift + 0.8);
  }

  function upperLashes() {
    const width = (t: number) => {
      const body = 0.24 + 0.76 * smooth(0.02, 0.62, t);
      return style.lash.width * MM * body * smooth(1.02, 0.8, t) * smooth(-0.06, 0.1, t) + 0.00015;
    };
    return stroke({ n: 18, lift: 1.9, color: lash, width }, lashLine);
  }

  function spikes() {
    return Array.from({ length: style.lash.spikes }, (_, i) => {
      const length = (5.8 - i * 0.9) * MM;
      const open = lerp(0.6 + i * 0.26, -0.75 + i * 0.12, lid.close);
      const angle = lerp(open, -0.25 + i * 0.2, lid.happy);
      const [bx, by] = lashLine(0.9 - i * 0.1);
      const width = (t: number) => 0.0025 * (1 - t) ** 0.8 + 0.0001;
      return stroke({ n: 4, lift: 1.9, color: lash, width }, (t) => [
        bx + Math.cos(angle + t * 0.35) * length * t * s,
        by + Math.sin(angle + t * 0.35) * length * t,
      ]);
    });
  }
}
