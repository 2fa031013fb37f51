import { MathUtils, Matrix4, Quaternion, Vector3, type Object3D } from 'three';
import { Script } from '../engine/Script.ts';
import { Scripts } from '../engine/Scripts.ts';
import type { Model } from './Model.ts';
import { BodySkin } from './bones/BodySkin.ts';

/** What tailors note in the file of a garment. Angles in degrees. */
const PLAIN = {
  slot: '',
  /** Regions of the body that it covers. */
  hides: [] as string[],
  /** Height of its soles, and how far its heels raise the foot. */
  lift: 0,
  heel: 0,
  /** How far a skirt stands off from the middle of the body, row by row. */
  skirt: [] as number[],
  /** How an arm carries it, bone by bone. */
  hold: {} as Record<string, number[]>,
  /** Colour that a face gives the body. */
  skin: '',
};

/** How a bone of the body is turned for a garment, or for something that an arm carries. */
interface Hold {
  bone: Object3D;
  turn: Quaternion;
  isFinger: boolean;
  isCarrying: boolean;
}

/** How ready the arms are when the things that they hold appear. */
const SHOWN = 0.4;
/** By the slots of what is worn below other things: those of what may cover it. */
const OVER: Record<string, string[] | undefined> = { sock: ['shoe', 'dress'], shoe: ['dress'] };

/** Metres from the hips up to the first row of a skirt, and from there to the next one. */
const [TOP, ROW] = [0.1, 0.04];
/** Half of what a hand is thick, and the most that an arm gives way, in radians. */
const HAND = 0.02;
const MOST = 0.9;

const across = new Vector3(1, 0, 0);
const [shoulder, wrist, point, way, axis] = Array.from({ length: 5 }, () => new Vector3());
const toHips = new Matrix4();
const [q0, q1, q2] = [new Quaternion(), new Quaternion(), new Quaternion()];

/**
 * What clothes do to the girl who wears them. They cover skin; soles lift it and heels bend its feet;
 * arms keep clear of wide skirts, and hold what is there to be held.
 */
export class Fitting extends Script<Model> {
  /** Lively clips need both hands: what she holds is put away, unless she shall keep it. */
  keepsThings = false;
  private skins: BodySkin[] = [];
  private arms: { arm: Object3D; elbow: Object3D; hand: Object3D; palm: Object3D }[] = [];
  private hips?: Object3D;
  private feet: { foot: Object3D; toes: Object3D }[] = [];

  /** The widest of all skirts, row by row. */
  private skirt: number[] = [];
  /** Radians by which heels raise the feet. */
  private heel = 0;
  private holds: Hold[] = [];
  private held: Model[] = [];
  /** 0 = both arms free, 1 = they rest on the skirt. */
  private grip = 0;
  /** The same for the arm that carries something. */
  private carry = 0;

  /** What the clip had said about the bones that were turned a little further. */
  private readonly before = new Map<Object3D, Quaternion>();
  private readonly turned: Object3D[] = [];

  static of(body: Model) {
    // It poses the body before we change its pose.
    body.initAnimator();
    return Scripts.find(body, Fitting) ?? Scripts.add(body, new Fitting());
  }

  override awake() {
    const { node } = this;
    node.on('unuse', () => {
      this.update();
      this.wear([]);
    });
    this.skins = BodySkin.allOf(node.resNode);
    this.hips = node.getObjectByName('Bip001 Pelvis');
    for (const side of ['L', 'R']) {
      const names = ['UpperArm', 'Forearm', 'Hand', 'Foot', 'Toe0'].map((name) => {
        return `Bip001 ${side} ${name}`;
      });
      const bones = [...names, `Guadian_${side}Hand`].flatMap((name) => {
        return node.getObjectByName(name) ?? [];
      });
      const [arm, elbow, hand, foot, toes, palm] = bones;
      if (!palm) continue;
      this.arms.push({ arm, elbow, hand, palm });
      this.feet.push({ foot, toes });
    }
  }

  get isHolding() {
    return this.held.length > 0;
  }

