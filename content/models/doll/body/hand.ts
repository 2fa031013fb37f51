// A hand at rest: slim fingers that fall like a dancer's, the thumb a little apart.

import type { Figure } from './figure.ts';
import { type V3, add, cross, dot, mul, profile, smooth, sub } from '../base/math.ts';
import { Mesh } from '../base/mesh.ts';
import { type Skeleton, trim } from './skeleton.ts';
import { slim } from '../base/slim.ts';
import { limb, melt, nearest } from '../base/soft.ts';
import { type Box, carve } from '../base/solid.ts';

/** Hand space: along the fingers, towards the thumb, out of the back of the hand. */
type Hand = V3;

interface Finger {
  /** Bones of knuckle and middle joint; the thumb has only one. */
  bones: string[];
  line: Hand[];
  radius: number;
}

const KNUCKLES = 0.0405;
const finger = (
  bones: string[],
  z: number,
  reach: number,
  spread: number,
  fall: number,
  radius: number,
): Finger => ({
  bones,
  radius,
  line: [
    [KNUCKLES - 0.014, z * 0.74, 0.0005],
    [KNUCKLES, z, 0.0024],
    [KNUCKLES + reach * 0.42, z + spread * 0.45, 0.0024 - fall * 0.25],
    [KNUCKLES + reach * 0.75, z + spread * 0.85, -fall * 0.62],
    [KNUCKLES + reach * 0.97, z + spread, -fall * 1.25],
  ],
});

/** The pointing finger leads, the others follow it like a wave. */
const FINGERS: Finger[] = [
  {
    bones: ['Finger0'],
    radius: 0.0054,
    line: [
      [0.008, 0.006, -0.002],
      [0.019, 0.0145, -0.006],
      [0.032, 0.0215, -0.0115],
      [0.0455, 0.0235, -0.0155],
    ],
  },
  finger(['Finger1', 'Finger11'], 0.0117, 0.041, 0.005, 0.003, 0.0046),
  finger(['Finger2', 'Finger21'], 0.0036, 0.0455, 0.0012, 0.0105, 0.0048),
  finger(['Finger2', 'Finger21'], -0.0045, 0.042, -0.0016, 0.0135, 0.0046),
  finger(['Finger2', 'Finger21'], -0.0122, 0.0335, -0.005, 0.0105, 0.0041),
];
const taper = profile([0, 1.04, 0.35, 1, 0.7, 0.92, 1, 0.74]);
const palmWidth = profile([-0.05, 0.0108, 0, 0.0106, 0.011, 0.0134, 0.026, 0.0164, 0.044, 0.0152]);
const palmDepth = profile([-0.05, 0.0108, 0, 0.0096, 0.012, 0.0084, 0.03, 0.0064, 0.044, 0.005]);

export interface HandFrame {
  at: V3;
  d: V3;
  t: V3;
  n: V3;
  size: number;
}

export function handFrame(k: Skeleton, s: number): HandFrame {
  const d = k.armDirection(s);
  const t: V3 = [0, 0, 1];
  const size = (k.build.forearm / 0.165) * 1.1;
  return { at: k.at(`Bip001 ${s > 0 ? 'L' : 'R'} Hand`), d, t, n: mul(cross(t, d), s), size };
}

const intoHand = (f: HandFrame, p: V3): Hand => {
  const q = mul(sub(p, f.at), 1 / f.size);
  return [dot(q, f.d), dot(q, f.t), dot(q, f.n)];
};

const outOfHand = (f: HandFrame, [a, t, n]: Hand): V3 =>
  add(f.at, mul(add(mul(f.d, a), add(mul(f.t, t), mul(f.n, n))), f.size));

/** Distance to palm and fingers. */
export const handField = (f: HandFrame, p: V3) => handShape(intoHand(f, p)) * f.size;

/** The same in hand space, where all hands are one. */
function handShape(q: Hand): number {
  if (q[0] < -0.05 || q[0] > 0.12) return 1;
  const [w, h] = [palmWidth(q[0]), palmDepth(q[0])];
  const r = Math.hypot((q[1] + 0.0003) / w, q[2] / h);
  let d = Math.max((r - 1) * Math.min(w, h), q[0] - KNUCKLES - 0.002);
  FINGERS.forEach((g, i) => {
    // The thumb grows out of a full ball, the fingers part cleanly.
    d = melt(
      d,
      limb(q, g.line, (t) => g.radius * taper(t)),
      i ? 0.0014 : 0.0065,
    );
  });
  return d;
}

/** The skin of one hand (or a glove, `offset` thicker), from the wrist on. */
export function handSkin(figure: Figure, s: number, offset = 0, triangles = 760): Mesh {
  const f = handFrame(figure.skeleton, s);
  const rough = carveHand(offset);
  // Seen from hand space, her left hand is a mirror image.
  if (s > 0) rough.turnOver();
  rough.each((v) => {
    v.p = outOfHand(f, v.p);
    v.n = figure.normal(v.p, (p) => handField(f, p));
    v.bones = handWeights(figure.skeleton, f, v.p, s);
    v.line = 0.55;
  });
  return slim(rough, triangles);
}

const carved = new Map<number, Mesh>();

/** Hands take long to carve, so each is a copy of the first. */
function carveHand(offset: number): Mesh {
  let hand = carved.get(offset);
  if (!hand) {
    const box: Box = { from: [-0.004, -0.024, -0.028], to: [0.094, 0.034, 0.018], cell: 0.00125 };
    carved.set(
      offset,
      (hand = carve(
        (q) => handShape(q) - offset,
        box,
        () => ({}),
      )),
    );
  }
  const copy = new Mesh();
  copy.verts = hand.verts.map((vert) => ({ ...vert }));
  copy.tris = [...hand.tris];
  return copy;
}

/** Fingers follow their own bones; the wrist is shared with the forearm. */
function handWeights(k: Skeleton, f: HandFrame, p: V3, s: number): [string, number][] {
  const q = intoHand(f, p);
  if (q[0] < 0.012) return k.weigh(p);
  const name = (bone: string) => `Bip001 ${s > 0 ? 'L' : 'R'} ${bone}`;
  const near = FINGERS.map((g) => ({ g, ...nearest(q, g.line) })).sort(
    (a, b) => a.away - b.away,
  )[0];
  const thumb = near.g.bones.length === 1;
  const root = thumb ? smooth(0.2, 0.5, near.along) : smooth(0.2, 0.36, near.along);
  const end = thumb ? 0 : smooth(0.5, 0.66, near.along);
  return trim([
    [name('Hand'), 1 - root],
    [name(near.g.bones[0]), root * (1 - end)],
    [name(near.g.bones[1] ?? near.g.bones[0]), root * end],
  ]);
}
