import {
  bars,
  chordAt,
  read,
  type Piece,
  type Written,
} from '../../../content/sounds/synth/score.ts';

/** Lowest and highest notes (MIDI) that sound well. */
// prettier-ignore
const RANGES: Record<string, [low: number, high: number]> = {
  flute: [60, 93], ocarina: [60, 91], clarinet: [50, 89], violins: [55, 96], cellos: [36, 72], choir: [53, 84],
  celesta: [60, 96], musicBox: [65, 94], glockenspiel: [72, 96], marimba: [45, 96],
  harp: [36, 100], pizzicato: [43, 88], bass: [28, 60],
};
const DRUMS = /kick|shaker|brush|triangle|woodBlock|clap|snap|tambourine|cymbal/;
/** Instruments that hold their notes. */
const HELD = /flute|ocarina|clarinet|violins|cellos/;
const NAMES = 'C Db D Eb E F F# G Ab A Bb B'.split(' ');
const name = (pitch: number) => NAMES[pitch % 12] + (Math.floor(pitch / 12) - 1);

/** Reads a score as a strict but kind teacher would, and names the bars that she would circle. */
export function complaints(piece: Piece): string[] {
  const notes = read(piece).filter((note) => !DRUMS.test(note.instrument));
  const all = new Set([
    ...lineLengths(piece),
    ...ranges(notes),
    ...clashes(notes, piece),
    ...parallels(notes, piece),
    ...unisons(notes, piece),
  ]);
  return [...all];
}

/** A line must fit its section a whole number of times, else a phrase is cut. */
function* lineLengths({ form }: Piece) {
  for (const [section, { chords, force: _, ...lines }] of Object.entries(form))
    for (const [instrument, line] of Object.entries(lines))
      if (bars(chords).length % bars(line).length)
        yield `${section}: ${instrument} has ${bars(line).length} bars of ${bars(chords).length}`;
}

function* ranges(notes: Written[]) {
  for (const { instrument, pitch } of notes) {
    const [low, high] = RANGES[instrument] ?? [0, 127];
    if (pitch < low || pitch > high) yield `${instrument} has no ${name(pitch)}`;
  }
}

/** Notes a semitone apart that stand together for a beat, and long notes that the chord does not know. */
function* clashes(notes: Written[], piece: Piece) {
  for (const [i, a] of notes.entries()) {
    const bar = where(a, piece);
    const { name: chord, tones } = chordAt(piece, a.at);
    if (leans(a, notes)) continue;

    const foreign =
      !tones.includes(a.pitch % 12) &&
      tones.some((tone) => [1, 11].includes((a.pitch - tone + 120) % 12));
    if (a.length >= 1 && foreign && a.instrument !== 'bass')
      yield `${bar}: ${a.instrument} holds ${name(a.pitch)} over ${chord}`;

    for (const b of notes.slice(i + 1)) {
      if (b.at >= a.at + a.length) break;
      if (leans(b, notes)) continue;
      const together = Math.min(a.at + a.length, b.at + b.length) - b.at;
      const apart = Math.abs(a.pitch - b.pitch);
      if (together >= 0.9 && (apart === 1 || apart === 13))
        yield `${bar}: ${a.instrument} ${name(a.pitch)} rubs ${b.instrument} ${name(b.pitch)} (${chord})`;
    }
  }
}

/** A note that goes on by a step, or comes early and stays, may rub: that is what makes a tune sigh. */
function leans({ instrument, at, length, pitch }: Written, notes: Written[]): boolean {
  const next = notes.find(
    (note) => note.instrument === instrument && Math.abs(note.at - at - length) < 0.01,
  );
  return length <= 2 && next !== undefined && Math.abs(next.pitch - pitch) <= 2;
}

/** Tune and bass that walk side by side in fifths sound hollow. */
function* parallels(notes: Written[], piece: Piece) {
  const bass = notes.filter((note) => note.instrument === 'bass');
  const tops = bass.map((low) =>
    notes
      .filter((note) => note.at <= low.at && note.at + note.length > low.at)
      .reduce((top, note) => (note.pitch > top.pitch ? note : top), low),
  );
  for (let i = 1; i < bass.length; i++) {
    const fifths = [i - 1, i].every((n) => (tops[n].pitch - bass[n].pitch) % 12 === 7);
    const [down, up] = [bass, tops].map((line) => Math.sign(line[i].pitch - line[i - 1].pitch));
    if (fifths && down !== 0 && down === up)
      yield `${where(bass[i], piece)}: parallel fifths of ${tops[i].instrument} and bass`;
  }
}

/** Two pure tones of one pitch wipe each other out now and then: better an octave apart. */
function* unisons(notes: Written[], piece: Piece) {
  const held = notes.filter((note) => HELD.test(note.instrument) && note.length >= 0.9);
  for (const [i, a] of held.entries())
    for (const b of held.slice(i + 1))
      if (a.at === b.at && a.pitch === b.pitch && a.instrument !== b.instrument)
        yield `${where(a, piece)}: ${a.instrument} and ${b.instrument} both hold ${name(a.pitch)}`;
}

function where({ at }: Written, { meter, form }: Piece): string {
  let bar = Math.floor(at / meter + 1e-6);
  for (const [section, { chords }] of Object.entries(form)) {
    if (bar < bars(chords).length) return `${section} ${bar + 1}`;
    bar -= bars(chords).length;
  }
  return 'end';
}
