import { Tweens } from '../../core/Tweens.ts';
import type { PointData } from '../../engine/nodes.ts';
import type { UiNode } from '../../uikit/UiNode.ts';

/** Seconds for the way out of the middle, for a look at the piece, and for the way to its place. */
const STEP = 0.5;

/** A new piece of a collection turns up in the middle, large enough to be looked at, and flies to its place. */
export function flyIntoPlace(piece: UiNode, middle: PointData, arrive: () => void) {
  const { x, y } = piece;
  Object.assign(piece, { x: middle.x, y: middle.y, angle: 360, visible: true });
  piece.scale.set(0);
  Tweens.tween(piece)
    .to(STEP, { scale: 2, angle: 0 }, Tweens.OPTION.SINE_OUT)
    .delay(STEP)
    .to(STEP, { scale: 1, x, y }, Tweens.OPTION.SINE_IN)
    .call(arrive)
    .start();
}
