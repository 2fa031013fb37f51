/*
 * Looks for gaps between the game's data tables. Nothing is returned or mended: what is missing
 * goes to the log, and a check runs on to the end after a finding.
 */
import { db } from '../core/db.ts';
import { Logger } from '../core/Logger.ts';
import { ResLoader } from '../core/ResLoader.ts';
import { Spine } from '../render/Spine.ts';

const FIGURE = 2;
const ACTIONS = 12;

/** Whether the faces of the guessing game have all their parts. */
export function checkParts() {
  const parts = db.get_part_2d_db_map();
  for (const { id, partIds } of Object.values(db.get_role_2d_db_map())) {
    for (const partId of partIds) {
      if (!parts[partId]) Logger.error(`2d角色: ${id} 没有找到部件:${partId}`);
    }
  }
  for (const { id, resources } of Object.values(parts)) {
    for (const [kind, path] of resources) {
      // Images are only asked for here; the outcome is not looked at.
      if (kind !== FIGURE) ResLoader.loadImage(path);
      else {
        // Created just to learn whether it can be, then destroyed at once.
        const figure = Spine.create(path);
        if (!figure) Logger.error(`部件:${id} 没有找到spine: ${path}`);
        figure?.destroy();
      }
    }
  }
}

/** Whether each pupil knows how to behave at the gate. */
export function checkActions() {
  const rows = Object.values(db.get_check_role_action_db_map());
  for (const { id } of Object.values(db.get_course_role_db_map())) {
    // Types run from 1 to 12 inclusive. One row can serve several pupils and types, so any row
    // that lists both will do; a pupil lacking only type 7 gets one error.
    for (let type = 1; type <= ACTIONS; type++) {
      const isThere = rows.some((row) => row.roleIDs.includes(id) && row.type.includes(type));
      if (isThere) continue;
      Logger.error(`[突击检查行为表检测] 角色Id: ${id}, 没有类型: ${type} 的行为!`);
    }
  }
}
