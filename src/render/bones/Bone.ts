import { Quaternion, Vector3, type Matrix4, type Object3D } from 'three';
import type { BoneCollider } from './BoneCollider.ts';

/** How a bone swings. Lengths are in metres, and the factors are those of a 60th of a second. */
export const CALM = {
  /** The part of the way that it turns, and that it moves, back to its pose. */
  parm1: 0.6,
  displacementFactor: 0.3,
  /** How far it strays at most. */
  maxDisplacement: 0.1,
  /** How thick it is where it bumps against the body. */
  radius: 0.03,
  /** How far below its pose it hangs. */
  gravity: 0,
};
export type BoneParams = typeof CALM;

/** What it keeps of its speed, so that a skirt flies on when the girl stands still. */
const KEPT = 0.9;
/** Folds, and the cloth between two strands, come so much nearer to a leg than the strands. */
const FOLDS = 0.04;
/** Where a leg may meet the cloth of a bone: at its top, half-way down, and at its end. */
const CLOTH = [0, 0.5, 1];
/** A bone that comes so far within one frame has been put there, and did not move. */
const LEAP = 0.5;

/** Shared by all, so that no frame leaves litter. */
const [target, way, line] = [new Vector3(), new Vector3(), new Vector3()];
const [aim, free] = [new Vector3(), new Vector3()];
const [size, hem, out] = [new Vector3(), new Vector3(), new Vector3()];
const [pose, bend, back] = [new Quaternion(), new Quaternion(), new Quaternion()];

/** A node of hair or cloth, which follows its pose like something soft. */
export class Bone {
  params = CALM;
  /** It hangs on this one. The first of a strand only holds the others, and so does a stiff one. */
  above?: Bone;
  isStiff = false;
  /** No other hangs on it, only as much cloth again. */
  isLast = false;

  private readonly restPosition: Vector3;
  private readonly restRotation: Quaternion;
  private readonly length: number;
  /** Where it is in the scene, and where it was a 60th of a second ago. */
  private readonly position = new Vector3(Infinity);
  private readonly before = new Vector3();
  /** Where its pose was in the last frame. */
  private readonly origin = new Vector3();
  private readonly rotation = new Quaternion();
  private scale = 1;
  /** Away from what the first of its strand hangs on, level with the floor. */
  private readonly outward: Vector3;

  constructor(readonly node: Object3D) {
    this.restPosition = node.position.clone();
    this.restRotation = node.quaternion.clone();
    this.length = node.position.length();
    this.outward = node.position.clone().setY(0).normalize();
  }

  /** Takes its pose and forgets how it was moving. */
  rest() {
    this.position.x = Infinity;
    this.node.position.copy(this.restPosition);
    this.node.quaternion.copy(this.restRotation);
  }

  /** The whole body has been taken elsewhere. */
  carry(way: Matrix4) {
    this.position.applyMatrix4(way);
    this.before.applyMatrix4(way);
    this.origin.applyMatrix4(way);
    this.rotation.premultiply(pose.setFromRotationMatrix(way));
  }

  /** One frame of so many 60ths of a second, after the body has taken its pose and the bone above has moved. */
  update(colliders: readonly BoneCollider[], steps: number) {
    const { node, above, position, rotation } = this;
    if (!above || this.isStiff) {
      node.matrixWorld.decompose(position, rotation, size);
      this.scale = size.x;
      return;
    }
    this.scale = above.scale * node.scale.x;
    this.move(above, steps);
    free.copy(position);
    for (const collider of colliders) this.bump(collider);
    for (const collider of colliders) this.clearLeg(collider, above);
    // The whole frame has pushed it. As the speed of one 60th, skirts would fly open on slow phones.
    this.before.addScaledVector(way.subVectors(position, free), 1 - 1 / steps);
    this.turn(above, steps);

    back.copy(above.rotation).invert();
    node.position.subVectors(position, above.position).applyQuaternion(back);
    node.position.divideScalar(above.scale);
    node.quaternion.copy(back).multiply(rotation);
  }

  private move(above: Bone, steps: number) {
    const { position, before, origin, params } = this;
    line.copy(this.restPosition).multiplyScalar(above.scale).applyQuaternion(above.rotation);
    target.addVectors(above.position, line).y -= params.gravity;
    if (!(position.distanceTo(target) < LEAP)) {
      position.copy(target);
      before.copy(target);
      origin.copy(target);
      this.rotation.copy(above.rotation).multiply(this.restRotation);
    }
    // In one leap over a long frame it would gather far too much speed, and skirts would fly up.
    for (let step = 1; step <= steps; step++) {
      aim.lerpVectors(origin, target, step / steps);
      way.subVectors(position, before).multiplyScalar(KEPT);
      before.copy(position);
      position.add(way).lerp(aim, params.displacementFactor);
      keepNear(position, aim, params.maxDisplacement);
    }
    origin.copy(target);
    keepNear(position, above.position, this.length * above.scale);
  }

  private bump({ position, reach }: BoneCollider) {
    way.subVectors(this.position, position);
    const distance = way.length();
    const room = this.params.radius * this.scale + reach;
    if (distance && distance < room) this.position.addScaledVector(way, room / distance - 1);
  }

  /**
   * Most hems hang where no ball is, and a step would lift the leg through them. They give way outwards; to
   * the side, two strands would let the leg through between them.
   */
  private clearLeg(leg: BoneCollider, above: Bone) {
    if (!leg.next) return;
    const { outward, rotation } = above.first;
    out.copy(outward).applyQuaternion(rotation);
    for (const part of CLOTH) {
      // There the next bone takes care.
      if (part === 1 && !this.isLast) continue;
      hem.subVectors(this.position, above.position).multiplyScalar(part).add(this.position);
      const reach = leg.nearest(hem, leg.next, target);
      way.subVectors(hem, target);
      // Folds open towards the hem.
      const room = (this.params.radius + FOLDS * part) * this.scale + reach;
      const missing = room ** 2 - way.lengthSq();
      if (missing <= 0) continue;
      const along = way.dot(out);
      // What is farther down moves farther.
      const far = (Math.sqrt(along ** 2 + missing) - along) / (1 + part);
      this.position.addScaledVector(out, far);
    }
  }

  private get first(): Bone {
    return this.above?.first ?? this;
  }

  /** It goes on in the line in which it hangs. */
  private turn(above: Bone, steps: number) {
    way.subVectors(this.position, above.position).normalize();
    bend.setFromUnitVectors(line.normalize(), way);
    pose.copy(above.rotation).multiply(this.restRotation).premultiply(bend);
    this.rotation.slerp(pose, 1 - (1 - this.params.parm1) ** steps);
  }
}

function keepNear(position: Vector3, centre: Vector3, distance: number) {
  way.subVectors(position, centre).clampLength(0, distance);
  position.addVectors(centre, way);
}
