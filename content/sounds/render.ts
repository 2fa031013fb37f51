import type { Effect } from './effects/effect.ts';
import { Clock } from './synth/Clock.ts';
import { mp3 } from './synth/mp3.ts';
import { perform } from './synth/perform.ts';
import { bars, type Piece } from './synth/score.ts';
import { Sketch } from './synth/Sketch.ts';
import { join, RATE, samples } from './synth/wave.ts';

/**
 * Decoders put a little silence before an MP3, each its own measure. So music goes on for this many
 * seconds after its end and loops inside: seamless, whatever the decoder adds.
 */
const OVERLAP = 0.12;

export function renderPiece(piece: Piece) {
  const [left, right] = perform(piece);
  // One channel is half the weight. The game makes it wide again for those who wear earphones.
  const middle = left.map((x, i) => (x + right[i]) / 2);
  return mp3(join(middle, middle.subarray(0, samples(OVERLAP))), { bitrate: 40 });
}

/** Where music jumps back to, and from where, in seconds. */
export function loopOf(piece: Piece): [start: number, end: number] {
  const seconds = samples(new Clock(piece).end) / RATE;
  return [OVERLAP / 2, OVERLAP / 2 + seconds];
}

/** The seconds at which it may begin. */
export function startsOf(piece: Piece) {
  const names = Object.keys(piece.form);
  const counts = Object.values(piece.form).map(({ chords }) => bars(chords).length);
  const clock = new Clock(piece);
  return piece.starts?.map((name) => {
    const before = counts.slice(0, names.indexOf(name)).reduce((sum, count) => sum + count, 0);
    return OVERLAP / 2 + clock.at(before * piece.meter);
  });
}

export function renderEffect({ heard, make }: Effect) {
  return mp3(make(new Sketch()).finish(heard), { vbrQuality: 6 });
}
