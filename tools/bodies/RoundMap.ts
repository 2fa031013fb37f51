import type { Shape } from './Shape.ts';

/** Around her axis, and metres from one row to the next. */
const COLUMNS = 90;
/** No skirt is as slim as that; it is the inside of a trouser leg. */
const SLIM = 0.09;
const ROW = 0.01;
const ROWS = 130;
/** How far below the middle the lowest row lies, in metres. */
const DEPTH = 1;
/** Seams are where two points of a triangle lie on both sides of it. */
const HALF = COLUMNS / 2;

/** How far something stands off from an axis, all around it, as a lighthouse would see it. */
export class RoundMap {
  /** Of each cell, where there is anything. */
  readonly nearest = new Float32Array(COLUMNS * ROWS);
  readonly farthest = new Float32Array(COLUMNS * ROWS);

  clear() {
    this.nearest.fill(Infinity);
    this.farthest.fill(0);
    return this;
  }

  /** Notes every triangle of a shape that has taken its pose. */
  draw({ places, corners }: Pick<Shape, 'places' | 'corners'>) {
    const at = (corner: number) => {
      const [x, y, z] = [places[corner * 3], places[corner * 3 + 1], places[corner * 3 + 2]];
      return { column: columnOf(x, z), row: (y + DEPTH) / ROW, far: Math.hypot(x, z) };
    };
    for (let i = 0; i < corners.length; i += 3) {
      const [a, b, c] = [at(corners[i]), at(corners[i + 1]), at(corners[i + 2])];
      for (const one of [b, c]) {
        if (one.column - a.column > HALF) one.column -= COLUMNS;
        if (a.column - one.column > HALF) one.column += COLUMNS;
      }
      this.fill(a, b, c);
    }
    return this;
  }

  /** Whether something of this map lies so much farther out than a point. */
  covers(x: number, y: number, z: number, depth: number) {
    const row = Math.floor((y + DEPTH) / ROW);
    const column = Math.floor(columnOf(x, z)) % COLUMNS;
    return Math.hypot(x, z) + depth < (this.farthest[row * COLUMNS + column] ?? 0);
  }

  /** Square metres in which this comes out through cloth, by more than so much. */
  areaThrough(cloth: RoundMap, depth: number) {
    let area = 0;
    this.farthest.forEach((far, cell) => {
      // What is all outside has come out below the hem.
      const isThrough = Math.max(this.nearest[cell], SLIM) < cloth.farthest[cell];
      if (isThrough && far > cloth.farthest[cell] + depth) area += far;
    });
    return (area * ROW * 2 * Math.PI) / COLUMNS;
  }

  private fill(a: Spot, b: Spot, c: Spot) {
    const twice = (b.column - a.column) * (c.row - a.row) - (c.column - a.column) * (b.row - a.row);
    if (Math.abs(twice) < 1e-6) return;
    const rows = [a.row, b.row, c.row];
    const columns = [a.column, b.column, c.column];
    const [top, right] = [Math.min(ROWS - 1, Math.max(...rows)), Math.max(...columns)];
    for (let row = Math.max(0, Math.floor(Math.min(...rows))); row <= top; row++) {
      for (let column = Math.floor(Math.min(...columns)); column <= right; column++) {
        const [x, y] = [column + 0.5 - a.column, row + 0.5 - a.row];
        const u = (x * (c.row - a.row) - (c.column - a.column) * y) / twice;
        const v = ((b.column - a.column) * y - x * (b.row - a.row)) / twice;
        if (u < 0 || v < 0 || u + v > 1) continue;
        const far = a.far + u * (b.far - a.far) + v * (c.far - a.far);
        const cell = row * COLUMNS + ((column + COLUMNS) % COLUMNS);
        this.nearest[cell] = Math.min(this.nearest[cell], far);
        this.farthest[cell] = Math.max(this.farthest[cell], far);
      }
    }
  }
}

interface Spot {
  column: number;
  row: number;
  far: number;
}

const columnOf = (x: number, z: number) => ((Math.atan2(x, z) / (2 * Math.PI) + 1) % 1) * COLUMNS;
