import { Tweens } from '../../core/Tweens.ts';
import { Interval } from '../../engine/Interval.ts';
import { Vector3, type Object3D } from '../../engine/nodes.ts';

/** The way of a heroine to a point. With a bow, its middle is so far beside the straight way. */
export function wayTo<Somebody extends Object3D>(
  { position }: Somebody,
  point: Vector3,
  seconds: number,
  bow = new Vector3(),
) {
  const from = position.clone();
  if (bow.lengthSq()) {
    const middle = from.clone().lerp(point, 0.5).add(bow);
    return Tweens.bezierV3To(seconds, [from, middle, point]).easing(Tweens.Ease.sineOut);
  }
  const straight = new Interval<Somebody>(seconds, (somebody) => (part) => {
    somebody.position.lerpVectors(from, point, part);
  });
  return straight.easing(Tweens.Ease.sineIn);
}
