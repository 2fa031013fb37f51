// The skin of the body, in regions that clothes can switch off.

import { SKIN } from '../face/style.ts';
import type { Figure } from './figure.ts';
import type { Piece } from '../base/glb.ts';
import { handSkin } from './hand.ts';
import { footLine } from './leg.ts';
import {
  Path,
  TAU,
  type V3,
  add,
  bump,
  crowd,
  length,
  lerp,
  mul,
  smooth,
  sub,
} from '../base/math.ts';
import type { Mesh } from '../base/mesh.ts';
import { mixColor, rgb } from '../base/mesh.ts';
import { blob } from '../base/shapes.ts';
import { inRegions } from './regions.ts';
import { slim } from '../base/slim.ts';

/** Camisole and shorts, painted on: she is never without them. */
const SLIP = rgb('#e9e4fb');
const HEM = rgb('#c9bcf2');
const ROSY = rgb('#ffbfae');

export function makeBody(figure: Figure): Mesh {
  const k = figure.skeleton;
  const grouped = (m: Mesh) =>
    inRegions(
      m.skin((p) => k.weigh(p)),
      k,
    );
  // Only the trunk, mostly covered, is slimmed; limbs keep the curves of their outline.
  const body = slim(grouped(trunk(figure)), 950);
  for (const s of [1, -1]) {
    body.add(grouped(arm(figure, s)), grouped(leg(figure, s)), grouped(foot(figure, s)));
    body.add(joint(figure, s));
    body.add(
      handSkin(figure, s)
        .tint(SKIN)
        .region(s > 0 ? 'hand_L' : 'hand_R'),
    );
  }
  // No outline where two pieces of skin meet, nor in the armpits: it would show through the gap
  // between sleeve and shirt.
  const b = k.build;
  const pit: V3 = [b.shoulder[0] - 0.002, b.shoulder[1] - 0.045, b.shoulder[2]];
  return body.each((v) => {
    const armpit = length(sub([Math.abs(v.p[0]), v.p[1], v.p[2]], pit)) < 0.058 * b.girth;
    const ankle = Math.abs(v.p[1] - b.ankle[1] + 0.012) < 0.013;
    const seat =
      Math.abs(v.p[0]) < 0.035 * b.girth && Math.abs(v.p[1] - b.hip[1] + 0.02) < 0.1 * b.girth;
    if (armpit || ankle || seat) v.line = 0;
  });
}

/** Bare skin is a little rosy at the joints. */
function bodyColor(figure: Figure, p: V3): V3 {
  const b = figure.skeleton.build;
  // Cut low under the arms and at her back, where bodices leave gaps.
  const [side, back] = [Math.abs(p[0]) / b.girth, -p[2] / b.girth];
  const low = 0.05 * Math.max(smooth(0.05, 0.085, side), smooth(0, 0.03, back));
  const top = b.chest + (0.028 - low) * b.girth;
  const hem = lerp(b.hip[1], b.knee[1], 0.42);
  if (p[1] < top && p[1] > hem) return p[1] < hem + 0.012 ? HEM : SLIP;
  const knee = bump(p[1], b.knee[1] + 0.004, 0.022) * smooth(0.012, 0.036, p[2]);
  return mixColor(SKIN, ROSY, knee * 0.4);
}

/** Trunk and neck, from inside the skull down to the seat. */
function trunk(figure: Figure): Mesh {
  const b = figure.skeleton.build;
  const line: V3[] = [
    [0, b.head + 0.045, -0.012],
    [0, b.neck, -0.012],
    [0, b.chest, -0.005],
    [0, b.spine, -0.003],
    [0, lerp(b.hip[1], b.knee[1], 0.306), -0.002],
  ];
  return figure.wrap(new Path(line), {
    rows: 34,
    cols: 26,
    at: (v) => v - 0.055 * Math.sin(v * TAU),
    max: 0.13 * b.girth,
    out: [0, 0, 1],
    field: (p) =>
      p[1] > b.neck - 0.12 ? figure.field(p) : Math.min(figure.field(p), figure.trunk(p)),
    dot: (_t, _a, p) => ({
      color: bodyColor(figure, p),
      light: p[1] > b.neck + 0.01 ? 0.62 + 0.38 * smooth(b.head + 0.01, b.neck, p[1]) : 1,
    }),
  });
}

