/*
 * Taps and animates a node on a running stage and checks what `UiHelper` tells its listeners. Each
 * test gets a fresh node of 100 by 100 with its centre at (200, 300), and the one before it is
 * destroyed. Time passes only as the tests move it, with `Loop.skip` or `Clock.wind`, so pauses
 * and motions can be checked to the tenth of a second.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { tap } from '../../tests/tap.ts';
import { Clock } from '../engine/Clock.ts';
import { Loop } from '../engine/Loop.ts';
import { Stage } from '../engine/Stage.ts';
import { ScaleButton } from '../uikit/ScaleButton.ts';
import { UiNode } from '../uikit/UiNode.ts';
import { UiHelper, type TouchState } from './UiHelper.ts';

let node: UiNode;
beforeAll(() => Stage.start(0.1));
beforeEach(() => {
  node?.destroy();
  node = Stage.root.addChild(new UiNode());
  node.resize(100, 100);
  node.setXY(200, 300);
});

test('a tap is a press, a release and a click, until nobody listens any more', () => {
  const told: (keyof TouchState)[] = [];
  const other = vi.fn();
  node.onClick(node, other);
  UiHelper.registerTouchEvent(node, (state) => {
    expect([state.stageX, state.stageY].map(Math.round)).toEqual([200, 300]);
    // The flags have to be read within the call, as the next touch overwrites the same record.
    told.push(...(Object.keys(state) as (keyof TouchState)[]).filter((key) => state[key] === true));
  });
  tap(node);
  UiHelper.unregisterTouchEvent(node);
  tap(node);
  expect(told).toEqual(['bBeigin', 'bEnd', 'bClick']);
  // `other` hears the second tap too: unregistering ends only what `registerTouchEvent` began.
  expect(other).toHaveBeenCalledTimes(2);
});

test('a tap on a button is not one on the screen behind it', () => {
  const told = vi.fn();
  const button = node.addChild(new ScaleButton());
  button.resize(50, 50);
  button.setXY(50, 50);
  UiHelper.registerTouchEvent(node, told);
  // The touch reaches the node as well, but its target is the button, so the press already rules
  // it out.
  tap(button);
  expect(told).not.toHaveBeenCalled();
});

test('taps in quick succession count once', () => {
  const callback = vi.fn();
  Clock.wind();
  UiHelper.addClickEvent(node, callback);
  tap(node);
  Loop.skip(0.3);
  tap(node);
  Loop.skip(0.3);
  tap(node);
  // The taps come at 0, 0.3 and 0.6 seconds with a pause of 0.5. The second is refused and must
  // not prolong the pause, or the third would be lost as well.
  expect(callback).toHaveBeenCalledTimes(2);
});

test('a node breathes as calmly however often one asks, and then rests', () => {
  for (let i = 0; i < 3; i++) {
    UiHelper.playBreathe(node);
    Loop.skip(0.5);
  }
  // 3.2 seconds are two full breaths of 1.6, so both extremes are among the samples.
  const sizes = Array.from({ length: 32 }, () => {
    Loop.skip(0.1);
    return node.scaleX;
  });
  expect([Math.min(...sizes), Math.max(...sizes)]).toEqual([
    expect.closeTo(0.9, 1),
    expect.closeTo(1.1, 1),
  ]);
  // From 0.9 to 1.1 in 0.8 seconds is about 0.025 per sample. A breath left over from an earlier
  // call would make the size jump by more.
  const steps = sizes.slice(1).map((size, i) => Math.abs(size - sizes[i]));
  expect(Math.max(...steps)).toBeLessThan(0.03);
  UiHelper.removeBreathe(node);
  Loop.skip(1);
  expect(node.scaleX).toBe(1);
});

const HOUR = 3600;
// 59.67 minutes are still below 60 when the unit is chosen and are rounded only afterwards, hence
// 60 minutes and not one hour. 25 hours are past the limit of 24, so the date appears.
test.each([
  { seconds: 30, text: '刚刚' },
  { seconds: HOUR - 20, text: '60分钟前' },
  { seconds: 1.5 * HOUR, text: '2小时前' },
  { seconds: 25 * HOUR, text: '2024-5-5' },
])('$seconds seconds ago is $text', ({ seconds, text }) => {
  // Months count from 0, so this is 6 May. `Clock.wind` takes seconds, `formatLastTime`
  // milliseconds.
  const noon = new Date(2024, 4, 6, 12).getTime();
  Clock.wind(noon / 1000);
  expect(UiHelper.formatLastTime(noon - seconds * 1000)).toBe(text);
});
