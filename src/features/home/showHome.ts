import { cop_db } from '../../core/cop_db.ts';
import { db } from '../../core/db.ts';
import { BASE_ITEM_ID } from '../../economy/BASE_ITEM_ID.ts';
import { newFairy, newRole } from '../../people/newcomers.ts';
import { CustomSourceBar } from '../../ui/tips/CustomSourceBar.ts';
import type { Fields } from '../../ui/withNodes.ts';
import { Loader } from '../../uikit/Loader.ts';
import { showHeadQuest, SLIP } from './headQuest.ts';

/** What home binds for it. */
export const SIGNS = {
  ...SLIP,
  CC_sourceGoldBar: CustomSourceBar,
  CC_sourceDiamondBar: CustomSourceBar,
  CC_loaderFairyIcon: Loader,
  CC_loaderRoleIcon: Loader,
  CC_loaderActivityIcon: Loader,
  CC_loaderActivityName: Loader,
};

/** Writes what the player has, what comes next, and who and what is new. */
export function showHome(home: Fields<typeof SIGNS>) {
  home.sourceDiamondBar.fillData(BASE_ITEM_ID.DIAMOND);
  home.sourceGoldBar.fillData(BASE_ITEM_ID.GOLD);
  showHeadQuest(home);
  const fairy = newFairy();
  if (fairy) home.loaderFairyIcon.src = fairy.mainIcon;
  const role = newRole();
  if (role) home.loaderRoleIcon.src = role.mainIcon;
  const activity = db.get_activity_db_map()[cop_db.activity_list_version2[0] ?? 0];
  if (!activity) return;
  home.loaderActivityIcon.src = activity.mainActivityIcon;
  home.loaderActivityName.src = activity.mainActivityNamePic;
}
