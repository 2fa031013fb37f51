import type { InstrumentName } from './synth/instruments.ts';
import { pitchOf } from './synth/score.ts';
import { Sketch } from './synth/Sketch.ts';
import { speaking, type Syllable } from './synth/speak.ts';
import type { Steps } from './synth/steps.ts';
import { frequency, RATE, type Wave } from './synth/wave.ts';

export { RATE };

/** A tune and its chords, in F. All steps are equally long; - holds, 0 is a breath. */
interface Song {
  steps: string;
  chords: string;
  /** Steps in a bar. */
  meter: 3 | 4;
  /** Seconds of a step. */
  every: number;
}

const SONGS: Song[] = [
  // The waltz of the petals is the tune of the whole game.
  {
    steps: "5 6 3' 2' - 1' 4 5 2' 1' - 7 5 6 4' 3' - 2' 5 - 7 1' - -",
    chords: 'F Dm Gm C Bb F C F',
    meter: 3,
    every: 0.3,
  },
  // A star falls into the teacup.
  {
    steps: "1' - 6 5 3 - 5 - 6 5 3 2 1 - - - 2 - 3 5 6 - 1' - 5 3 2 7, 1 - - -",
    chords: 'F F Dm F Gm Dm C F',
    meter: 4,
    every: 0.22,
  },
  // Lily of the valley, wake up!
  {
    steps: "5 5 1' - 5 5 3' - 2' 1' 2' 3' 1' - 5 - 6 6 1' - 5 5 3 - 2 3 5 2 1 - - -",
    chords: 'F F Gm F Dm F C F',
    meter: 4,
    every: 0.2,
  },
  // Clouds made of sugar.
  {
    steps: "3 - 5 1' - 6 5 - 3 2 - - 3 - 5 6 - 1' 2' - 7 1' - -",
    chords: 'F Dm F C F Bb C F',
    meter: 3,
    every: 0.3,
  },
  // The moon in her lace skirt.
  {
    steps: "6 - 3' 2' 1' 7 1' - 6 3 - - 4 - 6 5 4 3 7, - 3 6, - -",
    chords: 'Dm Gm Dm Am Bb C Am Dm',
    meter: 3,
    every: 0.33,
  },
  // The postman is a butterfly.
  {
    steps: "3 4 5 - 1' - 5 - 4 3 4 - 6 - - - 5 4 3 - 1' - 7 6 5 - 4 2 1 - - -",
    chords: 'F F Bb Bb F Dm C F',
    meter: 4,
    every: 0.21,
  },
  // A letter without an end: so the song has none, either.
  {
    steps: "1 2 3 5 6 - 5 - 3 5 2 - - - 0 0 1 2 3 5 1' - 7 - 6 7 5 - - - - 0",
    chords: 'F Dm C C F Am C C',
    meter: 4,
    every: 0.23,
  },
];

interface Singer {
  /** Of the mouth. */
  size: number;
  /** Sung in turn. */
  syllables: string[];
  /** Share of a note that is held. */
  held?: number;
  /** Where a note begins: the voice slides up from there. */
  from?: number;
  breath?: number;
  /** Longer steps for sleepy children. */
  pace?: number;
}

/** The eight pupils, in the order of their seats. */
const SINGERS: Singer[] = [
  // One hops from note to note, one dreams, one knows every word, one was born on a stage.
  { size: 1.08, syllables: ['la', 'li'], held: 0.6 },
  { size: 1, syllables: ['lu', 'la'], from: 0.93 },
  { size: 1.12, syllables: ['la', 'le', 'li', 'lo'] },
  { size: 0.95, syllables: ['la'], from: 0.96, held: 1 },
  // One is always first, one sings for the birds, one sleeps, and one cannot stop laughing.
  { size: 1.05, syllables: ['li'], held: 0.75, pace: 0.9 },
  { size: 1.02, syllables: ['lu', 'li'], breath: 0.3 },
  { size: 1.15, syllables: ['mo', 'mu'], from: 0.9, breath: 0.5, pace: 1.1 },
  { size: 0.91, syllables: ['le', 'la'], held: 0.7, breath: 0.6 },
];

/** Who gets stuck where, at rehearsals. */
const SLIPS = [9111, 9161, 9231, 9351, 9421, 9471, 9541, 9611, 9661, 9731, 9851];

const CHORDS: Record<string, [low: string, middle: string, high: string]> = {
  F: ['1,', '3', '5'],
  Gm: ['2,', '4', '6'],
  Am: ['3,', '3', '5'],
  Bb: ['4,', '4', '6'],
  C: ['5,,', '2', '5'],
  Dm: ['6,,', '1', '3'],
};

/** Bass on one, the rest of the chord afterwards. */
const strum = ({ chords, meter }: Song) =>
  chords
    .split(' ')
    .map((name) => {
      const [low, middle, high] = CHORDS[name];
      const both = `${middle}&${high}`;
      return meter === 3 ? `${low} ${both} ${both}` : `${low} 0 ${both} 0`;
    })
    .join(' ');

function sung({ steps, every }: Song, singer: Singer, slips: boolean): Syllable[] {
  const { syllables, held = 0.92, from = 0.98, breath } = singer;
  const notes = [...steps.matchAll(/([1-7][',]*)((?: -)*)((?: 0)*)/g)];
  const middle = notes.length >> 1;
  let after = 0;
  return notes.map(([, sign, holds, rests], i) => {
    const length = (1 + holds.length / 2) * every;
    const seconds = length * held;
    const hz = frequency(pitchOf(sign, 'F4'));
    // In the middle the voice breaks, and then it looks for its tone until the end.
    const off = slips && i > middle ? [0.95, 1.04][i % 2] : 1;
    const path = slips && i === middle ? [1, 1.45, 0.85] : [from, 1, 1, 1];
    const syllable = {
      mouth: syllables[i % syllables.length],
      pitch: path.map((ratio) => hz * ratio * off),
      seconds,
      after,
      breath,
    };
    after = length - seconds + (rests.length / 2) * every;
    return syllable;
  });
}

function* perform(song: Song, singer: Singer, onStage: boolean, slips: boolean): Steps<Wave> {
  const every = song.every * (singer.pace ?? 1);
  const sketch = new Sketch();
  const syllables = sung({ ...song, every }, singer, slips);
  sketch.lay(yield* speaking(syllables, sketch.luck, singer.size));
  const [strings, level]: [InstrumentName, number] = onStage ? ['harp', -5] : ['ukulele', -8];
  yield* sketch.playing(strings, strum(song), { every, level, ring: 0.7 });
  const tune = song.steps.replaceAll('-', '0');
  if (onStage) yield* sketch.playing('musicBox', tune, { every, level: -9, force: 0.4 });
  return yield* sketch.finishing(HEARD);
}

/** In LUFS. The music stops for a song. */
const HEARD = -15;

/**
 * What the pupils sing, by name and with its id. Every pupil sings every song: 1 at a rehearsal, 2 in the
 * big show. As files they would weigh more than all other sounds, so the device makes them when wanted.
 */
export const songs: Record<string, { id: number; perform: () => Steps<Wave> }> = Object.fromEntries(
  SINGERS.flatMap((singer, pupil) =>
    SONGS.flatMap((song, number) =>
      [1, 2].map((show) => {
        const id = 9000 + (pupil + 1) * 100 + (number + 1) * 10 + show;
        const sing = () => perform(song, singer, show === 2, SLIPS.includes(id));
        return [
          `pupil${pupil + 1}Song${number + 1}${show === 2 ? 'Show' : ''}`,
          { id, perform: sing },
        ];
      }),
    ),
  ),
);
