import { CVSDK } from './CVSDK.ts';

/** Calls back later, by the device's clock: a request ends even while the game sleeps. */
export class CVTimer {
  private _intervalId?: number;
  private _beginTime = -1;
  private _count = 0;
  private _usedTime = 0;

  /** `span` is in seconds; a `repeatCount` of -1 has no end. */
  constructor(
    readonly span: number,
    private readonly repeatCount: number,
    private readonly callback: (timer: CVTimer) => void,
  ) {}

  static callLater(span: number, callback: (timer: CVTimer) => void) {
    return new CVTimer(span, 1, callback).start();
  }

  /** Until `callback` stops the timer that it is given. */
  static callLoop(span: number, callback: (timer: CVTimer) => void) {
    return new CVTimer(span, -1, callback).start();
  }

  /** Calls so far. */
  get count() {
    return this._count;
  }

  /** Seconds from the start to the latest call. */
  get usedTime() {
    return this._usedTime;
  }

  isRunning() {
    return this._intervalId !== undefined;
  }

  start() {
    this.stop();
    // Not the date: players turn it back, and then a wait would never end.
    this._beginTime = performance.now();
    this._count = 0;
    this._usedTime = 0;
    this._intervalId = window.setInterval(() => this.tick(), this.span * 1000);
    return this;
  }

  stop() {
    window.clearInterval(this._intervalId);
    this._intervalId = undefined;
    return this;
  }

  private tick() {
    this._count++;
    this._usedTime = (performance.now() - this._beginTime) / 1000;
    try {
      this.callback(this);
    } catch (error) {
      CVSDK.console.warn('警告] CVTimer._onSpan callback has error', error);
    }
    if (this.repeatCount >= 0 && this._count >= this.repeatCount) this.stop();
  }
}
