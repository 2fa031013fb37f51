/** What lives in a tree has these marks. Static managers and plain data have none and live for ever. */
interface Node {
  destroyed?: boolean;
  /** A screen that has closed, and is only kept until it has given what it promised for a video. */
  hasClosed?: boolean;
  parent?: Node | null;
  /** The node that a component belongs to. Scripts of the engine call it `node`. */
  owner?: Node | null;
  node?: Node | null;
}

/** Whether the owner of a callback is still there. */
export function isNodeVaild(somebody: unknown): boolean {
  if (!isKept(somebody)) return false;
  const { owner, node } = somebody as Node;
  for (let at = owner ?? node ?? (somebody as Node | null); at; at = at.parent ?? null) {
    if (at.hasClosed) return false;
  }
  return true;
}

/** The same, and so is a closed screen that may still owe the player something. */
export function isKept(somebody: unknown): boolean {
  if (!somebody) return false;
  const { destroyed, parent, owner, node } = somebody as Node;
  return !(destroyed || parent?.destroyed || owner?.destroyed || node?.destroyed);
}
