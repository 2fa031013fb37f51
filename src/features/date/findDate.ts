import { db, type Row } from '../../core/db.ts';
import { mgrInteraction } from '../../people/fairy/mgrInteraction.ts';

/** With whom the player goes out, and what they say. Without an id it is the outing of the day. */
export function findDate(dateId = mgrInteraction.getDateId() ?? 0): Row<'date_db'> {
  const date = db.get_date_db(dateId);
  if (!date) throw new Error(`there is no outing ${dateId}`);
  return date;
}

const NOBODY = { name: '', modelId: '' };
export const hostOf = ({ npcId }: Row<'date_db'>) => db.get_npc_db(npcId) ?? NOBODY;
