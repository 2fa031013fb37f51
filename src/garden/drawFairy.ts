import { db } from '../core/db.ts';
import { Tools } from '../core/Tools.ts';
import { BaseFacade } from '../data/BaseFacade.ts';
import { mgrFairy } from './mgrFairy.ts';

/**
 * Who comes to these colours. As long as the player lacks pieces of her, there is one of them instead,
 * and it is in the bag when this returns.
 */
export function drawFairy(colorIds: number[]): { fairyId: number; pieceId?: number } {
  const { mItem } = BaseFacade;
  const fairyId = mgrFairy.randomNatalFairy(colorIds);
  const pieces = db.get_fairy_tale_db(fairyId)?.fragments ?? [];
  const pieceId = Tools.randomOne(pieces.filter((id) => mItem.getItemAmount(id) <= 0));
  if (pieceId) mItem.addItem(pieceId, 1, '获得精灵碎片');
  return { fairyId, pieceId };
}
