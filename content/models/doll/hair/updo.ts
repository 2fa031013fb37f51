// Hair gathered in a knot, and the tail that hangs from it.

import { TAU, type V3, add, clamp, length, lerp, mix, mul, smooth } from '../base/math.ts';
import { sheet } from '../base/mesh.ts';
import { hairline, onHead } from '../face/head.ts';
import { type Pin, type Wig, pin } from './wig.ts';

/** A point above the skull in the direction of `p`. */
function overSkull(p: V3, lift: number): V3 {
  const [x, y, z] = [
    p[0] / 0.1155,
    p[1] / (p[1] > 0 ? 0.12 : 0.135),
    p[2] / (p[2] > 0 ? 0.098 : 0.113),
  ];
  return mul(p, 1 / Math.hypot(x, y, z) + lift / 1000 / length(p));
}

/**
 * Hair combed from the hairline to a knot, in fine ridges. With `half`, only from one side of a
 * parting down the middle.
 */
export function gather(
  w: Wig,
  knot: Pin,
  o: { ridges?: number; half?: boolean; lift?: number } = {},
) {
  const { ridges = o.half ? 17 : 30, lift = 15 } = o;
  const s = Math.sign(knot[0]) || 1;
  const to = pin(knot);
  const border = (u: number): V3 => {
    if (!o.half) return onHead(u * TAU, hairline(u * 360 > 180 ? u * 360 - 360 : u * 360) / 1000);
    if (u < 0.55) return onHead((s * u * Math.PI) / 0.55, hairline((u / 0.55) * 180) / 1000);
    // Back over the crown, a little beyond the parting, so that no gap shows there.
    const a = lerp(-0.8, Math.PI - 0.62, (u - 0.55) / 0.45);
    return [-0.004 * s, Math.sin(a) * 0.12, -Math.cos(a) * 0.1];
  };
  const isParted = (u: number) => o.half && u > 0.55;
  const m = sheet(
    ridges * 3,
    9,
    (u, v) => {
      const ridge = Math.abs(Math.sin(Math.PI * u * ridges)) ** 0.6;
      const t = v ** 0.85;
      const high =
        lerp(7, lift, smooth(0, 0.25, t)) + 5 * ridge * Math.sin(Math.PI * Math.min(1, t + 0.1));
      // Towards a low knot, the hair of the forehead goes over the crown, not through the face.
      const from = border(u);
      const detour =
        to[1] < 0.02 ? 0.13 * smooth(-0.06, 0.08, from[2]) * Math.sin(Math.PI * t ** 0.8) : 0;
      return {
        p: overSkull(add(mix(from, to, t), [0, detour, 0]), high),
        uv: [u * ridges * 0.5, t * 0.6],
        color: w.colorAt(0.1 + 0.45 * t),
        light: (0.62 + 0.38 * ridge) * (isParted(u) ? lerp(0.62, 1, smooth(0, 0.14, t)) : 1),
        line: 0.4,
      };
    },
    { wrap: true, flip: o.half && s < 0 },
  );
  w.finest.add(w.settle(m, 0.5).skin(() => [['Bip001 Head', 1]]));
  w.isCombed = true;
}

/** Tresses gathered in one place: a full tail of several locks that part towards the end. */
export function tail(
  w: Wig,
  knot: Pin,
  o: {
    end: number;
    out: number;
    width: number;
    locks: number;
    waves?: number;
    curl?: number;
    chain: string;
  },
) {
  const [az, y, lift] = knot;
  const s = Math.sign(az) || 1;
  for (let i = 0; i < o.locks; i++) {
    const k = o.locks > 1 ? i / (o.locks - 1) - 0.5 : 0;
    const phase = i * 0.37;
    const layer = ((i % 3) - 1) * o.width * 0.45;
    const length = 1 - 0.16 * ((i * 2) % 3) * 0.5;
    const pins: Pin[] = [
      [az, y + 4, lift * 0.7],
      [az + k * 6, y + 6, lift + o.out * 0.5],
    ];
    for (let j = 1; j <= 9; j++) {
      const t = j / 9;
      const a = TAU * ((o.waves ?? 1.2) * t + phase);
      const grow = smooth(0.1, 0.6, t) * (o.curl ?? 7);
      const spread = 30 * k * Math.sin(Math.PI * clamp(t * 0.8 + 0.08));
      const out =
        lift +
        o.out * Math.sin(Math.PI * clamp(t * 0.62 + 0.3)) +
        Math.cos(a) * grow * 1.2 +
        layer * smooth(0, 0.4, t);
      pins.push([az + spread * s + Math.sin(a) * grow, lerp(y - 6, o.end * length, t), out]);
    }
    w.lock({
      pins,
      width: o.width,
      thick: o.width * 0.7,
      belly: 0.42,
      blunt: 2.1,
      rows: 20,
      cols: 8,
      chain: o.chain,
      light: i % 2 ? 1 : 0.95,
    });
  }
}
