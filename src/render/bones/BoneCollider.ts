import { MathUtils, Vector3, type Object3D } from 'three';

/** Metres, where the author of a body has noted none: thighs, knees and calves, and all others. */
const RADII: Record<string, number> = { 1: 0.05, 2: 0.08, 3: 0.07 };
const RADIUS = 0.1;

const [down, way] = [new Vector3(), new Vector3()];

/** A ball on a body, against which hair and skirt bump. */
export class BoneCollider {
  /** The digit in its name says where it sits. */
  readonly place: string;
  radius: number;
  /** As the body was made. */
  private readonly preRadius: number;
  /** In the scene, where the body may stand anywhere and be smaller. */
  readonly position = new Vector3();
  reach = 0;
  /** It sits between these two, whatever the legs do. */
  pair?: BoneCollider[];
  /** On a leg, the next one further down. */
  next?: BoneCollider;

  constructor(readonly node: Object3D) {
    this.place = /PZD_(\d)/.exec(node.name)?.[1] ?? '';
    this.radius = (node.userData.radius as number) ?? RADII[this.place] ?? RADIUS;
    this.preRadius = this.radius;
  }

  /** So many times as large as it was made. @public */
  SetScale(times: number) {
    this.radius = this.preRadius * times;
  }

  /** Whether the author has noted that the limb goes on to that one. */
  leadsTo({ node }: BoneCollider) {
    return this.node.userData.to === node.name;
  }

  /** Puts `middle` where the leg down to the next ball is nearest to a point, and says how thick it is there. */
  nearest(point: Vector3, next: BoneCollider, middle: Vector3): number {
    down.subVectors(next.position, this.position);
    const part = way.subVectors(point, this.position).dot(down) / (down.lengthSq() || 1);
    const share = MathUtils.clamp(part, 0, 1);
    middle.copy(this.position).addScaledVector(down, share);
    return MathUtils.lerp(this.reach, next.reach, share);
  }

  follow() {
    const { matrixWorld } = this.node;
    this.position.setFromMatrixPosition(matrixWorld);
    this.reach = this.radius * matrixWorld.getMaxScaleOnAxis();
    if (this.pair) this.position.lerpVectors(this.pair[0].position, this.pair[1].position, 0.5);
  }
}
