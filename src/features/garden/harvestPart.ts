import { db } from '../../core/db.ts';
import { Mathf } from '../../core/Mathf.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';

/** So many parts have a place around the heroine. */
const PLACES = 8;

/** What a flower has brought, and where it lies among the parts that it could have brought. */
export interface Harvest {
  partId: number;
  place: number;
  /** The player had none of it before. */
  isNew: boolean;
}

export function partsOfSeed(seedId: number): number[] {
  return db.get_seed_db(seedId)?.dropPartIds.slice(0, PLACES) ?? [];
}

/** All parts of a flower come equally often. When this returns, the part is in her bag. */
export function harvestPart(seedId: number): Harvest | undefined {
  const partIds = partsOfSeed(seedId);
  if (!partIds.length) return undefined;

  const place = Mathf.random(0, partIds.length - 1);
  const partId = partIds[place];
  const isNew = !BaseFacade.mItem.isOwned(partId);
  BaseFacade.mItem.addItem(partId, 1, '收获部件');
  return { partId, place, isNew };
}
