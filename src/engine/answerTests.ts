import { DOMAdapter, getTestContext } from 'pixi.js';

/**
 * PixiJS makes a context only to ask what this machine can do, and throws it away. That takes a phone long,
 * so the one that is there answers.
 */
export function answerTests(context: WebGL2RenderingContext) {
  const answers = new Proxy(context, {
    get(own, name) {
      // Here it would look for the way to throw it away.
      if (name === 'getExtension') return () => null;
      const value = Reflect.get(own, name, own);
      return typeof value === 'function' ? value.bind(own) : value;
    },
  });
  const adapter = DOMAdapter.get();
  const canvas = { getContext: () => answers } as unknown as HTMLCanvasElement;
  DOMAdapter.set({ ...adapter, createCanvas: () => canvas });
  getTestContext();
  DOMAdapter.set(adapter);
}
