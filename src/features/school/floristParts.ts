import { db } from '../../core/db.ts';

/** Each thing on the florist's shelf stands for several parts of a bouquet. */
export const partsOf = (shelfIds: readonly number[]) =>
  shelfIds.flatMap((id) => db.get_new_flower_part_db(id)?.oldPartIds ?? []);

/** What a new bouquet begins with: one thing of each kind. */
export const firstParts = () =>
  partsOf(
    Object.values(db.get_new_flower_part_type_db_map()).flatMap(({ defaultId }) => defaultId || []),
  );
