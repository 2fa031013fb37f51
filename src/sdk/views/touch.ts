import type { Container, FederatedPointerEvent, PointData } from '../../engine/nodes.ts';

export interface SdkTouch {
  name: 'began' | 'moved' | 'ended' | 'cancelled' | 'click';
  /** On the stage. */
  pos: PointData;
}

/** A finger that moved this far wanted to drag. */
const DRAG = 20;

/** Tells all that a finger does to a node. A click goes no further than here. */
export function registerTouchHander(node: Container, callback: (touch: SdkTouch) => void) {
  let isDown = false;
  let start: PointData | undefined;
  const tell = (name: SdkTouch['name'], { global: { x, y } }: FederatedPointerEvent) =>
    callback({ name, pos: { x, y } });
  const end = (name: 'ended' | 'cancelled') => (touch: FederatedPointerEvent) => {
    if (isDown) tell(name, touch);
    isDown = false;
  };

  node.eventMode = 'static';
  node.on('pointerdown', (touch) => {
    isDown = true;
    start = { x: touch.global.x, y: touch.global.y };
    tell('began', touch);
  });
  node.on('pointermove', (touch) => void (isDown && tell('moved', touch)));
  node.on('pointerup', end('ended'));
  node.on('pointerleave', end('cancelled'));
  node.on('pointerupoutside', end('cancelled'));
  node.on('pointertap', (touch) => {
    touch.stopPropagation();
    const { x, y } = touch.global;
    const way = start ? Math.hypot(x - start.x, y - start.y) : 0;
    if (way < DRAG) tell('click', touch);
  });
}

export function onTap(node: Container, tap: () => void) {
  registerTouchHander(node, ({ name }) => void (name === 'click' && tap()));
  return node;
}

/** Keeps fingers from whatever lies below. */
export const stopTouches = (node: Container) => onTap(node, () => {});
