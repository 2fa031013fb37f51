import { Clock } from '../engine/Clock.ts';
import { ease } from '../engine/ease.ts';
import { Loop } from '../engine/Loop.ts';
import { MathUtils, Quaternion, Vector3, type Object3D } from '../engine/nodes.ts';
import { Script } from '../engine/Script.ts';
import type { SceneView } from '../engine/SceneView.ts';
import { STAGE, Stage } from '../engine/Stage.ts';

/** Degrees from top to bottom, on a screen of usual height. */
const LENS = 65;

class Pose {
  readonly position = new Vector3();
  readonly quaternion = new Quaternion();
  fov = 0;

  copy({ position, quaternion, fov }: Omit<Pose, 'copy' | 'blend'>) {
    this.position.copy(position);
    this.quaternion.copy(quaternion);
    this.fov = fov;
    return this;
  }

  blend({ position, quaternion, fov }: Pose, part: number) {
    this.position.lerp(position, part);
    this.quaternion.slerp(quaternion, part);
    this.fov = MathUtils.lerp(this.fov, fov, part);
  }
}

/**
 * Lets nodes fly the camera of a scene, one after the other. Whoever moves it otherwise may go on: he
 * finds it in each frame where he has left it, and has it back when the film ends.
 */
export class Film extends Script<SceneView> {
  private eye?: Object3D;
  private readonly own = new Pose();
  private readonly shown = new Pose();
  private readonly from = new Pose();
  private begin = 0;
  private seconds = 0;
  private endLoop?: () => void;

  override awake() {
    this.shown.copy(this.node.camera);
    this.own.copy(this.node.camera);
    this.endLoop = Loop.every('clock', () => this.giveBack());
  }

  /** From now on one sees what this node sees along its −Z; without one, what the owner wants. */
  show(eye: Object3D | undefined, seconds = 0) {
    this.from.copy(this.shown);
    this.eye = eye;
    this.begin = Clock.now;
    this.seconds = seconds;
  }

  override lateUpdate() {
    const { camera } = this.node;
    const { eye, own, shown, from, begin, seconds } = this;
    own.copy(camera);
    if (eye && !eye.destroyed) {
      eye.getWorldPosition(shown.position);
      eye.getWorldQuaternion(shown.quaternion);
      shown.fov = lensOf(camera.zoom);
    } else {
      shown.copy(own);
    }
    const rest = seconds ? 1 - Math.min(1, (Clock.now - begin) / seconds) : 0;
    if (rest) shown.blend(from, ease.sineInOut(rest));
    copyTo(camera, shown);
  }

  override destroy() {
    this.giveBack();
    this.endLoop?.();
  }

  private giveBack() {
    copyTo(this.node.camera, this.own);
  }
}

type Camera = SceneView['camera'];

function copyTo(camera: Camera, { position, quaternion, fov }: Pose) {
  camera.position.copy(position);
  camera.quaternion.copy(quaternion);
  camera.fov = fov;
}

/** A higher screen shows more above and below, and nobody grows. */
function lensOf(zoom: number) {
  const half = Math.tan(MathUtils.degToRad(LENS / 2)) * (Stage.height / STAGE.height) * zoom;
  return 2 * MathUtils.radToDeg(Math.atan(half));
}
