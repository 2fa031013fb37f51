import type { Id } from '../../core/BASE_MSG.ts';
import { db, type Row } from '../../core/db.ts';

/** How well clothes suit a letter: each part counts by its type, and by the styles that the letter likes. */
export function calcScore(stageId: Id, partIds: number[]): number {
  const stage = db.get_stage_db(stageId);
  if (!stage) return 0;
  const scores = partIds.map((partId) => scoreOf(stage, db.get_part_db(partId)));
  return scores.reduce((all, score) => all + score, 0);
}

/** The one or two styles that a letter likes most. */
export function getRecommendTagsByStageId(stageId: Id) {
  const weights = db.get_stage_db(stageId)?.tagWeights ?? [];
  const tags = weights.flatMap((weight, index) => {
    const tag = db.get_part_tag_db_map()[index + 1];
    return tag ? { index, weight, icon: tag.icon } : [];
  });
  const [best, second] = tags.sort((a, b) => b.weight - a.weight);
  return [best, second].filter((tag, i) => tag && (i === 0 || tag.weight > 0));
}

/** The two parts of a type that count most for a letter, whether the player has them or not. */
export function getRecommendPartByStageAndType(stageId: Id | undefined, type: number) {
  const stage = stageId && db.get_stage_db(stageId);
  if (!stage) return [];
  const parts = Object.values(db.get_part_db_map()).filter((part) => part.type === type);
  const scores = parts.map((part) => ({ partId: part.id, score: scoreOf(stage, part) }));
  return scores.sort((a, b) => b.score - a.score).slice(0, 2);
}

function scoreOf({ typeWeights, tagWeights }: Row<'stage_db'>, part?: Row<'part_db'>) {
  const worth = part && typeWeights[part.type - 1];
  if (!worth) return 0;
  const styles = tagWeights.map((weight, i) => weight * part[`score${i + 1}` as 'score1']);
  return worth * styles.reduce((all, style) => all + style, 0);
}
