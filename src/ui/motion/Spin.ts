import type { Container } from '../../engine/nodes.ts';
import { Script } from '../../engine/Script.ts';

/** Turns a node round and round, once in so many seconds. */
export class Spin extends Script<Container> {
  constructor(private readonly seconds: number) {
    super();
  }

  override update(seconds: number) {
    this.node.angle = (this.node.angle + (360 * seconds) / this.seconds) % 360;
  }
}
