import { createReadStream, existsSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';

const TYPES: Record<string, string> = { html: 'text/html', js: 'text/javascript' };
/** Milliseconds. */
const DELAY = 1500;

/** Serves a folder, with more files by their paths. Those that are `late` come after all others. */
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
    const send = () => createReadStream(folder + path).pipe(response);
    return late?.test(path) ? setTimeout(send, DELAY) : send();
  });
  await new Promise<void>((done) => server.listen(0, done));
  return {
    address: `http://localhost:${(server.address() as AddressInfo).port}/`,
    close() {
      server.closeAllConnections();
      server.close();
    },
  };
}
