import { Loop } from '../../engine/Loop.ts';
import { Container, Graphics, Rectangle, type PointData } from '../../engine/nodes.ts';
import type { Area } from './kit.ts';
import { registerTouchHander } from './touch.ts';

/** Part of its speed that it keeps in a sixtieth of a second. */
const GLIDE = 0.95;

/** A window in which one drags something long up and down. */
export class Scroll extends Container {
  readonly content = new Container();
  /** Where a finger holds it, and since when it has not moved on. */
  private held?: PointData;
  private speed = 0;
  private readonly stop = Loop.every('updates', () => this.glide());

  constructor(
    private readonly area: Area,
    /** Of the content. */
    private readonly length: number,
    /** Hears which part of it one sees. */
    private readonly onScroll: (from: number, to: number, content: Container) => void = () => {},
  ) {
    super();
    const { x = 0, y = 0, width, height } = area;
    this.position.set(x, y);
    this.hitArea = new Rectangle(0, 0, width, height);
    const frame = new Graphics().rect(0, 0, width, height).fill();
    this.mask = frame;
    this.addChild(this.content, frame);
    registerTouchHander(this, ({ name, pos }) => {
      if (name === 'moved' && this.held) this.speed = this.move(pos.y - this.held.y);
      this.held = name === 'began' || name === 'moved' ? pos : undefined;
      if (name === 'began') this.speed = 0;
    });
    this.move(0);
  }

  override destroy() {
    this.stop();
    super.destroy({ children: true, context: true });
  }

  private move(way: number) {
    const { content, area, length } = this;
    const { y } = content;
    content.y = Math.min(0, Math.max(y + way, area.height - length));
    this.onScroll(-content.y, area.height - content.y, content);
    return content.y - y;
  }

  private glide() {
    if (this.held || Math.abs(this.speed) < 0.2) return;
    this.speed = this.move(this.speed * GLIDE);
  }
}
