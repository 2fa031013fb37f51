import { BASE_ITEM_ID } from '../economy/BASE_ITEM_ID.ts';
import { BaseFacade } from '../economy/BaseFacade.ts';
import { mgrAdv } from '../host/mgrAdv.ts';
import { mgrTip } from '../ui/tips/mgrTip.ts';

/**
 * Pays for what a video would bring, too. False if the player has too few, or if she has asked for that video and
 * it may still come: she would pay twice. In both cases she is told.
 */
export function payDiamonds(amount: number, reason: string): boolean {
  let isPaid = false;
  mgrAdv.goWithout(() => {
    isPaid = BaseFacade.mItem.subItem(BASE_ITEM_ID.DIAMOND, amount, reason);
    if (!isPaid) mgrTip.showMsgTip('钻石不足!');
  });
  return isPaid;
}
