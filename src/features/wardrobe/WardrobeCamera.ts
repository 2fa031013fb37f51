import { PartType } from '../../people/heroine/PartType.ts';
import type { PerspectiveCamera } from '../../engine/nodes.ts';
import { Stage } from '../../engine/Stage.ts';
import { RoomCamera } from '../../people/place/RoomCamera.ts';
import type { View } from '../../ui/scene/CameraFollow.ts';

const WHOLE: View = { rotation: [-8, 0, 0], distance: 3.65, offset: [0, 0.4, 0] };
const FEET: View = { rotation: [-11, 0, 0], distance: 1.8, offset: [0, 0.12, 0] };
/** What one looks at while one chooses clothes of a type. Dresses and wings want all of her. */
const VIEWS: Partial<Record<PartType, View>> = {
  [PartType.sock]: FEET,
  [PartType.shoe]: FEET,
  [PartType.headDec]: { rotation: [-29, -34, 0], distance: 1.9, offset: [0, 0.97, 0] },
  [PartType.earDec]: { rotation: [4, 35, 0], distance: 1.25, offset: [0, 1.06, 0] },
  [PartType.neckDec]: { rotation: [3, 0, 0], distance: 1.25, offset: [0, 1.03, 0] },
  [PartType.handDec]: { rotation: [-7, 0, 0], distance: 2.3, offset: [0, 0.7, 0] },
};
/** Pixels of the stage by which all stands higher, for the lower part of the screen is full of clothes. */
const RAISED = 76;

/** Looks at the girl before the mirror, and goes near to see what she tries on. */
export class WardrobeCamera extends RoomCamera {
  override awake() {
    super.awake();
    raise(this.node);
    this.fov = 45;
    this.look();
    this.setToEnd();
  }

  /** At all of her, or where clothes of a type are worn. */
  look(type?: PartType) {
    this.glideTo((type && VIEWS[type]) || WHOLE);
  }
}

function raise(camera: PerspectiveCamera) {
  const { width, height } = Stage;
  camera.setViewOffset(width, height, 0, RAISED, width, height);
}
