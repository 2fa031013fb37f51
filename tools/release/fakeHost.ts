/** For tests: makes of a worker what phones have, a host and nothing of a page. Then the game starts. */
import type { HostApi } from '../../src/engine/host/HostApi.ts';

/** What the worker really has. The game must not find it, for hosts have no such things. */
const own = {
  fetch: fetch.bind(globalThis),
  createImageBitmap: createImageBitmap.bind(globalThis),
  Blob,
};
declare function importScripts(file: string): void;
const start = importScripts.bind(globalThis);
const tell = postMessage.bind(globalThis) as (message: unknown) => void;

const HIDDEN =
  'fetch createImageBitmap OffscreenCanvas Blob URL URLSearchParams TextDecoder TextEncoder location ' +
  'navigator addEventListener removeEventListener dispatchEvent AbortController AbortSignal ' +
  'performance structuredClone Path2D WebGLRenderingContext';

/** Pictures of the host are its own affair, so its graphics must understand them. */
class Picture {
  width = 0;
  height = 0;
  bitmap?: ImageBitmap;
  onload?: () => void;

  set src(file: string) {
    void own.createImageBitmap(new own.Blob([written.get(file) ?? ''])).then((bitmap) => {
      Object.assign(this, { bitmap, width: bitmap.width, height: bitmap.height });
      this.onload?.();
    });
  }
}
const plain = (value: unknown) => (value instanceof Picture ? value.bitmap : value);
for (const { prototype } of [WebGL2RenderingContext, OffscreenCanvasRenderingContext2D]) {
  for (const name of ['texImage2D', 'texSubImage2D', 'drawImage']) {
    const draw = Reflect.get(prototype, name) as ((...words: unknown[]) => void) | undefined;
    if (!draw) continue;
    Reflect.set(prototype, name, function (this: unknown, ...words: unknown[]) {
      draw.apply(this, words.map(plain));
    });
  }
}

/** Takes sizes as loosely as the canvas of a page. */
class Canvas extends OffscreenCanvas {
  override get width() {
    return super.width;
  }
  override set width(width) {
    super.width = Number(width) || 0;
  }
  override get height() {
    return super.height;
  }
  override set height(height) {
    super.height = Number(height) || 0;
  }
}

type Hear = Parameters<HostApi['onTouchStart']>[0];
const finger: { press?: Hear; lift?: Hear } = {};
function tap(clientX: number, clientY: number) {
  const event = { changedTouches: [{ identifier: 0, clientX, clientY }] };
  finger.press?.(event);
  finger.lift?.(event);
}

const screen = new Canvas(1, 1);
const canvases = [screen];
const written = new Map<string, ArrayBuffer>();
const kept = new Map<string, string>();
const tt: HostApi = {
  getSystemInfoSync: () => ({ windowWidth: 288, windowHeight: 512, pixelRatio: 1 }),
  createCanvas: () => (canvases.pop() ?? new Canvas(1, 1)) as unknown as HTMLCanvasElement,
  createImage: () => new Picture() as unknown as HTMLImageElement,
  loadFont: () => 'serif',
  onTouchStart: (listener) => void (finger.press = listener),
  onTouchMove() {},
  onTouchEnd: (listener) => void (finger.lift = listener),
  onTouchCancel() {},
  onShow() {},
  onHide() {},
  getStorageSync: (key) => kept.get(key) ?? '',
  setStorageSync: (key, value) => void kept.set(key, value),
  removeStorageSync: (key) => void kept.delete(key),
  env: { USER_DATA_PATH: 'own' },
  getFileSystemManager: () => ({
    async readFile({ filePath, success, fail }) {
      const response = await own.fetch(filePath);
      if (response.ok) success?.({ data: await response.arrayBuffer() });
      else fail?.({ errMsg: `there is no ${filePath}` });
    },
    writeFile({ filePath, data, success }) {
      written.set(filePath, data);
      success?.({});
    },
    unlink: ({ filePath }) => void written.delete(filePath),
  }),
  loadSubpackage({ name, success }) {
    start(`packs/${name}/game.js`);
    success?.({});
  },
  request: ({ fail }) => fail?.({ errMsg: 'this host is alone' }),
};

for (const name of HIDDEN.split(' ')) {
  for (let at: object | null = globalThis; at; at = Object.getPrototypeOf(at)) {
    Reflect.deleteProperty(at, name);
  }
}
Object.assign(globalThis, { tt });
start('game.js');

interface Game {
  Director: { getPanelClass(name: string): unknown };
}

/** Shows what one sees, or taps the screen and says whether the game knows a panel of that name by now. */
onmessage = ({ data: question }: MessageEvent<string>) => {
  if (question === 'look') {
    requestAnimationFrame(async () => tell(await screen.convertToBlob()));
    return;
  }
  tap(144, 350);
  const { game } = globalThis as { game?: Game };
  tell(Boolean(game?.Director.getPanelClass(question)));
};
