import { Director } from '../../ui/Director.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import type { Collected } from './collections.ts';

/** Shows a piece that the player has just found among the others. Then she goes on, in any case. */
export function showPiece(piece: Collected & { itemId: number }, backCallback: () => void) {
  Director.openPanel('PanelNatalNewRole', { ...piece, backCallback }, (isOpen) => {
    if (isOpen) return;
    mgrTip.addGotItemTip(piece.itemId, 1);
    backCallback();
  });
}
