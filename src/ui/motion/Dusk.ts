import { MathUtils, type Container } from '../../engine/nodes.ts';
import { Script } from '../../engine/Script.ts';
import { Daylight } from '../../render/light/Daylight.ts';

/** What the night leaves of white paper. */
const NIGHT = [226, 215, 251];

/** Lets an interface stand in the light of the place behind it. */
export class Dusk extends Script<Container> {
  private night = 0;

  override update() {
    const { night } = Daylight;
    if (night === this.night) return;
    this.night = night;
    const [r, g, b] = NIGHT.map((part) => Math.round(MathUtils.lerp(255, part, night)));
    this.node.tint = [r / 255, g / 255, b / 255];
  }
}
