import type { Container } from '../../engine/nodes.ts';
import { Script } from '../../engine/Script.ts';
import { Stage } from '../../engine/Stage.ts';

/** Moves a cloud to the right, so many pixels a second, and brings it back on the left. */
export class Drift extends Script<Container> {
  constructor(private readonly speed: number) {
    super();
  }

  override update(seconds: number) {
    const { node } = this;
    const { width } = node;
    node.x += this.speed * seconds;
    if (node.x > Stage.width + width / 2) node.x = -width;
  }
}
