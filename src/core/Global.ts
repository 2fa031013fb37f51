import { MsgHandler } from './MsgHandler.ts';
import { Pool } from './Pool.ts';
import { PoolManager } from './PoolManager.ts';
import { service } from './Services.ts';
import { UIRoot } from './UIRoot.ts';

/** The generations of the language that game and publisher speak. */
export const SDK_VERSIONS_VALUE = { NONE: 'None', V5: 'V5', V6: 'V6' } as const;
type SdkVersion = (typeof SDK_VERSIONS_VALUE)[keyof typeof SDK_VERSIONS_VALUE];

type Class = abstract new (...args: never[]) => object;

/** What every feature needs at hand: messages, the size of the screen, and what this build is. */
export class Global {
  /** Makes the channel answer by itself, so that the game can be tried without one. */
  static H5_TEST = false;
  /** A developer is at work: the menu of tools has been opened. */
  static DEBUG = false;
  static readonly GAME_ID = '274';
  static readonly SDK_VERSION: SdkVersion = SDK_VERSIONS_VALUE.V6;
  static readonly RECORD_VERSION = 2;
  static readonly GAME_VERSION = 'v1009.1200';
  static readonly PATCH_VERSION = '0';

  /** What this game was first made for. `Loop` shows as many pictures as a screen can, up to 60. */
  static readonly gameFrameRate = 50;
  /** Frames per second, as last measured. */
  static FPS = 0;

  static readonly sendMsg = MsgHandler.sendMsg.bind(MsgHandler);
  static readonly registerListeners = MsgHandler.registerListeners.bind(MsgHandler);

  /** Models, effects and flying pictures. */
  static readonly poolManager = new PoolManager();
  /** Events and vectors. */
  static readonly pool = new Pool();

  /** Finds a class by its name. The registry of classes puts itself here. */
  static require: (name: string) => Class | undefined = () => undefined;

  static EMPTY_FUN() {}

  /** A lesson goes on. The channel wakes long before there are any. */
  static get isGuiding() {
    return service('mgrGuide')?.isGuiding() ?? false;
  }

  static get canvasWidth() {
    return UIRoot.canvasWidth;
  }

  static get canvasHeight() {
    return UIRoot.canvasHeight;
  }

  /** @public */
  static get canvasFitWidth() {
    return UIRoot.uiFitWidth;
  }

  /** @public */
  static get canvasFitHeight() {
    return UIRoot.uiFitHeight;
  }

  static get top() {
    return UIRoot.uiFitTop;
  }

  static get bottom() {
    return this.canvasHeight - this.top;
  }

  static get left() {
    return UIRoot.uiFitLeft;
  }

  static get right() {
    return this.canvasWidth - this.left;
  }

  static get centerX() {
    return UIRoot.canvasCenterX;
  }

  static get centerY() {
    return UIRoot.canvasCenterY;
  }
}
