import { Stage } from '../../engine/Stage.ts';
import type { Writing } from '../../engine/Writing.ts';
import { findRoot, write, READ } from './kit.ts';

const HAND = { size: 24, color: '#ff0000', font: READ };

let node: Writing | undefined;

/** Red lines across the middle of the stage, for as long as a test mode is on. */
export function showDebugInfo(text: string) {
  node?.destroy();
  node = undefined;
  if (!text) return;
  const width = Stage.width - 10;
  node = write(text, Stage.width / 2, Stage.height / 2, { ...HAND, width, align: 'center' });
  node.eventMode = 'none';
  findRoot().addChild(node);
}
