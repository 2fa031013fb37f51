import { Clock } from '../../engine/Clock.ts';
import { Script } from '../../engine/Script.ts';
import type { PlaceView } from '../PlaceView.ts';

/** Metres to each side. */
const REACH = 0.07;

/**
 * The camera sways as if somebody held it, with the heroine always in the middle. So near things pass
 * before far ones, and one sees that the place is deep.
 */
export class Handheld extends Script<PlaceView> {
  private distance = 1;

  override awake() {
    this.distance = this.node.camera.position.z;
  }

  override update() {
    const { camera } = this.node;
    camera.position.x = REACH * Math.sin(Clock.now * 0.5);
    camera.rotation.y = Math.atan2(camera.position.x, this.distance);
  }
}
