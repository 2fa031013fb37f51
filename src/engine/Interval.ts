import type { Ease } from './ease.ts';
import { isGone, type Action, type Play } from './TweenSystem.ts';

/** Something that takes a while. `begin` looks at the object and says how it moves from 0 to 1. */
export class Interval<Of extends object> implements Action {
  private run?: Ease;
  private readonly length: number;

  constructor(
    seconds: number,
    private readonly start: (target: Of) => (part: number) => void,
  ) {
    // A row may have forgotten it.
    this.length = seconds > 0 ? seconds : 0;
  }

  easing(run: Ease) {
    this.run = run;
    return this;
  }

  begin(target: Of): Play {
    if (isGone(target)) return (seconds) => seconds;
    const { length, run } = this;
    const move = this.start(target);
    let age = 0;
    return (seconds) => {
      if (isGone(target)) return seconds;
      age += seconds;
      const part = age < length ? age / length : 1;
      move(run ? run(part) : part);
      return age - length;
    };
  }
}
