import { mgrTip } from '../../ui/tips/mgrTip.ts';

/** The video was over when the player had left: she hears what it has brought, or who waits for her where. */
export function tellLate(pieceId: number | undefined, place: string) {
  if (pieceId) mgrTip.addGotItemTip(pieceId, 1);
  else mgrTip.showMsgTip(`有人在${place}等你哦`);
}
