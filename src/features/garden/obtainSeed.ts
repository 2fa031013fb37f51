import { db } from '../../core/db.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import { mgrPlant } from './mgrPlant.ts';

/**
 * How the player gets a seed that she wants to sow: from her bag, for a video, or for what `pay_db` asks.
 * A locked one must be unlocked by a video first. It changes with time, so screens keep the way that they
 * have shown.
 */
export type SeedWay = 'locked' | 'bag' | 'video' | 'price';

export function wayToSeed(seedId: number): SeedWay {
  if (!mgrPlant.isSeedUnlocked(seedId)) return 'locked';
  if (BaseFacade.mItem.isOwned(seedId)) return 'bag';
  return mgrPlant.getAdSeedIds().includes(seedId) ? 'video' : 'price';
}

/** Calls back when the player has it. If she cannot pay, she hears what is missing. */
export function buySeed(seedId: number, onBought: () => void) {
  const answer = (isBought: boolean) => {
    if (isBought) return onBought();
    mgrTip.alertNotEnough(db.get_pay_db(seedId)?.costItemId ?? 0, true);
  };
  BaseFacade.mPay.buyGoods(seedId, answer, '购买种子');
}
