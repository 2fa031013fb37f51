import { db } from '../../core/db.ts';
import { Tools } from '../../core/Tools.ts';
import { mgrPart } from '../../people/heroine/mgrPart.ts';
import { TAB_COLLECT } from './RankEntry.ts';
import { weeklyRank } from './weeklyRank.ts';

/** Who has the most clothes. */
export class mgrCollectRank extends weeklyRank({
  recordKey: 'offline_collect_rank',
  tab: TAB_COLLECT,
  getConfig: () => db.get_collect_rank_offline_db(1),
  getLevel: () => mgrPart.getAllUnlockedPartNum(),
  getMaxScore: () => Tools.getObjSize(db.get_part_db_map()) - 1,
}) {}
