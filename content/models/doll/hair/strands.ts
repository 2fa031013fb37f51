// Single tresses: falls and waves, ringlets, braids and buns.

import { Path, TAU, type V3, add, cross, lerp, mul, smooth, unit } from '../base/math.ts';
import { mixColor, sheet } from '../base/mesh.ts';
import type { Wig } from './wig.ts';
import { type Pin, pin } from './wig.ts';

export const SIDES = [1, -1] as const;

interface Fall {
  end: number;
  /** Distance from the head at the crown, at the neck and at the tips. */
  top?: number;
  neck?: number;
  tip?: number;
  /** Waves: how far they swing (degrees), how many, where they begin. */
  sway?: number;
  waves?: number;
  phase?: number;
}

/** Pins of a lock that runs over the skull and falls down the back. */
export function fall(az: number, o: Fall): Pin[] {
  const { end, top = 20, neck = -14, tip = 8, sway = 5, waves = 1.5, phase = 0 } = o;
  const pins: Pin[] = [
    [az, 116, top - 4],
    [az, 96, top + 3],
    [az, 46, top + 1],
    [az, -14, top - 6],
  ];
  const n = Math.max(4, Math.round(waves * 6));
  for (let i = 0; i <= n; i++) {
    const k = i / n;
    const a = TAU * (waves * k + phase);
    const grow = smooth(0, 0.45, k);
    const lift =
      k < 0.3 ? lerp(top - 12, neck, smooth(0, 0.3, k)) : lerp(neck, tip, smooth(0.3, 1, k));
    pins.push([
      az + Math.sin(a) * sway * grow,
      lerp(-70, end, k),
      lift + Math.cos(a) * sway * 1.3 * grow,
    ]);
  }
  return pins;
}

/** A springy curl hanging from a point of the head. */
export function ringlet(
  w: Wig,
  o: {
    at: Pin;
    end: number;
    radius: number;
    turns: number;
    width: number;
    way?: number;
    chain?: string;
    out?: number;
    /** How it comes there, if one sees that. */
    root?: Pin[];
  },
) {
  const [az, y, lift] = o.at;
  const n = Math.round(o.turns * 8);
  const { root = [[az, Math.min(y + 40, 112), Math.min(lift, 14)]] } = o;
  const points = root.map(pin);
  for (let i = 0; i <= n; i++) {
    const k = i / n;
    const a = TAU * o.turns * k * (o.way ?? 1);
    const r = (o.radius / 1000) * Math.min(1, k * 4 + 0.15) * (1 - 0.45 * k * k);
    const axis = pin([az, lerp(y, o.end, k), lift + (o.out ?? 0) * Math.sin(k * Math.PI)]);
    points.push(add(axis, [Math.sin(a) * r, 0, Math.cos(a) * r]));
  }
  const path = new Path(points, 4);
  w.lock({
    pins: path,
    width: o.width,
    thick: o.width * 0.62,
    belly: 0.5,
    blunt: 2.6,
    root: 0.8,
    rows: Math.round(o.turns * 9 + 5),
    cols: 6,
    chain: o.chain,
  });
}

/** Three strands that take turns; bound at the end with a tuft below. */
export function braid(
  w: Wig,
  path: Path,
  o: { width: number; knots: number; chain?: string; span?: [number, number] },
) {
  const span = o.span ?? [0.2, 1];
  const size = o.width / 1000;
  for (const strand of [0, 1, 2]) {
    const n = o.knots * 6;
    const points = Array.from({ length: n + 1 }, (_, i) => {
      const t = i / n;
      const a = TAU * (o.knots / 2) * t + (strand * TAU) / 3;
      const c = path.at(t);
      const along = path.tangent(t);
      const side = unit(cross(along, unit([c[0], 0, c[2]])));
      const out = cross(side, along);
      const slim = 1 - 0.35 * t;
      return add(
        c,
        add(
          mul(side, Math.sin(a) * size * 0.62 * slim),
          mul(out, -Math.sin(a * 2) * size * 0.3 * slim),
        ),
      );
    });
    w.lock({
      pins: new Path(points, 3),
      width: o.width * 0.56,
      thick: o.width * 0.44,
      belly: 0.1,
      blunt: 8,
      root: 0.9,
      rows: o.knots * 5,
      cols: 6,
      chain: o.chain,
      span,
      tone: 1.02 - strand * 0.02,
    });
  }
  const end = path.at(1);
  const tuft = new Path([
    path.at(0.97),
    add(end, [0, -0.014, 0.001]),
    add(end, [0.002, -0.034, 0.004]),
  ]);
  w.lock({
    pins: tuft,
    width: o.width * 0.6,
    thick: o.width * 0.5,
    belly: 0.4,
    blunt: 1.5,
    root: 0.5,
    rows: 6,
    cols: 6,
    chain: o.chain,
    span: [span[1], span[1]],
  });
}

/** A knot of hair, wound around itself. `at` is its middle in head space. */
export function bun(w: Wig, at: V3, radius: number, axis: V3, chain?: string) {
  const r = radius / 1000;
  const y = unit(axis);
  const x = unit(cross(Math.abs(y[1]) < 0.9 ? [0, 1, 0] : [0, 0, 1], y));
  const z = cross(x, y);
  const m = sheet(
    24,
    10,
    (u, v) => {
      const b = v * Math.PI;
      // Grooves run around it like wound wool.
      const groove = Math.abs(Math.sin((u * 4 + v * 0.9) * Math.PI)) ** 0.7;
      const k = r * (0.9 + 0.1 * groove);
      const ring = Math.sin(b) * k;
      const p = add(
        mul(x, Math.sin(u * TAU) * ring),
        add(mul(z, Math.cos(u * TAU) * ring), mul(y, Math.cos(b) * k * 0.82)),
      );
      const color = mixColor(w.colorAt(0.3), w.colorAt(0.8), 0.25 + 0.5 * groove * (1 - v));
      return {
        p: add(at, p),
        uv: [u * 3 + v, 0.3 + v * 0.5],
        color,
        light: 0.55 + 0.45 * groove,
        line: 0.8,
      };
    },
    { wrap: true },
  );
  w.add(m, chain);
}
