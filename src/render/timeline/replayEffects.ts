import type { Object3D } from 'three';
import { Effect } from '../../engine/effects/Effect.ts';

/** Whatever glitters at a node begins anew. */
export function replayEffects(node: Object3D) {
  node.traverse((one) => one instanceof Effect && one.restart());
}
