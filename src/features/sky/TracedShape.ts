import type { PointData } from '../../engine/nodes.ts';

/** The picture of a shape is seen in square cells of so many pixels, and no row has more cells than this. */
const CELL = 5;
const ROW = 1000;
/** The brush covers so many pixels around the finger. */
const REACH = 5;
const BRUSH = [
  [0, 0],
  [REACH, 0],
  [-REACH, 0],
  [0, REACH],
  [0, -REACH],
];
/** From this alpha on, of 255, a pixel can be seen. */
const SEEN = 8;
/** A drawing is good when it has more than this part of the shape, less what lies beside it. */
const GOOD = 0.5;

/** Judges how well the player traces a shape: cells on its line are right, and all others wrong. */
export class TracedShape {
  private readonly line = new Set<number>();

  /** From its picture: red, green, blue and alpha of all pixels, row by row. */
  constructor(width: number, height: number, pixels: Uint8Array) {
    for (let i = 0; i < width * height; i++) {
      if (pixels[4 * i + 3] > SEEN) this.line.add(cellAt(i % width, i / width));
    }
  }

  /** Whether a finger that was at these points of the picture, or beside it, has drawn the shape. */
  isTracedBy(points: readonly PointData[]) {
    const { line } = this;
    const right = new Set<number>();
    const wrong = new Set<number>();
    for (const { x, y } of points) {
      for (const [aside, below] of BRUSH) {
        const painted = cellAt(x + aside, y + below);
        if (line.has(painted)) right.add(painted);
      }
      const cell = cellAt(x, y);
      if (!line.has(cell)) wrong.add(cell);
    }
    return line.size > 0 && (right.size - wrong.size) / line.size > GOOD;
  }
}

const cellAt = (x: number, y: number) => Math.floor(y / CELL) * ROW + Math.floor(x / CELL);
