import type { Effect } from './effects/effect.ts';
import { Clock } from './synth/Clock.ts';
import { mp3 } from './synth/mp3.ts';
import { perform } from './synth/perform.ts';
import type { Piece } from './synth/score.ts';
import { Sketch } from './synth/Sketch.ts';
import { join, RATE, samples, type Stereo } from './synth/wave.ts';

/**
 * Decoders put a little silence before an MP3, each its own measure. So music goes on for this many
 * seconds after its end and loops inside: seamless, whatever the decoder adds.
 */
const OVERLAP = 0.12;

export function renderPiece(piece: Piece) {
  const longer = perform(piece).map((wave) => join(wave, wave.subarray(0, samples(OVERLAP))));
  return mp3(longer as Stereo, 64);
}

/** Where music jumps back to, and from where, in seconds. */
export function loopOf(piece: Piece): [start: number, end: number] {
  const seconds = samples(new Clock(piece).end) / RATE;
  return [OVERLAP / 2, OVERLAP / 2 + seconds];
}

export function renderEffect({ heard, make }: Effect) {
  const wave = make(new Sketch()).finish(heard);
  const seconds = wave.length / RATE;
  // Songs aside, no effect is heavier than 15 KB.
  return mp3([wave], seconds < 2.4 ? 48 : seconds < 2.9 ? 40 : 32);
}
