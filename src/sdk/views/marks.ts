/*
 * Keeps one translucent mark for each name on the SDK's root. Showing a name first takes away its
 * old mark, and hiding all goes through the same removal name by name, so the map and the stage
 * agree.
 */
import type { Container } from '../../engine/nodes.ts';
import { Stage } from '../../engine/Stage.ts';
import { box, findRoot, writeAt, READ } from './kit.ts';

const HAND = { size: 30, color: '#ffffff', font: READ };

const nodeReferenceRects = new Map<string, Container>();

/** Where a real channel would lay something over the game. Fingers go through. */
export function showReferenceRect(
  name: string,
  x: number,
  y: number,
  width: number,
  height: number,
  anchorX: number,
  anchorY: number,
) {
  hideReferenceRect(name);
  // x and y are shares of the stage, with y counted upwards. On a stage 640 wide, x 0.5 with
  // anchorX 0.5 and width 200 gives left 220; y 0 with anchorY 0 sets the mark on the lower edge.
  const left = x * Stage.width - anchorX * width;
  const top = (1 - y) * Stage.height - (1 - anchorY) * height;
  const mark = box({ x: left, y: top, width, height }, '#00000080');
  mark.eventMode = 'none';
  mark.addChild(writeAt(name, width / 2, height / 2, HAND));
  nodeReferenceRects.set(name, findRoot().addChild(mark));
}

export function hideReferenceRect(name: string) {
  nodeReferenceRects.get(name)?.destroy({ children: true, context: true });
  nodeReferenceRects.delete(name);
}

export function hideAllReferenceRects() {
  // The names are copied first, since each step removes one from the map.
  for (const name of [...nodeReferenceRects.keys()]) hideReferenceRect(name);
}
