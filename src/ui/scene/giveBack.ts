import { Global } from '../../core/Global.ts';
import type { Object3D } from '../../engine/nodes.ts';
import { Borrowed } from '../../render/Borrowed.ts';

/** To the pool, if it came from there. Nobody else needs it any more. */
export function giveBack(node: Object3D) {
  if (node instanceof Borrowed) Global.poolManager.put(node);
  else node.destroy();
}
