/*
 * Checks that the sum of failed tries stops growing once it has reached 15.
 */
import { expect, test, vi } from 'vitest';
import { GameFiles } from '../engine/GameFiles.ts';
import { NetworkChecker } from './NetworkChecker.ts';

// 9 and 9 make 18, already past 15, so the third 9 is left out.
test.each([
  { tries: [], failures: 0 },
  { tries: [3, 4], failures: 7 },
  { tries: [9, 9, 9], failures: 18 },
])('files that have cost $tries tries make $failures', ({ tries, failures }) => {
  const files = new Map(tries.map((count, i) => [`${i}.json`, count]));
  vi.spyOn(GameFiles, 'failures', 'get').mockReturnValue(files);
  NetworkChecker.update();
  expect(NetworkChecker.failures).toBe(failures);
});
