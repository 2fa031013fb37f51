import type { Piece, Section } from '../synth/score.ts';

/** A song in two verses: the second one answers the first. The flute has the line that is sung. */
export interface Song extends Piece {
  form: { verse: Section; answer: Section };
  /** The syllables, sung again and again from each second bar on. */
  words: string[];
}

/** Seconds before the first note, so that its consonant can be heard. */
export const UPBEAT = 0.1;

const song = (song: Omit<Song, 'room'>): Song => ({ room: 1, ...song });

const WALTZ = { ukulele: 'r x x', bass: 'r 0 0', force: 0.6 };
// In the second verse the others know the tune, clap and hum.
const WALTZ_ON = { ukulele: 'r x x', bass: 'r 0 q', clap: '0 x? x?', choir: 'x - -', force: 0.75 };
const STROLL = { ukulele: 'r x q x', bass: 'r - q -', force: 0.6 };
const HOP = {
  ukulele: 'r x qx x',
  bass: 'r - q -',
  clap: '0 x? 0 x?',
  choir: 'x - x -',
  force: 0.75,
};

export const SONGS: Song[] = [
  // The waltz of the petals is the tune of the whole game, and ends with a question. Then a petal turns a pirouette.
  song({
    title: '花瓣圆舞曲',
    key: 'C4',
    meter: 3,
    tempo: 196,
    words: ['la', 'li', 'la', 'di', 'da', 'di'],
    form: {
      verse: {
        ...WALTZ,
        chords: 'C | Am | Dm | G | F | C | G | G7',
        flute: "5 6 3' | 2' - 1' | 4 5 2' | 1' - 7 | 5 6 4' | 3' - 2' | 5 6 7 | 4' - 0",
        glockenspiel: "0 *7 | 0 0 2'",
      },
      answer: {
        ...WALTZ_ON,
        chords: 'Am | F | G | Em | C | F | G | C',
        flute: "3' 2' 1' | 6 - 1' | 2' 1' 7 | 5 - 7 | 1' 3' 5' | 4' - 3' | 2' 3'2' 7 | 1' - -",
        glockenspiel: "0 *3 | 0 5 7 | 0 *3 | 0 1' 3'",
      },
    },
  }),
  // The star falls through a whole chord, and the cup goes ding. Then it climbs out again.
  song({
    title: '星星掉进茶杯里',
    key: 'C4',
    meter: 4,
    tempo: 132,
    words: ['di', 'li', 'di', 'li', 'la', 'bon', 'din', 'din', 'din'],
    form: {
      verse: {
        ...STROLL,
        chords: 'C | C | G7 | G7',
        flute: "5'3' 1'5 3 1 | 0 1'1' 1' 0 | 4'2' 75 4 2 | 0 77 7 0",
        glockenspiel: "0 | 0 1'1' 1' 0 | 0 | 0 77 7 0",
      },
      answer: {
        ...HOP,
        chords: 'C | Am | G7 | C',
        flute: "13 51' 3' 5' | 0 3'3' 3' 0 | 4'3' 2'1' 7 5 | 1' 1'1' 1' 0",
        glockenspiel: "0 | 0 3'3' 3' 0 | 0 | 0 1'1' 1' 0",
      },
    },
  }),
  // A bugle calls. The flower yawns, turns over, and then jumps up.
  song({
    title: '小铃兰起床啦',
    key: 'C4',
    meter: 4,
    tempo: 138,
    words: ['da', 'da', 'dan', 'da', 'da', 'di'],
    form: {
      verse: {
        ...STROLL,
        chords: 'C | G C | F C | G',
        flute: "55 1' 55 3' | 2'1' 2'3' 1' 5 | 66 1' 55 3 | 23 5 2 0",
        woodBlock: '0 *3 | 0 0 0 xx',
      },
      answer: {
        ...HOP,
        chords: 'C | Am | C | G C',
        flute: "1' - 5 - | 6 - 3 - | 55 1' 55 3' | 4'3' 2'7 1' 0",
        glockenspiel: "0 *2 | 0 | 0 0 0 1'",
      },
    },
  }),
  // Up in one leap, and slowly down again, like sugar that melts.
  song({
    title: '云朵棉花糖',
    key: 'C4',
    meter: 3,
    tempo: 190,
    words: ['lu', 'la', 'li', 'lo', 'la'],
    form: {
      verse: {
        ...WALTZ,
        chords: 'C | Am | Dm | Em | C | F | G | G',
        flute: "5 - 3' | 2'1' 6 - | 4 - 2' | 1'7 5 - | 5 - 3' | 4'3' 1' - | 2' - 7 | 5 - 0",
      },
      answer: {
        ...WALTZ_ON,
        chords: 'C | F | Dm | G | Am | F | G | C',
        flute: "3' - 5' | 4'3' 1' - | 2' - 4' | 3'2' 7 - | 1' 2' 3' | 6 - 4' | 3' - 2' | 1' - -",
        glockenspiel: "0 0 5' | 0 | 0 0 4' | 0 | 0 | 0 | 0 | 0 3' 5'",
      },
    },
  }),
  // First the night, and then the moon comes out in its skirt.
  song({
    title: '月亮的花边裙',
    key: 'C4',
    meter: 3,
    tempo: 176,
    words: ['lu', 'li', 'la', 'lu'],
    form: {
      verse: {
        ...WALTZ,
        chords: 'Am | Em | Am | Am | F | G | E7 | E7',
        flute: "6 - 3' | 2'1' 7 - | 1' - 6 | 3 - - | 4 - 1' | 7 6 5 | 3 #5 7 | 3 - 0",
      },
      answer: {
        ...WALTZ,
        choir: 'x - - *6 | 0 *2',
        force: 0.7,
        chords: 'C | G | Am | F | Dm | G | E7 | Am',
        flute: "1' - 5' | 4'3' 2' - | 3' - 1' | 6 - - | 4' - 3' | 2'1' 7 - | 6 7 #5 | 6 - -",
        glockenspiel: "0 | 0 | 0 | 0 1' 4' | 0 | 0 | 0 | 0 3' 6'",
      },
    },
  }),
  // Two claps after each call: everybody flaps.
  song({
    title: '蝴蝶邮差',
    key: 'C4',
    meter: 4,
    tempo: 136,
    words: ['la', 'li', 'bam', 'ba', 'li', 'bam', 'la', 'li'],
    form: {
      verse: {
        ...STROLL,
        chords: 'C | G7 | C Am | Dm G',
        flute: "35 1' 0 0 | 24 7 0 0 | 35 1' 76 5 | 4 2 5 0",
        clap: '0 0 x x | 0 0 x x | 0 | 0',
      },
      answer: {
        ...HOP,
        chords: 'C | G7 | Am F | G C',
        flute: "5'3' 1' 0 0 | 4'2' 7 0 0 | 1'2' 3' 6 4' | 3' 2' 1' 0",
        clap: '0 0 x x | 0 0 x x | 0 | 0 0 0 x',
        glockenspiel: "0 0 1' 1' | 0 0 7 7 | 0 | 0",
      },
    },
  }),
  // A letter without an end: so the song has none, either.
  song({
    title: '第二十五封信',
    key: 'C4',
    meter: 4,
    tempo: 126,
    words: ['la', 'li', 'la', 'li', 'lo', 'la'],
    form: {
      verse: {
        ...STROLL,
        chords: 'C F | C G | C G | F C',
        flute: "12 35 6 5 | 3 5 2 - | 12 35 1' 7 | 6 - 5 0",
      },
      answer: {
        ...STROLL,
        choir: 'x - x -',
        force: 0.7,
        chords: 'Am | G C | C F | G7',
        flute: "1'7 65 6 3' | 2' 7 5 - | 12 35 1' 2' | 7 - - 0",
        glockenspiel: "0 | 0 0 0 1' | 0 | 0 0 2' 4'",
      },
    },
  }),
];
