import { DAY, PLUM, TONE, TYPE, type Tone } from '../../content/art/kit/tokens.ts';

export interface LetterStyle {
  size: number;
  color: string;
  font: string;
  /** Colour of the line around the letters, and its width as a fraction of their size. */
  edge?: string;
  edgeWidth?: number;
  /** Long texts go on in the next line; all others shrink until they fit. */
  wrap?: boolean;
}

const play = TYPE.play.join();
const read = TYPE.read.map((name) => (name.includes(' ') ? `"${name}"` : name)).join();
const { ink, inkSoft, inkFaint } = DAY;

/** White letters with a coloured edge, as on buttons and ribbons. */
const toned = (tone: Tone) => ({
  size: 28,
  color: '#ffffff',
  font: play,
  edge: TONE[tone].edge,
  edgeWidth: 0.19,
});

/** Every way in which the game writes. A layout names one and may change its size and colour. */
export const LETTER_STYLES = {
  label: { size: 22, color: ink, font: play },
  soft: { size: 20, color: inkSoft, font: play },
  body: { size: 20, color: ink, font: read, wrap: true },
  note: { size: 18, color: inkSoft, font: read, wrap: true },
  faint: { size: 19, color: inkFaint, font: read },
  white: { size: 18, color: '#ffffff', font: play },
  /** For names on scenery. */
  halo: { size: 21, color: ink, font: play, edge: '#ffffff', edgeWidth: 0.3 },
  /** For numbers on bars. */
  bar: { size: 20, color: '#ffffff', font: play, edge: PLUM, edgeWidth: 0.18 },
  rose: toned('rose'),
  honey: toned('honey'),
  mint: toned('mint'),
  lilac: toned('lilac'),
  mist: toned('mist'),
} satisfies Record<string, LetterStyle>;

export type LetterStyleName = keyof typeof LETTER_STYLES;
