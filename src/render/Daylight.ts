import type { SceneView } from '../engine/SceneView.ts';
import { lights } from '../engine/lights.ts';
import { Stage } from '../engine/Stage.ts';
import { air } from './air.ts';
import { CastShadow } from './CastShadow.ts';

/** Light and shadow of the scenes. Call `shine` when a view prepares to be drawn. */
export class Daylight {
  private static shadow?: CastShadow;

  /** 0 is day, 1 is night. */
  static get night() {
    return air.u_Night.value;
  }
  static set night(night: number) {
    air.u_Night.value = night;
  }

  /** Lets those who stand in a scene throw their shadows. */
  static shine({ scene }: SceneView, _people?: unknown) {
    scene.updateMatrixWorld();
    this.shadow ??= new CastShadow();
    this.shadow.take(Stage.three, scene, lights.sun.value.direction);
  }
}
