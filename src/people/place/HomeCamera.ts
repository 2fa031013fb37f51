import { Clock } from '../../engine/Clock.ts';
import type { PerspectiveCamera } from '../../engine/nodes.ts';
import type { View } from '../../ui/scene/CameraFollow.ts';
import { RoomCamera } from './RoomCamera.ts';

/** Degrees to each side. */
const SWAY = 1.1;
/** Metres to the side. */
const ASIDE = -0.3;

/**
 * The camera of home. It sways as if held by hand, so that near things pass before far ones. For another view
 * there is `glideTo`.
 */
export class HomeCamera extends RoomCamera {
  /** Metres that it leaves to the fairy and her present, which stand beside the heroine. */
  aside = 0;

  override lateUpdate(seconds: number) {
    this.endRotation.y = SWAY * Math.sin(Clock.now * 0.5);
    super.lateUpdate(seconds);
  }

  /** The fairy comes with a present, or has gone. */
  makeRoom(isGiving: boolean) {
    this.offset.x = this.aside = isGiving ? ASIDE : 0;
  }

  /** Up into the sky, where a game goes on from here. */
  rise(sky: View) {
    this.lerpValue = 0.07;
    this.glideTo(sky);
  }

  /** Begins where a game in the sky has ended, and comes down. */
  fallFrom(sky: View, eye?: PerspectiveCamera) {
    const { node, offset, distance, fov } = this;
    const end: View = { fov, distance, rotation: [-13, 0, 0], offset: offset.toArray() };
    this.glideTo(sky);
    this.setToEnd();
    if (eye) {
      eye.getWorldPosition(node.position);
      eye.getWorldQuaternion(node.quaternion);
      node.fov = eye.fov;
    }
    this.glideTo(end);
  }
}
