import { ease } from '../../engine/ease.ts';
import { Container, type PointData } from '../../engine/nodes.ts';
import { Script } from '../../engine/Script.ts';
import { Scripts } from '../../engine/Scripts.ts';
import { Tween } from '../../engine/Tween.ts';
import { Picture } from '../../uikit/Picture.ts';

/** How often its wings beat in a second, at rest and in flight. */
const REST = 0.7;
const FLIGHT = 5;

/** Sits somewhere, until it flies on. */
export class Butterfly extends Container {
  readonly wings = [this.add('wing'), this.add('wing')];
  beat = REST;

  constructor() {
    super();
    this.add('butterfly');
    for (const wing of this.wings) {
      wing.setAnchor(0.95, 0.55);
      // Both grow out of the body.
      wing.setXY(0, 0);
    }
    Scripts.add(this, new Flutter());
  }

  async flyTo({ x, y }: PointData) {
    this.beat = FLIGHT;
    this.angle = x < this.x ? -24 : 24;
    await Tween.to(this, { x, y }, { seconds: 0.7, ease: ease.sineInOut });
    void Tween.to(this, { angle: 0 });
    this.beat = REST;
  }

  private add(src: string) {
    const picture = new Picture();
    picture.src = src;
    return this.addChild(picture);
  }
}

class Flutter extends Script<Butterfly> {
  private phase = 0;

  override update(seconds: number) {
    const { wings, beat } = this.node;
    this.phase += seconds * beat;
    const width = 0.65 + 0.35 * Math.cos(this.phase * 2 * Math.PI);
    wings[0].scale.x = width;
    wings[1].scale.x = -width;
  }
}
