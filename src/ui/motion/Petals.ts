import { Clock } from '../../engine/Clock.ts';
import { Container } from '../../engine/nodes.ts';
import { Script } from '../../engine/Script.ts';
import { Scripts } from '../../engine/Scripts.ts';
import { Stage } from '../../engine/Stage.ts';
import { Picture } from '../../uikit/Picture.ts';

/** Petals that a mild wind carries across the whole stage. */
export class Petals extends Container {
  constructor(count: number) {
    super();
    for (let i = 0; i < count; i++) {
      const petal = new Picture();
      petal.src = 'petal';
      Scripts.add<Fall>(this.addChild(petal), new Fall());
    }
  }
}

/** Each petal comes again and again, and always on its own way. */
class Fall extends Script<Container> {
  private readonly size = 0.5 + Clock.random();
  private readonly phase = Clock.random();
  private readonly side = Clock.random();

  override update() {
    const { node, size, phase, side } = this;
    const fallen = Clock.now * 0.08 * size + phase;
    const way = fallen % 1;
    const tumble = Clock.now * (1 + side) + phase * 6;
    node.position.set(
      (side * 1.6 - way * 0.5) * Stage.width + 26 * Math.sin(tumble),
      way * (Stage.height + 60) - 30,
    );
    node.angle = 360 * side + 40 * Math.sin(tumble * 0.8);
    node.scale.set(size * Math.cos(tumble), size);
  }
}
