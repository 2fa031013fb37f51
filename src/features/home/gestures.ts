import { Mathf } from '../../core/Mathf.ts';
import { Tweens } from '../../core/Tweens.ts';
import type { UiNode } from '../../uikit/UiNode.ts';

/** How signs at home beckon, for ever: this one comes, waves and goes. */
export function wave(sign: UiNode) {
  sign.scale.set(0);
  Tweens.tween<UiNode>(sign)
    .to(0.3, Tweens.PROP.SCALE1, Tweens.OPTION.BACK_OUT)
    .delay(0.1)
    .sequence(...lean(0.15, 5, 0, -5, 0))
    .delay(1)
    .to(0.3, Tweens.PROP.SCALE0)
    .union()
    .repeatForever()
    .start();
}

/** Nods four times, and has a rest. */
export function nod(picture: UiNode) {
  Tweens.tween<UiNode>(picture)
    .sequence(...lean(0.2, -5, 0, -5, 0, -5, 0, -5, 0))
    .delay(0.4)
    .union()
    .repeatForever()
    .start();
}

/** Each button in a rhythm of its own. */
export function wiggle(button: UiNode) {
  const pause = () => Mathf.random(3, 10) * Mathf.random();
  Tweens.tween<UiNode>(button, false)
    .delay(pause())
    .sequence(...lean(0.2, -3, 0, 3, 0, -3, 0, 3, 0))
    .delay(pause())
    .union()
    .repeatForever()
    .start();
}

/** To one angle after the other, each in so many seconds. */
const lean = (seconds: number, ...angles: number[]) =>
  angles.map((angle) => Tweens.tween().to(seconds, { angle }));
