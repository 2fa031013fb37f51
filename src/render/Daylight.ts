import { Color, Vector3, type Object3D } from 'three';
import { light as toon, ToonShadow } from './toonShadow.ts';
import { air } from './placePaint.ts';
import type { SceneView } from '../engine/SceneView.ts';
import { Stage } from '../engine/Stage.ts';

const middle = new Vector3();
const moonlight = new Color(1, 1, 1);

/** Light and shadow of the scenes. Call `shine` when a view prepares to be drawn. */
export class Daylight {
  private static readonly shadow = new ToonShadow();

  /** 0 is day, 1 is night. */
  static get night() {
    return air.night.value;
  }
  static set night(night: number) {
    air.night.value = night;
    moonlight.setRGB(1 - 0.16 * night, 1 - 0.21 * night, 1 - 0.02 * night);
  }

  /** Shows those who stand there in the scene's light, with their shadows on the ground. */
  static shine({ scene, camera, light }: SceneView, [heroine, fairy]: Object3D[]) {
    light.towards(camera, toon.direction.value);
    toon.mood.value.copy(light.color).multiply(moonlight);
    [heroine, fairy].forEach((one, i) => {
      const { x, z } = one?.position ?? middle;
      air.feet.value[i].set(x, one ? 0 : -9, z, [0.34, 0.13][i]);
    });
    if (!heroine) return;
    middle.copy(heroine.position).setY(0.78);
    this.shadow.update(Stage.three, scene, camera, middle, 1.1);
  }
}
