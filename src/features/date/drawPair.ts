import { db, type Row } from '../../core/db.ts';
import { Tools } from '../../core/Tools.ts';
import { mgrPart } from '../../people/heroine/mgrPart.ts';
import { mgrRole } from '../../people/heroine/mgrRole.ts';
import type { PartType } from '../../people/heroine/PartType.ts';

export type Pair = ReturnType<typeof drawPair>;

/** The style of which a stage wants most, by its id; 0 if it wants none. */
export function leadingStyle(stageId: number): number {
  const weights = db.get_stage_db(stageId)?.tagWeights ?? [];
  const most = Math.max(0, ...weights);
  return most && weights.indexOf(most) + 1;
}

/**
 * Two pieces of clothing of a type, which the heroine does not wear already. As far as there are such, only
 * the first has the style.
 */
export function drawPair(type: PartType, style: number, worn: number[] = []) {
  const parts = Object.values(db.get_part_db_map())
    .filter((part) => part.type === type && !mgrRole.isDefaultPartIds(part.id) && !isBlank(part))
    .map(({ id }) => id)
    .filter((id) => !worn.includes(id));
  const hasStyle = (id: number) =>
    mgrPart.getRecommendTagsByPartId(id).some((tag) => tag.id === style);
  const right = Tools.randomOne(parts.filter(hasStyle)) ?? Tools.randomOne(parts) ?? 0;
  const others = parts.filter((id) => id !== right);
  const wrong = Tools.randomOne(others.filter((id) => !hasStyle(id))) ?? Tools.randomOne(others);
  return { right, wrong: wrong ?? right };
}

/** A pattern that is still to be painted has as much of each style, and so it has none. */
function isBlank(part: Row<'part_db'>) {
  const scores = Object.entries(part).filter(([column]) => column.startsWith('score'));
  return new Set(scores.map(([, score]) => score)).size === 1;
}
