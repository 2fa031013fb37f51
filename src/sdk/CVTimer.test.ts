/*
 * Runs CVTimer on vitest's fake clock, so that seconds pass at once and the counts are exact.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { CVTimer } from './CVTimer.ts';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test('it rings once, or until it is stopped, or as often as it was told', () => {
  const rings = { later: 0, loop: 0, thrice: 0 };
  const later = CVTimer.callLater(1, () => rings.later++);
  CVTimer.callLoop(0.5, (timer) => {
    rings.loop++;
    // Calls come at 0.5, 1, 1.5 and 2 seconds. The fourth sees usedTime 2 and stops the loop, so
    // the last half second adds none.
    if (timer.usedTime >= 2) timer.stop();
  });
  const thrice = new CVTimer(1, 3, () => rings.thrice++).start();
  vi.advanceTimersByTime(2500);
  expect(rings).toEqual({ later: 1, loop: 4, thrice: 2 });
  expect([later.isRunning(), thrice.isRunning()]).toEqual([false, true]);

  // From the beginning again.
  thrice.start();
  vi.advanceTimersByTime(10_000);
  // Two calls before the restart and three after it make 5, while count began again at 0.
  expect([rings.thrice, thrice.count]).toEqual([5, 3]);
});

test('a failure does not stop the clock, and neither does a player who turns the date back', () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const timer = CVTimer.callLoop(1, () => {
    // Only the date jumps back. usedTime comes from performance.now, so it still reaches 3.
    vi.setSystemTime(0);
    throw new Error('on purpose');
  });
  vi.advanceTimersByTime(3000);
  expect([timer.count, timer.usedTime]).toEqual([3, 3]);
  timer.stop();
});
