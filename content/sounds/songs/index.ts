import { Luck } from '../synth/Luck.ts';
import { fadeOut, frequency, RATE, silence, type Wave } from '../synth/wave.ts';
import { read, type Section, type Written } from '../synth/score.ts';
import type { Steps } from '../synth/steps.ts';
import { accompany } from './band.ts';
import { SONGS, UPBEAT, type Song } from './scores.ts';
import { SINGERS, type Singer } from './singers.ts';
import { singing, type Sung } from './voice.ts';

export { RATE, SINGERS, SONGS };

/** Which songs are too much for whom, by their numbers. The rows of `course_music_record_db` say the same. */
const TOO_MUCH = [
  [1, 3, 6],
  [2, 5],
  [2, 3, 7],
  [1, 4, 6],
  [3, 4, 7],
  [1, 5],
  [2, 3, 6],
  [1, 4, 7],
];
export const isTooMuch = (pupil: number, song: number) => TOO_MUCH[pupil - 1].includes(song);

/** Seconds after the last note. */
const ECHO = 1.4;

const beatOf = ({ tempo }: Song) => 60 / tempo;
/** In beats. */
const lengthOf = (song: Song) => 2 * song.form.verse.chords.split('|').length * song.meter;

/** In the great show the friends bring a harp, a music box that knows the tune, and a choir. */
function dress(song: Song): Song {
  const change = (section: Section): Section => {
    const { ukulele = 'x', flute, ...rest } = section;
    const shaker = song.meter === 3 ? 'x? x x' : 'x?x x x?x x';
    const choir = song.meter === 3 ? 'x - -' : 'x - x -';
    return { shaker, choir, ...rest, flute, harp: ukulele, musicBox: flute };
  };
  return { ...song, form: { verse: change(song.form.verse), answer: change(song.form.answer) } };
}

/** What a good singer makes of the notes: phrases that rise and sink, and long notes with a little something. */
export function phrase(song: Song, singer: Singer): Sung[] {
  const beat = beatOf(song);
  const notes = read(song).filter(({ instrument }) => instrument === 'flute');
  const half = lengthOf(song) / 2;
  const twoBars = ({ at }: Written) => Math.floor(at / song.meter / 2);
  let inPhrase = 0;
  return notes.flatMap((note, i) => {
    const isNew = !i || twoBars(notes[i - 1]) < twoBars(note);
    inPhrase = isNew ? 0 : inPhrase + 1;
    const seconds = note.length * beat;
    const sung: Sung = {
      at: UPBEAT + note.at * beat,
      seconds: seconds * (note.length > 1 ? Math.max(0.85, singer.held) : singer.held),
      hz: frequency(note.pitch),
      word: song.words[inPhrase % song.words.length],
      force: strengthOf(note, song, notes),
      from: singer.held < 0.9 || isNew ? singer.from : undefined,
      swing: singer.swing,
      air: singer.air,
    };
    const isLong = note.length >= 2 && note.at >= half;
    return (isLong && singer.ornament?.(sung)) || [sung];
  });
}

/** High notes and first beats shine. */
function strengthOf({ at, pitch }: Written, { meter }: Song, notes: Written[]) {
  const pitches = notes.map((note) => note.pitch);
  const [low, high] = [Math.min(...pitches), Math.max(...pitches)];
  return 0.5 + (0.35 * (pitch - low)) / (high - low) + (at % meter === 0 ? 0.15 : 0);
}

export function* perform(song: Song, singer: Singer, isShow: boolean, isOff: boolean): Steps<Wave> {
  const luck = new Luck(song.tempo + Math.round(100 * singer.size));
  const beat = beatOf(song);
  const seconds = lengthOf(song) * beat + ECHO;
  const line = phrase(song, singer);
  const sung = isOff ? singer.slip(line, (seconds - ECHO) / 2) : line;
  // Nobody is as exact as a score.
  for (const note of sung) {
    note.at += luck.slip(0.006);
    note.hz *= 1 + luck.slip(0.0015);
  }
  const wave = silence(seconds);
  const friends = read(isShow ? dress(song) : song).filter(
    ({ instrument }) => instrument !== 'flute',
  );
  yield* accompany(wave, friends, beat, luck);
  const voice = yield* singing(sung, seconds, singer.size, luck);
  yield* mix(wave, voice, isShow);
  return fadeOut(wave, 0.6);
}

/** The child in front, both in a small room, and no peak beyond what a loudspeaker can do. */
function* mix(wave: Wave, voice: Wave, isShow: boolean): Steps<void> {
  const loud = LOUD / Math.sqrt(voice.reduce((sum, x) => sum + x * x, 1) / voice.length);
  yield;
  const gain = Math.min(1.4, Math.max(0.6, loud));
  const share = isShow ? 0.16 : 0.09;
  const walls = [1499, 2011, 2687, 3301].map((length) => new Float32Array(length));
  const dull = [0, 0, 0, 0];
  for (let i = 0; i < wave.length; i++) {
    if (i % 16384 === 0) yield;
    const dry = gain * (wave[i] + voice[i]);
    let echo = 0;
    for (let n = 0; n < walls.length; n++) {
      const at = i % walls[n].length;
      const back = walls[n][at];
      dull[n] += 0.4 * (back - dull[n]);
      walls[n][at] = dry + 0.72 * dull[n];
      echo += back;
    }
    const x = dry + share * echo;
    wave[i] = Math.abs(x) < KNEE ? x : Math.sign(x) * bend(Math.abs(x));
  }
}

/** The usual height of a voice while it sings. */
const LOUD = 0.085;
/** What is louder leans back gently, and never reaches the edge. */
const KNEE = 0.55;
const bend = (x: number) => KNEE + (0.9 - KNEE) * Math.tanh((x - KNEE) / (0.9 - KNEE));

/**
 * What the pupils sing, by name and with its id. Every pupil sings every song: 1 at a rehearsal, 2 in the
 * big show. As files they would weigh more than all other sounds, so the device makes them when wanted.
 */
export const songs: Record<string, { id: number; perform: () => Steps<Wave> }> = {};

for (const [i, singer] of SINGERS.entries()) {
  for (const [n, song] of SONGS.entries()) {
    for (const show of [1, 2]) {
      const [pupil, number] = [i + 1, n + 1];
      const isOff = show === 1 && isTooMuch(pupil, number);
      songs[`pupil${pupil}Song${number}${show === 2 ? 'Show' : ''}`] = {
        id: 9000 + pupil * 100 + number * 10 + show,
        perform: () => perform(song, singer, show === 2, isOff),
      };
    }
  }
}
