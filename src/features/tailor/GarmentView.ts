import { Clock } from '../../engine/Clock.ts';
import { PerspectiveCamera } from '../../engine/nodes.ts';
import { SceneView } from '../../engine/SceneView.ts';
import { Script } from '../../engine/Script.ts';
import { Scripts } from '../../engine/Scripts.ts';
import { Daylight } from '../../render/light/Daylight.ts';
import type { Model } from '../../render/Model.ts';
import type { UiNode } from '../../uikit/UiNode.ts';
import { returnGarment } from '../../people/heroine/garments.ts';

/** Metres above the ground at which an empty garment has its middle. */
const MIDDLE = 0.85;
/** Degrees by which it sways to each side, and how quickly. */
const [SWAY, PACE] = [32, 0.9];
/** Degrees a second, if it turns all the way round. */
const ROUND = 30;

/** A garment in a small scene of its own, which sways and so shows what is on it. */
export class GarmentView extends SceneView {
  private garment?: Model;

  /** In the middle of a node, so many pixels wide. It may also turn all the way round. */
  static on(node: UiNode, size: number, isTurning = false) {
    const view = new GarmentView(new PerspectiveCamera(20), { width: size, height: size });
    Scripts.add(view, isTurning ? new Turn() : new Sway());
    view.position.set((node.width - size) / 2, (node.height - size) / 2);
    return node.addChild(view);
  }

  private constructor(camera: PerspectiveCamera, size: { width: number; height: number }) {
    super(camera, size);
    camera.position.set(0, MIDDLE, 2.1);
    // Its shadow would fall on the people in the scene behind.
    this.prepare = (eye) => Daylight.shine(this, { eye, areNear: false, isPainted: true });
  }

  /** In the place of what it has shown. */
  show(garment?: Model) {
    returnGarment(this.garment);
    this.garment = garment;
    if (garment) this.scene.add(garment);
  }

  turn(angle: number) {
    if (this.garment) this.garment.angles.y = angle;
  }

  override destroy() {
    this.show();
    super.destroy();
  }
}

class Turn extends Script<GarmentView> {
  /** It begins with its front. */
  private readonly since = Clock.now;

  override update() {
    this.node.turn(((Clock.now - this.since) * ROUND) % 360);
  }
}

class Sway extends Script<GarmentView> {
  override update() {
    this.node.turn(SWAY * Math.sin(Clock.now * PACE));
  }
}
