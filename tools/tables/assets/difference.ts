/**
 * Finds what differs between two nested objects and applies such changes to a copy. From {a: 1, b:
 * {c: 2, d: 3}} to {b: {c: 2, d: 4}} the changes are {a: null, b: {d: 4}}. Lists are compared and
 * replaced whole.
 */
export interface Tree {
  [name: string]: unknown;
}

const isTree = (value: unknown): value is Tree =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** What must change to make the second of the first; null takes something away. Nothing if they are alike. */
export function difference(from: Tree, to: Tree): Tree | undefined {
  const changes: Tree = {};
  for (const name of new Set([...Object.keys(from), ...Object.keys(to)])) {
    // A name that the second lacks reads as null, so missing and null count as alike.
    const [before, after] = [from[name], to[name] ?? null];
    if (isTree(before) && isTree(after)) {
      const inside = difference(before, after);
      if (inside) changes[name] = inside;
    } else if (JSON.stringify(before ?? null) !== JSON.stringify(after)) {
      changes[name] = after;
    }
  }
  return Object.keys(changes).length ? changes : undefined;
}

export function merge(from: Tree, changes: Tree): Tree {
  const merged = { ...from };
  for (const [name, change] of Object.entries(changes)) {
    // Where no tree stood, merging starts from an empty one, which also drops nulls nested in the
    // change.
    if (change === null) delete merged[name];
    else merged[name] = isTree(change) ? merge(inside(merged[name]), change) : change;
  }
  return merged;
}

const inside = (value: unknown): Tree => (isTree(value) ? value : {});
