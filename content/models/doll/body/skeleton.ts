// The one skeleton every part is skinned to. Bones rest without any rotation,
// so a pose is simply "turn this bone by that much in her own axes":
// +z is where she looks, +y is up, +x is her left.

import { type V3, add, clamp, dot, length, mix, mul, smooth, sub } from '../base/math.ts';

export interface Bone {
  name: string;
  parent: string | null;
  /** Where it rests, in model space. */
  at: V3;
  /** Notes for the game, for example how springy a lock of hair is. */
  extras?: Record<string, unknown>;
}

/** Measures of one doll, in metres. The fairy is the same doll with other measures. */
export interface Build {
  pelvis: number;
  spine: number;
  chest: number;
  neck: number;
  head: number;
  /** Centre of the skull; hair, hats and faces are built around it. */
  skull: V3;
  /** Size of the head compared with the heroine's. */
  headSize: number;
  shoulder: V3;
  upperArm: number;
  forearm: number;
  /** Resting angle of the arms, degrees away from hanging straight down. */
  armAngle: number;
  hip: V3;
  knee: V3;
  ankle: V3;
  toe: V3;
  /** Thickness of limbs and trunk compared with the heroine's. */
  girth: number;
}

export const HEROINE: Build = {
  pelvis: 0.8,
  spine: 0.885,
  chest: 0.985,
  neck: 1.126,
  head: 1.18,
  skull: [0, 1.304, 0],
  headSize: 1.07,
  shoulder: [0.09, 1.073, -0.008],
  upperArm: 0.185,
  forearm: 0.165,
  armAngle: 42,
  hip: [0.0485, 0.78, 0],
  knee: [0.0435, 0.42, 0.006],
  ankle: [0.0405, 0.07, -0.014],
  toe: [0.0455, 0.016, 0.052],
  girth: 1,
};

/** A little flower fairy, built at a handy size and written smaller. */
export const FAIRY: Build = {
  pelvis: 0.385,
  spine: 0.46,
  chest: 0.54,
  neck: 0.668,
  head: 0.7,
  skull: [0, 0.888, 0],
  headSize: 1.55,
  shoulder: [0.084, 0.622, -0.006],
  upperArm: 0.13,
  forearm: 0.115,
  armAngle: 42,
  hip: [0.044, 0.37, 0],
  knee: [0.046, 0.205, 0.006],
  ankle: [0.046, 0.062, -0.012],
  toe: [0.048, 0.016, 0.04],
  girth: 0.86,
};

export class Skeleton {
  readonly bones: Bone[] = [];
  private byName = new Map<string, Bone>();

  constructor(readonly build: Build) {
    const b = build;
    const root = 'Bip001';
    this.bone(root, null, [0, b.pelvis, 0]);
    this.bone('Bip001 Pelvis', root, [0, b.pelvis, 0]);
    this.bone('Bip001 Spine', 'Bip001 Pelvis', [0, b.spine, -0.004]);
    this.bone('Bip001 Spine1', 'Bip001 Spine', [0, b.chest, -0.006]);
    this.bone('Bip001 Neck', 'Bip001 Spine1', [0, b.neck, -0.012]);
    this.bone('Bip001 Head', 'Bip001 Neck', [0, b.head, -0.008]);
    this.bone('Head_top', 'Bip001 Head', add(b.skull, [0, 0.14 * b.headSize, 0]));
    this.bone('Guadian_Head', 'Bip001 Head', b.skull);
    // Where a tailor's ornaments hang: over her heart.
    this.bone('_diy_hanging_', 'Bip001 Spine1', [0.038 * b.girth, b.chest + 0.045, 0.07 * b.girth]);
    for (const [side, s] of [
      ['L', 1],
      ['R', -1],
    ] as const) {
      const n = (part: string) => `Bip001 ${side} ${part}`;
      const m = (p: V3): V3 => [p[0] * s, p[1], p[2]];
      const arm = this.armDirection(s);
      const elbow = add(m(b.shoulder), mul(arm, b.upperArm));
      const wrist = add(elbow, mul(arm, b.forearm));
      const hand = b.forearm / 0.165;
      this.bone(n('Clavicle'), 'Bip001 Spine1', [0.022 * s, b.shoulder[1] + 0.008, b.shoulder[2]]);
      this.bone(n('UpperArm'), n('Clavicle'), m(b.shoulder));
      this.bone(n('Forearm'), n('UpperArm'), elbow);
      this.bone(n('Hand'), n('Forearm'), wrist);
      // Thumb, pointing finger, and the other three together: enough for every gesture.
      const finger = (along: number, forward: number) =>
        add(wrist, add(mul(arm, along * hand), [0, 0, forward * hand]));
      this.bone(n('Finger0'), n('Hand'), finger(0.018, 0.014));
      this.bone(n('Finger1'), n('Hand'), finger(0.044, 0.013));
      this.bone(n('Finger11'), n('Finger1'), finger(0.066, 0.016));
      this.bone(n('Finger2'), n('Hand'), finger(0.044, -0.005));
      this.bone(n('Finger21'), n('Finger2'), finger(0.066, -0.006));
      this.bone(`Guadian_${side}Hand`, n('Hand'), finger(0.046, 0.004));
      this.bone(n('Thigh'), 'Bip001 Pelvis', m(b.hip));
      this.bone(n('Calf'), n('Thigh'), m(b.knee));
      this.bone(n('Foot'), n('Calf'), m(b.ankle));
      this.bone(n('Toe0'), n('Foot'), m(b.toe));
      this.bone(side === 'L' ? 'FoodLeft' : 'FoodRight', n('Foot'), [b.toe[0] * s, 0, 0.02]);
    }
    this.bumpers();
  }

