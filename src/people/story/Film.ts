import { Clock } from '../../engine/Clock.ts';
import { ease } from '../../engine/ease.ts';
import { MathUtils, Quaternion, Vector3, type Object3D } from '../../engine/nodes.ts';
import type { PerspectiveCamera } from '../../engine/nodes.ts';
import { Script } from '../../engine/Script.ts';

/** Degrees from top to bottom. */
const LENS = 65;

/** Lets nodes fly the camera of a scene, one after the other. After the last one it stays where it is. */
export class Film extends Script<PerspectiveCamera> {
  private eye?: Object3D;
  private readonly place = new Vector3();
  private readonly turn = new Quaternion();
  private lens = LENS;
  private begin = 0;
  private seconds = 0;

  /** Lets a node be the camera, which looks along its −Z. The way there takes so many seconds. */
  show(eye: Object3D, seconds = 0) {
    const { position, quaternion, fov } = this.node;
    this.place.copy(position);
    this.turn.copy(quaternion);
    this.lens = fov;
    this.eye = eye;
    this.begin = Clock.now;
    this.seconds = seconds;
  }

  override lateUpdate() {
    const { node, eye, place, turn, lens, begin, seconds } = this;
    if (!eye || eye.destroyed) return;
    eye.getWorldPosition(node.position);
    eye.getWorldQuaternion(node.quaternion);
    node.fov = LENS;
    const part = seconds ? (Clock.now - begin) / seconds : 1;
    if (part >= 1) return;
    const rest = 1 - ease.sineInOut(part);
    node.position.lerp(place, rest);
    node.quaternion.slerp(turn, rest);
    node.fov = MathUtils.lerp(LENS, lens, rest);
  }
}
