import type { Container, PointData } from '../engine/nodes.ts';
import { Stage } from '../engine/Stage.ts';

/** In the upper corners, in stage pixels. */
const TOUCH_AREA_WIDTH = 100;
const TOUCH_AREA_HEIGHT = 200;
/** A finger that moved this far wanted to drag. */
const DRAG = 20;

export type Zone = 'l' | 'r' | undefined;

/** Tells of each tap on the game, and in which upper corner it was. Those on the SDK's own views don't count. */
export function watchTaps(tell: (zone: Zone) => void) {
  let start: PointData | undefined;
  addEventListener('pointerdown', ({ clientX, clientY }) => {
    const point = Stage.fromPage(clientX, clientY);
    start = isOnView(point) ? undefined : point;
  });
  addEventListener('pointerup', ({ clientX, clientY }) => {
    if (!start) return;
    const { x, y } = Stage.fromPage(clientX, clientY);
    if (Math.hypot(x - start.x, y - start.y) < DRAG) tell(zoneOf(x, y));
    start = undefined;
  });
}

function zoneOf(x: number, y: number): Zone {
  if (y > TOUCH_AREA_HEIGHT) return undefined;
  if (x <= TOUCH_AREA_WIDTH) return 'l';
  return x >= Stage.width - TOUCH_AREA_WIDTH ? 'r' : undefined;
}

function isOnView({ x, y }: PointData) {
  if (!Stage.root.getChildByLabel(SDK_ROOT)) return false;
  let node: Container | null = Stage.pixi.events.rootBoundary.hitTest(x, y);
  while (node && node.label !== SDK_ROOT) node = node.parent;
  return Boolean(node);
}

/** All that the SDK shows hangs on a node of this name. */
export const SDK_ROOT = '__cvsdk_ui_node_root__';
