import html from '../index.html?raw';
import { FileRecord } from '../src/core/FileRecord.ts';
import type { PointData } from '../src/engine/nodes.ts';
import { MONDAY } from './economy.ts';
import { evenLuck } from './evenLuck.ts';
import type * as WholeGame from './wholeGame.ts';

/** The running game, and not what a test itself imports. */
export type Game = typeof WholeGame;

/** What is in the save record, by the keys of those who keep it. */
export type Save = Record<string, unknown>;

export interface Circumstances {
  /** In seconds since 1970. */
  date?: number;
  /** Pixels for each of the stage. Pictures for people want 1, and play without them is quicker. */
  resolution?: number;
  /** Another page than the game. */
  page?: keyof Game['pages'];
  /** How long a video lasts. Most tests have no time for it. */
  videoSeconds?: number;
  /** Screens may open by themselves, such as the daily sign-in. They would cover what others want to tap. */
  hasPopUps?: boolean;
}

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
 * until the player steps its loop.
 */
export class GamePage {
  declare readonly game: Game;
  /** What the game complained of. */
  readonly errors: string[] = [];
  /** What friends were given. */
  readonly shared: ShareData[] = [];
  /** Files that are on their way or being read. */
  filesToCome = 0;
  /** All of its code is there, and its first screen is on the way. */
  hasStarted = false;
  /** A photo is being taken. */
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
    // To show it takes time, and nobody would look at it.
    frame.style.cssText = `${place}; visibility: hidden`;
    // Its script comes when all is ready for it.
    frame.srcdoc = `<base href="/" />${html.replace(/<script.*<\/script>/, '')}`;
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
    return this.game.Stage.canvas.toDataURL().split(',')[1];
  }

  /** Touches the page where the game shows this point of its stage. */
  touch(type: string, point: PointData) {
    const { Stage } = this.game;
    const { x: clientX, y: clientY } = Stage.toPage(point);
    const about = { clientX, clientY, isPrimary: true, bubbles: true, buttons: 1 };
    Stage.canvas.dispatchEvent(new this.window.PointerEvent(type, about));
  }

  /** From now on these files do not arrive, until the function that it gives back is called. */
  lose(files: RegExp, status = 404) {
    return this.answer(files, () => new Response(undefined, { status }));
  }

  /** The same for all files but those that the game has made itself. */
  cutLine() {
    return this.answer(/^(?!blob:)/, () => {
      throw new TypeError('offline');
    });
  }

  /** From now on nobody answers a request for these files, until the same. */
  hang(files: RegExp) {
    return this.answer(files, (_, signal) => {
      return new Promise((_, refuse) => signal?.addEventListener('abort', refuse));
    });
  }

  /** From now on these files take so many seconds of play longer. */
  slow(files: RegExp, seconds: number) {
    return this.answer(files, async (get) => {
      await this.game.Timers.wait(seconds);
      return get();
    });
  }

  private answer(
    files: RegExp,
    give: (
      get: () => Promise<Response>,
      signal?: AbortSignal | null,
    ) => Response | Promise<Response>,
  ) {
    const { window } = this;
    const { fetch } = window;
    const isMeant = (file: unknown) => files.test(String(file));
    window.fetch = async (file, how) => {
      const get = () => fetch(file, how);
      return isMeant(file) ? give(get, how?.signal) : get();
    };
    return () => void (window.fetch = fetch);
  }

  private async start(circumstances: Circumstances) {
    const { date = MONDAY, resolution = 0.5, page = 'game', videoSeconds = 0 } = circumstances;
    const { window } = this;
    this.sparePictures();
    this.count(window, 'fetch');
    this.count(window, 'createImageBitmap');
    this.count(window.Response.prototype, 'arrayBuffer');
    this.hearComplaints();
    this.furnish(resolution);

    const game = (await window.eval(`import('/game.js')`)) as Game;
    Object.assign(this, { game });
    game.cConfig.i_sdk_demo_video_seconds = videoSeconds;
    game.Loop.start = () => {};
    game.Clock.wind(date);
    game.Clock.random = evenLuck();
    void this.begin(game.pages[page]);
  }

  private async begin(page: () => Promise<{ opening?: Promise<void> }>) {
    this.add(1);
    try {
      const { opening } = await page();
      await opening;
    } finally {
      this.add(-1);
      this.hasStarted = true;
    }
  }

  private hearComplaints() {
    const { window, errors } = this;
    window.console.error = (...words: unknown[]) => {
      if (words[0] !== TIDYING) errors.push(words.join(' '));
      console.error(...words);
    };
    window.addEventListener('error', ({ message }) => errors.push(message));
    window.addEventListener('unhandledrejection', ({ reason }) => errors.push(String(reason)));
  }

  /** What a phone has, and the page brings along: a screen, letters, friends. */
  private furnish(devicePixelRatio: number) {
    const { window } = this;
    const { document, FontFace, navigator } = window;
    for (const name of FONTS) {
      document.fonts.add(new FontFace(name, `url(/res/fonts/${name}.woff2)`));
    }
    const screen = { width: 576, height: 1024 };
    Object.assign(window, { versions: {}, devicePixelRatio, screen });
    const share = async (gift: ShareData) => void this.shared.push(gift);
    Object.assign(navigator, { canShare: () => true, share });
  }

  /**
   * Without a graphics card drawing takes most of the time. So onto the page the game draws only for photos;
   * what it draws for itself, such as painted cloth, it gets.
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
