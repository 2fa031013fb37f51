import type { Object3D } from '../../engine/nodes.ts';
import type { PanelBase3D } from '../../ui/PanelBase3D.ts';
import type { UiNode } from '../../uikit/UiNode.ts';

/** Puts a model where a node of the interface marks its place, or so many pixels below that. */
export function standOn(panel: PanelBase3D, model: Object3D, mark: UiNode, below = 0) {
  const { cameraFollow, scene3DBack } = panel;
  cameraFollow.setToEnd();
  const point = mark.localToGlobal(0, below);
  scene3DBack.scenePoint(point, cameraFollow.distance, model.position);
}