  /**
   * Round bumpers that keep hair and skirts out of the body. 1 to 3 come in pairs, one for each
   * leg, and lead on to ankles and toes; 4 to 6 fill the gap between them, so that no skirt falls in there.
   */
  private bumpers() {
    const b = this.build;
    const g = b.girth;
    const put = (name: string, parent: string, at: V3, radius: number, to?: string) =>
      this.extra(`PZD_${name}`, parent, at, { radius: radius * g, ...(to && { to: `PZD_${to}` }) });
    const legs: [number, V3, number, string][] = [
      [1, add(b.hip, [0, -0.05 * g, 0]), 0.06, 'Thigh'],
      [2, add(b.knee, [0, 0.04 * g, 0]), 0.056, 'Thigh'],
      [3, mix(b.knee, b.ankle, 0.5), 0.042, 'Calf'],
    ];
    for (const [i, at, radius, bone] of legs) {
      for (const [side, s] of [
        ['L', 1],
        ['R', -1],
      ] as const)
        put(
          `${i}_${side}`,
          `Bip001 ${side} ${bone}`,
          [at[0] * s, at[1], at[2]],
          radius,
          i < 3 ? `${i + 1}_${side}` : `0_${side}`,
        );
      put(`${i + 3}`, 'Bip001 Pelvis', [0, at[1], at[2]], radius);
    }
    // As large as feet are in shoes.
    for (const side of ['L', 'R']) {
      const [ankle, toes] = ['Foot', 'Toe0'].map((part) => this.at(`Bip001 ${side} ${part}`));
      const heel = add(ankle, [0, -0.025 * g, -0.012 * g]);
      put(`0_${side}`, `Bip001 ${side} Foot`, heel, 0.05, `0_${side}_toes`);
      put(`0_${side}_toes`, `Bip001 ${side} Toe0`, add(toes, [0, 0.01 * g, 0.035 * g]), 0.036);
    }
    put('0', 'Bip001 Pelvis', [0, b.hip[1] + 0.01, 0], 0.088);
    put('7', 'Bip001 Spine1', [0, b.chest, -0.004], 0.056, '8');
    put('8', 'Bip001 Spine1', [0, b.shoulder[1] - 0.015, -0.01], 0.05);
    put('9', 'Bip001 Head', add(b.skull, [0, -0.01, -0.01]), (0.096 * b.headSize) / g);
  }

  private bone(name: string, parent: string | null, at: V3) {
    this.extra(name, parent, at);
  }

  /** Adds a bone of a part's own (skirt, hair, wings). */
  extra(name: string, parent: string | null, at: V3, extras?: Record<string, unknown>): string {
    const bone = { name, parent, at, extras };
    this.bones.push(bone);
    this.byName.set(name, bone);
    return name;
  }

  /** A copy that a part may extend without touching the others. */
  fork(): Skeleton {
    const s = new Skeleton(this.build);
    for (const b of this.bones)
      if (!s.byName.has(b.name)) s.extra(b.name, b.parent, b.at, b.extras);
    return s;
  }

  has(name: string): boolean {
    return this.byName.has(name);
  }

  get(name: string): Bone {
    const b = this.byName.get(name);
    if (!b) throw new Error(`No bone "${name}"`);
    return b;
  }

  at(name: string): V3 {
    return this.get(name).at;
  }

  armDirection(side: number): V3 {
    const a = (this.build.armAngle * Math.PI) / 180;
    return [Math.sin(a) * side, -Math.cos(a), 0];
  }

