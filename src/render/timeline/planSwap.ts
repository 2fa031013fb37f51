import type { Object3D } from 'three';
import { Logger } from '../../core/Logger.ts';
import { findChildByPath } from '../../core/tools/nodes.ts';
import { debugLog } from './TimelineTools.ts';

/**
 * Which of the nodes below `old` a newcomer has to take over because it has none of that name there, and
 * where they go. Nothing if it lacks a place for one of them.
 */
export function planSwap(old: Object3D, newcomer: Object3D, nodes: Object3D[]) {
  const missing = [...new Set(nodes)].flatMap((node) => {
    const names = wayFrom(old, node);
    if (!names?.length) return [];
    if (!at(newcomer, names)) return { node, names };
    debugLog('发现相同的节点:', node.name);
    return [];
  });
  const moves = [];
  for (const { node, names } of missing) {
    // It goes along with the one on which it hangs.
    if (missing.some((other) => other.node !== node && wayFrom(other.node, node))) {
      debugLog('发现子节点', node.name);
      continue;
    }
    const above = names.slice(0, -1);
    const parent = at(newcomer, above);
    if (!parent) return void Logger.warn('changeNode 找不到节点:', above.join('/'));
    moves.push({ node, parent, index: node.parent?.children.indexOf(node) ?? 0 });
  }
  return moves;
}

const at = (root: Object3D, names: string[]) =>
  names.length ? findChildByPath(root, names.join('/')) : root;

/** The names on the way down, if one hangs on the other. */
function wayFrom(root: Object3D, node: Object3D): string[] | undefined {
  if (node === root) return [];
  const way = node.parent ? wayFrom(root, node.parent) : undefined;
  return way && [...way, node.name];
}
