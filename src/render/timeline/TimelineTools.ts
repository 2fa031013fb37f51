import type { Object3D } from 'three';
import { Logger } from '../../core/Logger.ts';
import { Clock } from '../../engine/Clock.ts';
import type { Script } from '../../engine/Script.ts';
import { Scripts } from '../../engine/Scripts.ts';

/** Developers of a cut-scene may want to hear what becomes of its nodes. */
const DEBUG_TIME_LINE = false;

export function debugLog(tag: string, value: unknown = '') {
  if (DEBUG_TIME_LINE) Logger.log('timeline:', tag, value, Clock.now.toFixed(3));
}

/** The scripts of a kind on all nodes below this one, the last child first. @public */
export function getComponentsInChildren<Kind extends Script>(
  node: Object3D,
  kind: new (...given: never[]) => Kind,
  list: Kind[] = [],
) {
  for (const child of node.children.toReversed()) {
    const found = Scripts.find(child, kind);
    if (found) list.push(found);
    getComponentsInChildren(child, kind, list);
  }
  return list;
}
