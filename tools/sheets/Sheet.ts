import { Stage } from '../../src/engine/Stage.ts';

const CELL = { width: 225, height: 400 };

/** Pictures in rows, each with a name below it. */
export class Sheet {
  private readonly canvas = document.createElement('canvas');
  private readonly pen = this.canvas.getContext('2d');
  private count = 0;

  constructor(
    private readonly columns: number,
    rows: number,
  ) {
    this.canvas.width = columns * CELL.width;
    this.canvas.height = rows * CELL.height;
  }

  /** Adds what the stage shows now. */
  add(name: string) {
    Stage.draw();
    const { pen, columns } = this;
    const { width, height } = CELL;
    const [x, y] = [(this.count % columns) * width, Math.floor(this.count / columns) * height];
    pen?.drawImage(Stage.canvas, x, y, width, height);
    if (pen) Object.assign(pen, { font: '12px sans-serif', fillStyle: '#6b4a78' });
    pen?.fillText(name, x + 8, y + height - 8);
    this.count++;
  }

  /** As the text of a file. */
  finish() {
    return this.canvas.toDataURL('image/jpeg', 0.9).split(',')[1];
  }
}
