import { db } from '../core/db.ts';
import type { Loader } from '../uikit/Loader.ts';
import { natalFairyId, natalRoleId } from './natalPair.ts';

/** Shows the player's heroine and fairy, on dialogs about what the two do together. */
export function showPair(dialog: { loaderRoleIcon: Loader; loaderFairyIcon: Loader }) {
  dialog.loaderRoleIcon.src = db.get_role_db(natalRoleId())?.headIcon ?? '';
  dialog.loaderFairyIcon.src = db.get_fairy_tale_db(natalFairyId())?.headIcon ?? '';
}
