import { relative } from 'node:path';
import type { Plugin } from 'vite';
import { provide } from '../content/provide.ts';
import { Workshop } from '../content/Workshop.ts';

/** Changes here reload the page, but for `tuned/`: the running game itself has written that. */
const SOURCES = /^(content\/(?!tuned)|tools\/(content|tables)\/)/;

/** Makes the files of the game when they are first asked for, and anew when their source has changed. */
export function contentServer(): Plugin<Workshop> {
  const workshop = new Workshop();
  return {
    name: 'content',
    api: workshop,
    configureServer({ httpServer, middlewares, watcher, ws }) {
      httpServer?.on('close', () => workshop.close());
      watcher.on('all', (_, file) => {
        if (!SOURCES.test(relative('.', file))) return;
        workshop.refresh();
        ws.send({ type: 'full-reload' });
      });
      middlewares.use(({ url = '' }, response, next) => {
        const path = decodeURI(url.replace(/^\/|\?.*/g, ''));
        provide(path, workshop).then(({ content, fault }) => {
          if (fault) console.error(fault);
          if (fault) response.writeHead(404).end(fault);
          else if (content === undefined) next();
          else response.end(content);
        }, next);
      });
    },
  };
}
