import type { Row } from '../../src/core/db.ts';

type Part = Row<'part_db'>;

export const sum = (numbers: number[]) => numbers.reduce((all, one) => all + one, 0);

/** What the best outfit from these parts scores on a stage: one part of each type that counts. */
export function bestScore({ typeWeights, tagWeights }: Row<'stage_db'>, parts: Part[]) {
  const worth = (part: Part) =>
    sum(tagWeights.map((weight, i) => weight * part[`score${i + 1}` as 'score1']));
  const best = (type: number) =>
    Math.max(0, ...parts.filter((part) => part.type === type).map(worth));
  return sum(typeWeights.map((weight, i) => weight && weight * best(i + 1)));
}
