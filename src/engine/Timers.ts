import { Clock } from './Clock.ts';
import { guard } from './guard.ts';
import { Loop } from './Loop.ts';

/** Seconds that a timer may be behind and still catch up, one call a frame. */
const LONGEST_DEBT = 5;
/** A timer without a span rings in the next frame: those that start each other must let this one end. */
const SHORTEST = 0.001;

interface Timer {
  /** In seconds of play, or in frames. */
  due: number;
  span: number;
  isOnce: boolean;
  run: () => void;
}

/** Calls back later, in seconds of play or in frames. All of them give back what ends the timer. */
export class Timers {
  private static readonly seconds = new Set<Timer>();
  private static readonly frames = new Set<Timer>();
  private static frame = 0;

  static after(seconds: number, run: () => void) {
    return this.add(this.seconds, Clock.now, seconds, run, true);
  }

  /** Keeps its average rate: a class of 0.02 seconds must not last a frame longer each time. */
  static every(seconds: number, run: () => void) {
    return this.add(this.seconds, Clock.now, seconds, run);
  }

  static afterFrames(frames: number, run: () => void) {
    return this.add(this.frames, this.frame, frames, run, true);
  }

  static everyFrames(frames: number, run: () => void) {
    return this.add(this.frames, this.frame, frames, run);
  }

  static wait(seconds: number) {
    return new Promise<void>((done) => this.after(seconds, done));
  }

  static update() {
    Timers.frame++;
    Timers.fire(Timers.seconds, Clock.now);
    Timers.fire(Timers.frames, Timers.frame);
  }

  private static add(
    timers: Set<Timer>,
    now: number,
    wanted: number,
    run: () => void,
    isOnce = false,
  ) {
    const span = wanted > SHORTEST ? wanted : SHORTEST;
    const timer = { due: now + span, span, isOnce, run };
    timers.add(timer);
    return () => void timers.delete(timer);
  }

  private static fire(timers: Set<Timer>, now: number) {
    for (const timer of timers) {
      if (timer.due > now) continue;
      timer.due = now - timer.due > LONGEST_DEBT ? now + timer.span : timer.due + timer.span;
      if (timer.isOnce) timers.delete(timer);
      guard(timer.run);
    }
  }
}

Loop.every('timers', Timers.update);
