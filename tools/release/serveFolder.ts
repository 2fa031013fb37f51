/*
 * Puts a folder on a port of this machine for as long as a test needs it. A request is looked up
 * in `more` first and on disk second, and the caller gets the address and the means to close it.
 */
import { existsSync, readFileSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';

const TYPES: Record<string, string> = { html: 'text/html', js: 'text/javascript' };
/** Milliseconds. */
const DELAY = 1500;

/** Serves a folder, with more files by their paths. Of those that are `late` one half comes after all others. */
export async function serveFolder(
  folder: string,
  more: Record<string, string> = {},
  late?: RegExp,
) {
  const server = createServer(({ url = '' }, response) => {
    const path = url.replace(/\?.*/, '').replace(/\/$/, '/index.html');
    const type = TYPES[path.split('.').at(-1) ?? ''];
    if (type) response.setHeader('content-type', type);
    if (more[path]) return response.end(more[path]);
    if (!existsSync(folder + path)) return response.writeHead(404).end();
    const content = readFileSync(folder + path);
    if (!late?.test(path)) return response.end(content);
    // Buffers drop the fraction of an offset, in both calls alike: of 5 bytes 2 go now and 3
    // later.
    response.write(content.subarray(0, content.length / 2));
    return setTimeout(() => response.end(content.subarray(content.length / 2)), DELAY);
  });
  // Port 0 lets the system choose a free one, so the address is known only from here on.
  await new Promise<void>((done) => server.listen(0, done));
  return {
    address: `http://localhost:${(server.address() as AddressInfo).port}/`,
    close() {
      // Connections that a browser keeps open would otherwise hold up the closing.
      server.closeAllConnections();
      server.close();
    },
  };
}
