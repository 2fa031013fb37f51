import type { MOST } from './most.ts';

/** A heroine in her clothes, and what she is asked to do. Suit 0 is what she wears at home. */
export interface Look {
  role: number;
  suit: number;
  clips: string[];
}

/** The worst moment of one kind in a clip. */
export interface Fault {
  clip: string;
  role: number;
  suit: number;
  second: number;
  what: keyof typeof MOST;
  much: number;
}
