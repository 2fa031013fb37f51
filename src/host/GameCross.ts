import { isNodeVaild } from '../core/isNodeVaild.ts';
import { Timer } from '../core/Timer.ts';
import type { Container } from '../engine/nodes.ts';
import { Stage } from '../engine/Stage.ts';
import { mgrSdk } from './mgrSdk.ts';

/** Holds the channel's button for other games to a node of a screen. The channel lays it over the page. */
export class GameCross {
  private static _list: GameCross[] = [];

  private place?: { x: number; y: number };
  private isVisible = false;

  static create(node?: Container, type = 0) {
    if (node) this._list.push(new GameCross(node, type));
  }

  static setVisible(isVisible: boolean) {
    // Each visit of a screen makes new ones.
    this._list = this._list.filter(({ node }) => isNodeVaild(node));
    for (const anchor of this._list) anchor.visible = isVisible;
  }

  static get isEmpty() {
    return this._list.length === 0;
  }

  private constructor(
    private readonly node: Container,
    private readonly type: number,
  ) {
    // A moment later the screen is laid out.
    Timer.callLater(0.1, () => this.measure(), node);
  }

  private set visible(isVisible: boolean) {
    this.isVisible = isVisible;
    if (isVisible) this.show();
    else mgrSdk.closeCrossRecommend();
  }

  private measure() {
    const { x, y } = Stage.toPage(this.node.toGlobal({ x: 0, y: 0 }));
    this.place = { x: Math.round(x), y: Math.round(y) };
    if (this.isVisible) this.show();
  }

  private show() {
    if (this.place) mgrSdk.openCrossRecommend(this.place.x, this.place.y, this.type);
  }
}
