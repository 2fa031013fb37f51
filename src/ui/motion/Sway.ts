import { Clock } from '../../engine/Clock.ts';
import type { Container } from '../../engine/nodes.ts';
import { Script } from '../../engine/Script.ts';

/** Lets a node swing to both sides, as a mild wind would have it. */
export class Sway extends Script<Container> {
  private readonly phase = Clock.random() * 6;

  constructor(
    private readonly degrees = 4,
    private readonly speed = 1.6,
  ) {
    super();
  }

  override update() {
    this.node.angle = this.degrees * Math.sin(Clock.now * this.speed + this.phase);
  }
}
