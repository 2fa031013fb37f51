import type { Plugin } from 'vite';
import { lightFiles } from '../content/light.ts';
import { Workshop } from '../content/Workshop.ts';

/** Whatever the game is made of. */
const SOURCES = /\/(content|tools\/(content|tables))\//;

/** Makes the files of the game when they are first asked for, and anew when their source has changed. */
export function contentServer(): Plugin {
  const workshop = new Workshop();

  /** What to answer at once, or why there is nothing; else the file lies in `res/` now. */
  async function answer(path: string): Promise<{ content?: string | Buffer; fault?: string }> {
    const light = lightFiles()[path];
    if (light) return { content: await light(workshop) };
    const [, name] = /^res\/(.+)\.\w+$/.exec(path) ?? [];
    return { fault: name && (await workshop.want(name)) };
  }

  return {
    name: 'content',
    configureServer({ httpServer, middlewares, watcher, ws }) {
      httpServer?.on('close', () => workshop.close());
      watcher.on('all', (_, file) => {
        if (!SOURCES.test(file)) return;
        workshop.refresh();
        ws.send({ type: 'full-reload' });
      });
      middlewares.use(({ url = '' }, response, next) => {
        const path = decodeURI(url.replace(/^\/|\?.*/g, ''));
        answer(path).then(({ content, fault }) => {
          if (fault) console.error(fault);
          if (fault) response.writeHead(404).end(fault);
          else if (content === undefined) next();
          else response.end(content);
        }, next);
      });
    },
  };
}
