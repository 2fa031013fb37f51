import type { Sung } from './voice.ts';

/** What a pupil does who does not get the song right. `verse` says how long a verse is. */
type Slip = (line: Sung[], verse: number) => Sung[];

export interface Singer {
  /** Size of the mouth. */
  size: number;
  /** Share of a note that is held. */
  held: number;
  /** Where a note begins after a pause, as a share of it. */
  from: number;
  swing: number;
  air: number;
  /** What becomes of the second half of a long note, of a second verse. */
  ornament?: (note: Sung) => Sung[];
  slip: Slip;
}

/** Seconds from one ha to the next. */
const HA = 0.15;
/** What so many half tones make of a pitch. */
const half = (steps: number) => 2 ** (steps / 12);

/** The eight pupils, in the order of their seats: how they sing, and how they fail. */
export const SINGERS: Singer[] = [
  {
    // Hops from note to note. Hurries, is done too early, and has to wait for the ukulele.
    size: 1.08,
    held: 0.62,
    from: 0.95,
    swing: 0.005,
    air: 0.1,
    ornament: hop,
    slip: (line, verse) =>
      line.map((note, i) => ({
        ...note,
        at: note.at - 0.26 * (note.at % verse),
        seconds: note.seconds * 0.7,
        // The voice jumps as well.
        hz: note.hz * (i % 5 === 3 ? 2 : half(i % 2 ? 0.7 : 0.2)),
      })),
  },
  {
    // Dreams along, softly. Forgets the words, hums, and wakes up when it is over.
    size: 1,
    held: 1,
    from: 0.95,
    swing: 0.012,
    air: 0.3,
    slip: (line) =>
      line.map((note, i) => {
        const isAwake = i % 12 < 5;
        if (isAwake) return note;
        const hz = line[i - (i % 12) + 4].hz * half(-0.25 * ((i % 12) - 4));
        return { ...note, hz, word: i % 12 === 11 ? 'ei' : 'mm', force: 0.35, from: 1 };
      }),
  },
  {
    // Sings as from a book. When it is too high for him he reads it aloud, on one note.
    size: 1.12,
    held: 0.86,
    from: 0.99,
    swing: 0.006,
    air: 0.05,
    slip: (line) =>
      line.map((note, i) => {
        const isProud = i % 9 === 8;
        return {
          ...note,
          hz: 294 * half(isProud ? 4.4 : 0),
          seconds: note.seconds * (isProud ? 1.15 : 0.7),
          word: isProud ? 'dai' : 'da',
          swing: 0,
          from: 1,
        };
      }),
  },
  {
    // Born for the stage. Then there is no holding her: she howls up to each note and shakes it.
    size: 0.95,
    held: 1,
    from: 0.9,
    swing: 0.018,
    air: 0.05,
    ornament: turn,
    slip: (line) =>
      line.map((note, i) => ({
        ...note,
        hz: note.hz * half(i % 4 === 3 ? 1.6 : 0.6),
        from: 0.6,
        slide: 0.14,
        swing: 0.075,
        force: 1,
        word: note.word.replace(/[eiou]/, 'a'),
      })),
  },
  {
    // Light and quick. After a race there is no breath left: he comes late, and sinks.
    size: 1.05,
    held: 0.72,
    from: 0.97,
    swing: 0.006,
    air: 0.15,
    ornament: hop,
    slip: (line) =>
      line
        .filter((_, i) => i % 4 !== 3)
        .map((note, i) => ({
          ...note,
          at: note.at + 0.13 + 0.05 * (i % 3),
          seconds: note.seconds * 0.6,
          word: i % 3 === 2 ? 'ha' : note.word,
          to: 0.8,
          air: 0.9,
        })),
  },
  {
    // Sings for the birds. With people around she looks for each note, and finds its neighbour.
    size: 1.02,
    held: 0.95,
    from: 0.96,
    swing: 0.01,
    air: 0.35,
    slip: (line) =>
      line.map((note, i) => ({
        ...note,
        hz: note.hz * half(-0.9),
        at: note.at + 0.05,
        from: half(i % 3 ? -4 : 5),
        slide: 0.16,
        force: 0.4,
        air: 0.7,
      })),
  },
  {
    // A lullaby, whatever it is. He falls asleep over it, snores, and comes in with the last note.
    size: 1.15,
    held: 1,
    from: 0.92,
    swing: 0.008,
    air: 0.4,
    slip: (line, verse) =>
      line.flatMap((note, i): Sung[] => {
        const part = (note.at % verse) / verse;
        if (i === line.length - 1)
          return [{ ...note, word: 'la', force: 1, hz: note.hz * half(2) }];
        if (part < 0.5) return [{ ...note, hz: note.hz * half(-7 * part), to: 0.94 }];
        if (i % 4) return [];
        return [{ ...note, hz: 150, to: 1.5, seconds: 0.55, word: 'ho', air: 1, force: 0.25 }];
      }),
  },
  {
    // Each song is funny. She bursts out laughing in the middle of a line, and cannot stop.
    size: 0.91,
    held: 0.78,
    from: 0.97,
    swing: 0.008,
    air: 0.2,
    ornament: giggle,
    slip: (line) =>
      line.flatMap((note, i): Sung[] => {
        if (i % 9 < 4) return [note];
        const count = Math.max(2, Math.round(note.seconds / HA));
        return Array.from({ length: count }, (_, n) => ({
          ...note,
          at: note.at + n * HA,
          seconds: 0.1,
          word: 'ha',
          hz: line[i - (i % 9)].hz * half(9 - 1.3 * ((i % 9) + n)),
          to: 0.85,
          force: 0.9,
          air: 0.2,
        }));
      }),
  },
];

/** A little hop at the end of a long note. */
function hop(note: Sung): Sung[] {
  const seconds = note.seconds / 2;
  return [
    { ...note, seconds: seconds * 0.8 },
    { ...note, at: note.at + seconds, seconds: seconds * 0.6, force: note.force * 0.7 },
  ];
}

/** Up to the neighbour and back, as on a great stage. */
function turn(note: Sung): Sung[] {
  const seconds = note.seconds / 6;
  const up = { ...note, at: note.at + 2 * seconds, seconds, hz: note.hz * half(2), word: 'a' };
  const rest = { ...note, at: note.at + 3 * seconds, seconds: 3 * seconds, word: 'a' };
  return [{ ...note, seconds: 2 * seconds }, up, rest];
}

/** Nearly laughs. */
function giggle(note: Sung): Sung[] {
  const seconds = note.seconds / 3;
  return [0, 1, 2].map((n) => ({
    ...note,
    at: note.at + n * seconds,
    seconds: seconds * 0.7,
    word: n ? 'hi' : note.word,
    force: note.force * (1 - 0.2 * n),
  }));
}
