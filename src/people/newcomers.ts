import { db } from '../core/db.ts';
import { mgrFairy } from './fairy/mgrFairy.ts';
import { mgrRole } from './heroine/mgrRole.ts';

/** The newest fairy whom the player does not have yet. Nobody is announced who is here already. */
export const newFairy = () =>
  find(db.get_fairy_tale_db_map(), mgrFairy.getCurSeniorFairyIdAndUnLock());

/** The same among the heroines. */
export const newRole = () => find(db.get_role_db_map(), mgrRole.getCurSeniorRoleIdAndUnlock());

const find = <Row>(rows: Record<string, Row>, id: number): Row | undefined => rows[id];
