import page from '../index.html?raw';
import { FileRecord } from '../src/core/FileRecord.ts';
import type { Global } from '../src/core/Global.ts';
import type { SDKBridge } from '../src/core/SDKBridge.ts';
import type { findClass } from '../src/core/requireModule.ts';
import type { Clock } from '../src/engine/Clock.ts';
import type { Loop } from '../src/engine/Loop.ts';
import type { Sound } from '../src/engine/Sound.ts';
import type { Stage } from '../src/engine/Stage.ts';
import type { cConfig } from '../src/sdk/cConfig.ts';
import type { Director } from '../src/ui/Director.ts';
import type * as Remains from '../tools/bench/remains.ts';
import { MONDAY } from './economy.ts';
import type * as WholeGame from './wholeGame.ts';

/** What is in the save record, by the keys of those who keep it. */
export type Save = Record<string, unknown>;

export interface Circumstances {
  /** In seconds since 1970. */
  date?: number;
  /** Pixels for each of the stage. Pictures for people want 1, and play without them is quicker. */
  resolution?: number;
  /** Another page than the game, by its first script. */
  script?: string;
  /** How long a video lasts. Most tests have no time for it. */
  videoSeconds?: number;
  /** Screens may open by themselves, such as the daily sign-in. They would cover what others want to tap. */
  hasPopUps?: boolean;
}

/** Parts of the running game. They are not those that a test itself imports. */
export interface Game {
  Clock: typeof Clock;
  Director: typeof Director;
  FileRecord: typeof FileRecord;
  Global: typeof Global;
  Loop: typeof Loop;
  SDKBridge: typeof SDKBridge;
  Sound: typeof Sound;
  Stage: typeof Stage;
  cConfig: typeof cConfig;
  findClass: typeof findClass;
}

const PARTS = [
  'src/core/FileRecord',
  'src/core/Global',
  'src/core/SDKBridge',
  'src/core/requireModule',
  'src/engine/Clock',
  'src/engine/Loop',
  'src/engine/Sound',
  'src/engine/Stage',
  'src/sdk/cConfig',
  'src/ui/Director',
];
/** The pools say so when they have put away what nobody needs. That is no complaint. */
const TIDYING = '触发了资源的自动释放';
/** As WebGL numbers them. */
const RGBA = 0x1908;
const BYTE = 0x1401;
const DRAWING = [
  'drawArrays',
  'drawArraysInstanced',
  'drawElements',
  'drawElementsInstanced',
] as const;
const FONTS = ['LookPlay', 'LookRead', 'LookNumber'];

/**
 * The real game in a page of its own, so that nothing is left of it when that closes. It stands still
 * until somebody steps its loop.
 */
export class GamePage {
  declare readonly game: Game;
  /** What it complained of. */
  readonly errors: string[] = [];
  /** What friends were given. */
  readonly shared: ShareData[] = [];
  /** Files that are on their way or being read. */
  filesToCome = 0;
  /** All of its code is there, and its first screen is on the way. */
  hasStarted = false;
  /** Somebody looks at the page. */
  private isSeen = false;

  private constructor(
    private readonly frame: HTMLIFrameElement,
    readonly window: Window & typeof globalThis,
  ) {}

  static async open(save: Save | undefined, circumstances: Circumstances) {
    localStorage.clear();
    if (save) keep(save);
    const frame = document.createElement('iframe');
    const place = 'position: fixed; inset: 0; width: 100%; height: 100%; border: 0';
    // Nobody looks at it, and to show it takes time.
    frame.style.cssText = `${place}; visibility: hidden`;
    // Its script comes when all is ready for it.
    frame.srcdoc = `<base href="/" />${page.replace(/<script.*<\/script>/, '')}`;
    await new Promise((done) => {
      frame.onload = done;
      document.body.append(frame);
    });
    const opened = new GamePage(frame, frame.contentWindow as Window & typeof globalThis);
    await opened.start(circumstances);
    return opened;
  }

  close() {
    // What is still on its way does not arrive any more.
    this.window.console.error = () => {};
    this.game.Stage.three?.forceContextLoss();
    this.frame.remove();
    localStorage.clear();
  }

  /** What the page itself tells the player, when the game cannot. */
  get notice() {
    return this.window.document.querySelector<HTMLElement>('#trouble:not([hidden])')?.innerText;
  }

