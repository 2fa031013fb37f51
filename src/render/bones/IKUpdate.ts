import { Quaternion, Vector3, type Object3D } from 'three';
import { Script } from '../../engine/Script.ts';

const PASSES = 100;
/** So many metres from its target nobody sees a difference. */
const CLOSE = 0.0005;

/** A bone of the limb: how the clip has posed it, and where it is in the scene. */
interface Joint {
  node: Object3D;
  posed: Quaternion;
  position: Vector3;
  rotation: Quaternion;
}

/** Shared by all, so that no frame leaves litter. */
const [now, wanted, axis, size] = [new Vector3(), new Vector3(), new Vector3(), new Vector3()];
const [turn, above] = [new Quaternion(), new Quaternion()];

/** Lets a limb reach for a point, whatever the clip does with it. */
export class IKUpdate extends Script<Object3D> {
  /** From the finger up to the shoulder. */
  private joints: Joint[] = [];
  private target?: Vector3;
  private isBent = false;

  setStartAndEnd(endName: string, topName: string) {
    this.relax();
    this.joints = [];
    let node: Object3D | null | undefined = this.node.getObjectByName(endName);
    while (node) {
      const [position, posed, rotation] = [new Vector3(), new Quaternion(), new Quaternion()];
      this.joints.push({ node, posed, position, rotation });
      node = node.name === topName || node === this.node ? undefined : node.parent;
    }
  }

  /** Without a point the limb follows its clip again. */
  setWorldPos(point?: Vector3) {
    this.target = point;
  }

  /** The animator must find the bones as it has left them. */
  override update() {
    this.relax();
  }

  override lateUpdate() {
    const { target, joints } = this;
    const [end] = joints;
    if (!target || !end) return;
    end.node.updateWorldMatrix(true, false);
    for (const { node, posed, position, rotation } of joints) {
      posed.copy(node.quaternion);
      node.matrixWorld.decompose(position, rotation, size);
    }
    for (let pass = 0; pass < PASSES && end.position.distanceTo(target) > CLOSE; pass++) {
      for (let i = 1; i < joints.length; i++) this.bend(i, target);
    }
    this.pose();
  }

  private relax() {
    if (this.isBent) for (const { node, posed } of this.joints) node.quaternion.copy(posed);
    this.isBent = false;
  }

  /** Turns a joint, with all that hangs on it, so that the end comes nearer to the target. */
  private bend(i: number, target: Vector3) {
    const { joints } = this;
    const { position } = joints[i];
    now.subVectors(joints[0].position, position);
    wanted.subVectors(target, position);
    // Straight towards it or away from it, there is no axis.
    if (!axis.crossVectors(now, wanted).lengthSq()) return;
    turn.setFromAxisAngle(axis.normalize(), now.angleTo(wanted));
    joints[i].rotation.premultiply(turn);
    for (let below = 0; below < i; below++) {
      const joint = joints[below];
      joint.position.sub(position).applyQuaternion(turn).add(position);
      joint.rotation.premultiply(turn);
    }
  }

  private pose() {
    const { joints } = this;
    this.isBent = true;
    joints[joints.length - 1].node.parent?.getWorldQuaternion(above);
    for (let i = joints.length - 1; i > 0; i--) {
      const { node, rotation } = joints[i];
      node.quaternion.copy(above.invert()).multiply(rotation);
      above.copy(rotation);
    }
  }
}
