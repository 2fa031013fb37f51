import { BaseFacade } from '../../economy/BaseFacade.ts';
import { mgrDIY } from '../../render/paint/mgrDIY.ts';

/** Keeps what the player has just painted for good, in the place of what hangs there. False if there is no room. */
export function hangInWardrobe(partId: number): boolean {
  if (!mgrDIY.saveDiy(partId)) return false;
  if (!BaseFacade.mItem.isOwned(partId)) BaseFacade.mItem.addItem(partId, 1, '自制衣服');
  return true;
}
