import type { Id } from '../../core/BASE_MSG.ts';
import { db } from '../../core/db.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { Director } from '../../ui/Director.ts';

/** If this was the last piece of a heroine, the player sees who has come to her. */
export function showWhole(itemId: Id) {
  const { mItem } = BaseFacade;
  const roles = Object.values(db.get_role_db_map());
  const role = roles.find(({ fragments }) => fragments.includes(Number(itemId)));
  // Of a heroine who is here already it was a second one.
  if (!role?.fragments.every((id) => mItem.isOwned(id)) || mItem.isItemRepeated(itemId)) return;
  Director.openPanel('PanelNatalNewRoleSix', {
    bRole: true,
    roleId: role.id,
    itemId: Number(itemId),
  });
}
