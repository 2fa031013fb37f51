import { Timer } from '../../core/Timer.ts';

/** Seconds from one place to the next, and how many more there are before the last one. */
const PAUSE = 0.08;
const SUSPENSE = 0.55;

const pauseBefore = (left: number) => PAUSE + SUSPENSE * 0.7 ** (left - 1);

interface Run {
  steps: number;
  /** For all steps, if that matters. */
  seconds?: number;
  /** The light is at the next place. */
  shine(): void;
  stop(): void;
}

/** A light goes round faster than one can count, and then slower and slower. It ends with its owner. */
export function runLight(owner: object, { steps, seconds, shine, stop }: Run) {
  const pauses = Array.from({ length: steps }, (_, i) => pauseBefore(steps - i));
  const natural = pauses.reduce((sum, pause) => sum + pause, 0);
  const pace = seconds === undefined ? 1 : seconds / natural;
  const step = () => {
    const pause = pauses.shift();
    if (pause === undefined) return stop();
    shine();
    Timer.callLater(pause * pace, step, owner);
  };
  step();
}
