import { MathUtils, Quaternion, Vector3, type Object3D } from 'three';
import { Script } from '../engine/Script.ts';
import { Scripts } from '../engine/Scripts.ts';
import type { Model } from './Model.ts';
import { BodySkin } from './BodySkin.ts';

/** What tailors note for whoever wears a garment. Angles in degrees. */
const PLAIN = {
  slot: '',
  /** Regions of the body that it covers. */
  hides: [] as string[],
  /** Height of its soles, and how far its heels raise the foot. */
  lift: 0,
  heel: 0,
  /** Hanging arms keep this angle from a wide skirt. */
  spread: 0,
  /** How an arm carries it, bone by bone. */
  hold: {} as Record<string, number[]>,
  /** Colour that a face gives the body. */
  skin: '',
};

/** How a bone of hers is turned for a garment, or for something that it carries. */
interface Hold {
  bone: Object3D;
  turn: Quaternion;
  isFinger: boolean;
  isCarrying: boolean;
}

/** How ready her arms are when the things that they hold appear. */
const SHOWN = 0.4;
/** Slots of what is worn below a skirt. */
const UNDER = ['sock', 'shoe'];

const [p0, p1] = [new Vector3(), new Vector3()];
const [across, forward] = [new Vector3(1, 0, 0), new Vector3(0, 0, 1)];
const [q0, q1, q2, q3] = [new Quaternion(), new Quaternion(), new Quaternion(), new Quaternion()];

/**
 * What clothes do to the body that wears them. They cover skin; soles lift it and heels bend its feet;
 * arms keep clear of wide skirts, and hold what is there to be held.
 */
export class Fitting extends Script<Model> {
  /** Lively clips need both hands: what she holds is put away, unless she shall keep it. */
  keepsThings = false;
  private skins: BodySkin[] = [];
  private arms: { side: number; arm: Object3D; elbow: Object3D; hand: Object3D }[] = [];
  private feet: { foot: Object3D; toes: Object3D }[] = [];

  /** Radians that hanging arms stay away from a skirt, and that heels raise the feet by. */
  private spread = 0;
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
    for (const [side, letter] of [
      [1, 'L'],
      [-1, 'R'],
    ] as const) {
      const bones = ['UpperArm', 'Forearm', 'Hand', 'Foot', 'Toe0'].flatMap(
        (name) => node.getObjectByName(`Bip001 ${letter} ${name}`) ?? [],
      );
      const [arm, elbow, hand, foot, toes] = bones;
      if (!toes) continue;
      this.arms.push({ side, arm, elbow, hand });
      this.feet.push({ foot, toes });
    }
  }

  get isHolding() {
    return this.held.length > 0;
  }

  /** Takes note of all that she wears now. What comes last has the last word about her arms. */
  wear(garments: Model[]) {
    const { node } = this;
    const worn = garments.map((garment) => ({
      garment,
      notes: { ...PLAIN, ...(garment.resNode?.userData as Partial<typeof PLAIN>) },
    }));
    const most = (measure: 'lift' | 'heel' | 'spread') =>
      Math.max(0, ...worn.map(({ notes }) => notes[measure]));
    if (node.resNode) node.resNode.position.y = most('lift');
    this.spread = MathUtils.degToRad(most('spread'));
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
    const tan = worn.find(({ notes }) => notes.skin)?.notes.skin;
    for (const skin of this.skins) {
      skin.hide(worn.flatMap(({ notes }) => notes.hides));
      if (tan) skin.tan(tan);
    }
    // Nor does anybody see what stockings and boots have below a long skirt.
    const gown = worn.filter(({ notes }) => notes.slot === 'dress');
    const covered = gown.flatMap(({ notes }) => notes.hides);
    for (const { garment, notes } of worn) {
      if (!UNDER.includes(notes.slot)) continue;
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
    for (const thing of this.held) thing.visible = this.carry > SHOWN;
    for (const { bone, turn, isFinger, isCarrying } of this.holds) {
      const ready = isCarrying ? this.carry : this.grip;
      // Her fist is closed before one sees anything in it, or that would float beside her hand.
      this.adjust(bone).slerp(turn, isFinger ? Math.min(1, ready / SHOWN) : ready * 0.88);
    }
  }

  /** Clips are made for a slim dress; over a wide skirt hanging arms open as far as they must. */
  private spreadArms() {
    this.node.updateWorldMatrix(true, true);
    this.node.getWorldQuaternion(q2);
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
    bone.parent?.getWorldQuaternion(q0);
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
