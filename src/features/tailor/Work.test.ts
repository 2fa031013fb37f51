import { expect, test } from 'vitest';
import { goldFor } from './Work.ts';

const STYLE = { id: 1, partId: 1, modelId: 'paper_dress', isFirst: 0 as const };
const REWARD = { items: [2], amounts: [900], minReward: 180 };
const [PINK, STARS, BOW] = [5001, 5101, 5201];

test.each([
  { wish: [PINK, STARS, BOW], used: [BOW, PINK, STARS, PINK], gold: 900 },
  { wish: [PINK, STARS, BOW], used: [STARS], gold: 300 },
  { wish: [PINK, STARS, 0], used: [PINK, BOW], gold: 450 },
  { wish: [PINK, STARS, 0], used: [BOW], gold: 180 },
  { wish: [0, 0, 0], used: [], gold: 900 },
])('for $used she pays $gold if she has asked for $wish', ({ wish, used, gold }) => {
  const [colorId, printingId, decorativeId] = wish;
  const work = {
    usedColors: used.filter((id) => id < STARS),
    usedPrints: used.filter((id) => id === STARS),
    usedHangings: used.filter((id) => id === BOW),
  };
  expect(goldFor({ ...STYLE, colorId, printingId, decorativeId }, work, REWARD)).toBe(gold);
});
