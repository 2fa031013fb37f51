import type { FigureFile } from '../../src/engine/figures/format.ts';

/** A figure as we write it. `README.md` beside this explains the words of the recipes. */
export interface FigureSource extends Pick<FigureFile, 'like' | 'pace' | 'temper'> {
  bones?: string;
  slots?: string;
  poses?: Record<string, string>;
  clips?: Record<string, string>;
  /** SVG of each picture, drawn around its joint at 0, 0. What others are `like` needs none. */
  draw?: () => Record<string, string>;
  /** Pixels per unit; 1.5 when nothing is said. */
  scale?: number;
}
