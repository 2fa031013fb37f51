import { guard } from '../../engine/guard.ts';
import {
  Vector3,
  type Camera,
  type Object3D,
  type PointData,
  type Texture,
} from '../../engine/nodes.ts';
import { pick } from '../../engine/pick.ts';
import { RenderTexture } from '../../engine/RenderTexture.ts';
import { SceneView } from '../../engine/SceneView.ts';
import { Stage } from '../../engine/Stage.ts';
import { Timers } from '../../engine/Timers.ts';

const place = new Vector3();

/** Turns the face of a model to a point. */
export function forward(node: Object3D, point: Vector3) {
  node.getWorldPosition(place);
  node.lookAt(place.multiplyScalar(2).sub(point));
}

/** Turns its back there. */
export function backward(node: Object3D, point: Vector3) {
  node.lookAt(point);
}

/** @public */
export function forwardDirection(node: Object3D, direction: Vector3) {
  node.getWorldPosition(place);
  node.lookAt(place.sub(direction));
}

/** Where on the stage one sees a point of a scene. */
export function tranlateWorld3D2Screen(camera: Camera | undefined, point: Vector3) {
  const outPos = camera && SceneView.of(camera)?.stagePoint(point, undefined, camera);
  return { bSuccessful: outPos !== undefined, outPos };
}

export function isInScreen(camera: Camera, point: Vector3) {
  const { outPos } = tranlateWorld3D2Screen(camera, point);
  if (!outPos) return false;
  const { x, y } = outPos;
  return x > 0 && y > 0 && x < Stage.width && y < Stage.height;
}

/** The way of a glance through a point of the stage. */
export function createRayFromScreenPos(camera: Camera, point: PointData) {
  return SceneView.of(camera)?.aim(point, camera).clone();
}

/** What of a scene lies there. @public */
export function castRayFromScreenPos(scene: Object3D, camera: Camera, point: PointData) {
  const view = SceneView.of(camera);
  return view && pick(view, point, [scene], camera);
}

/**
 * What a camera sees, as a picture of that size. It comes in the next frame, and without a picture if
 * there can be none. The caller destroys the picture, and its source with it.
 */
export function takeAPhoto(
  width: number,
  height: number,
  camera: Camera,
  callback: (photo: Texture | undefined) => void,
) {
  let photo: Texture | undefined;
  // Weak phones may have no room for it, and the story goes on.
  guard(() => (photo = shoot(width, height, camera)));
  Timers.afterFrames(1, () => callback(photo));
}

/** The same at once. */
export function shoot(width: number, height: number, camera: Camera) {
  const view = SceneView.of(camera);
  if (!view) return undefined;
  const picture = new RenderTexture(width, height, { samples: 4 });
  view.shoot(picture, camera);
  return picture.texture;
}
