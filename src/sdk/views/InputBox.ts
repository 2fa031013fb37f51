import { Container, Graphics, Rectangle } from '../../engine/nodes.ts';
import { PageField } from '../../engine/PageField.ts';
import { Writing, type Hand } from '../../engine/Writing.ts';
import { box, READ } from './kit.ts';
import { onTap } from './touch.ts';

const MARGIN = 4;
const LONGEST = 1024;

/** A grey box to write in. */
export class InputBox extends Container {
  private readonly words: Writing;
  private field?: PageField;

  constructor(
    private readonly area: { width: number; height: number },
    private readonly hand: Hand,
    private written: string,
    private readonly onInput: (text: string) => void,
  ) {
    super();
    const { width, height } = area;
    const frame = new Graphics().rect(0, 0, width, height).fill();
    this.words = new Writing(hand, written);
    this.words.position.set(MARGIN, (height - hand.size * 1.3) / 2);
    this.words.mask = frame;
    this.addChild(box(area, '#c8c8c8'), frame, this.words);
    this.hitArea = new Rectangle(0, 0, width, height);
    onTap(this, () => this.open());
  }

  get text() {
    return this.written;
  }
  set text(text: string) {
    this.written = text;
    this.words.text = text;
    if (this.field) this.field.text = text;
  }

  override destroy() {
    this.field?.close();
    this.field = undefined;
    super.destroy({ children: true, context: true });
  }

  private open() {
    if (this.field) return;
    const { width, height } = this.area;
    const { size, color } = this.hand;
    const area = { x: MARGIN, y: 0, width: width - 2 * MARGIN, height };
    this.words.visible = false;
    this.field = new PageField(this, area, {
      text: this.written,
      maxLength: LONGEST,
      font: `${size}px ${READ}`,
      color,
      // Keyboards of phones and the clipboard tell of no key.
      onInput: () => this.take(),
      onEnd: () => this.leave(),
    });
  }

  private take() {
    this.written = this.field?.text ?? this.written;
    this.onInput(this.written);
  }

  private leave() {
    this.field?.close();
    this.field = undefined;
    this.words.text = this.written;
    this.words.visible = true;
  }
}
