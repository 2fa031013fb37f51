import { Clock } from '../engine/Clock.ts';
import { guard } from '../engine/guard.ts';

interface Wish {
  time: number;
  callback: () => void;
}

/** What shall happen while a model plays one animation: so many seconds after its beginning, or at its end. */
export class AnimStateScript {
  private list: Wish[] = [];
  private startTime = 0;
  /** Callbacks that came since the last `clearCallback` belong to the run that begins after it. */
  private isRunning = false;

  /** Times beyond the end mean: when it is over. */
  addCallback(wish: Wish) {
    this.list.push(wish);
  }

  clearCallback() {
    this.list = [];
    this.isRunning = false;
  }

  onStateEnter() {
    this.startTime = Clock.now;
    this.isRunning = true;
  }

  onStateUpdate() {
    if (this.isRunning) this.ring(Clock.now - this.startTime);
  }

  onStateExit() {
    if (this.isRunning) this.ring(Infinity);
    this.isRunning = false;
  }

  /** For an animation that never comes. */
  finish() {
    this.ring(Infinity);
  }

  /** The last one first. One of them may clear the list, and then the others are forgotten. */
  private ring(seconds: number) {
    const { list } = this;
    for (let i = list.length - 1; i >= 0 && list === this.list; i--) {
      if (list[i].time > seconds) continue;
      const [{ callback }] = list.splice(i, 1);
      guard(callback);
    }
  }
}
