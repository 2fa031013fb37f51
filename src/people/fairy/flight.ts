import { Interval } from '../../engine/Interval.ts';
import { MathUtils, Vector3, type Object3D } from '../../engine/nodes.ts';

/** Metres a second, at leisure. */
export const SPEED = 1.25;
/** A flight rises a little on its way, by this part of it. */
const RISE = 0.2;
/** Metres between the fairy and a friend who stands in her way. */
const CLEAR = 0.6;

/**
 * The way of a fairy: a soft arc to a point, which bends by `bow` and leads around her friend, behind that one's
 * back if possible. The fairy looks where she flies.
 */
export function flight<Somebody extends Object3D>(
  somebody: Somebody,
  to: Vector3,
  bow: Vector3,
  friend?: Vector3,
  speed = SPEED,
) {
  const from = somebody.position.clone();
  const distance = from.distanceTo(to);
  const middle = from.clone().lerp(to, 0.5).add(bow);
  if (!bow.lengthSq()) middle.y += distance * RISE;
  if (friend) middle.add(detour(from, middle, to, friend));
  const [first, last] = [
    new Vector3().subVectors(middle, from),
    new Vector3().subVectors(to, middle),
  ];

  return new Interval<Somebody>(distance / speed, ({ position, rotation }) => (part) => {
    bend(from, middle, to, part, position);
    const x = first.x * (1 - part) + last.x * part;
    const z = first.z * (1 - part) + last.z * part;
    // Straight up or down there is nowhere to look.
    if (Math.hypot(x, z) > 0.01) rotation.set(0, Math.atan2(x, z), 0);
  });
}

/** Where a way bends that its middle point pulls. */
function bend(from: Vector3, middle: Vector3, to: Vector3, part: number, out: Vector3) {
  const rest = 1 - part;
  return out
    .copy(from)
    .multiplyScalar(rest * rest)
    .addScaledVector(middle, 2 * rest * part)
    .addScaledVector(to, part * part);
}

/** How the middle point must move so that the way does not lead through the friend. */
function detour(from: Vector3, middle: Vector3, to: Vector3, friend: Vector3) {
  const way = new Vector3().subVectors(to, from).setY(0);
  const passing = new Vector3().subVectors(friend, from).setY(0).dot(way) / (way.lengthSq() || 1);
  const part = MathUtils.clamp(passing, 0.25, 0.75);
  const away = bend(from, middle, to, part, new Vector3()).sub(friend).setY(0);
  const missing = CLEAR - away.length();
  if (missing <= 0) return away.set(0, 0, 0);
  // The player looks at the friend's face, so the fairy does not fly past it.
  if (Math.min(from.z, to.z) < friend.z) away.z = -Math.abs(away.z) - 0.01;
  return away.setLength(missing / (2 * part * (1 - part)));
}
