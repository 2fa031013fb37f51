/*
 * Steps the loop by hand, so that game time passes without waiting, and counts how often timers
 * ring or notes in which order.
 */
import { expect, test, vi } from 'vitest';
import { Loop } from './Loop.ts';
import { Timers } from './Timers.ts';

/** How often a timer rings in these frames, each so many seconds long. */
function rings(span: number, frames: number[]) {
  const ring = vi.fn();
  const end = Timers.every(span, ring);
  for (const seconds of frames) Loop.step(seconds);
  end();
  return ring.mock.calls.length;
}

const frames = (seconds: number) => Array.from({ length: seconds * 60 }, () => 1 / 60);

// After 3.1 s a timer of 1 s is due at 1, 2 and 3, and rings in three frames running, then at 4.
// After 600 s the debt is beyond the limit, so it rings once and goes on from 601.
test.each([
  { promise: 'a class of 0.02 s keeps its rate', span: 0.02, time: frames(10), count: 500 },
  { promise: 'a hitch is caught up', span: 1, time: [3.1, ...frames(1)], count: 4 },
  { promise: 'minutes are not', span: 1, time: [600, ...frames(2)], count: 3 },
  { promise: 'no span is one frame', span: 0, time: frames(1), count: 60 },
])('$promise', ({ span, time, count }) => {
  // Sixtieths do not add up exactly, so a ring at the edge may fall a frame off.
  expect(Math.abs(rings(span, time) - count)).toBeLessThanOrEqual(1);
});

test('a timer may end or begin others while they ring', () => {
  const rung: string[] = [];
  const ring = (name: string) => () => void rung.push(name);
  const ends = { other: () => {} };
  Timers.after(0, () => {
    ring('first')();
    ends.other();
    Timers.after(0, ring('next'));
    Timers.afterFrames(1, ring('frame'));
  });
  ends.other = Timers.after(0, ring('other'));
  Loop.step();
  expect(rung).toEqual(['first']);
  Loop.step();
  expect(rung).toEqual(['first', 'next', 'frame']);
  Loop.step();
  expect(rung).toHaveLength(3);
});
