import type { PointData } from '../../engine/nodes.ts';

/** Pixels of a cell of its picture. */
const CELL = 5;
/** What the brush covers around the finger. */
const REACH = 0.8;
const BRUSH = [
  [0, 0],
  [REACH, 0],
  [-REACH, 0],
  [0, REACH],
  [0, -REACH],
];
/** From this alpha on, of 255, a pixel can be seen. */
const SEEN = 8;
/** More than this part of the shape makes it good. */
const GOOD = 0.5;

/**
 * A shape that the player traces, in cells as wide as a finger. Those on its line are right and those
 * around it wrong; whoever colours it in does no harm.
 */
export class TracedShape {
  private readonly columns: number;
  private readonly rows: number;
  private readonly line: Set<number>;
  private readonly outside: Set<number>;

  /** From its picture: red, green, blue and alpha of all pixels, row by row. */
  constructor(width: number, height: number, pixels: Uint8Array) {
    this.columns = Math.ceil(width / CELL);
    this.rows = Math.ceil(height / CELL);
    const cells = new Set<number>();
    for (let i = 0; i < width * height; i++) {
      if (pixels[4 * i + 3] > SEEN) cells.add(this.cellAt({ x: i % width, y: i / width }));
    }
    this.line = cells;
    this.outside = this.findOutside();
  }

  /** Whether somebody whose finger was at these points of the picture, or beside it, has drawn the shape. */
  isTracedBy(points: readonly PointData[]) {
    const { line, outside } = this;
    const right = new Set<number>();
    const wrong = new Set<number | string>();
    for (const point of points) {
      for (const [x, y] of BRUSH) {
        const painted = this.cellAt({ x: point.x + x, y: point.y + y });
        if (line.has(painted)) right.add(painted);
      }
      const cell = this.cellAt(point);
      if (line.has(cell)) continue;
      if (cell < 0) wrong.add(`${Math.floor(point.x / CELL)},${Math.floor(point.y / CELL)}`);
      else if (outside.has(cell)) wrong.add(cell);
    }
    return line.size > 0 && (right.size - wrong.size) / line.size > GOOD;
  }

  /** Negative beside the picture. */
  private cellAt({ x, y }: PointData) {
    const [column, row] = [Math.floor(x / CELL), Math.floor(y / CELL)];
    const isIn = column >= 0 && row >= 0 && column < this.columns && row < this.rows;
    return isIn ? row * this.columns + column : -1;
  }

  /** Whatever one reaches from the edge without crossing the line. */
  private findOutside() {
    const { columns, rows, line } = this;
    const found = new Set<number>();
    const visit = (column: number, row: number) => {
      const cell = row * columns + column;
      if (column < 0 || row < 0 || column >= columns || row >= rows) return;
      if (line.has(cell) || found.has(cell)) return;
      found.add(cell);
      for (const step of [-1, 1]) {
        visit(column + step, row);
        visit(column, row + step);
      }
    };
    for (let column = 0; column < columns; column++)
      [0, rows - 1].forEach((row) => visit(column, row));
    for (let row = 0; row < rows; row++) [0, columns - 1].forEach((column) => visit(column, row));
    return found;
  }
}
