import { beforeEach, expect, test } from 'vitest';
import dates from '../../../content/tables/date_db.json';
import parts from '../../../content/tables/part_db.json';
import roles from '../../../content/tables/role_db.json';
import stages from '../../../content/tables/stage_db.json';
import tags from '../../../content/tables/part_tag_db.json';
import { economy } from '../../../tests/economy.ts';
import { mgrPart } from '../../people/heroine/mgrPart.ts';
import { PartType } from '../../people/heroine/PartType.ts';
import { drawPair, leadingStyle } from './drawPair.ts';

const [SWEET, COOL] = [1, 6];
const styles = (...liked: number[]) =>
  Object.fromEntries(
    Array.from({ length: 10 }, (_, i) => [`score${i + 1}`, liked.includes(i + 1) ? 9 : 0]),
  );
const part = (id: number, type: PartType, ...liked: number[]) => ({
  id,
  type,
  ...styles(...liked),
});
const byId = (rows: { id: number }[]) => Object.fromEntries(rows.map((row) => [row.id, row]));

beforeEach(() => {
  economy.begin({
    part_db: byId([
      part(1, PartType.dress, SWEET, 2),
      part(2, PartType.dress, 3, SWEET),
      part(3, PartType.dress, COOL, 4),
      part(4, PartType.dress, SWEET, COOL),
      // One has yet to paint it.
      part(5, PartType.dress, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10),
      part(11, PartType.shoe, SWEET, 2),
      part(12, PartType.shoe, 3, SWEET),
      part(21, PartType.headDec, 3, 4),
      part(22, PartType.headDec, 3, 4),
    ]),
    part_tag_db: byId(Array.from({ length: 10 }, (_, i) => ({ id: i + 1, icon: '' }))),
    // Nobody else wears what a heroine has brought along.
    role_db: { 1: { id: 1, partIds: [4] } },
  });
});

test.each([
  { weights: [0, 6, 0, 10], style: 4 },
  { weights: [0, 6, 6], style: 2 },
  { weights: [0, 0], style: 0 },
])('of the weights $weights, style $style leads', ({ weights, style }) => {
  economy.begin({ stage_db: { 7: { id: 7, tagWeights: weights } } });
  expect(leadingStyle(7)).toBe(style);
});

test.each([
  { what: 'one with the style and one without', type: PartType.dress, right: [1, 2], wrong: [3] },
  { what: 'two different ones, if all have it', type: PartType.shoe, right: [11, 12] },
  { what: 'two different ones, if none has it', type: PartType.headDec, right: [21, 22] },
])('She chooses between $what', ({ type, right, wrong = right }) => {
  for (let draw = 0; draw < 30; draw++) {
    const pair = drawPair(type, SWEET);
    expect(right).toContain(pair.right);
    expect(wrong).toContain(pair.wrong);
    expect(pair.wrong).not.toBe(pair.right);
  }
});

test('what she wears already is not offered', () => {
  for (let draw = 0; draw < 10; draw++) expect(drawPair(PartType.dress, SWEET, [1]).right).toBe(2);
});

test('whatever a neighbour would like to see, there is something like it', () => {
  economy.begin({
    part_db: byId(parts),
    part_tag_db: byId(tags),
    role_db: byId(roles),
    stage_db: byId(stages),
  });
  const missing = dates.flatMap(({ id, stageId }) => {
    const style = leadingStyle(stageId);
    const types = [PartType.dress, PartType.shoe, PartType.headDec, PartType.backDec];
    const has = (partId: number) =>
      mgrPart.getRecommendTagsByPartId(partId).some((tag) => tag.id === style);
    return types.filter((type) => !has(drawPair(type, style).right)).map((type) => [id, type]);
  });
  expect(missing).toEqual([]);
});
