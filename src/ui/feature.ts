import type { db } from '../core/db.ts';
import { Global } from '../core/Global.ts';
import type { Manager } from '../core/Manager.ts';
import { ManagerLoader } from '../core/ManagerLoader.ts';
import { requireModule } from '../core/requireModule.ts';
import type { Panels } from './Panels.ts';
import type { View } from './scene/CameraFollow.ts';
import type { AnySound } from './sound/mgrSound.ts';

/** What a feature tells the rest of the game about itself, in its `feature.ts`. */
interface Feature {
  /** Managers load in this order, after those of the rooms above. */
  managers?: (typeof Manager)[];
  /** Buttons of home, by their names: `buttonGarden` is `CC_buttonGarden` in `PanelMain.xml`. */
  doors?: Record<string, Door>;
  /** What quests, clothes and activities lead to, by the numbers that tables use. */
  ways?: Record<number, Way>;
  /** Ways at whose end there is nothing in this deployment, for quests that would lead there. */
  deadEnds?: Record<number, () => boolean>;
  /** Screens that announce something new, by their names. Their layouts are in `ui/preview`. */
  previews?: Record<string, Preview>;
  /** Screens that may open by themselves, by the names that `alert_router_db` uses. */
  popUps?: Record<string, PopUp>;
  /** When they may, by the names that `alert_router_db` uses. */
  conditions?: Record<string, () => boolean>;
}

export interface Door {
  /** The screen behind it. While the game does not have it, the button sleeps. */
  opens?: keyof Panels;
  /** How one gets there. Otherwise the screen comes in the place of home. */
  go?(): void;
  /** What lessons hear of the tap. */
  says?: string;
  /** The number of the way that ends here. Quests that lead there wait until the door is open. */
  way?: number;
  /** Without it the button always shows. */
  isShown?(): boolean;
  /** Something waits there for the player. */
  isWaiting?(): boolean;
  /** A game with the fairy, of which each try counts. */
  game?: keyof typeof db.INTERACTION_CONFIG_DB_GAMENAME;
  /** For a game in the sky above the terrace: what the camera of home sees there. */
  sky?: View;
  /** With this in its context, home knows that the player comes down from there. */
  comesBackAs?: 'bFromPractice' | 'bFromPurify';
}

export type Way = (param?: string) => void;

export interface Preview {
  PANEL_NAME: string;
  /** The screen that it announces. Without it nothing is new. */
  opens: keyof Panels;
  /** What one sees of it, and hears; nothing if there is nothing new. */
  find(): { picture: string; soundId?: AnySound } | undefined;
  /** The way there, if it needs more than the name. */
  go?(context: PreviewContext): void;
  closesFirst?: boolean;
  /** Events that tell of a tap on the button and on the picture, if no pop-up brought one. */
  statisPoint?: number;
  picturePoint?: number;
}

/** What brought the player here: the event of a pop-up, and whither the next screen leads back. */
export interface PreviewContext {
  statisPoint?: number;
  backSceneName?: keyof Panels;
}

export interface PopUp {
  opens: keyof Panels;
  /** How it opens, if not like a dialog. */
  go?(): void;
}

/** All that the features have told. */
export const doors: Record<string, Door> = {};
export const ways: Record<number, Way | undefined> = {};
export const deadEnds: Record<number, (() => boolean) | undefined> = {};
export const previews: Record<string, Preview> = {};
export const popUps: Record<string, PopUp | undefined> = {};
export const conditions: Record<string, (() => boolean) | undefined> = {};

/**
 * Adds a feature to the game. Its `feature.ts` is read before the player sees anything, so it imports
 * managers, but no screens: these are called by their names.
 */
export function feature(it: Feature): Feature {
  ManagerLoader.add(it.managers);
  Object.assign(doors, it.doors);
  Object.assign(ways, it.ways);
  Object.assign(deadEnds, it.deadEnds);
  Object.assign(previews, it.previews);
  Object.assign(popUps, it.popUps);
  Object.assign(conditions, it.conditions);
  for (const [button, { way }] of Object.entries(it.doors ?? {})) {
    if (way) ways[way] ??= () => Global.sendMsg('MSG_TAP_DOOR', button);
  }
  return it;
}

/** Whether the game has a screen of that name. Some features are still on their way. */
export const isBuilt = (screen: keyof Panels) => requireModule(screen) !== undefined;

export const isClosed = ({ opens }: Door) => opens !== undefined && !isBuilt(opens);
