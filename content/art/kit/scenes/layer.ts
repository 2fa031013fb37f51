/** The layers of which all scenes are made. */
import { mirrored, picture, type Picture } from '../svg.ts';
import { STAGE } from '../tokens.ts';

export const W = STAGE.maxW,
  H = STAGE.maxH,
  CX = W / 2;

export const both = (draw: string) => draw + mirrored(CX, draw);

export const layer = (draw: () => string): Picture => picture(W, H, draw);
