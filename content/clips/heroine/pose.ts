// Turns a readable pose ("right hand at the cheek, weight on the left foot") into bone
// rotations. Hands and feet are placed, the limbs follow: planted feet can never slide.

import {
  IDENTITY,
  type Quat,
  TAU,
  type V3,
  add,
  axisAngle,
  clamp,
  cross,
  dot,
  euler,
  length,
  mul,
  qbetween,
  qframe,
  qinv,
  qmul,
  qrot,
  rad,
  sub,
  unit,
} from '../../models/doll/base/math.ts';
import type { Skeleton } from '../../models/doll/body/skeleton.ts';

/** All angles in degrees; x nods forward, y turns to her left, z tilts to her right. */
export interface Pose {
  /** Whole body turned on the spot, feet included. */
  turn: number[];
  /** Hips, away from standing (metres). */
  hips: V3;
  hipsTurn: V3;
  spine: V3;
  chest: V3;
  neck: V3;
  head: V3;
  /** Raised shoulders. */
  shrugL: number[];
  shrugR: number[];
  /** Wrist, measured from the middle of the shoulders, in arm lengths; x is always outwards. */
  handL: V3;
  handR: V3;
  /** Where the elbow points (outwards, up, forward). */
  elbowL: V3;
  elbowR: V3;
  /** Where the palm looks (outwards, up, forward). */
  palmL: V3;
  palmR: V3;
  /** Wrist bend: [towards the palm, towards the thumb]. */
  wristL: number[];
  wristR: number[];
  /** Curl of thumb, first finger, other fingers. */
  fingersL: V3;
  fingersR: V3;
  /** Foot on the floor, away from standing: [outwards, up, forward] (metres). */
  footL: V3;
  footR: V3;
  /** [toes out, heel raised over the ball, toes raised with a hanging foot]. */
  stepL: V3;
  stepR: V3;
  /** Which way the knee points outwards. */
  kneeL: number[];
  kneeR: number[];
}

export type Channel = keyof Pose;

interface Solved {
  turns: Map<string, Quat>;
  /** Offset of the root bone from its rest. */
  root: V3;
}

