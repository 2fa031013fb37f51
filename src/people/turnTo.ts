import { Tools } from '../core/Tools.ts';
import { Interval } from '../engine/Interval.ts';
import { Vector3, type Object3D } from '../engine/nodes.ts';

const here = new Vector3();

/** Somebody turns her face to a point, and stays upright. */
export function turnTo<Somebody extends Object3D>(somebody: Somebody, { x, z }: Vector3) {
  const { quaternion } = somebody;
  const from = quaternion.clone();
  Tools.forward(somebody, new Vector3(x, somebody.getWorldPosition(here).y, z));
  const to = quaternion.clone();
  quaternion.copy(from);
  return new Interval<Somebody>(0.15, () => (part) => quaternion.slerpQuaternions(from, to, part));
}
