import { Global } from '../../core/Global.ts';
import type { Object3D } from '../../engine/nodes.ts';
import { Borrowed } from '../../render/Borrowed.ts';

/** Gives a node back to the pool, or destroys it if it did not come from there. */
export function giveBack(node: Object3D) {
  if (node instanceof Borrowed) Global.poolManager.put(node);
  else node.destroy();
}