  /**
   * One weight field for the whole figure. Skin, stockings, sleeves and bodices all ask
   * the same question ("what moves this point in space?"), so cloth never leaves the body.
   */
  weigh = (p: V3): [string, number][] => {
    const b = this.build;
    const side = p[0] >= 0 ? 1 : -1;
    const s = side > 0 ? 'L' : 'R';
    const out: [string, number][] = [];

    // How much of this point belongs to the arm.
    const shoulder = this.at(`Bip001 ${s} UpperArm`);
    const dir = this.armDirection(side);
    const rel = sub(p, shoulder);
    const along = dot(rel, dir);
    const away = length(sub(rel, mul(dir, along)));
    const g = b.girth;
    // Towards the ribs the arm ends soon, outwards it may wear a wide sleeve.
    const inner = dot(rel, [dir[1] * side, -dir[0] * side, 0]);
    const room = inner > 0 ? 0.03 * g + Math.max(0, along) * 0.5 : 0.085 * g;
    // Below the shoulder the skin of the ribs is near, and stays when the arm is raised.
    const begin = along - 0.8 * clamp(inner, 0, 0.05 * g);
    const arm = smooth(-0.03 * g, 0.04 * g, begin) * (1 - smooth(room - 0.006, room + 0.014, away));
    if (arm > 0) {
      const elbow = smooth(b.upperArm - 0.036, b.upperArm + 0.034, along);
      const wrist = smooth(b.upperArm + b.forearm - 0.016, b.upperArm + b.forearm + 0.012, along);
      out.push(
        [`Bip001 ${s} UpperArm`, arm * (1 - elbow)],
        [`Bip001 ${s} Forearm`, arm * elbow * (1 - wrist)],
        [`Bip001 ${s} Hand`, arm * wrist],
      );
    }

    // How much belongs to the leg.
    const legTop = b.hip[1];
    const leg = (1 - arm) * smooth(legTop + 0.012 * g, legTop - 0.075 * g, p[1]);
    if (leg > 0) {
      const knee = smooth(b.knee[1] + 0.03, b.knee[1] - 0.03, p[1]);
      const ankle = smooth(
        b.ankle[1] + 0.016,
        b.ankle[1] - 0.012,
        p[1] - Math.max(0, p[2] - 0.01) * 0.5,
      );
      const toe = ankle * smooth(b.toe[2] - 0.014, b.toe[2] + 0.014, p[2]);
      // Between the thighs both legs pull.
      const own = smooth(-0.012, 0.012, Math.abs(p[0])) * 0.5 + 0.5;
      const o = s === 'L' ? 'R' : 'L';
      out.push(
        [`Bip001 ${s} Thigh`, leg * (1 - knee) * own],
        [`Bip001 ${o} Thigh`, leg * (1 - knee) * (1 - own)],
      );
      out.push(
        [`Bip001 ${s} Calf`, leg * knee * (1 - ankle)],
        [`Bip001 ${s} Foot`, leg * (ankle - toe)],
        [`Bip001 ${s} Toe0`, leg * toe],
      );
    }

    // The rest is shared out along the trunk.
    const trunk = 1 - arm - leg;
    if (trunk > 0) {
      const spine = smooth(b.spine - 0.035, b.spine + 0.035, p[1]);
      const chest = smooth(b.chest - 0.04, b.chest + 0.04, p[1]);
      const neck = smooth(b.neck - 0.012, b.neck + 0.02, p[1]);
      const head = smooth(b.head - 0.02, b.head + 0.02, p[1]);
      const clavicle =
        chest *
        (1 - neck) *
        smooth(0.035, 0.08, Math.abs(p[0])) *
        smooth(b.shoulder[1] - 0.07, b.shoulder[1], p[1]) *
        0.7;
      out.push(
        ['Bip001 Pelvis', trunk * (1 - spine)],
        ['Bip001 Spine', trunk * spine * (1 - chest)],
      );
      out.push(
        ['Bip001 Spine1', trunk * (chest * (1 - neck) - clavicle)],
        [`Bip001 ${s} Clavicle`, trunk * clavicle],
      );
      out.push(['Bip001 Neck', trunk * neck * (1 - head)], ['Bip001 Head', trunk * neck * head]);
    }
    return trim(out);
  };
}

/** Keeps the three strongest influences and makes them add up to one. */
export function trim(list: [string, number][]): [string, number][] {
  const merged = new Map<string, number>();
  for (const [n, w] of list) if (w > 0.004) merged.set(n, (merged.get(n) ?? 0) + w);
  const top = [...merged].sort((a, b) => b[1] - a[1]).slice(0, 3);
  const sum = top.reduce((t, [, w]) => t + w, 0) || 1;
  return top.map(([n, w]) => [n, w / sum]);
}

/** Blends two weight lists. */
export const blend = (
  a: [string, number][],
  b: [string, number][],
  t: number,
): [string, number][] =>
  trim([
    ...a.map(([n, w]) => [n, w * (1 - t)] as [string, number]),
    ...b.map(([n, w]) => [n, w * t] as [string, number]),
  ]);
