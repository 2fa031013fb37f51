/*
 * Drives the frame limiter with a mocked clock and counts pictures and messages.
 */
import { expect, test, vi } from 'vitest';
import { Stage } from '../engine/Stage.ts';
import { adaptFrameRate } from './adaptFrameRate.ts';
import { Global } from './Global.ts';

test('a picture waits until the device has had time for the last one, and says that it is there', () => {
  // Comes before `adaptFrameRate`, which binds the `draw` it finds. Drawing takes no time here, so
  // the pause falls to 1 millisecond and 0.5 and 1.5 are skipped.
  const [draw, hear] = [vi.spyOn(Stage, 'draw').mockReturnValue(), vi.fn()];
  Global.registerListeners(hear, { GLOBAL_LATE_UPATE: () => hear() });
  const now = vi.spyOn(performance, 'now').mockReturnValue(0);
  adaptFrameRate();
  const drawn = [0, 0.5, 1, 1.5, 9].map((time) => {
    now.mockReturnValue(time);
    Stage.draw();
    return draw.mock.calls.length;
  });
  expect(drawn).toEqual([1, 1, 2, 2, 3]);
  expect(hear).toHaveBeenCalledTimes(3);
});
