/*
 * Sends news as the game does, by UI_SHOW_TIP, and reads back which lines stand on the stage.
 * `ViewTipItem` keeps its lines in static fields, so all tests share them and each must start
 * after the earlier lines have faded.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest';
import { Global } from '../../core/Global.ts';
import { Loop } from '../../engine/Loop.ts';
import { Stage } from '../../engine/Stage.ts';
import type { Label } from '../../uikit/Label.ts';
import { UiPackage } from '../../uikit/layout/UiPackage.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { Director } from '../Director.ts';
import { ViewTipItem } from './ViewTipItem.ts';

const TIPS = 5;

beforeAll(async () => {
  await Stage.start(0.1);
  await UiPackage.load('base');
  Director.init();
  ViewTipItem.init();
});
// A line lasts 0.2 + 2 + 0.2 = 2.4 seconds, so five are enough to clear the stage.
beforeEach(() => Loop.skip(5));

const say = (text: string) => Global.sendMsg('UI_SHOW_TIP', text);

/** From the newest to the oldest, with how high each stands. */
function lines() {
  Loop.skip(0.5);
  const [center] = Director.getLayer(TIPS).children;
  // Lines that have faded stay as hidden children, hence the filter. The newest has the smallest
  // y: 165, then 235, 305 and 375.
  return center.children
    .filter(({ visible }) => visible)
    .sort((a, b) => a.y - b.y)
    .map((line) => (line.getChildByLabel('CC_textLabel', true) as Label).text);
}

test('older news make room, and the fifth line takes the place of the first', () => {
  const texts = ['一', '二', '三', '四', '五'];
  texts.forEach(say);
  expect(lines()).toEqual(['五', '四', '三', '二']);
  Loop.skip(3);
  expect(lines()).toEqual([]);
});

test('the same news stay longer, in one line', () => {
  say('金币不足!');
  Loop.skip(1.5);
  say('金币不足!');
  // With the half second in `lines`, 3 seconds have passed since the first message. Alone it would
  // have gone after 2.4, but the second one, at 1.5, starts the stay anew.
  Loop.skip(1);
  expect(lines()).toEqual(['金币不足!']);
});

test('long news take several lines, and stay as large as others', () => {
  say('点点数了三遍，'.repeat(12));
  lines();
  const labels = Stage.root.getChildrenByLabel('CC_textLabel', true) as Label[];
  const label = labels.find(({ text }) => text.startsWith('点点数了三遍，点点')) as Label;
  expect(label.width).toBeLessThan(Stage.width);
  expect(label.height).toBeGreaterThan(2 * 24);
});

test('news keep below a dialog as long as it is open', () => {
  const [center] = Director.getLayer(TIPS).children;
  const { y } = center;
  // Plain nodes will do, as `keepClearOf` only waits for their 'destroyed' event.
  const dialogs = [new UiNode(), new UiNode()];
  dialogs.forEach((dialog) => ViewTipItem.keepClearOf(dialog));
  Loop.skip(0.5);
  const below = center.y;
  dialogs[0].destroy();
  Loop.skip(0.5);
  // One dialog is still open, so the lines must not move back yet.
  expect(center.y).toBe(below);
  dialogs[1].destroy();
  Loop.skip(0.5);
  expect([below > y, center.y]).toEqual([true, y]);
});
