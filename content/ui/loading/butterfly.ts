/*
 * Draws a butterfly as two separate pictures, the left wings and the body, each with coordinates
 * of its own.
 */
import { curve, fill, line, oval, picture, puff, rect } from '../../art/kit/svg.ts';

/** The left pair of wings. Where they are fastened is the right edge. */
export const wing = () =>
  picture(
    60,
    106,
    () =>
      puff(curve('58,56 36,62 20,80 26,98 44,96 56,78'), '#ffb0d0', { k: 1.1 }) +
      puff(curve('58,56 50,26 26,8 8,14 6,42 24,62 46,64'), '#8fb4ff', { k: 1.4 }) +
      fill(oval(25, 32, 8, 10), '#fff', 0.75) +
      fill(oval(36, 82, 5), '#fff', 0.75),
  );

/**
 * The body comes last and covers the roots of the feelers.
 */
export const body = () =>
  picture(44, 84, () => {
    // side is -1 or 1 and mirrors about x 22, putting the knobs at 5 and 39.
    const feeler = (side: number) =>
      line(`M22 27C${22 + side * 5} 14 ${22 + side * 12} 8 ${22 + side * 17} 8`, '#7a55a8', 3.4) +
      fill(oval(22 + side * 17, 7, 3.8), '#7a55a8');
    return feeler(-1) + feeler(1) + puff(rect(16, 24, 12, 54, 6), '#8f6fd0', { k: 0.6 });
  });
