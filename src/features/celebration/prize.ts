import { db } from '../../core/db.ts';
import { Tools } from '../../core/Tools.ts';
import { BASE_ITEM_ID } from '../../economy/BASE_ITEM_ID.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { mgrPart } from '../../people/heroine/mgrPart.ts';
import { fetchPictures } from '../../uikit/pictures.ts';

export interface Prize {
  itemId: number;
  amount: number;
  /** How much of the suit the player had before. */
  progress: [owned: number, all: number];
}

/** Loads the pictures of all prizes while the heroine dances, so that none is missing at the end. */
export function fetchPrizes() {
  const { rewardPartIds = [] } = db.get_flower_celebration_config_db(1) ?? {};
  void fetchPictures(rewardPartIds.flatMap((id) => db.get_item_db(id)?.icon ?? []));
}

/** Gives the player a part of the festival's suit that she does not have, or gold if she has all. */
export function drawPrize(): Prize | undefined {
  const festival = db.get_flower_celebration_config_db(1);
  if (!festival) return undefined;
  const { rewardPartIds, reserveReward, suitId } = festival;
  const part = Tools.randomOne(rewardPartIds.filter((id) => !BaseFacade.mItem.isOwned(id)));
  const progress = mgrPart.getSuitProgress(suitId);
  const itemId = part ?? BASE_ITEM_ID.GOLD;
  const amount = part ? 1 : reserveReward;
  BaseFacade.mItem.addItem(itemId, amount, '花之庆典结算');
  return { itemId, amount, progress };
}
