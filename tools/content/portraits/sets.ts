import { readFileSync } from 'node:fs';
import { PartType } from '../../../src/people/heroine/PartType.ts';

interface Row {
  type: PartType;
  icon: string;
  modelId: string[];
}

const rows: Row[] = JSON.parse(readFileSync('content/tables/part_db.json', 'utf8'));

/** Dresses of several pieces, by the names of their pictures: a blouse without its skirt is another thing. */
export const sets = Object.fromEntries(
  rows
    .filter(({ type, modelId }) => type === PartType.dress && modelId.length > 1)
    .map(({ icon, modelId }) => [icon.replace('part-', ''), modelId]),
);
