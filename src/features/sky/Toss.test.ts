import { expect, test } from 'vitest';
import { Vector3 } from '../../engine/nodes.ts';
import { Toss } from './Toss.ts';

test('what is tossed rises, lands on time where it shall, and falls on', () => {
  const toss = new Toss(new Vector3(1, 0.2, 0), new Vector3(0, 0.8, -1), 1.2, 7);
  const at = (time: number) => toss.at(time, new Vector3());
  expect(at(0).toArray()).toEqual([1, 0.2, 0]);
  expect(at(1.2).distanceTo(new Vector3(0, 0.8, -1))).toBeCloseTo(0);
  expect(at(0.6).y).toBeCloseTo(0.5 + (7 * 1.2 ** 2) / 8);
  expect(at(1.4).y).toBeLessThan(0.3);
});
