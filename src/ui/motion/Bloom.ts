import { Container, Graphics } from '../../engine/nodes.ts';

/** Of the flower as it is drawn, before it grows. */
const RADIUS = 100;
const PETALS = 8;

/** A hole in a picture, in the form of a flower: through it one sees the next screen. */
export class Bloom extends Container {
  private readonly hole = flower().fill('#ffffff');

  constructor(picture: Container) {
    super();
    const rim = flower().stroke({ width: 9, color: '#ffffff', alignment: 0 });
    const edge = flower().stroke({ width: 3, color: '#ff9fc0', alignment: 0 });
    this.addChild(this.hole, rim, edge);
    picture.setMask({ mask: this.hole, inverse: true });
  }

  /** From its middle to the notches between the petals. */
  get radius() {
    return this.scale.x * RADIUS;
  }
  set radius(radius: number) {
    this.scale.set(radius / RADIUS);
  }
}

function flower() {
  const pen = new Graphics();
  for (let i = 0; i < PETALS; i++) {
    const [from, middle, to] = [i, i + 0.5, i + 1].map((k) => (k / PETALS) * Math.PI * 2);
    if (!i) pen.moveTo(RADIUS * Math.cos(from), RADIUS * Math.sin(from));
    const far = RADIUS * 1.32;
    pen.quadraticCurveTo(
      far * Math.cos(middle),
      far * Math.sin(middle),
      RADIUS * Math.cos(to),
      RADIUS * Math.sin(to),
    );
  }
  return pen.closePath();
}
