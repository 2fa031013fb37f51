import { Interval } from '../../engine/Interval.ts';
import {
  Point,
  Vector3,
  type Camera,
  type Container,
  type Object3D,
  type PointData,
} from '../../engine/nodes.ts';
import { SceneView } from '../../engine/SceneView.ts';

/** How much of the way they make up in each frame. */
const PACE = 0.1;
/** Without a time they follow until `clearTween`. */
const lasting = (seconds: number) => (seconds > 0 ? seconds : Infinity);
const place = new Point();
const there = new Vector3();

/** Flies after another node, wherever on the stage that is. */
export const follow2d = (followed: Container, seconds = 0, offset: PointData = { x: 0, y: 0 }) =>
  new Interval<Container>(lasting(seconds), (node) => () => {
    if (followed.destroyed || !node.parent) return;
    const { x, y } = node.parent.toLocal(offset, followed, place);
    node.position.set(node.x + (x - node.x) * PACE, node.y + (y - node.y) * PACE);
  });

/** Turns to a node, first slowly and then along with it. */
export const lookAt = (seconds: number, seen: Object3D) =>
  new Interval<Object3D>(lasting(seconds), (node) => {
    const distance = node.position.distanceTo(seen.position);
    const ahead = new Vector3(0, 0, -distance).applyQuaternion(node.quaternion).add(node.position);
    return () => {
      if (seen.destroyed) return;
      node.lookAt(ahead.lerp(seen.getWorldPosition(there), PACE));
    };
  });

export const follow3d = (seconds: number, followed: Object3D) =>
  new Interval<Object3D>(lasting(seconds), (node) => () => {
    if (!followed.destroyed) node.position.lerp(followed.position, PACE);
  });

/** Keeps a node of a flat scene, such as that of the effects, on something that moves on the stage. */
export const follow3dTo2d = (
  seconds: number,
  followed: Container,
  camera: Camera,
  offsetX = 0,
  offsetY = 0,
) =>
  new Interval<Object3D>(lasting(seconds), (node) => () => {
    if (followed.destroyed) return;
    const { x, y } = followed.pivot;
    const point = followed.toGlobal({ x: x + offsetX, y: y + offsetY }, place);
    const glance = SceneView.of(camera)?.aim(point, camera);
    if (glance) node.position.copy(glance.origin).setZ(0);
  });
