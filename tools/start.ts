/** Makes what the first screen needs, serves the game, and makes the rest while one plays. */
import { createServer } from 'vite';
import { FIRST_FILES } from './content/first.ts';
import { news } from './content/news.ts';
import { provide } from './content/provide.ts';
import type { Workshop } from './content/Workshop.ts';
import { stop } from './stop.ts';
import { noteFacts } from './tables/assets/facts.ts';

const { PORT } = process.env;
if (PORT && !/^\d{1,5}$/.test(PORT)) stop(`PORT must be a number, and not "${PORT}".`);

// Without a wish, the next free port will do.
const server = await createServer({
  logLevel: 'error',
  server: PORT ? { port: Number(PORT), strictPort: true } : {},
});
await server.listen().catch(({ message }: Error) => stop(`${message}: choose another PORT.`));

const workshop: Workshop = server.config.plugins.find(({ name }) => name === 'content')?.api;
console.log(
  `Making ${FIRST_FILES.length} files for the first screen. What is there already stays.`,
);
const onMade = news(FIRST_FILES.length);
await Promise.all(
  FIRST_FILES.map(async (file) => {
    const { fault } = await provide(file, workshop);
    if (fault) console.error(fault);
    onMade();
  }),
);
console.log(`Play at ${server.resolvedUrls?.local[0]}`);

for (const fault of await workshop.wantAll()) console.error(fault);
// If something is new, the page that is open begins anew and knows it.
await noteFacts();
