/*
 * Drives a simulated clock to check the game clock and its timers: a test schedules a callback,
 * moves time on with `Loop.step` or `Loop.skip`, then compares rings and dates. Clock, offset and
 * log spies are shared static state, so a hook sets them afresh before each test.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Clock } from '../engine/Clock.ts';
import { Loop } from '../engine/Loop.ts';
import { Logger } from './Logger.ts';
import { Timer } from './Timer.ts';

beforeEach(() => {
  vi.restoreAllMocks();
  vi.spyOn(Logger, 'warn').mockReturnValue();
  vi.spyOn(Logger, 'error').mockReturnValue();
  // Must come before `initTime`, which takes the start and the frame's date from the wall clock.
  // Otherwise `Timer.time` would not begin at 1000.
  Clock.wind(1000);
  Timer.initTime();
  Timer.setTimeOffset(0);
});

test('The game clock stands still within a frame, and travels without ringing a timer', () => {
  const ring = vi.fn();
  Timer.callLater(10, ring);
  Clock.now += 3;
  expect([Timer.time, Timer.now]).toEqual([1000, 1003]);
  Loop.step(2);
  expect([Timer.time, Timer.deltaTime, Timer.timeFromGameStart]).toEqual([1005, 5, 5]);

  Timer.setTimeOffset(86400);
  Loop.step(1);
  expect([Timer.time, Timer.now]).toEqual([87406, 1006]);
  // Winding sets the date but not the seconds of play, so `deltaTime` is 1 and no leap back. In
  // all 3 + 2 + 1 + 1 = 7 seconds are played, too few for the timer of 10.
  Clock.wind(10);
  Loop.step(1);
  expect([Timer.now, Timer.deltaTime]).toEqual([11, 1]);
  expect(ring).not.toHaveBeenCalled();
});

test('A timer sees the date of its own frame', () => {
  let time = 0;
  Timer.callLater(1, () => (time = Timer.time));
  Loop.step(1);
  expect(time).toBe(1001);
});

test('callLater rings once, and callLoop keeps its rate until it is stopped', () => {
  const once = Timer.callLater(1, () => {});
  const seconds: number[] = [];
  const loop = Timer.callLoop(0.02, (timer) => {
    // `count` is raised before the callback runs, and `stop` does not leave the callback: the
    // hundredth ring is still pushed, after 100 * 0.02 = 2 seconds.
    if (timer.count === 100) timer.stop();
    seconds.push(Clock.now);
  });
  const start = Clock.now;
  Loop.skip(4);
  expect([once.isRunning, once.isDone, once.count]).toEqual([false, true, 1]);
  expect([loop.isRunning, seconds.length]).toEqual([false, 100]);
  expect(seconds[99] - start).toBeCloseTo(2, 1);
});

test('Timers that start each other without a span let the frame end', () => {
  let rings = 0;
  const again = () => {
    rings++;
    // A span of 0 waits for the next frame, so one direct call and two steps make 3 rings.
    Timer.callLater(0, again);
  };
  again();
  Loop.step();
  Loop.step();
  expect(rings).toBe(3);
});

test.each([
  ['is destroyed', { destroyed: true }],
  ['has lost its parent', { parent: { destroyed: true } }],
  ['belongs to a destroyed node', { owner: { destroyed: true } }],
])('A timer ends silently when its owner %s', (_, fate) => {
  const owner = {};
  const ring = vi.fn();
  const timer = Timer.callLoopFrame(1, ring, owner);
  Loop.step();
  Object.assign(owner, fate);
  Loop.step();
  expect(ring).toHaveBeenCalledTimes(1);
  expect(timer.isRunning).toBe(false);
});

test('A failing callback is told, and its loop goes on', () => {
  const ring = vi.fn(() => {
    throw new Error('oops');
  });
  const timer = Timer.callLoopFrame(1, ring, {});
  Loop.step();
  Loop.step();
  timer.stop();
  expect(ring).toHaveBeenCalledTimes(2);
  expect(Logger.error).toHaveBeenCalledTimes(2);
});

test('A new start begins to count afresh, and does not ring twice', () => {
  const timer = new Timer(1, 3, () => {}).startFrame();
  Loop.step();
  Loop.step();
  // Releases the first schedule. If that one lived on, it would ring past 3, since `stop` lets go
  // of the latest only.
  timer.startFrame();
  expect(timer.count).toBe(0);
  for (let i = 0; i < 5; i++) Loop.step();
  expect([timer.count, timer.isRunning]).toEqual([3, false]);
});

test('Only a loop without an owner is warned about', () => {
  Timer.callLoop(1, () => {}, {}).stop();
  Timer.callLater(1, () => {}).stop();
  expect(Logger.warn).not.toHaveBeenCalled();
  Timer.callLoop(1, () => {}).stop();
  // One warning is written in three calls.
  expect(Logger.warn).toHaveBeenCalledTimes(3);
});

test('One may also wait for the time', async () => {
  const wait = Timer.waitTime(2);
  Loop.skip(2.1);
  await wait;
});
