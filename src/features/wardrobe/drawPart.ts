import { BASE_ACTION_ID } from '../../core/BASE_ACTION_ID.ts';
import { Tools } from '../../core/Tools.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { payDiamonds } from '../../offers/payDiamonds.ts';
import { mgrSuit } from '../../people/heroine/mgrSuit.ts';

/** Diamonds for a draw without a video. */
export const DRAW_PRICE = 400;

/** Draws one of the parts that are missing in the suit of the lanterns. The player has it at once. */
export function drawPart(): number | undefined {
  const { mGoal, mItem } = BaseFacade;
  const partIds = mgrSuit.getLottoPartIds(mgrSuit.getCouldGetLottoId());
  const partId = Tools.randomOne(partIds.filter((id) => !mItem.isOwned(id)));
  if (!partId) return undefined;
  mItem.addItem(partId, 1, '抽套装');
  mGoal.commit(BASE_ACTION_ID.EXTRACT_CLOTH);
  return partId;
}

/** The same for diamonds. Nothing happens if the player has too few, or if her video may still come. */
export function buyPart(): number | undefined {
  const isPaid = mgrSuit.getCouldGetLottoId() && payDiamonds(DRAW_PRICE, '大额钻石抽衣服');
  return isPaid ? drawPart() : undefined;
}
