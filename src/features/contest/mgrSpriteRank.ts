import { db } from '../../core/db.ts';
import { Mathf } from '../../core/Mathf.ts';
import { mgrFairy } from '../../people/fairy/mgrFairy.ts';
import { TAB_SPRITE } from './RankEntry.ts';
import { weeklyRank } from './weeklyRank.ts';

/** Who has the most fairies. */
export class mgrSpriteRank extends weeklyRank({
  recordKey: 'offline_sprite_rank',
  tab: TAB_SPRITE,
  getConfig: () => db.get_sprite_rank_offline_db(1),
  getLevel: () => mgrFairy.getUnlockedFairyNum(),
  getMaxScore: () => mgrFairy.getMaxUnlockedFairyNum() - 1,
}) {
  /** No rival finds all fairies by herself. */
  protected static override limit(score: number) {
    const all = mgrFairy.getMaxUnlockedFairyNum();
    return score < all ? score : Math.max(0, all - Mathf.random(1, 5));
  }
}
