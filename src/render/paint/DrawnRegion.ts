/** A part of a canvas, in pixels. */
export interface Box {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

/** Knows how much of a part of a canvas has been painted, in small cells. */
export class DrawnRegion {
  private readonly columns: number;
  private readonly cells: Float32Array;
  /** The paint in all cells together. */
  private sum = 0;

  constructor(
    private readonly box: Box,
    private readonly size: number,
  ) {
    this.columns = Math.ceil((box.right - box.left) / size);
    this.cells = new Float32Array(this.columns * Math.ceil((box.bottom - box.top) / size));
  }

  get count() {
    return this.cells.length;
  }

  get painted() {
    return this.sum;
  }

  /** Gives the cells that a stamp has met. None takes more paint than 1. */
  stamp({ left, top, right, bottom }: Box, strength: number): number[] {
    const { box, size, columns, cells } = this;
    const cellAt = (pixel: number) => Math.ceil(pixel / size);
    const [from, to] = [Math.max(left, box.left), Math.min(right, box.right)];
    const [first, last] = [Math.max(top, box.top), Math.min(bottom, box.bottom)];
    const met: number[] = [];
    for (let row = cellAt(first - box.top); row <= cellAt(last - box.top); row++) {
      const end = Math.min(columns - 1, cellAt(to - box.left));
      for (let column = cellAt(from - box.left); column <= end; column++) {
        const cell = row * columns + column;
        if (cell >= cells.length) break;
        const added = Math.min(strength, 1 - cells[cell]);
        cells[cell] += added;
        this.sum += added;
        met.push(cell);
      }
    }
    return met;
  }

  clear() {
    this.cells.fill(0);
    this.sum = 0;
  }
}
