import { Clock } from './Clock.ts';
import { tell } from './guard.ts';

/** What happens in each frame, in this order: cameras and hair follow bodies that have moved already. */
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
const UNSEEN = PHASES.filter((phase) => phase !== 'render');

/** Some motion steps by frame, and would run twice as fast on a quick screen. */
const FRAME = 1 / 60;
/** After a hitch motions go on where they were, and do not leap. */
const LONGEST_STEP = 0.1;
/** Timers catch up after a hitch; after a longer gap the game was asleep. */
const LONGEST_HITCH = 5;
/** Pictures after which the loop decides how many a phone can show. */
const WATCHED = 240;
/** A phone that misses more of them shows every second one: rather thirty evenly than forty-five in jumps. */
const MISSED = 0.2;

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
  /** Seconds of play that have not been shown yet. */
  private static owed = 0;
  private static isHalved = false;
  private static pictures = 0;
  private static late = 0;

  /** Runs a task in every frame, until the function that it gives back is called. */
  static every(phase: Phase, task: Task) {
    this.tasks[phase].add(task);
    return () => void this.tasks[phase].delete(task);
  }

  static start() {
    this.stop();
    this.tryAll();
    this.last = this.due = performance.now();
    this.owed = 0;
    this.request = requestAnimationFrame(this.onFrame);
  }

  /** A new screen may be lighter, so that the phone can show every picture again. */
  static tryAll() {
    this.isHalved = false;
    this.pictures = this.late = 0;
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
    for (let frame = 1; frame < seconds / FRAME; frame++) this.step(FRAME, UNSEEN);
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
    const pace = Loop.isHalved ? 2 * FRAME : FRAME;
    Loop.due = Math.max(Loop.due + pace * 1000, now);
    const seconds = (now - Loop.last) / 1000;
    Loop.last = now;
    Loop.play(seconds < LONGEST_HITCH ? seconds : FRAME);
  };

  /** What steps by frame keeps its speed when a picture is left out. */
  private static play(seconds: number) {
    this.owed = Math.min(this.owed + seconds, 2 * FRAME);
    const isLate = this.owed > 1.5 * FRAME;
    this.owed -= isLate ? 2 * FRAME : FRAME;
    this.watch(isLate);
    if (isLate) this.step(seconds / 2, UNSEEN);
    this.step(isLate ? seconds / 2 : seconds);
  }

  private static watch(isLate: boolean) {
    this.late += Number(isLate);
    if (this.isHalved || ++this.pictures < WATCHED) return;
    this.isHalved = this.late > WATCHED * MISSED;
    this.pictures = this.late = 0;
  }
}
