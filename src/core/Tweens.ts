import { ease } from '../engine/ease.ts';
import { Tween } from '../engine/Tween.ts';
import { TweenSystem } from '../engine/TweenSystem.ts';
import {
  bezierCurveMotionV3,
  bezierFromTo,
  bezierTo,
  bezierV3To,
  jumpBy,
  jumpTo,
  lerpPath,
} from './tweens/flights.ts';
import { follow2d, follow3d, follow3dTo2d, lookAt } from './tweens/followers.ts';
import { numberTo, stringOneByOne } from './tweens/labels.ts';

/** Whatever moves on a screen or in a scene: `Tweens.tween(icon).to(0.5, { y: 80 }).start()`. */
export const Tweens = {
  /**
   * Steps for an object, which leaves all that moved it before, unless you say otherwise. Without an
   * object they are a part of another tween.
   */
  tween<Of extends object = Record<string, number>>(target?: Of, clearFirst = true) {
    if (clearFirst) Tweens.clearTween(target);
    return new Tween(target);
  },

  /** The object stays where it is by then. */
  clearTween(target?: object) {
    if (target) TweenSystem.clear(target);
  },

  Ease: ease,
  jumpBy,
  jumpTo,
  numberTo,
  stringOneByOne,
  bezierTo,
  bezierV3To,
  bezierFromTo,
  bezierCurveMotionV3,
  lerpPath,
  follow2d,
  follow3d,
  follow3dTo2d,
  lookAt,

  PROP: {
    /** For tweens that only call `onUpdate`. */
    EMPTY: {},
    SCALE0: { scaleX: 0, scaleY: 0 },
    SCALE1: { scaleX: 1, scaleY: 1 },
    SCALE1_2: { scaleX: 1.2, scaleY: 1.2 },
    ALPHA0: { alpha: 0 },
    ALPHA1: { alpha: 1 },
    SCALE_ALPHA0: { scaleX: 0, scaleY: 0, alpha: 0 },
    SCALE_ALPHA1: { scaleX: 1, scaleY: 1, alpha: 1 },
  },

  OPTION: {
    BACK_OUT: { easing: ease.backOut },
    BACK_IN: { easing: ease.backIn },
    SINE_IN: { easing: ease.sineIn },
    SINE_OUT: { easing: ease.sineOut },
    SINE_IN_OUT: { easing: ease.sineInOut },
    SINE_OUT_IN: { easing: ease.sineOutIn },
    CIRC_IN: { easing: ease.circIn },
    CIRC_OUT: { easing: ease.circOut },
    EXPO_IN: { easing: ease.expoIn },
    EXPO_OUT: { easing: ease.expoOut },
    CUBIC_IN: { easing: ease.cubicIn },
    CUBIC_OUT: { easing: ease.cubicOut },
  },
} as const;
