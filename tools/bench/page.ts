/** Home, with the clock in our hands. `npm run bench` opens it. */
import '../../src/hub/main.ts';
import { Loop } from '../../src/engine/Loop.ts';
import { measureFrames, measureWork } from './frames.ts';
import { count, openWardrobe } from './openings.ts';

Loop.stop();
Object.assign(window, { bench: { measureFrames, measureWork, openWardrobe, count } });
