/** Lets girls live in Node as they do in the game: files come from the disk, and pictures stay empty. */
import '../content/pretendPage.ts';
import { existsSync, readFileSync } from 'node:fs';

const { fetch } = globalThis;

Object.assign(globalThis, {
  requestAnimationFrame: () => 0,
  cancelAnimationFrame() {},
  createImageBitmap: async () => ({ width: 1, height: 1, close() {} }),
  async fetch(address: string | Request) {
    if (typeof address !== 'string' || address.startsWith('blob:')) return fetch(address);
    return existsSync(address)
      ? new Response(readFileSync(address))
      : new Response(null, { status: 404 });
  },
});
