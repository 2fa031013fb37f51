import { tell } from './guard.ts';
import { Loop } from './Loop.ts';

/**
 * Goes on for `run.left` seconds, and leaves there what it has not used. True once it has ended. The
 * seconds are no argument, because numbers handed about in every frame keep the browser tidying up.
 */
export type Play = () => boolean;

/** What can happen to an object. An action keeps no state of its own: it may move many at once. */
export interface Action {
  begin(target: object, run: Run): Play;
}

/** An action that is under way. */
export class Run {
  /** Seconds of this frame that are still to come. */
  left = 0;
  private play?: Play;
  private hasEnded = false;

  constructor(
    readonly target: object,
    private readonly action: Action,
    private readonly values?: object,
    private readonly done?: () => void,
  ) {}

  /** Nothing of it may happen any more. */
  get isOver() {
    return this.hasEnded || isGone(this.target);
  }

  step(seconds: number) {
    if (this.isOver) return this.end();
    this.left = seconds;
    try {
      this.play ??= this.action.begin(this.target, this);
      if (this.play()) this.end();
    } catch (error) {
      tell(error);
      this.end();
    }
  }

  end() {
    if (this.hasEnded) return;
    this.hasEnded = true;
    this.done?.();
  }

  moves(values: object) {
    const own = this.values;
    return own !== undefined && Object.keys(values).some((name) => name in own);
  }
}

export function isGone(target: { destroyed?: boolean; owner?: { destroyed?: boolean } }) {
  return target.destroyed || target.owner?.destroyed || false;
}

/** Moves everything that is under way, once a frame, in the order in which it began. */
export class TweenSystem {
  private static readonly running: Run[] = [];

  /** `values` are those that it moves, if others may move the rest meanwhile. */
  static start(target: object, action: Action, values?: object, done?: () => void) {
    const run = new Run(target, action, values, done);
    this.running.push(run);
    return run;
  }

  /** Takes away whatever moves an object, or only what moves one of these values of it. */
  static clear(target: object, values?: object) {
    for (const run of this.running) {
      if (run.target === target && (!values || run.moves(values))) run.end();
    }
  }

  static moves(target: object) {
    return this.running.some((run) => run.target === target && !run.isOver);
  }

  static update(seconds: number) {
    const { running } = TweenSystem;
    // What begins meanwhile takes its first step in the next frame.
    const count = running.length;
    let kept = 0;
    for (let i = 0; i < count; i++) {
      const run = running[i];
      run.step(seconds);
      if (run.isOver) run.end();
      else running[kept++] = run;
    }
    if (kept === count) return;
    running.copyWithin(kept, count);
    running.length -= count - kept;
  }
}

Loop.every('tweens', TweenSystem.update);
