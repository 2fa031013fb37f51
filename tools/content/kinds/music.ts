import { renderPiece } from '../../../content/sounds/render.ts';
import type { Piece } from '../../../content/sounds/synth/score.ts';
import { Fault, goods, type Kind } from '../Kind.ts';
import { complaints } from '../music/complaints.ts';

export const offer: Kind<Record<string, Piece>> = (pieces, file) =>
  goods('sounds', pieces, async (piece) => {
    const faults = complaints(piece).map((complaint) => `${file} ${complaint}`);
    if (faults.length) throw new Fault(faults.join('\n'));
    return { mp3: await renderPiece(piece) };
  });