/** Where trunk and arm part when she raises it, one would look into her. */
function joint({ skeleton }: Figure, s: number): Mesh {
  const side = s > 0 ? 'L' : 'R';
  const bone = `Bip001 ${side} UpperArm`;
  const size = 0.0262 * skeleton.build.girth;
  return blob(skeleton.at(bone), [size, size, size], 10, 7, SKIN)
    .skin(() => [[bone, 1]])
    .region(`upperArm_${side}`);
}

function arm(figure: Figure, s: number): Mesh {
  const k = figure.skeleton;
  const n = s > 0 ? 'L' : 'R';
  const [shoulder, wrist] = [k.at(`Bip001 ${n} UpperArm`), k.at(`Bip001 ${n} Hand`)];
  const dir = k.armDirection(s);
  const inner: V3 = [shoulder[0] * 0.45, shoulder[1] - 0.012 * k.build.girth, shoulder[2]];
  const line = [
    inner,
    add(shoulder, mul(dir, 0.012)),
    k.at(`Bip001 ${n} Forearm`),
    add(wrist, mul(dir, 0.004)),
  ];
  return figure.wrap(new Path(line), {
    rows: 24,
    cols: 12,
    at: crowd([0.13, 0.08, 1], [0.577, 0.07, 4]),
    max: 0.042 * k.build.girth,
    out: [0, 0, 1],
    dot: () => ({ color: SKIN }),
  });
}

function leg(figure: Figure, s: number): Mesh {
  const line = figure.legLine(s);
  const path = [add(line[0], [0, -0.02, 0]), ...line.slice(1, 4), add(line[4], [0, -0.018, 0])];
  const ankle = figure.skeleton.build.ankle[1] + 0.01;
  return figure.wrap(new Path(path), {
    rows: 28,
    cols: 14,
    at: crowd([0.187, 0.022, 6], [0.5, 0.13, 0.9]),
    max: 0.07 * figure.skeleton.build.girth,
    out: [0, 0, 1],
    // The lowest ring hides inside the foot, also when a heel bends it.
    field: (p) => (p[1] < ankle ? figure.leg(p, s) : figure.field(p)),
    dot: (_t, _a, p) => ({ color: bodyColor(figure, p) }),
  });
}

function foot(figure: Figure, s: number): Mesh {
  return figure.wrap(new Path(footLine(figure.skeleton.build, s)), {
    rows: 13,
    cols: 12,
    max: 0.04 * figure.skeleton.build.girth,
    caps: true,
    at: (v) => 0.5 - 0.5 * Math.cos(v * Math.PI),
    out: [0, 1, 0],
    dot: () => ({ color: SKIN }),
  });
}

/**
 * Simple invisible shapes that taps are tested against; they follow the pose. Together they cover her from
 * head to toe, skirts included.
 */
export function tapShapes(figure: Figure): Piece[] {
  const k = figure.skeleton;
  const b = k.build;
  const h = b.headSize;
  const shape = (name: string, mesh: Mesh): Piece => ({
    name,
    // Arms must not pull at them.
    mesh: mesh.skin((p, v) => (v.bones.length ? v.bones : k.weigh([p[0] * 0.4, p[1], p[2]]))),
    surface: 'skin',
    outline: 0,
  });
  const between = (low: number, high: number) => [(low + high) / 2, (high - low) / 2];
  const [shin, calf] = between(0, b.knee[1] - 0.06);
  const [waist, half] = between(b.knee[1] - 0.08, b.shoulder[1] + 0.03);
  const foot = (s: number) =>
    blob([0.055 * s, shin, 0.02], [0.065, calf, 0.1], 8, 8, [1, 1, 1], 0.6);
  return [
    shape(
      'Click_head',
      blob(b.skull, [0.14 * h, 0.15 * h, 0.14 * h], 10, 8).skin(() => [['Bip001 Head', 1]]),
    ),
    shape('Click_body', blob([0, waist, 0], [0.19, half, 0.15], 10, 12, [1, 1, 1], 0.7)),
    shape('Click_leftFoot', foot(1)),
    shape('Click_rightFoot', foot(-1)),
  ];
}
