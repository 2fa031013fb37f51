/** The fairies, by the names of their flowers. */
import * as arm from '../clips/heroine/arms.ts';
import { both, left, look, right } from '../clips/heroine/gestures.ts';
import { MOODS, type Sitter } from './sitter.ts';

const sewing = () =>
  Promise.all([
    import('../models/doll/recipes/fairies/spring.ts'),
    import('../models/doll/recipes/fairies/summer.ts'),
    import('../models/doll/recipes/fairies/winter.ts'),
  ]);

/** Their heads are large, so they wave beside them. */
export const HELLO: arm.Arm = { ...arm.wave, hand: [0.95, 0.12, 0.25] };
const CALM = { turn: [-12], ...look(1, 8, 6) };
const POSES = {
  calm: CALM,
  hello: { ...CALM, ...right(HELLO) },
  heart: { ...CALM, ...both(arm.clasp) },
  proud: { ...CALM, ...both(arm.hip) },
  open: { ...CALM, ...left(arm.show) },
};

const FAIRIES: Record<string, [mood: keyof typeof MOODS, pose: keyof typeof POSES]> = {
  daisy: ['laugh', 'hello'],
  tulip: ['smile', 'heart'],
  rose: ['smile', 'proud'],
  sunflower: ['laugh', 'hello'],
  sakura: ['smile', 'calm'],
  bellflower: ['sing', 'hello'],
  lily: ['smile', 'heart'],
  hydrangea: ['laugh', 'open'],
  mimosa: ['shy', 'heart'],
  lavender: ['smile', 'calm'],
  morningGlory: ['sing', 'open'],
  lotus: ['smile', 'calm'],
  dandelion: ['giggle', 'hello'],
  osmanthus: ['smile', 'open'],
  plum: ['smile', 'heart'],
  narcissus: ['smile', 'proud'],
  gypsophila: ['laugh', 'hello'],
  camellia: ['smile', 'proud'],
  cactus: ['giggle', 'open'],
  nightjasmine: ['wink', 'calm'],
  clover: ['laugh', 'hello'],
  snowlotus: ['smile', 'calm'],
  peony: ['sing', 'open'],
  nightqueen: ['smile', 'heart'],
  nameless: ['sad', 'heart'],
};

export const sitters: Record<string, Sitter> = Object.fromEntries(
  Object.entries(FAIRIES).map(([flower, [mood, pose]]) => [
    `fairy-${flower}`,
    { wears: [`fairy_${flower}`], sewing, mood: MOODS[mood], pose: POSES[pose], scale: 400 },
  ]),
);
