import type { Ease } from './ease.ts';
import { isGone, type Action, type Play, type Run } from './TweenSystem.ts';

/** Something that takes a while. `start` looks at the object and says how it moves from 0 to 1. */
export class Interval<Of extends object> implements Action {
  private ease?: Ease;
  private readonly length: number;

  constructor(
    seconds: number,
    private readonly start: (target: Of) => (part: number) => void,
  ) {
    // A row of a table may lack it.
    this.length = seconds > 0 ? seconds : 0;
  }

  easing(ease: Ease) {
    this.ease = ease;
    return this;
  }

  begin(target: Of, run: Run): Play {
    if (isGone(target)) return () => true;
    const { length, ease } = this;
    const move = this.start(target);
    const time = { passed: 0 };
    return () => {
      if (isGone(target)) return true;
      time.passed += run.left;
      const hasEnded = time.passed >= length;
      run.left = hasEnded ? time.passed - length : 0;
      const part = hasEnded ? 1 : time.passed / length;
      move(ease ? ease(part) : part);
      return hasEnded;
    };
  }
}
