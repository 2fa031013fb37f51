/*
 * Turns a piece into SVG text that a page can insert as it is. The notes are read from the score,
 * beats are scaled to the width, and pitches and drums share rows of equal height. Section lines
 * are drawn first, so the notes lie over them.
 */
import { bars, countBars, read, type Piece } from '../../../content/sounds/synth/score.ts';

/** Instruments by family: bells, strings, winds and voices, low ones, drums. */
const COLORS: [RegExp, string][] = [
  [/celesta|musicBox|glocken/, '#f2a93b'],
  [/marimba|kalimba|piano/, '#c98a5a'],
  [/harp|ukulele|pizz/, '#57b894'],
  [/violins|cellos/, '#e2547f'],
  [/strings|choir/, '#f3b6cd'],
  [/flute|ocarina/, '#4f95dd'],
  [/clarinet/, '#8b6fd0'],
  [/bass/, '#5d5470'],
  [/./, '#b9aec6'],
];
/**
 * The first match wins, and the last pattern takes whatever name is left, drums included.
 */
const colorOf = (instrument: string) => COLORS.find(([family]) => family.test(instrument))![1];

const LOW = 34;
const HIGH = 106;
const DRUMS = 'kick brush clap snap woodBlock shaker tambourine triangle cymbal'.split(' ');

/** A piece as a picture: time to the right, pitch upwards, drums below the notes. */
export function roll(piece: Piece, width: number, height: number): string {
  const notes = read(piece);
  const x = (beat: number) => (beat / (countBars(piece) * piece.meter)) * width;
  // 72 rows of pitches, 9 of drums and 3 spare make 84; at height 420 a row is 5, pitch 60 lies at
  // 230 and the drums begin at 370.
  const row = height / (HIGH - LOW + DRUMS.length + 3);
  const drumsAt = (HIGH - LOW + 2) * row;

  const sections: string[] = [];
  let bar = 0;
  for (const [name, { chords }] of Object.entries(piece.form)) {
    const left = x(bar * piece.meter);
    sections.push(
      `<path d="M${left} 0V${height}" stroke="#d9c7dd"/><text x="${left + 5}" y="14" fill="#9a7fa3" font-size="12" font-family="sans-serif">${name}</text>`,
    );
    bar += bars(chords).length;
  }

  const marks = notes.map(({ instrument, at, length, pitch, force }) => {
    const drum = DRUMS.indexOf(instrument);
    const y = drum < 0 ? (HIGH - pitch) * row : drumsAt + drum * row;
    // The small gap keeps repeated notes apart, and 1.5 keeps short ones visible.
    const wide = drum < 0 ? Math.max(1.5, x(length) - 0.7) : 1.5;
    return `<rect x="${x(at).toFixed(1)}" y="${y.toFixed(1)}" width="${wide.toFixed(1)}" height="${(row * 0.95).toFixed(1)}" rx="1" fill="${colorOf(instrument)}" opacity="${(0.5 + 0.5 * force).toFixed(2)}"/>`;
  });
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}"><rect width="100%" height="100%" fill="#fffaf6"/>${sections.join('')}${marks.join('')}</svg>`;
}
