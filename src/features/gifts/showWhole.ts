import type { Id } from '../../core/BASE_MSG.ts';
import { db } from '../../core/db.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { Director } from '../../ui/Director.ts';

/** If this was the last piece of a heroine, the player sees who has come to her. */
export function showWhole(itemId: Id) {
  const { mItem } = BaseFacade;
  // The player had this one already, and has seen who it belongs to.
  if (mItem.isItemRepeated(itemId)) return;
  const pieceId = Number(itemId);
  const roles = Object.values(db.get_role_db_map());
  const role = roles.find(({ fragments }) => fragments.includes(pieceId));
  if (!role?.fragments.every((id) => mItem.isOwned(id))) return;
  Director.openPanel('PanelNatalNewRoleSix', { bRole: true, roleId: role.id, itemId: pieceId });
}
