type Pen = CanvasRenderingContext2D;

/** A shape that is drawn more than once, for hosts whose pens know only single strokes. */
export class HostPath {
  private readonly strokes: ((pen: Pen) => void)[] = [];

  /** As SVG writes shapes, with places counted from the middle: capital letters only. */
  constructor(shape = '') {
    let [x, y] = [0, 0];
    for (const [, sign, rest] of shape.matchAll(/([MLHVCQAZ])([^A-Z]*)/g)) {
      const given = (rest.match(/-?[\d.]+(e-?\d+)?/g) ?? []).map(Number);
      const from = [x, y] as const;
      if (sign === 'H') [x] = given;
      else if (sign === 'V') [y] = given;
      else if (sign !== 'Z') [x, y] = given.slice(-2);
      const to = [x, y] as const;
      this.strokes.push((pen) => {
        if (sign === 'M') pen.moveTo(...to);
        else if (sign === 'C') pen.bezierCurveTo(...(given as Parameters<Pen['bezierCurveTo']>));
        else if (sign === 'Q')
          pen.quadraticCurveTo(...(given as Parameters<Pen['quadraticCurveTo']>));
        else if (sign === 'A') pen.ellipse(...arcOf(from, to, given));
        else if (sign === 'Z') pen.closePath();
        else pen.lineTo(...to);
      });
    }
  }

  ellipse(...given: Parameters<Pen['ellipse']>) {
    const [x, y, width, , turn] = given;
    this.strokes.push((pen) => {
      // Otherwise a line would lead there from the shape before.
      pen.moveTo(x + width * Math.cos(turn), y + width * Math.sin(turn));
      pen.ellipse(...given);
    });
  }

  addPath({ strokes }: HostPath) {
    this.strokes.push(...strokes);
  }

  drawWith(pen: Pen) {
    pen.beginPath();
    for (const stroke of this.strokes) stroke(pen);
  }
}

type Point = readonly [x: number, y: number];

/** SVG says where an arc begins and ends, and pens want to know its middle. */
function arcOf([x1, y1]: Point, [x2, y2]: Point, given: number[]): Parameters<Pen['ellipse']> {
  const [width, height, degrees, isLong, isClockwise] = given;
  const turn = (degrees * Math.PI) / 180;
  const [cos, sin] = [Math.cos(turn), Math.sin(turn)];
  // Seen from halfway between both ends, on a circle with the radius 1.
  const [dx, dy] = [(x1 - x2) / 2, (y1 - y2) / 2];
  const [x, y] = [(cos * dx + sin * dy) / width, (cos * dy - sin * dx) / height];
  const half = Math.hypot(x, y);
  // An arc that is too small for its ends grows until it reaches them.
  const size = Math.max(1, half);
  const away =
    (isLong === isClockwise ? -1 : 1) * Math.sqrt(Math.max(0, size ** 2 / half ** 2 - 1));
  const [mx, my] = [away * y, -away * x];
  return [
    (x1 + x2) / 2 + cos * mx * width - sin * my * height,
    (y1 + y2) / 2 + sin * mx * width + cos * my * height,
    width * size,
    height * size,
    turn,
    Math.atan2(y - my, x - mx),
    Math.atan2(-y - my, -x - mx),
    !isClockwise,
  ];
}
