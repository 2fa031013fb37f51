import { db } from '../../core/db.ts';
import { Tools } from '../../core/Tools.ts';
import { mgrRole } from '../../people/heroine/mgrRole.ts';
import { mgrPart } from '../../people/heroine/mgrPart.ts';
import { describeTheme } from './describeTheme.ts';
import { mgrLikeRank } from './mgrLikeRank.ts';

/** A rival of the weekly list, as she comes on the stage: with another look each time. */
export interface Rival {
  name: string;
  score: number;
  theme: string;
  roleId: number;
  partIds: number[];
  /** The player looks at her own heroine. */
  isPlayer?: boolean;
}

/** Nobody, if the player is alone in the list. */
export function inviteRival(): Rival | undefined {
  const player = mgrLikeRank.getPlayerData();
  const rivals = mgrLikeRank.getPvpDatas().filter(({ name }) => name !== player?.name);
  const rival = Tools.randomOne(rivals);
  if (!rival) return undefined;
  const { name, score, roleId = 0 } = rival;
  return {
    name,
    score,
    theme: describeTheme(Tools.randomOne(Object.values(db.get_pvp_conversation_db_map()))),
    roleId: mgrRole.getRandomRoleId(),
    partIds: mgrPart.getRandomSuitFromAllPart(roleId),
  };
}
