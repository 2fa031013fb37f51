// What clothes do to a pose: heels bend the feet, wide skirts keep the arms away, things are held.

import type { Mesh, Object3D } from 'three';
import { MathUtils, Quaternion, Vector3 } from 'three';
import type { Worn } from '../../tools/viewers/doll/doll.ts';

const [p0, p1] = [new Vector3(), new Vector3()];
const [across, forward] = [new Vector3(1, 0, 0), new Vector3(0, 0, 1)];
const [q0, q1, q2, q3] = [new Quaternion(), new Quaternion(), new Quaternion(), new Quaternion()];

export class Fit {
  private arms: { side: number; arm: Object3D; elbow: Object3D; hand: Object3D }[];
  private feet: { foot: Object3D; toes: Object3D }[];

  /** Radians that hanging arms stay away from a skirt, and that heels raise the feet by. */
  private spread = 0;
  private heel = 0;
  private holds: { bone: Object3D; turn: Quaternion; finger: boolean }[] = [];
  private held: Mesh[] = [];
  /** 0 = both arms free, 1 = they rest on the skirt or hold something. */
  private grip = 0;

  /** What the clip had said about the bones that were turned a little further. */
  private before = new Map<Object3D, Quaternion>();
  private turned: Object3D[] = [];

  constructor(
    private root: Object3D,
    bones: Map<string, Object3D>,
  ) {
    const bone = (side: string, name: string) => bones.get(`Bip001 ${side} ${name}`)!;
    const sides = ['L', 'R'];
    this.arms = sides.map((s) => ({
      side: s === 'L' ? 1 : -1,
      arm: bone(s, 'UpperArm'),
      elbow: bone(s, 'Forearm'),
      hand: bone(s, 'Hand'),
    }));
    this.feet = sides.map((s) => ({ foot: bone(s, 'Foot'), toes: bone(s, 'Toe0') }));
  }

  /** Takes note of what she wears now. */
  wear(worn: Map<string, Worn>, bones: Map<string, Object3D>) {
    const all = [...worn.values()];
    this.spread = MathUtils.degToRad(Math.max(0, ...all.map((w) => w.spread)));
    this.heel = MathUtils.degToRad(Math.max(0, ...all.map((w) => w.heel)));
    this.held = worn.get('held')?.meshes ?? [];
    // What she holds has the last word.
    this.holds = ['dress', 'held'].flatMap((slot) =>
      Object.entries(worn.get(slot)?.hold ?? {}).map(([name, turn]) => ({
        bone: bones.get(name)!,
        turn: new Quaternion().fromArray(turn),
        finger: name.includes('Finger'),
      })),
    );
  }

  /** The mixer only writes what changed, so it must find the bones as it left them. */
  undo() {
    for (const bone of this.turned) bone.quaternion.copy(this.before.get(bone)!);
    this.turned.length = 0;
  }

  /** `quiet`: the clip repeats, so that the arms have nothing better to do. */
  apply(quiet: boolean, dt: number) {
    this.grip += ((quiet ? 1 : 0) - this.grip) * (1 - Math.exp(-dt * 7));
    this.holdThings();
    if (this.spread) this.spreadArms();
    if (this.heel) this.bendFeet();
  }

  private adjust(bone: Object3D): Quaternion {
    if (!this.turned.includes(bone)) {
      const kept = this.before.get(bone) ?? new Quaternion();
      this.before.set(bone, kept.copy(bone.quaternion));
      this.turned.push(bone);
    }
    return bone.quaternion;
  }

  private holdThings() {
    // Lively clips need both hands: what she holds is put away.
    for (const mesh of this.held) mesh.visible = this.grip > 0.4;
    for (const { bone, turn, finger } of this.holds)
      this.adjust(bone).slerp(turn, this.grip * (finger ? 1 : 0.88));
  }

  /** Clips are made for a slim dress; over a wide skirt hanging arms open as far as they must. */
  private spreadArms() {
    this.root.updateMatrixWorld();
    this.root.getWorldQuaternion(q2);
    for (const { side, arm, elbow, hand } of this.arms) {
      const reach = p1
        .setFromMatrixPosition(hand.matrixWorld)
        .sub(p0.setFromMatrixPosition(arm.matrixWorld));
      reach.applyQuaternion(q1.copy(q2).invert());
      // Only what hangs has to make room; a hand in front of her or above the waist is free.
      const hanging = MathUtils.smoothstep(-reach.y / reach.length(), 0.55, 0.9);
      const turn = Math.max(0, this.spread - Math.atan2(reach.x * side, -reach.y)) * hanging * side;
      // Elbows out, hands back to the cloth.
      this.turnInView(arm, turn * 1.2);
      this.turnInView(elbow, turn * -0.6);
    }
  }

  /** Turns a bone around her line of sight, whatever its pose; `q2` is the way she faces. */
  private turnInView(bone: Object3D, angle: number) {
    bone.parent!.getWorldQuaternion(q0);
    q1.setFromAxisAngle(p0.copy(forward).applyQuaternion(q2), angle);
    this.adjust(bone).premultiply(q1.premultiply(q3.copy(q0).invert()).multiply(q0));
  }

  /** A heel turns up everything behind the ball of the foot. */
  private bendFeet() {
    for (const { foot, toes } of this.feet) {
      this.adjust(foot).multiply(q0.setFromAxisAngle(across, this.heel));
      this.adjust(toes).premultiply(q0.setFromAxisAngle(across, -this.heel));
    }
  }
}
