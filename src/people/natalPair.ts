import { mgrFairy } from './fairy/mgrFairy.ts';
import { mgrRole } from './heroine/mgrRole.ts';

/** The player's heroine and fairy, or the first ones of all as long as she has none. */
export const natalRoleId = () => mgrRole.getNatalRoleId() || 1;
export const natalFairyId = () => mgrFairy.getNatalFairy() || 1;
