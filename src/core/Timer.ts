import { Clock } from '../engine/Clock.ts';
import { Loop } from '../engine/Loop.ts';
import { Timers } from '../engine/Timers.ts';
import { isNodeVaild } from './isNodeVaild.ts';
import { Logger } from './Logger.ts';

type Callback = (timer: Timer) => void;

/**
 * The game clock, which stands still within a frame, and timers that end with their owner. All times
 * are in seconds. Timers follow the seconds of play: a new date makes none of them ring.
 */
export class Timer {
  private static startTime = Clock.wall();
  private static frameTime = Timer.startTime;
  private static offset = 0;
  private static played = Clock.now;
  /** Seconds of play since the frame before. A player who sets the device's clock moves nobody with it. */
  static deltaTime = 0;

  /** The date at this very moment. */
  static get now() {
    return Clock.wall();
  }

  /** The date when this frame began. Cool-downs, days and saved times all use it. */
  static get time() {
    return this.frameTime + this.offset;
  }

  /** @public */
  static get timeFromGameStart() {
    return this.frameTime - this.startTime;
  }

  /** Developers travel in time with it. */
  static setTimeOffset(seconds: number) {
    this.offset = seconds;
  }

  static initTime() {
    this.startTime = this.frameTime = this.now;
    this.played = Clock.now;
    this.deltaTime = 0;
  }

  /** The loop does this at the beginning of each frame. */
  static updateTime() {
    Timer.frameTime = Timer.now;
    Timer.deltaTime = Clock.now - Timer.played;
    Timer.played = Clock.now;
  }

  /** @public */
  static waitTime(seconds: number) {
    return new Promise<void>((done) => this.callLater(seconds, () => done()));
  }

  static callLater(seconds: number, callback: Callback, owner?: unknown) {
    return new Timer(seconds, 1, callback, owner).start();
  }

  static callLaterFrame(frames: number, callback: Callback, owner?: unknown) {
    return new Timer(frames, 1, callback, owner).startFrame();
  }

  static callLoop(seconds: number, callback: Callback, owner?: unknown) {
    return new Timer(seconds, -1, callback, owner).start();
  }

  static callLoopFrame(frames: number, callback: Callback, owner?: unknown) {
    return new Timer(frames, -1, callback, owner).startFrame();
  }

  /** How often it has rung since its start: the seconds that have passed, for a loop of one second. */
  count = 0;
  private unschedule?: () => void;

  /** The span is in seconds or frames. It rings so many times, or for ever if the number is negative. */
  constructor(
    readonly span = 1,
    private readonly repeatCount = -1,
    private readonly callback?: Callback,
    private readonly owner?: unknown,
  ) {}

  get isRunning() {
    return this.unschedule !== undefined;
  }

  get isDone() {
    return this.repeatCount >= 0 && this.count >= this.repeatCount;
  }

  start() {
    return this.schedule((ring) => Timers.every(this.span, ring));
  }

  startFrame() {
    return this.schedule((ring) => Timers.everyFrames(this.span, ring));
  }

  stop() {
    this.unschedule?.();
    this.unschedule = undefined;
    return this;
  }

  resetCount() {
    this.count = 0;
  }

  private schedule(every: (ring: () => void) => () => void) {
    this.stop();
    if (!this.callback) {
      Logger.warn('警告] Timer.start callback未设置！');
      return this;
    }
    if (this.repeatCount < 0 && !this.owner) {
      Logger.warn('警告] Timer.start, this timer will never stop!');
      Logger.warn('警告]     please use startAndBindToNode');
      Logger.warn('警告]     or your can stop timer in callback. use e:stop()');
    }
    this.count = 0;
    this.unschedule = every(() => this.ring());
    return this;
  }

  private ring() {
    this.count++;
    if (this.owner && !isNodeVaild(this.owner)) {
      this.stop();
      return;
    }
    try {
      this.callback?.(this);
    } catch (error) {
      Logger.error('[警告] Timer._onSpan callback has error', error);
    }
    if (this.isDone) this.stop();
  }
}

Loop.every('clock', Timer.updateTime);
