/*
 * Checks that `until` resolves after its seconds, and never does if the owner is destroyed in the
 * frame that ends the step.
 */
import { expect, test, vi } from 'vitest';
import { Timer } from '../core/Timer.ts';
import { Loop } from '../engine/Loop.ts';
import { until } from './until.ts';

test.each([
  { destroyed: false, what: 'goes on' },
  { destroyed: true, what: 'ends if its owner goes in the same frame' },
])('after a step a story $what', async ({ destroyed }) => {
  const owner = { destroyed: false };
  const goOn = vi.fn();
  void until(owner, 1).then(goOn);
  Timer.callLater(1, () => Object.assign(owner, { destroyed }));
  Loop.skip(1.1);
  // Lets the waiting promise callbacks run before the count.
  await new Promise((done) => setTimeout(done));
  expect(goOn).toHaveBeenCalledTimes(destroyed ? 0 : 1);
});
