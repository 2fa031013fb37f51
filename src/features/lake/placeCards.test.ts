import { expect, test } from 'vitest';
import { placeCards } from './placeCards.ts';

test.each([
  { count: 3, rows: '3', scale: 1, gap: 20 },
  { count: 5, rows: '3 2', scale: 1, gap: 20 },
  { count: 7, rows: '3 3 1', scale: 0.8, gap: 25 },
  { count: 9, rows: '3 3 3', scale: 0.8, gap: 25 },
  { count: 10, rows: '4 4 2', scale: 0.8, gap: 20 },
])('$count cards lie in rows of $rows from below', ({ count, rows, scale, gap }) => {
  const slots = placeCards(count, 576, 704);
  const heights = [...new Set(slots.map(({ y }) => y))];
  const lines = heights.map((height) => slots.filter(({ y }) => y === height));
  expect(lines.map(({ length }) => length).join(' ')).toBe(rows);
  for (const line of lines) {
    expect(line.reduce((sum, { x }) => sum + x, 0) / line.length).toBeCloseTo(288);
  }
  expect(slots[0].scale).toBe(scale);
  expect(slots[0].x - slots[1].x).toBeCloseTo(158 * scale + gap);
  expect((heights[0] + heights[heights.length - 1]) / 2).toBeCloseTo(352);
  if (heights[1]) expect(heights[0] - heights[1]).toBeCloseTo(298 * scale);
});
