/*
 * Builds the globals of a browser page from a host's canvas, touch, storage, file and sound calls.
 * One list of listeners serves window, document, body and the main canvas, so an event sent once
 * reaches whoever listened on any of them. Touches and the host's show and hide calls are turned
 * into page events and go through that list. Canvases made by createElement get a wrapped 2D pen
 * that knows the host's font and HostPath.
 */
import { makeFiles } from './files.ts';
import type { HostApi, HostTouchEvent } from './HostApi.ts';
import { Listeners } from './Listeners.ts';
import { HostInput } from './HostInput.ts';
import { HostPath } from './HostPath.ts';
import { HostSignal } from './HostSignal.ts';
import { FIRST } from './packs.ts';
import { makeSound } from './sound.ts';

const FONT = `${FIRST}res/ui/font/font.ttf`;
/** Hosts have that one font for all of these. */
const FAMILIES = /LookPlay|LookRead/g;

class PointerEvent {
  constructor(
    readonly type: string,
    details: object,
  ) {
    // The details come second, so they can replace the empty preventDefault.
    Object.assign(this, { preventDefault() {} }, details);
  }
}

/** Everything that the game asks of a page, made of what a host offers. */
export function makePage(host: HostApi) {
  const { windowWidth, windowHeight, pixelRatio } = host.getSystemInfoSync();
  const start = Date.now();
  const listeners = new Listeners<{ type: string }>();
  // These can be taken off the object because they are arrow functions and keep their own this.
  const { addEventListener, removeEventListener, dispatchEvent } = listeners;
  const element = { addEventListener, removeEventListener, style: {}, append() {}, remove() {} };

  // On such hosts the first canvas made is the one on the screen, so this must run before any
  // other createCanvas.
  const screen = Object.assign(host.createCanvas(), element, {
    isConnected: true,
    getBoundingClientRect: () => ({ left: 0, top: 0, width: windowWidth, height: windowHeight }),
  });
  const family = host.loadFont(FONT) ?? 'sans-serif';
  const document = {
    ...element,
    hidden: false,
    body: element,
    fonts: { check: () => true, load: async () => [] },
    querySelector: () => null,
    createElement(tag: string) {
      if (tag === 'canvas') return withFont(host.createCanvas(), family);
      return tag === 'input' ? new HostInput(host) : { ...element };
    },
    createElementNS: () => host.createCanvas(),
  };

  // One host event can carry several fingers, and each gets a pointer event of its own. Only
  // identifier 0 is primary, which is what listenToOneFinger goes by.
  const touch = (type: string) => (event: HostTouchEvent) => {
    for (const { identifier, clientX, clientY } of event.changedTouches) {
      const finger = { pointerId: identifier, isPrimary: identifier === 0, pointerType: 'touch' };
      const where = { clientX, clientY, target: screen, button: 0, buttons: 1 };
      dispatchEvent(new PointerEvent(type, { ...finger, ...where }));
    }
  };
  host.onTouchStart(touch('pointerdown'));
  host.onTouchMove(touch('pointermove'));
  host.onTouchEnd(touch('pointerup'));
  host.onTouchCancel(touch('pointercancel'));

  // The flag changes before the event goes out, so a listener that reads document.hidden sees the
  // new state.
  const show = (isShown: boolean) => () => {
    document.hidden = !isShown;
    dispatchEvent({ type: 'visibilitychange' });
  };
  host.onShow(show(true));
  host.onHide(show(false));

  return {
    ...makeFiles(host),
    ...makeSound(host),
    addEventListener,
    removeEventListener,
    dispatchEvent,
    document,
    firstCanvas: screen,
    PointerEvent,
    innerWidth: windowWidth,
    innerHeight: windowHeight,
    devicePixelRatio: pixelRatio,
    navigator: { userAgent: '', platform: '', maxTouchPoints: 1 },
    location: { href: '', search: '', protocol: '' },
    matchMedia: () => ({ matches: false }),
    localStorage: {
      // An empty string becomes null, the page's answer for a key that is not there. A text stored
      // empty therefore reads as null, too.
      getItem: (key: string) => host.getStorageSync(key) || null,
      setItem: (key: string, text: string) => host.setStorageSync(key, text),
      removeItem: (key: string) => host.removeStorageSync(key),
    },
    URLSearchParams: class {
      get = () => null;
    },
    AbortController: class {
      signal = new HostSignal();
      abort() {
        this.signal.abort();
      }
    },
    AbortSignal: {
      timeout(milliseconds: number) {
        const signal = new HostSignal();
        // By now abort is the function that refuses the promise, and it needs no this, so the
        // timer can take it bare.
        setTimeout(signal.abort, milliseconds);
        return signal;
      },
    },
    performance: { now: () => Date.now() - start },
    // Falsy values come back as they are, since JSON.parse would throw on undefined. The rest must
    // be plain data: functions and undefined fields are lost on the way.
    structuredClone: (value: unknown) => value && JSON.parse(JSON.stringify(value)),
    Path2D: HostPath,
    // The engine asks whether a pen is one of the old kind.
    WebGLRenderingContext: class {},
  };
}

/** Its pen writes in the host's font, whatever a style calls it. */
function withFont(canvas: HTMLCanvasElement, family: string) {
  const getContext = canvas.getContext.bind(canvas) as (...words: unknown[]) => object | null;
  let pen: object | undefined;
  return Object.assign(canvas, {
    style: {},
    addEventListener() {},
    getContext(kind: string, ...more: unknown[]) {
      const context = getContext(kind, ...more);
      if (kind !== '2d' || !context) return context;
      // The wrapper is made once, so repeated calls for '2d' return the same pen.
      return (pen ??= new Proxy(context, {
        get(own, name) {
          const value = Reflect.get(own, name);
          if (typeof value !== 'function') return value;
          // Methods run on the real context, because native ones refuse a proxy as this. A
          // HostPath is drawn into the context first and then left out of the call: fill(path,
          // 'evenodd') becomes drawWith and fill('evenodd').
          return (...given: unknown[]) => {
            const [path, ...more] = given;
            if (!(path instanceof HostPath)) return value.apply(own, given);
            path.drawWith(own as CanvasRenderingContext2D);
            return value.apply(own, more);
          };
        },
        // With the family 'Abc', '20px LookPlay' is set as '20px Abc'.
        set: (own, name, value) =>
          Reflect.set(own, name, name === 'font' ? value.replace(FAMILIES, family) : value),
      }));
    },
  });
}
