import { db } from '../../core/db.ts';
import { Tools } from '../../core/Tools.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { guests } from './guests.ts';
import { mgrFairy } from '../../people/fairy/mgrFairy.ts';
import { mgrRole } from '../../people/heroine/mgrRole.ts';

/** A heroine or a fairy who comes in pieces. The id is that of either table. */
export interface Collected {
  bRole: boolean;
  roleId: number;
}

export const isPieceFound = (pieceId: number) => BaseFacade.mItem.isOwned(pieceId);

export const rowOf = ({ bRole, roleId }: Collected) =>
  bRole ? db.get_role_db(roleId) : db.get_fairy_tale_db(roleId);

/** Once all pieces are found she is the player's. False as long as one is missing. */
export function completeCollection(one: Collected): boolean {
  const pieces = rowOf(one)?.fragments ?? [];
  if (!pieces.length || !pieces.every(isPieceFound)) return false;
  if (one.bRole) mgrRole.unlockRoleById(one.roleId);
  else mgrFairy.unlockFairyById(one.roleId);
  return true;
}

/**
 * Who rises from the lake after these colours. As long as the player lacks pieces of her, there is one of
 * them instead, and it is in the bag when this returns.
 */
export function drawRole(order: number[]): { roleId: number; pieceId?: number } {
  const roleId = mgrRole.randomNatalRole(order);
  const pieceId = findPiece({ bRole: true, roleId }, '获得角色碎片');
  if (!pieceId) guests.welcome('lake', roleId);
  return { roleId, pieceId };
}

/** The fairy who comes to these colours, in the same way. */
export function drawFairy(colorIds: number[]): { fairyId: number; pieceId?: number } {
  const fairyId = mgrFairy.randomNatalFairy(colorIds);
  const pieceId = findPiece({ bRole: false, roleId: fairyId }, '获得精灵碎片');
  // A player without a fairy is in her first lesson. If she leaves, that begins anew, with all its choices.
  if (!pieceId && mgrFairy.getNatalFairy()) guests.welcome('flower', fairyId);
  return { fairyId, pieceId };
}

/** One of the pieces that the player lacks. With the last one the heroine or fairy is hers at once. */
function findPiece(one: Collected, reason: string): number | undefined {
  const pieces = rowOf(one)?.fragments ?? [];
  const pieceId = Tools.randomOne(pieces.filter((id) => !isPieceFound(id)));
  if (!pieceId) return undefined;
  BaseFacade.mItem.addItem(pieceId, 1, reason);
  completeCollection(one);
  return pieceId;
}
