import type { Id } from '../../core/BASE_MSG.ts';
import { db } from '../../core/db.ts';

/** What a heroine brings along when she comes, and no other one wears. */
export const ownClothes = (roleId: Id): number[] => db.get_role_db_map()[roleId]?.partIds ?? [];

export const isOwnClothing = (partId: number) =>
  Object.values(db.get_role_db_map()).some(({ partIds }) => partIds.includes(partId));
