import { MathUtils, Object3D, Vector3, type PerspectiveCamera } from '../../engine/nodes.ts';
import { Script } from '../../engine/Script.ts';
import { Scripts } from '../../engine/Scripts.ts';
import { CameraKeys } from './CameraKeys.ts';

export enum E_CAMERA_MODE {
  /** To `position`. */
  fixMode = 1,
  /** Behind the target, as far as `distance` says, and from there by `offset`. */
  targetDistance = 2,
}

/** How a camera looks at its target, or at the middle of the place. What is left out stays as it is. */
export interface View {
  distance?: number;
  /** In degrees. A negative x looks down. */
  rotation?: [x: number, y: number, z: number];
  /** From the target to the middle of the picture, in metres. */
  offset?: [x: number, y: number, z: number];
  fov?: number;
  /** The part of the way that a 60th of a second covers. */
  speed?: number;
}

/** Where the camera shall be in the end. */
const goal = new Object3D();

/**
 * Takes the camera of a screen to where that wants it, a little of the way in each frame, and as quickly at
 * any number of frames. Its fields may be changed at any time.
 */
export class CameraFollow extends Script<PerspectiveCamera> {
  enabled = true;
  /** Without one, the middle of the place. */
  target?: Object3D;
  /** The part of the way that a 60th of a second covers. */
  lerpValue = 0.025;
  lookMode = E_CAMERA_MODE.targetDistance;
  distance = 5;
  readonly offset = new Vector3();
  readonly position = new Vector3();
  /** In degrees. */
  readonly endRotation = new Vector3();
  fov = 60;

  override awake() {
    Scripts.add(this.node, new CameraKeys(this));
  }

  override lateUpdate(seconds: number) {
    if (this.enabled) this.approach(1 - (1 - this.lerpValue) ** (60 * seconds));
  }

  glideTo({ distance, rotation, offset, fov, speed }: View) {
    this.distance = distance ?? this.distance;
    this.fov = fov ?? this.fov;
    this.lerpValue = speed ?? this.lerpValue;
    if (rotation) this.endRotation.set(...rotation);
    if (offset) this.offset.set(...offset);
  }

  /** As `glideTo`, but without the way there. */
  jumpTo(view: View) {
    this.glideTo(view);
    this.setToEnd();
  }

  setToEnd() {
    this.approach(1);
  }

  private approach(part: number) {
    const { node, endRotation } = this;
    this.findGoal();
    node.position.lerp(goal.position, part);
    for (const axis of ['x', 'y', 'z'] as const) {
      node.angles[axis] = MathUtils.lerp(node.angles[axis], endRotation[axis], part);
    }
    node.fov = MathUtils.lerp(node.fov, this.fov, part);
  }

  private findGoal() {
    const { target, position, endRotation } = this;
    if (this.lookMode === E_CAMERA_MODE.fixMode) return goal.position.copy(position);
    if (target && !target.destroyed) target.getWorldPosition(goal.position);
    else goal.position.set(0, 0, 0);
    goal.angles.set(endRotation.x, endRotation.y, endRotation.z);
    return goal.translateZ(this.distance).position.add(this.offset);
  }
}
