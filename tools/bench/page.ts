/** Home, with the clock in our hands. `npm run bench` opens it. */
import '../../src/Main.ts';
import { Loop } from '../../src/engine/Loop.ts';
import { measureFrames, measureWork } from './frames.ts';
import { count, openWardrobe } from './openings.ts';

while (document.querySelector('#first')) await new Promise((done) => setTimeout(done, 100));
Loop.stop();
Object.assign(window, { bench: { measureFrames, measureWork, openWardrobe, count } });
