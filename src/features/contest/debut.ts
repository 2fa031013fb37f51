import { db } from '../../core/db.ts';
import { mgrRole } from '../../people/heroine/mgrRole.ts';
import { mgrStage } from '../../people/story/mgrStage.ts';
import { mgrName } from '../../ui/settings/mgrName.ts';
import { describeTheme } from './describeTheme.ts';
import type { Rival } from './inviteRival.ts';
import { mgrLikeRank } from './mgrLikeRank.ts';

let entered: { themeId?: number } | undefined;

/** Enters the player's heroine with what she will say there. She is the next one on the stage. */
export function enterContest(themeId?: number) {
  entered = { themeId };
  mgrLikeRank.replacePlayerData(entered, 0);
}

/** The player's heroine as she comes on the stage, once after she has entered. */
export function makeDebut(): Rival | undefined {
  if (!entered) return undefined;
  const { themeId = 0 } = entered;
  entered = undefined;
  return {
    name: mgrName.getName(),
    score: 0,
    theme: describeTheme(db.get_pvp_conversation_db_map()[themeId]),
    roleId: mgrRole.getNatalRoleId(),
    partIds: mgrStage.getSummitCloths(),
    isPlayer: true,
  };
}
