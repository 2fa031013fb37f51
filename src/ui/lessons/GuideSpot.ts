import { Point, Rectangle } from '../../engine/nodes.ts';
import { isShown } from '../../engine/Scripts.ts';
import { Stage } from '../../engine/Stage.ts';
import type { UiNode } from '../../uikit/UiNode.ts';

/** What sticks out of the stage is framed up to here, in its pixels. */
const MARGIN = 6;

/** Shared, so that no frame leaves litter. */
const corner = new Point();
const point = new Point();

/** The part of the stage where some nodes are, with a rim around them. */
export class GuideSpot extends Rectangle {
  /** Since one last looked. */
  hasMoved = false;
  /** Of the nodes, also if some of them lies outside of the stage. */
  readonly middle = { x: 0, y: 0 };

  constructor(
    private readonly nodes: readonly UiNode[],
    private readonly rim: number,
  ) {
    super();
  }

  /** Looks where they are now. False if there is nothing to see of the first one. */
  find(): boolean {
    const { nodes, rim, x, y, width, height } = this;
    if (!nodes.length || !isShown(nodes[0])) return false;
    let [left, top, right, bottom] = [Infinity, Infinity, -Infinity, -Infinity];
    for (const node of nodes) {
      if (node.destroyed) continue;
      for (let end = 0; end < 2; end++) {
        node.toGlobal(corner.set(end * node.width, end * node.height), point);
        left = Math.min(left, point.x);
        top = Math.min(top, point.y);
        right = Math.max(right, point.x);
        bottom = Math.max(bottom, point.y);
      }
    }
    this.middle.x = (left + right) / 2;
    this.middle.y = (top + bottom) / 2;
    this.x = Math.max(left - rim, MARGIN);
    this.y = Math.max(top - rim, MARGIN);
    this.width = Math.min(right + rim, Stage.width - MARGIN) - this.x;
    this.height = Math.min(bottom + rim, Stage.height - MARGIN) - this.y;
    this.hasMoved = x !== this.x || y !== this.y || width !== this.width || height !== this.height;
    return right - left > 1 && this.isOnStage;
  }

  private get isOnStage() {
    const { x, y } = this.middle;
    return x > 0 && x < Stage.width && y > 0 && y < Stage.height;
  }
}
