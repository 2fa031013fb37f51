import { db } from '../core/db.ts';
import { mgrFairy } from './fairy/mgrFairy.ts';
import { mgrRole } from './heroine/mgrRole.ts';

/** The newest fairy whom the player does not have yet. If she has all, the newest one. */
export const newFairy = () =>
  db.get_fairy_tale_db_map()[
    mgrFairy.getCurSeniorFairyIdAndUnLock() || mgrFairy.getCurSeniorFairyId()
  ];

/** The same among the heroines. */
export const newRole = () =>
  db.get_role_db_map()[mgrRole.getCurSeniorRoleIdAndUnlock() || mgrRole.getCurSeniorRoleId()];
