import {
  Point,
  Vector3,
  type Camera,
  type Container,
  type Object3D,
  type PointData,
} from '../../engine/nodes.ts';
import { SceneView } from '../../engine/SceneView.ts';
import { Tweens } from '../../core/Tweens.ts';

type VectorName = 'position' | 'scale';

/** From nodes to the stage and to scenes, and back. Results go into `out` if there is one. */
export const places = {
  /** A point inside of one node, as the other one counts. */
  local2local: (from: Container, to: Container, point: Point) => to.toLocal(point, from, point),

  /** Where a node is on the stage. */
  getSelfGlobalPos: (node: Container, out = new Point()): Point =>
    node.parent ? (node.parent.toGlobal(node.position, out) as Point) : out,

  node2camera: (node: Container, camera: Camera, out?: Vector3) =>
    places.global2camera(places.getSelfGlobalPos(node), camera, out),

  /** The place below a point of the stage in a flat scene, such as that of the effects. */
  global2camera(point: PointData, camera: Camera, out = new Vector3()) {
    const ray = SceneView.of(camera)?.aim(point, camera);
    return ray ? out.copy(ray.origin).setZ(0) : out;
  },

  worldToScreen: (camera: Camera, point: Vector3, out = new Point()) =>
    SceneView.of(camera)?.stagePoint(point, out, camera) ?? out,

  /** So far along a glance through a point of the stage. */
  screenToWorld: (camera: Camera, point: PointData, distance: number, out = new Vector3()) =>
    SceneView.of(camera)?.aim(point, camera).at(distance, out) ?? out,

  /** @public */
  setSpritePosition(node: Object3D, x: number, y: number, z: number) {
    node.position.set(x, y, z);
    node.parent?.worldToLocal(node.position);
  },

  setSpriteLocalPosition: (node: Object3D, x: number, y: number, z: number) =>
    void node.position.set(x, y, z),

  setSpriteLocalScale: (node: Object3D, x: number, y: number, z: number) =>
    void node.scale.set(x, y, z),

  setTransformVec3Prop: (node: Object3D, name: VectorName, x: number, y: number, z: number) =>
    void node[name].set(x, y, z),

  /** @public */
  tweenTransformVec3Prop(
    node: Object3D,
    name: VectorName,
    seconds: number,
    x: number,
    y: number,
    z: number,
  ) {
    Tweens.tween(node[name]).to(seconds, { x, y, z }).start();
  },
};
