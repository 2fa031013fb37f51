import { findClass } from './requireModule.ts';

/**
 * Managers that are asked from rooms above their own, where nobody may import them. Each adds itself in
 * its own file: `declare module '../core/Services.ts' { interface Services { mgrTip: typeof mgrTip } }`.
 */
export interface Services {}

/** Nothing while the game is still starting, or if this build goes without it. */
export const service = <Name extends keyof Services>(name: Name) =>
  findClass(name) as Services[Name] | undefined;
