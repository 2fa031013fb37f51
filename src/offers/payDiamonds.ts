import { mgrTip } from '../ui/tips/mgrTip.ts';
import { BASE_ITEM_ID } from '../economy/BASE_ITEM_ID.ts';
import { BaseFacade } from '../economy/BaseFacade.ts';

/** False if the player has too few, and then she is told. */
export function payDiamonds(amount: number, reason: string): boolean {
  const isPaid = BaseFacade.mItem.subItem(BASE_ITEM_ID.DIAMOND, amount, reason);
  if (!isPaid) mgrTip.showMsgTip('钻石不足!');
  return isPaid;
}
