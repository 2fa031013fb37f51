import { Tweens } from '../core/Tweens.ts';
import type { PointData } from '../engine/nodes.ts';
import { Loader } from '../uikit/Loader.ts';
import type { UiNode } from '../uikit/UiNode.ts';

const LABEL = '__badge';
const SIZE = 18;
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
  const badge = new Loader();
  badge.label = LABEL;
  badge.src = 'res/redpoint.png';
  badge.width = SIZE;
  Tweens.tween(badge)
    .to(0.5, { scale: 1.25 })
    .to(0.5, { scale: 1 })
    .union()
    .repeatForever()
    .start();
  return badge;
}
