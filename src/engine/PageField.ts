import type { Container } from 'pixi.js';
import { Stage } from './Stage.ts';

interface Line {
  text: string;
  maxLength: number;
  /** As in a style sheet, in stage pixels. */
  font: string;
  color: string;
  onInput?: () => void;
  /** The player has pressed Enter, or has touched something else. */
  onEnd: () => void;
}

/** A line to write in. It belongs to the page, lies over the canvas where a node is, and brings the keyboard. */
export class PageField {
  private readonly line = document.createElement('input');

  /** `area` counts from the node's upper left corner. */
  constructor(
    private readonly node: Container,
    private readonly area: { x: number; y: number; width: number; height: number },
    { text, maxLength, font, color, onInput, onEnd }: Line,
  ) {
    const { line } = this;
    line.value = text;
    line.maxLength = maxLength;
    line.style.cssText =
      `position:fixed; padding:0; border:0; outline:0; background:none; transform-origin:0 0;` +
      `font:${font}; color:${color}`;
    line.oninput = () => onInput?.();
    // Not `onkeydown`: with an answer of `false` the key would never reach the field.
    line.addEventListener('keydown', ({ key }) => void (key === 'Enter' && onEnd()));
    line.onblur = onEnd;
    this.touchPage = ({ target }) => void (target !== line && onEnd());
    // The canvas does not take the focus, so a tap beside the field would leave it open.
    addEventListener('pointerdown', this.touchPage);
    document.body.append(line);
    node.onRender = this.follow;
    this.follow();
    line.focus();
  }

  get text() {
    return this.line.value;
  }
  set text(text: string) {
    this.line.value = text;
  }

  close() {
    this.node.onRender = null;
    removeEventListener('pointerdown', this.touchPage);
    // It loses the focus once more on its way out.
    this.line.onblur = null;
    this.line.remove();
  }

  private readonly touchPage: (event: Event) => void;

  /** Keeps it where the node is, also when the keyboard makes the page smaller. */
  private follow = () => {
    const { x, y, width, height } = this.area;
    const from = Stage.toPage(this.node.toGlobal({ x, y }));
    const to = Stage.toPage(this.node.toGlobal({ x: x + width, y }));
    const { style } = this.line;
    style.left = `${from.x}px`;
    style.top = `${from.y}px`;
    style.width = `${width}px`;
    style.height = `${height}px`;
    style.transform = `scale(${(to.x - from.x) / width})`;
  };
}
