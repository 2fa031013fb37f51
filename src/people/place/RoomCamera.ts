import { SceneView } from '../../engine/SceneView.ts';
import { Scripts } from '../../engine/Scripts.ts';
import { Stage, STAGE } from '../../engine/Stage.ts';
import { Handheld } from '../../render/Handheld.ts';
import { CameraFollow } from '../../ui/scene/CameraFollow.ts';

/** Looks at the girl in a place, and no longer sways as if held by hand. */
export class RoomCamera extends CameraFollow {
  override awake() {
    super.awake();
    const { node } = this;
    const place = SceneView.of(node);
    const held = place && Scripts.find(place, Handheld);
    if (held) Scripts.remove(held);
    // A higher screen shows more of the place, and the girl stays as large as she is.
    node.zoom = STAGE.height / Stage.height;
    this.lerpValue = 0.05;
  }
}
