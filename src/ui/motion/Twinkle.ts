import { Clock } from '../../engine/Clock.ts';
import type { Container } from '../../engine/nodes.ts';
import { Script } from '../../engine/Script.ts';

/** Lets a spark flash up, now and then. */
export class Twinkle extends Script<Container> {
  private readonly phase = Clock.random() * 6;

  override update() {
    const part = Math.sin(Clock.now * 2 + this.phase);
    this.node.scale.set(Math.max(0, part) ** 3);
    this.node.angle = part * 30;
  }
}
