import type { Piece, Section } from '../synth/score.ts';

/** Long sleeves swing on each second beat. */
const A: Section = {
  chords: 'Dm | Gm7 | Bb | C | Dm',
  force: [0.6, 0.75],
  flute:
    "3' - - 5' 3' 2' 1' - | 2' - 1' - 6 - - - | 1' - 2' 3' 2' - 1' 6 | 5 - 6 1' 2' - - - | " +
    '6 - - - - - 0 0',
  zheng: "a b c d e d c b *4 | a 6 1' 2' 3' 5' 6' -",
  cellos:
    '6, - - - 3 - - - | 2 - - - 4 - - - | 4, - - - 1 - - - | 5, - - - 2 - - - | 6, - - - - - - -',
  bass: 'r - - - q - - -',
  woodBlock: 'x? 0 0 0 x? 0 x? 0',
};

/** The sun comes out, and the sleeves fly higher. */
const B: Section = {
  ...A,
  chords: 'F | C/E | Dm | Am7 | Dm',
  force: [0.75, 0.85],
  strings: 'x - - -',
  triangle: 'x 0 0 0',
  flute:
    "5' - - 6' 5' 3' 2' - | 3' - 5' - 2' - - - | 1' 2' 3' 5' 3' - 2' 1' | 2' - 3' - 5 - 6 - | " +
    '6 - - - - - 0 0',
  cellos:
    '1 - - - 5 - - - | 3 - - - 2 - - - | 1 - - - 6, - - - | 3 - - - 2 - - - | 6, - - - - - - -',
};

/** For dances with long sleeves, in the valley of the twenty-four winds. */
export const ribbons: Piece = {
  title: 'Ribbons in the evening wind',
  key: 'F4',
  meter: 4,
  tempo: 80,
  room: 2,
  form: { A, B },
};
