import type { AddressInfo } from 'node:net';
import { WebSocketServer, type WebSocket } from 'ws';
import { SeasionWS } from '../../src/devtools/SeasionWS.ts';
import type { Tree } from '../tables/assets/difference.ts';
import { folderOfTuned, writeTuned, type Tunable } from '../tables/assets/tuned.ts';

/** What the game may save, by the files that it reads. It sends the looks packed as well, which nobody needs. */
const KNOWN: Record<string, Tunable | undefined> = {
  'res/cfg_backup/3dConfig.json': 'looks',
  'res/cfg/dynamicBone.json': 'springs',
  'res/cfg/editorConfig.json': 'views',
  'res/cfg/shaderCompile.json': 'shaders',
};
const PACKED = 'res/cfg/3dConfig.txt';

/** Any page in a browser can reach this machine, so only those that come from it are let in. */
const OWN_PAGES = /^https?:\/\/(localhost|127\.0\.0\.1|\[::1\])(:\d+)?$/;

interface Wish {
  route?: unknown;
  data?: { filePath?: unknown; data?: unknown };
}

/** Keeps in `content/tuned/` what the editors of the running game send. Answers with its port and its end. */
export async function saveServer(port: number, folder = folderOfTuned(), tell = console.log) {
  const server = new WebSocketServer({
    host: '127.0.0.1',
    port,
    verifyClient: ({ origin }: { origin?: string }) => OWN_PAGES.test(origin ?? ''),
  });
  await new Promise((done, fail) => server.once('listening', done).once('error', fail));
  const latest = new Map<Tunable, Tree>();
  let writing: Promise<void> | undefined;

  /** A slider sends far more than anybody could write: the newest counts. */
  const write = async () => {
    for (const [name, data] of latest) {
      latest.delete(name);
      await writeTuned(name, data, folder);
      tell(`${folder}/tuned/${name}.json`);
    }
    writing = undefined;
  };

  server.on('connection', (socket: WebSocket) => {
    const seasion = new SeasionWS();
    seasion.setSocket(socket as unknown as globalThis.WebSocket);
    const refuse = (fault: string) => {
      tell(fault);
      seasion.write({ route: 'fault', data: fault });
    };
    seasion.on('data', (message) => {
      const { route, data } = (message ?? {}) as Wish;
      const path = String(data?.filePath);
      if (route !== 'keepInFile' || path === PACKED) return;
      const name = Object.hasOwn(KNOWN, path) ? KNOWN[path] : undefined;
      if (!name) return refuse(`没有保存：不认识 ${path}`);
      if (typeof data?.data !== 'object' || !data.data || Array.isArray(data.data)) {
        return refuse(`没有保存：${path} 的内容不对`);
      }
      latest.set(name, data.data as Tree);
      writing ??= write().catch((error: unknown) => {
        writing = undefined;
        refuse(`没有保存：${String(error)}`);
      });
    });
  });
  return {
    port: (server.address() as AddressInfo).port,
    async close() {
      await writing;
      for (const socket of server.clients) socket.terminate();
      server.close();
    },
  };
}