  /** Draws one frame, and waits for it: otherwise whole minutes of drawing pile up. */
  draw() {
    const { Loop, Stage } = this.game;
    Loop.step();
    Stage.three?.getContext().readPixels(0, 0, 1, 1, RGBA, BYTE, new Uint8Array(4));
  }

  /** What one sees now, as a PNG in base64. */
  photo() {
    this.isSeen = true;
    this.draw();
    this.isSeen = false;
    return this.game.Stage.three.domElement.toDataURL().split(',')[1];
  }

  /** Everything that could pile up in the game. */
  async remains(): Promise<Record<string, number>> {
    const { countAll } = await this.load<typeof Remains>('tools/bench/remains');
    return countAll();
  }

  /** One of the files in `wholeGame.ts`, as the game itself has it. */
  async load<Exports>(file: string) {
    const game = (await this.window.eval(`import('/game.js')`)) as typeof WholeGame;
    return (await game.load(file)) as Exports;
  }

  private async start(circumstances: Circumstances) {
    const {
      date = MONDAY,
      resolution = 0.5,
      script = 'src/Main',
      videoSeconds = 0,
    } = circumstances;
    const { window } = this;
    this.sparePictures();
    this.count(window, 'fetch');
    this.count(window, 'createImageBitmap');
    this.count(window.Response.prototype, 'arrayBuffer');
    window.console.error = (...words: unknown[]) => {
      if (words[0] !== TIDYING) this.errors.push(words.join(' '));
      console.error(...words);
    };
    window.addEventListener('error', ({ message }) => this.errors.push(message));
    window.addEventListener('unhandledrejection', ({ reason }) => this.errors.push(String(reason)));
    for (const name of FONTS) {
      window.document.fonts.add(new window.FontFace(name, `url(/res/fonts/${name}.woff2)`));
    }
    const screen = { width: 576, height: 1024 };
    Object.assign(window, { versions: {}, devicePixelRatio: resolution, screen });
    const share = async (gift: ShareData) => void this.shared.push(gift);
    Object.assign(window.navigator, { canShare: () => true, share });

    const parts = PARTS.map((file) => this.load(file));
    const game = Object.assign({}, ...(await Promise.all(parts))) as Game;
    Object.assign(this, { game });
    game.cConfig.i_sdk_demo_video_seconds = videoSeconds;
    game.Loop.start = () => {};
    game.Clock.wind(date);
    // Evenly spread, and the same each time.
    let luck = 0;
    game.Clock.random = () => (luck = (luck + 0.618034) % 1);
    this.add(1);
    const begun = this.load<{ opening?: Promise<void> }>(script);
    void begun
      .then(({ opening }) => opening)
      .finally(() => {
        this.add(-1);
        this.hasStarted = true;
      });
  }

  /**
   * Without a graphics card drawing takes most of the time, and at most pages nobody looks. What the game
   * draws for itself, such as painted cloth, it gets.
   */
  private sparePictures() {
    const { prototype } = this.window.WebGL2RenderingContext;
    for (const name of DRAWING) {
      const draw = prototype[name] as (...given: number[]) => void;
      const isOfPage = (context: WebGL2RenderingContext) =>
        !context.getParameter(context.FRAMEBUFFER_BINDING);
      const spare = (context: WebGL2RenderingContext) => !this.isSeen && isOfPage(context);
      Object.assign(prototype, {
        [name](this: WebGL2RenderingContext, ...given: number[]) {
          if (!spare(this)) draw.apply(this, given);
        },
      });
    }
  }

  /** Lets `filesToCome` know of all that a method has begun and not yet ended. */
  private count<Name extends string>(
    owner: Record<Name, (...given: never[]) => Promise<unknown>>,
    name: Name,
  ) {
    const run = owner[name] as (...given: unknown[]) => Promise<unknown>;
    const { add } = this;
    const counted = function (this: unknown, ...given: unknown[]) {
      add(1);
      return run.apply(this, given).finally(() => add(-1));
    };
    Object.assign(owner, { [name]: counted });
  }

  private add = (change: number) => void (this.filesToCome += change);
}

function keep(save: Save) {
  FileRecord.resetRecord();
  for (const [key, value] of Object.entries(save)) FileRecord.setData(key, value);
  FileRecord.flush();
}
