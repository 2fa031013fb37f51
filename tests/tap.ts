import { Clock } from '../src/engine/Clock.ts';
import { Loop } from '../src/engine/Loop.ts';
import { Stage } from '../src/engine/Stage.ts';
import type { UiNode } from '../src/uikit/UiNode.ts';

// Two taps within a moment count as one, and without this a quick machine would tap too soon.
Clock.wind();

/** A finger taps where a node stands, and meets whatever lies above it. */
export function tap(node: UiNode) {
  Loop.step();
  const { x: clientX, y: clientY } = Stage.toPage(node.localToGlobal());
  const touch = { clientX, clientY, isPrimary: true, bubbles: true, buttons: 1 };
  for (const type of ['pointerdown', 'pointerup']) {
    Stage.canvas.dispatchEvent(new PointerEvent(type, touch));
  }
  Loop.step();
}
