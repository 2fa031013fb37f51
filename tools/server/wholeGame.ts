import { relative } from 'node:path';
import { build, type Plugin, type Rolldown } from 'vite';

const ENTRY = 'tests/wholeGame.ts';
/** These are made while the game runs, and change no code. */
const MADE = /^(res|\.cache)\b/;

/**
 * Gives tests the whole game in one file, `/game.js`. They open it hundreds of times, and a thousand files
 * would take a browser much longer.
 */
export function wholeGame(): Plugin {
  let code: Promise<string> | undefined;
  return {
    name: 'whole game',
    configureServer({ middlewares, watcher }) {
      watcher.on('all', (_, file) => {
        if (!MADE.test(relative('.', file))) code = undefined;
      });
      middlewares.use('/game.js', (_, response, next) => {
        code ??= bundle();
        code.then((text) => {
          response.setHeader('content-type', 'text/javascript');
          response.end(text);
        }, next);
      });
    },
  };
}

async function bundle() {
  const output = { codeSplitting: false, keepNames: true };
  const built = (await build({
    configFile: false,
    logLevel: 'warn',
    build: {
      write: false,
      minify: false,
      target: 'es2022',
      rolldownOptions: { input: ENTRY, preserveEntrySignatures: 'strict', output },
    },
  })) as Rolldown.RolldownOutput;
  return built.output[0].code;
}
