import { Tools } from '../../core/Tools.ts';
import { Interval } from '../../engine/Interval.ts';
import { Vector3, type Object3D } from '../../engine/nodes.ts';

const here = new Vector3();
/** Metres. */
const NEAR = 0.001;

/** Turns a heroine or a fairy to a point. She stays upright: a point above or below her does not turn her. */
export function turnTo<Somebody extends Object3D>(somebody: Somebody, { x, z }: Vector3) {
  const { quaternion } = somebody;
  const from = quaternion.clone();
  const { x: ownX, y, z: ownZ } = somebody.getWorldPosition(here);
  if (Math.hypot(x - ownX, z - ownZ) > NEAR) Tools.forward(somebody, new Vector3(x, y, z));
  const to = quaternion.clone();
  quaternion.copy(from);
  return new Interval<Somebody>(0.15, () => (part) => quaternion.slerpQuaternions(from, to, part));
}
