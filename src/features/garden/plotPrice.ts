import { db } from '../../core/db.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';

const FREE = { unlockItemId: 0, unlockItemAmount: 0 };

/** What a plot costs. */
export const plotPrice = (soilId: number) => db.get_soil_block_db(soilId) ?? FREE;

/** Whether the player can pay for it. If not, she is told where to get more. */
export function canBuyPlot(soilId: number): boolean {
  const { unlockItemId, unlockItemAmount } = plotPrice(soilId);
  if (BaseFacade.mItem.getItemAmount(unlockItemId) >= unlockItemAmount) return true;
  mgrTip.alertNotEnough(unlockItemId, true);
  return false;
}
