import { UiPackage } from '../uikit/layout/UiPackage.ts';
import type { UiNode } from '../uikit/UiNode.ts';
import { Logger } from './Logger.ts';

export type Class = abstract new (...given: never[]) => object;

/** The game's classes by their names, for those who cannot import each other. */
const classes = new Map<string, Class>();
/** Brings all classes that are not needed at once. */
let bringOthers: (() => Promise<void>) | undefined;

/** Wherever the layout of a widget is used, a node of its class stands from now on. */
export function registerClass(name: string, found: Class) {
  classes.set(name, found);
  const address = sourceOf(found);
  if (address && name.startsWith('Custom')) UiPackage.bind(address, found as new () => UiNode);
}

/** The panel, view or widget of that name: whoever has a layout. */
export function requireModule(name: string): Class | undefined {
  const found = classes.get(name);
  if (found && sourceOf(found)) return found;
  Logger.log(`requireModule: nothing on the screen is called ${name}`);
  return undefined;
}

export function expectOthers(bring: typeof bringOthers) {
  bringOthers = bring;
}

/** While most screens are still on their way, this ends as soon as they are there. */
export function otherClasses() {
  return bringOthers?.();
}

/** A manager or another service, if it is in this build. */
export function findService<Service>(name: string) {
  return classes.get(name) as Service | undefined;
}

function sourceOf(found: Class) {
  return (found as { sourceName?: string }).sourceName;
}
