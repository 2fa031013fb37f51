import { Container, ImageSource, Sprite, Texture } from 'pixi.js';
import { Stage } from './Stage.ts';

/** How something is written. Sizes are stage pixels. */
export interface Hand {
  size: number;
  color: string;
  /** Lines are broken here. Without it there is one for each line of the text. */
  width?: number;
  align?: 'left' | 'center';
  /** Between two lines. */
  spacing?: number;
  font?: string;
}

/** Cards refuse pictures that are too tall, so a long text becomes several. */
const LINES = 16;
/** What may stand at the end of a line, even if it is full, for it must not begin the next. */
const CLOSING = /[，。！？、；：）》”,.!?;:)]/;

/** Words on the stage for those who have no UI kit. `measure` says how large they have become. */
export class Writing extends Container {
  measure = { width: 0, height: 0 };

  constructor(
    private readonly hand: Hand,
    private words = '',
  ) {
    super();
    this.write();
  }

  get text() {
    return this.words;
  }
  set text(text: string) {
    if (text === this.words) return;
    this.words = text;
    this.write();
  }

  override destroy() {
    this.wipe();
    super.destroy({ children: true });
  }

  private write() {
    this.wipe();
    const { size, width, spacing = size * 0.3 } = this.hand;
    const pen = this.newPen(1, 1);
    const lines = this.words.split('\n').flatMap((line) => breakLine(pen, line, width));
    const widths = lines.map((line) => pen.measureText(line).width);
    const pitch = size + spacing;
    this.measure = { width: width ?? Math.max(...widths), height: lines.length * pitch };
    for (let i = 0; i < lines.length; i += LINES) {
      const part = this.draw(lines.slice(i, i + LINES), widths.slice(i), pitch);
      part.y = i * pitch;
      this.addChild(part);
    }
  }

  private draw(lines: string[], widths: number[], pitch: number) {
    const { size, align } = this.hand;
    const { width } = this.measure;
    // What closes a full line stands beyond its end.
    const pen = this.newPen(width + size, lines.length * pitch);
    lines.forEach((line, i) => {
      const x = align === 'center' ? (width - widths[i]) / 2 : 0;
      // The middle of a Chinese letter lies 0.37 of its size above the line.
      pen.fillText(line, x, (i + 0.5) * pitch + size * 0.37);
    });
    const { resolution } = Stage.pixi;
    const source = new ImageSource({
      resource: pen.canvas,
      resolution,
      alphaMode: 'premultiply-alpha-on-upload',
    });
    return new Sprite(new Texture({ source }));
  }

  private newPen(width: number, height: number) {
    const { resolution } = Stage.pixi;
    const { size, color, font = 'LookRead, sans-serif' } = this.hand;
    const canvas = document.createElement('canvas');
    canvas.width = Math.max(1, Math.ceil(width * resolution));
    canvas.height = Math.max(1, Math.ceil(height * resolution));
    const pen = canvas.getContext('2d') as CanvasRenderingContext2D;
    pen.scale(resolution, resolution);
    pen.font = `${size}px ${font}`;
    pen.fillStyle = color;
    return pen;
  }

  private wipe() {
    for (const part of this.removeChildren()) part.destroy({ texture: true, textureSource: true });
  }
}

/** Chinese may be broken anywhere, but for what closes something. */
function breakLine(pen: CanvasRenderingContext2D, line: string, width = Infinity) {
  const lines = [''];
  for (const letter of line) {
    const longer = lines[lines.length - 1] + letter;
    if (pen.measureText(longer).width <= width || CLOSING.test(letter)) {
      lines[lines.length - 1] = longer;
    } else {
      lines.push(letter);
    }
  }
  return lines;
}
