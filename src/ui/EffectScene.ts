import { PIXELS_PER_METRE } from '../engine/effects/Effect.ts';
import { OrthographicCamera, type PointData, type Vector3 } from '../engine/nodes.ts';
import { SceneView } from '../engine/SceneView.ts';
import { Stage } from '../engine/Stage.ts';

/** So far the camera stands before the effects, and sees behind them. */
const DISTANCE = 50;

/** Effects over the interface, which one sees from straight ahead: a metre is 100 pixels of the stage. */
export class EffectScene extends SceneView<OrthographicCamera> {
  constructor() {
    const x = Stage.width / PIXELS_PER_METRE / 2;
    const y = Stage.height / PIXELS_PER_METRE / 2;
    super(new OrthographicCamera(-x, x, y, -y, 0.1, 2 * DISTANCE));
    this.camera.position.z = DISTANCE;
  }

  /** Where in the scene a point of the stage is. */
  at(point: PointData, out?: Vector3) {
    return this.scenePoint(point, DISTANCE, out);
  }
}
