/** What lives in a tree has these marks. Static managers and plain data have none and live for ever. */
interface Node {
  destroyed?: boolean;
  parent?: Node | null;
  /** The node that a component belongs to. Scripts of the engine call it `node`. */
  owner?: Node | null;
  node?: Node | null;
}

/** Whether somebody is still there to be called back. */
export function isNodeVaild(somebody: unknown): boolean {
  if (!somebody) return false;
  const { destroyed, parent, owner, node } = somebody as Node;
  return !(destroyed || parent?.destroyed || owner?.destroyed || node?.destroyed);
}