  /** Takes note of all that she wears now. What she carries has the last word about her arms. */
  wear(garments: Model[]) {
    const { node } = this;
    const worn = garments.map((garment) => ({
      garment,
      notes: { ...PLAIN, ...(garment.resNode?.userData as Partial<typeof PLAIN>) },
    }));
    const most = (measure: 'lift' | 'heel') =>
      Math.max(0, ...worn.map(({ notes }) => notes[measure]));
    if (node.resNode) node.resNode.position.y = most('lift');
    this.skirt = [];
    for (const { notes } of worn) {
      notes.skirt.forEach((width, i) => (this.skirt[i] = Math.max(width, this.skirt[i] ?? 0)));
    }
    this.heel = MathUtils.degToRad(most('heel'));
    this.held = worn.filter(({ notes }) => notes.slot === 'held').map(({ garment }) => garment);
    this.holds = worn.flatMap(({ notes }) =>
      Object.entries(notes.hold).flatMap(([name, turn]) => {
        const bone = node.getObjectByName(name);
        const isFinger = name.includes('Finger');
        const isCarrying = notes.slot === 'held';
        return bone ? { bone, turn: new Quaternion().fromArray(turn), isFinger, isCarrying } : [];
      }),
    );
    this.holds.sort((a, b) => Number(a.isCarrying) - Number(b.isCarrying));
    const tan = worn.find(({ notes }) => notes.skin)?.notes.skin;
    for (const skin of this.skins) {
      skin.hide(worn.flatMap(({ notes }) => notes.hides));
      if (tan) skin.tan(tan);
    }
    // Nor does anybody see what stockings and boots have below a long skirt, stockings inside boots, hair inside
    // a hood, or a collar below a cape.
    for (const { garment, notes } of worn) {
      const over = OVER[notes.slot];
      const above = over ? worn.filter((one) => over.includes(one.notes.slot)) : worn;
      const covered = above.flatMap((one) => one.notes.hides);
      for (const skin of BodySkin.allOf(garment.resNode)) skin.hide(covered);
    }
  }

  /** The animator only writes what has changed, so it must find the bones as it has left them. */
  override update() {
    for (const bone of this.turned) bone.quaternion.copy(this.before.get(bone) ?? bone.quaternion);
    this.turned.length = 0;
  }

  override animate(seconds: number) {
    const { isResting } = this.node;
    const ease = 1 - Math.exp(-seconds * 7);
    this.grip += (Number(isResting) - this.grip) * ease;
    // Whatever she is given in the middle of a dance, her arm has to come to it first.
    if (!this.isHolding) this.carry = this.grip;
    else this.carry += (Number(isResting || this.keepsThings) - this.carry) * ease;
    this.holdThings();
    if (this.skirt.length) this.clearSkirt();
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
    for (const thing of this.held) thing.visible = this.carry > SHOWN;
    for (const { bone, turn, isFinger, isCarrying } of this.holds) {
      const ready = isCarrying ? this.carry : this.grip;
      // Her fist is closed before one sees anything in it, or that would float beside her hand.
      this.adjust(bone).slerp(turn, isFinger ? Math.min(1, ready / SHOWN) : ready * 0.88);
    }
  }

  /** Clips are made for a slim dress. Over a wide skirt arms open as far as their hands need it. */
  private clearSkirt() {
    const { hips } = this;
    if (!hips) return;
    hips.updateWorldMatrix(true, false);
    // With all of the arm, on which it hangs.
    for (const { palm } of this.arms) palm.updateWorldMatrix(true, false);
    toHips.copy(hips.matrixWorld).invert();
    const seen = ({ matrixWorld }: Object3D, to: Vector3) =>
      to.setFromMatrixPosition(matrixWorld).applyMatrix4(toHips);

    for (const { arm, elbow, hand, palm } of this.arms) {
      seen(arm, shoulder);
      seen(hand, wrist);
      way.subVectors(seen(palm, point), wrist);
      let turn = 0;
      // The wrist, the palm, and the tips of her fingers.
      for (const part of [0, 1, 2]) {
        point.copy(wrist).addScaledVector(way, part);
        const missing = this.widthAt(point.y) + HAND - Math.hypot(point.x, point.z);
        turn = Math.max(turn, missing / point.distanceTo(shoulder));
      }
      if (!turn) continue;
      turn = Math.min(turn, MOST);
      way.copy(point).setY(0);
      axis.subVectors(point, shoulder).cross(way).transformDirection(hips.matrixWorld);
      // Elbows out, hands back to the cloth.
      this.turnAround(arm, axis, turn * 1.4);
      this.turnAround(elbow, axis, turn * -0.7);
    }
  }

  /** Of the skirt, so high above her hips. Above and below it there is none. */
  private widthAt(height: number) {
    const row = (TOP - height) / ROW - 0.5;
    const [above, below] = [this.skirt[Math.floor(row)], this.skirt[Math.ceil(row)]];
    return MathUtils.lerp(above ?? 0, below ?? 0, row - Math.floor(row));
  }

  /** Turns a bone around an axis in the scene. */
  private turnAround(bone: Object3D, line: Vector3, angle: number) {
    bone.parent?.getWorldQuaternion(q0);
    q1.setFromAxisAngle(line, angle);
    this.adjust(bone).premultiply(q1.premultiply(q2.copy(q0).invert()).multiply(q0));
  }

  /** A heel turns up everything behind the ball of the foot. */
  private bendFeet() {
    for (const { foot, toes } of this.feet) {
      this.adjust(foot).multiply(q0.setFromAxisAngle(across, this.heel));
      this.adjust(toes).premultiply(q0.setFromAxisAngle(across, -this.heel));
    }
  }
}
