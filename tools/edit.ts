/** Keeps what the editors of the running game change: `npm run edit`, beside `npm start`. */
import { saveServer } from './server/saveServer.ts';
import { stop } from './stop.ts';

/** Where the game looks for it. */
const PORT = 8082;

await saveServer(PORT).catch(({ message }: Error) => stop(message));
console.log('What you tune in the game is kept in content/tuned/. Ctrl+Q opens the menu there.');
