import { cop_db } from '../../core/cop_db.ts';
import { db } from '../../core/db.ts';
import { Tweens } from '../../core/Tweens.ts';
import { BASE_ITEM_ID } from '../../economy/BASE_ITEM_ID.ts';
import { mgrFairy } from '../../people/fairy/mgrFairy.ts';
import { mgrRole } from '../../people/heroine/mgrRole.ts';
import type { CustomSourceBar } from '../../ui/tips/CustomSourceBar.ts';
import type { Loader } from '../../uikit/Loader.ts';
import type { UiNode } from '../../uikit/UiNode.ts';
import { showHeadQuest, type Slip } from './headQuest.ts';

interface Home extends Slip {
  readonly sourceGoldBar: CustomSourceBar;
  readonly sourceDiamondBar: CustomSourceBar;
  readonly loaderFairyIcon: Loader;
  readonly loaderRoleIcon: Loader;
  readonly loaderActivityIcon: Loader;
  readonly loaderActivityName: Loader;
}

/** Writes what the player has, what comes next, and who and what is new. */
export function showHome(home: Home) {
  home.sourceDiamondBar.fillData(BASE_ITEM_ID.DIAMOND);
  home.sourceGoldBar.fillData(BASE_ITEM_ID.GOLD);
  showHeadQuest(home);
  const fairy = db.get_fairy_tale_db_map()[mgrFairy.getCurSeniorFairyId()];
  if (fairy) home.loaderFairyIcon.src = fairy.mainIcon;
  const role = db.get_role_db_map()[mgrRole.getCurSeniorRoleId()];
  if (role) home.loaderRoleIcon.src = role.mainIcon;
  const activity = db.get_activity_db_map()[cop_db.activity_list_version2[0] ?? 0];
  if (!activity) return;
  home.loaderActivityIcon.src = activity.mainActivityIcon;
  home.loaderActivityName.src = activity.mainActivityNamePic;
}

/** Comes, waves and goes, for ever. */
export function wave(sign: UiNode) {
  const sides = [5, 0, -5, 0].map((angle) => Tweens.tween().to(0.15, { angle }));
  sign.scale.set(0);
  Tweens.tween<UiNode>(sign)
    .to(0.3, Tweens.PROP.SCALE1, Tweens.OPTION.BACK_OUT)
    .delay(0.1)
    .sequence(...sides)
    .delay(1)
    .to(0.3, Tweens.PROP.SCALE0)
    .union()
    .repeatForever()
    .start();
}

/** Nods to whoever looks at it, with a pause. */
export function nod(picture: UiNode) {
  const nods = [-5, 0, -5, 0, -5, 0, -5, 0].map((angle) => Tweens.tween().to(0.2, { angle }));
  Tweens.tween<UiNode>(picture)
    .sequence(...nods)
    .delay(0.4)
    .union()
    .repeatForever()
    .start();
}
