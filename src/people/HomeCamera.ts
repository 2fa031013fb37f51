import { Clock } from '../engine/Clock.ts';
import type { PerspectiveCamera } from '../engine/nodes.ts';
import { RoomCamera } from './RoomCamera.ts';

/** Degrees to each side. */
const SWAY = 1.1;
/** Metres to the side. */
const ASIDE = -0.3;

interface View {
  fov: number;
  distance: number;
  /** Degrees; negative looks down. */
  pitch: number;
  offset: [x: number, y: number, z: number];
}

/** High above the terrace, where the games with the fairy begin in the clouds. */
const SKY = {
  PanelInteractionPractice: { fov: 60, distance: 2.7, pitch: -12, offset: [0, 9.29, 0] },
  PanelInteractionPurify: { fov: 55, distance: 2.45, pitch: -12, offset: [0.05, 9.1, 0] },
} satisfies Record<string, View>;
export type SkyGame = keyof typeof SKY;

/**
 * The camera of home. It sways as if somebody held it, so that near things pass before far ones. Whoever
 * wants another view sets the fields of `CameraFollow`, and it glides there.
 */
export class HomeCamera extends RoomCamera {
  override lateUpdate() {
    this.endRotation.y = SWAY * Math.sin(Clock.now * 0.5);
    super.lateUpdate();
  }

  /** The fairy and her present stand beside the heroine, or they have gone. */
  makeRoom(isGiving: boolean) {
    this.offset.set(isGiving ? ASIDE : 0, 0.7, 0);
  }

  /** Up into the sky, where a game goes on from here. */
  rise(game: SkyGame) {
    this.lerpValue = 0.07;
    this.look(SKY[game]);
  }

  /** Begins where a game in the sky has ended, and comes down. */
  fallFrom(game: SkyGame, eye?: PerspectiveCamera) {
    const { node, offset, distance, fov } = this;
    const end = { fov, distance, pitch: -13, offset: offset.toArray() as View['offset'] };
    this.look(SKY[game]);
    this.setToEnd();
    if (eye) {
      eye.getWorldPosition(node.position);
      eye.getWorldQuaternion(node.quaternion);
      node.fov = eye.fov;
    }
    this.look(end);
  }

  private look({ fov, distance, pitch, offset }: View) {
    Object.assign(this, { fov, distance });
    this.endRotation.set(pitch, 0, 0);
    this.offset.set(...offset);
  }
}
