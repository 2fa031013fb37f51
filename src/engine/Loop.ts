import { Clock } from './Clock.ts';
import { tell } from './guard.ts';

/** What happens in each frame, in this order, so that whoever looks at others runs after them. */
const PHASES = [
  'clock',
  'timers',
  'tweens',
  'updates',
  'animators',
  'lateUpdates',
  'render',
] as const;
export type Phase = (typeof PHASES)[number];
type Task = (seconds: number) => void;

/** Some motion steps by frame, and would run twice as fast on a quick screen. */
const FRAME = 1 / 60;
/** Whatever moves goes on where it was after a hitch, instead of leaping there. */
const LONGEST_STEP = 0.1;
/** Timers catch up after a hitch; after a longer gap the game was asleep. */
const LONGEST_HITCH = 5;

/** The one frame loop of the game. */
export class Loop {
  private static readonly tasks = Object.fromEntries(
    PHASES.map((phase) => [phase, new Set<Task>()]),
  ) as Record<Phase, Set<Task>>;
  /** How long the present frame takes, for whatever moves. */
  static seconds = 0;
  private static request = 0;
  private static last = 0;
  private static due = 0;

  /** Runs a task in every frame, until the function that it gives back is called. */
  static every(phase: Phase, task: Task) {
    this.tasks[phase].add(task);
    return () => void this.tasks[phase].delete(task);
  }

  static start() {
    this.stop();
    this.last = this.due = performance.now();
    this.request = requestAnimationFrame(this.onFrame);
  }

  /** From now on only `step` moves the game. */
  static stop() {
    cancelAnimationFrame(this.request);
    this.request = 0;
  }

  static get isRunning() {
    return this.request > 0;
  }

  /** One frame. */
  static step(seconds = FRAME, phases: readonly Phase[] = PHASES) {
    Clock.now += seconds;
    this.seconds = Math.min(seconds, LONGEST_STEP);
    for (const phase of phases) this.run(phase, this.seconds);
  }

  /** Plays on and draws only the last frame: ten minutes pass in seconds. */
  static skip(seconds: number) {
    const unseen = PHASES.filter((phase) => phase !== 'render');
    for (let frame = 1; frame < seconds / FRAME; frame++) this.step(FRAME, unseen);
    this.step();
  }

  private static run(phase: Phase, seconds: number) {
    for (const task of this.tasks[phase]) {
      try {
        task(seconds);
      } catch (error) {
        tell(error);
      }
    }
  }

  private static onFrame = (now: number) => {
    Loop.request = requestAnimationFrame(Loop.onFrame);
    // Half a millisecond early is on time: screens do not count exactly.
    if (now < Loop.due - 0.5) return;
    Loop.due = Math.max(Loop.due + FRAME * 1000, now);
    const seconds = (now - Loop.last) / 1000;
    Loop.last = now;
    Loop.step(seconds < LONGEST_HITCH ? seconds : FRAME);
  };
}
