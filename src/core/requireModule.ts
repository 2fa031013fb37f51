import { UiPackage } from '../uikit/layout/UiPackage.ts';
import type { UiNode } from '../uikit/UiNode.ts';

export type Class = abstract new (...given: never[]) => object;

/** The game's classes by their names, for those who cannot import each other. */
const classes = new Map<string, Class>();
/** Brings all classes that are not needed at once. A silent call fails if they do not come. */
type Bring = (isSilent: boolean) => Promise<void>;
let bringOthers: Bring | undefined;

/** Wherever the layout of a widget is used, a node of its class stands from now on. */
export function registerClass(name: string, found: Class) {
  classes.set(name, found);
  const address = sourceOf(found);
  if (address && name.startsWith('Custom')) UiPackage.bind(address, found as new () => UiNode);
}

/** The panel, view or widget of that name: only these have a layout. */
export function requireModule(name: string) {
  const found = classes.get(name);
  return found && sourceOf(found) ? found : undefined;
}

export function expectOthers(bring?: Bring) {
  bringOthers = bring;
}

/**
 * While most screens are still on their way, this ends as soon as they are there, and the player hears if
 * they do not get on. With `isSilent` she does not: the caller tells her, or she has no use for them yet.
 */
export function otherClasses(isSilent = false) {
  return bringOthers?.(isSilent);
}

/** For names out of lists. Code that knows whom it wants asks for a `service`, or opens a panel. */
export function findClass(name: string) {
  return classes.get(name);
}

function sourceOf(found: Class) {
  return (found as { sourceName?: string }).sourceName;
}
