import { db } from '../core/db.ts';
import { mgrFairy } from './fairy/mgrFairy.ts';
import { mgrRole } from './heroine/mgrRole.ts';
import type { Loader } from '../uikit/Loader.ts';

/** The player's heroine and fairy, or the first ones of all as long as she has none. */
export const natalRoleId = () => mgrRole.getNatalRoleId() || 1;
export const natalFairyId = () => mgrFairy.getNatalFairy() || 1;

/** Shows both faces, on dialogs about what the two do together. */
export function showPair(dialog: { loaderRoleIcon: Loader; loaderFairyIcon: Loader }) {
  dialog.loaderRoleIcon.src = db.get_role_db(natalRoleId())?.headIcon ?? '';
  dialog.loaderFairyIcon.src = db.get_fairy_tale_db(natalFairyId())?.headIcon ?? '';
}
