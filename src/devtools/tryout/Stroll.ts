import { Clock } from '../../engine/Clock.ts';
import { Script } from '../../engine/Script.ts';
import type { Spine } from '../../render/Spine.ts';

/** Pixels a second. */
const PACE = 34;

/** Walks to and fro on an edge, and now and then sits down to look around. */
export class Stroll extends Script<Spine> {
  private way = 1;
  private untilRest = 3;
  private rest = 0;

  constructor(private readonly length: number) {
    super();
  }

  override start() {
    this.node.playAnimation('walk');
  }

  override update(seconds: number) {
    const { node } = this;
    if (this.rest > 0) {
      this.rest -= seconds;
      if (this.rest <= 0) node.playAnimation('walk');
      return;
    }
    node.x += this.way * PACE * seconds;
    if (node.x < 0 || node.x > this.length) this.way = node.x < 0 ? 1 : -1;
    node.scale.x = this.way * Math.abs(node.scale.x);
    this.untilRest -= seconds;
    if (this.untilRest < 0) this.sit(2 + 2 * Clock.random());
  }

  /** Sits down for so many seconds. */
  sit(seconds: number) {
    this.rest = seconds;
    this.untilRest = 3 + 5 * Clock.random();
    this.node.playAnimation('idle');
  }
}