export function solve(k: Skeleton, pose: Pose): Solved {
  const world = new Map<string, { q: Quat; p: V3 }>();
  const turns = new Map<string, Quat>();
  const place = (name: string, q: Quat) => {
    const bone = k.get(name);
    const parent = bone.parent ? world.get(bone.parent)! : { q: IDENTITY, p: [0, 0, 0] as V3 };
    const from = bone.parent ? k.at(bone.parent) : ([0, 0, 0] as V3);
    const p = add(parent.p, qrot(parent.q, sub(bone.at, from)));
    const w = { q: qmul(parent.q, q), p };
    world.set(name, w);
    turns.set(name, q);
    return w;
  };
  const parentOf = (name: string) => world.get(k.get(name).parent!)!;
  const e = (v: V3) => euler(v[0], v[1], v[2]);

  const rest = k.at('Bip001');
  world.set('Bip001', { q: IDENTITY, p: add(rest, pose.hips) });
  place('Bip001 Pelvis', e(pose.hipsTurn));
  place('Bip001 Spine', e(pose.spine));
  const chest = place('Bip001 Spine1', e(pose.chest));
  place('Bip001 Neck', e(pose.neck));
  place('Bip001 Head', e(pose.head));

  const b = k.build;
  for (const [side, s] of [
    ['L', 1],
    ['R', -1],
  ] as const) {
    const n = (part: string) => `Bip001 ${side} ${part}`;
    const get = <T>(name: string) => pose[`${name}${side}` as Channel] as T;
    const out = (v: V3): V3 => [v[0] * s, v[1], v[2]];

    // Arm.
    const dir = k.armDirection(s);
    place(n('Clavicle'), axisAngle([0, 0, 1], rad(get<number[]>('shrug')[0]) * s));
    const shoulder = parentOf(n('UpperArm'));
    const at = add(shoulder.p, qrot(shoulder.q, sub(k.at(n('UpperArm')), k.at(n('Clavicle')))));
    const reach = b.upperArm + b.forearm;
    const center = add(
      chest.p,
      qrot(chest.q, sub([0, b.shoulder[1], b.shoulder[2]], k.at('Bip001 Spine1'))),
    );
    const hand = aroundShoulder(get<V3>('hand'), b.shoulder[0] / reach);
    const target = add(center, qrot(chest.q, mul(out(hand), reach)));
    const pole = qrot(chest.q, out(get<V3>('elbow')));
    const elbow = bendAt(at, target, b.upperArm, b.forearm, pole);
    const upper = unit(sub(elbow, at));
    const lower = unit(sub(target, elbow));
    const qUpper = qmul(qbetween(qrot(shoulder.q, dir), upper), shoulder.q);
    place(n('UpperArm'), qmul(qinv(shoulder.q), qUpper));
    let qFore = qmul(qbetween(qrot(qUpper, dir), lower), qUpper);
    // Turn the forearm so that the palm looks where it should; the wrist takes its share.
    const palm0 = mul(cross([0, 0, 1], dir), -s);
    const want = qrot(chest.q, out(get<V3>('palm')));
    const now = qrot(qFore, palm0);
    const flat = (v: V3) => unit(sub(v, mul(lower, dot(v, lower))));
    const twist = Math.atan2(dot(cross(flat(now), flat(want)), lower), dot(flat(now), flat(want)));
    const half = forearmShare(twist * s) * s;
    qFore = qmul(axisAngle(lower, half), qFore);
    place(n('Forearm'), qmul(qinv(qUpper), qFore));
    const [bend, lean] = get<number[]>('wrist');
    const hinge = cross(dir, palm0);
    place(
      n('Hand'),
      qmul(
        axisAngle(dir, twist - half),
        qmul(axisAngle(hinge, rad(bend)), axisAngle(palm0, rad(lean) * s)),
      ),
    );
    const curl = get<V3>('fingers');
    place(
      n('Finger0'),
      qmul(axisAngle(hinge, rad(curl[0] * 0.6)), axisAngle(palm0, rad(-curl[0] * 0.5) * s)),
    );
    for (const [f, c] of [
      ['1', curl[1]],
      ['2', curl[2]],
    ] as const) {
      place(n(`Finger${f}`), axisAngle(hinge, rad(c)));
      place(n(`Finger${f}1`), axisAngle(hinge, rad(c * 1.1)));
    }

    // Leg.
    const pelvis = world.get('Bip001 Pelvis')!;
    const hip = add(pelvis.p, qrot(pelvis.q, sub(k.at(n('Thigh')), k.at('Bip001 Pelvis'))));
    const [yaw, heel, hang] = get<V3>('step');
    const foot = get<V3>('foot');
    const qYaw = axisAngle([0, 1, 0], rad(yaw) * s);
    const qFoot = qmul(qYaw, axisAngle([1, 0, 0], rad(heel + hang)));
    const ankle0 = k.at(n('Foot'));
    const ball = k.at(n('Toe0'));
    const arm = sub(ankle0, ball);
    // The heel rises around the ball of the foot, everything else turns around the ankle.
    const lifted = sub(
      add(qrot(qmul(qYaw, axisAngle([1, 0, 0], rad(heel))), arm), ball),
      sub(qrot(qYaw, arm), arm),
    );
    const ankle = add(lifted, out(foot));
    const kneePole: V3 = qrot(
      qmul(
        axisAngle([0, 1, 0], rad(pose.hipsTurn[1]) * 0.5),
        axisAngle([0, 1, 0], rad(get<number[]>('knee')[0] + yaw * 0.4) * s),
      ),
      [0, 0, 1],
    );
    const thighRest = sub(k.at(n('Calf')), k.at(n('Thigh')));
    const calfRest = sub(ankle0, k.at(n('Calf')));
    const knee = bendAt(hip, ankle, length(thighRest), length(calfRest), kneePole);
    const aim = (restDir: V3, dirNow: V3): Quat => {
      const frame = (d: V3, f: V3): Quat => {
        const y = mul(unit(d), -1);
        const z = unit(sub(f, mul(y, dot(f, y))));
        return qframe(cross(y, z), y, z);
      };
      return qmul(frame(dirNow, kneePole), qinv(frame(restDir, [0, 0, 1])));
    };
    const qThigh = aim(thighRest, sub(knee, hip));
    place(n('Thigh'), qmul(qinv(pelvis.q), qThigh));
    const qCalf = aim(calfRest, sub(ankle, knee));
    place(n('Calf'), qmul(qinv(qThigh), qCalf));
    place(n('Foot'), qmul(qinv(qCalf), qFoot));
    place(n('Toe0'), axisAngle([1, 0, 0], rad(-heel)));
  }
  const spin = axisAngle([0, 1, 0], rad(pose.turn[0]));
  turns.set('Bip001', spin);
  return { turns, root: qrot(spin, pose.hips) };
}

/** A hand that would go through her shoulder makes a bow before it, or the whole arm would turn over. */
function aroundShoulder([x, y, z]: V3, shoulder: number): V3 {
  const missing = Math.max(0, 0.32 - Math.hypot(x - shoulder, y, z));
  return [x + missing * 0.5, y, z + missing];
}

/**
 * The part of a palm's turn, outwards, that her forearm makes; the wrist makes the rest. Most gestures
 * need between -200 and 130 degrees. Beyond, where both ways round meet, it comes back to its middle.
 */
function forearmShare(twist: number): number {
  const middle = rad(-35);
  const away = ((((twist - middle + Math.PI) % TAU) + TAU) % TAU) - Math.PI;
  const most = rad(140);
  const left = clamp((Math.PI - Math.abs(away)) / (Math.PI - most));
  return 0.6 * (middle + clamp(away, -most, most) * left);
}

/** Elbow or knee of a two-part limb that reaches from a to b. */
function bendAt(a: V3, b: V3, l1: number, l2: number, pole: V3): V3 {
  const d = sub(b, a);
  const dist = clamp(length(d), Math.abs(l1 - l2) + 0.01, (l1 + l2) * 0.9985);
  const x = unit(d);
  const c = clamp((l1 * l1 + dist * dist - l2 * l2) / (2 * l1 * dist), -1, 1);
  const side = unit(sub(pole, mul(x, dot(pole, x))));
  return add(a, add(mul(x, l1 * c), mul(side, l1 * Math.sqrt(1 - c * c))));
}
