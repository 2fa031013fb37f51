import type { ClipData } from './TimelineAsset.ts';
import type { TrackBase } from './TrackBase.ts';

const [IDLE, RUNNING, DISPOSED] = [0, 1, 2];

/** Sums of frames miss a moment by a hair, and then one would see what has moved before the cut. */
export const HAIR = 0.0005;

/** Something that a cut-scene does from one moment to another. Each kind says what by its hooks. */
export class TimelineClip<Data extends ClipData = ClipData> {
  state = IDLE;
  /** Seconds since it began. */
  clipElapsedTime = 0;
  startCount = 0;

  constructor(
    protected readonly track: TrackBase<Data>,
    protected readonly data: Data,
  ) {}

  get start() {
    return this.data.start;
  }
  get end() {
    return this.data.end;
  }
  get duration() {
    return this.end - this.start;
  }
  get isUpdating() {
    return this.state === RUNNING;
  }

  onReset() {
    this.startCount = 0;
  }
  protected onStart(_jumped: boolean) {}
  protected onUpdate() {}
  protected onEnd() {}
  protected onLoopStart() {}
  protected onJumpTo() {}

  update(time: number, jumped: boolean) {
    const { start, end, state } = this;
    if (state === DISPOSED) return;
    if (time < start - HAIR || time >= end - HAIR) return this.stop();
    this.clipElapsedTime = time - start;
    if (state === IDLE) {
      this.state = RUNNING;
      this.startCount++;
      this.onStart(jumped);
    } else if (jumped) this.onJumpTo();
    this.onUpdate();
  }

  /** The clock of the cut-scene has gone back. */
  loopStart(time: number) {
    if (!this.isUpdating) return;
    if (time < this.start - HAIR) return this.stop();
    this.clipElapsedTime = time - this.start;
    this.onLoopStart();
  }

  stop() {
    if (!this.isUpdating) return;
    this.state = IDLE;
    this.onEnd();
  }

  dispose() {
    this.state = DISPOSED;
  }
}
