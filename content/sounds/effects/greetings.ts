import type { InstrumentName } from '../synth/instruments.ts';
import { effect, type Effect } from './effect.ts';
import { say, tune } from './voices.ts';

type Greeting = [size: number, mouth: string, notes: string, every: number, name: InstrumentName];

/** How the heroines say hello, in the order of their ids: one hears who it is. */
const GREETINGS = {
  helloPetal: [1, 'm', '5 6 3', 0.18, 'musicBox'],
  helloStar: [0.96, 'ia', "1 5 2'", 0.12, 'celesta'],
  helloSea: [1.03, 'la', "5 1' 6", 0.19, 'ocarina'],
  helloForest: [1.02, 'la', "3 5 5 1'", 0.11, 'marimba'],
  helloFrost: [0.98, 'u', '6 3', 0.26, 'celesta'],
  helloCandy: [0.95, 'ma', '3 5 3 5', 0.12, 'musicBox'],
  helloMoon: [1.03, 'o', '3 2 6,', 0.22, 'harp'],
  helloSky: [1.06, 'a', '1 5', 0.16, 'ukulele'],
  helloSchool: [1, 'e', '5 5 3', 0.15, 'piano'],
  helloStage: [1.02, 'la', "5 1' 3'", 0.16, 'kalimba'],
  helloBloom: [0.93, 'iu', "3' 6 2'", 0.13, 'flute'],
  helloSnow: [0.97, 'ma', '5 3 1 3', 0.13, 'glockenspiel'],
} satisfies Record<string, Greeting>;
export type Greeted = keyof typeof GREETINGS;
/** Before the number of the first one. */
const IDS = 3100;

export const greetings: Record<string, Effect> = Object.fromEntries(
  Object.entries(GREETINGS).map(([id, [size, mouth, notes, every, name]], i) => [
    id,
    effect([IDS + i + 1], -22, say(size, tune(mouth, notes, every), name, notes, every)),
  ]),
);
