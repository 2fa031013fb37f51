import type { PanelBase } from './PanelBase.ts';

/**
 * What each screen has to be told when it opens; `void` if nothing. A screen adds itself in its own file,
 * `declare module '../../ui/Panels.ts' { interface Panels { PanelSeedDialog: { … } } }`, and its class
 * says `declare context: Panels['PanelSeedDialog']`.
 */
export interface Panels {}

export interface PanelClass<Panel extends PanelBase = PanelBase> {
  new (context?: object): Panel;
  readonly sourceName: string;
  /** Fetches what the screen begins with, before it opens. */
  prepare?(): unknown;
}

/** How callers name a screen: by its name, or by its class. */
export type Wanted = keyof Panels | PanelClass | Unchecked;
type Unchecked = string & { readonly isUnchecked: true };

/**
 * For names out of tables and settings, and for screens that not every build has. Whether there is one
 * shows only when it opens, and so does what it wants to be told.
 */
export const panelNamed = (name: string) => name as Unchecked;

export type PanelOf<Screen extends Wanted> =
  Screen extends PanelClass<infer Panel> ? Panel : PanelBase;

/** Hears whether there is a panel now. It has its nodes, and `buildUi` comes next. */
export type Opened = (isOpen: boolean) => void;

/** Every panel tells when it has closed. */
export interface Closing {
  fOnClose?(): void;
}

type ContextOf<Screen extends Wanted> = Screen extends keyof Panels
  ? Panels[Screen] extends void
    ? Closing
    : Panels[Screen] & Closing
  : Screen extends PanelClass<infer Panel>
    ? Panel['context'] & Closing
    : object;

/** What follows the name of a screen: its context, if it needs one, and the one who waits for the screen. */
export type Given<Screen extends Wanted, Callback> =
  Record<never, never> extends ContextOf<Screen>
    ? [context?: ContextOf<Screen>, callback?: Callback]
    : [context: ContextOf<Screen>, callback?: Callback];
