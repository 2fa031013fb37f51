import type { PointData } from '../../engine/nodes.ts';
import type { UiNode } from '../../uikit/UiNode.ts';
import { ViewRedPoint } from './ViewRedPoint.ts';

const LABEL = '__badge';
/** From the upper right corner. */
const CORNER = { x: 5, y: 5 };

/** Puts a red dot on a node: there is something new behind it. False if there was one already. */
export function showBadge(node: UiNode, offset: PointData = CORNER) {
  const old = node.getChildByLabel(LABEL);
  const badge = old ?? node.addChild(makeBadge());
  badge.position.set(node.width - offset.x, offset.y);
  return !old;
}

export function hideBadge(node: UiNode) {
  node.getChildByLabel(LABEL)?.destroy();
}

function makeBadge() {
  const badge = new ViewRedPoint();
  badge.label = LABEL;
  badge.create();
  return badge;
}
