/*
 * Plays the motions on a started Stage and moves time on by hand with Loop.step and Loop.skip, so
 * that a test can look at a node halfway. Borrowed pictures are counted through `flying`, which
 * falls back to 0 once they are put back. The tests share that layer, so what one leaves there
 * would be counted by the next.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { economy } from '../../../tests/economy.ts';
import { tap } from '../../../tests/tap.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { Loop } from '../../engine/Loop.ts';
import { PerspectiveCamera, Quaternion, Vector3 } from '../../engine/nodes.ts';
import { Stage } from '../../engine/Stage.ts';
import { Picture } from '../../uikit/Picture.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { Director } from '../Director.ts';
import { DropIcon } from '../tips/DropIcon.ts';
import { mgrTip } from '../tips/mgrTip.ts';
import { glides } from './glides.ts';
import { playStampEffect } from './playStampEffect.ts';
import { uiEffects } from './uiEffects.ts';

const ICON = 'res/redpoint.png';
const ICONS = 2;

beforeAll(async () => {
  await Stage.start(0.1);
  Director.init();
});
beforeEach(() => economy.begin({ item_db: { 2: { id: 2, name: '金币', icon: ICON } } }));

const flying = () => Director.getLayer(ICONS).children.length;

test('coins fly into their bar, and none stays on the way', () => {
  mgrTip.playItemToCurrency(2, { x: 300, y: 500 }, 3);
  // No place is known before initCurrencyIconPosition, so this call must come first and sends
  // nothing off.
  expect(flying()).toBe(0);
  mgrTip.initCurrencyIconPosition({ x: 50, y: 40 }, { x: 50, y: 90 }, { x: 50, y: 140 });
  const last = mgrTip.playItemToCurrency(2, { x: 300, y: 500 }, 3);
  expect(flying()).toBe(3);
  // Ends only when the layer is empty: a coin that is never put back would hang the test here, not
  // fail it.
  while (flying()) Loop.step();
  expect([last?.x, last?.y, last?.scaleX]).toEqual(
    [50, 40, 0.42].map((one) => expect.closeTo(one)),
  );
});

test('coins fly only into a purse that one sees', () => {
  const purse = Stage.root.addChild(new UiNode());
  purse.setXY(50, 40);
  mgrTip.initCurrencyIconPosition(purse, purse);
  const fly = () => mgrTip.playItemToCurrency(2, { x: 300, y: 500 }, 1);
  expect(fly()).toBeDefined();
  purse.x = -50;
  expect(fly()).toBeUndefined();
  purse.x = 50;
  purse.visible = false;
  expect(fly()).toBeUndefined();
  purse.destroy();
  expect(fly()).toBeUndefined();
  // The coin of the first call has been on its way all the while, and later tests would count it.
  while (flying()) Loop.step();
});

test('what flies goes again, and what trembles stands still in the end', () => {
  const done = vi.fn();
  const node = Stage.root.addChild(new UiNode());
  node.angle = 20;
  uiEffects.playRotShake(node, 1, done);
  uiEffects.playBezierTo(ICON, { x: 0, y: 0 }, { x: 90, y: 90 }, 1, 1, done);
  // The trembling takes round(1 / 0.12) = 8 swings of 0.12 s and 0.03 s back to 20 degrees, about
  // 1 s. The flight takes 1 s, too.
  Loop.skip(1.5);
  expect(done).toHaveBeenCalledTimes(2);
  expect(node.angle).toBeCloseTo(20);
  expect(flying()).toBe(0);
});

test('a picture pops up when it is there, and not at all if it never comes', async () => {
  const place = { x: 300, y: 500 };
  uiEffects.playPopup('res/nowhere.png', place);
  uiEffects.playPopup(ICON, place);
  // Skipping moves only the time of the game. The picture comes by the real event loop, which
  // `poll` below waits for.
  Loop.skip(0.5);
  expect(flying()).toBe(0);
  await expect.poll(flying).toBe(1);
  // The pop takes 0.3 s and the fade begins after 0.5 s, so the size has just settled at 1.
  Loop.skip(0.3);
  expect(Director.getLayer(ICONS).children.map(({ scale }) => scale.x)).toEqual([1]);
  Loop.skip(1);
  expect(flying()).toBe(0);
});

// Swelling takes 0.3 s and the rest after it 0.1 s. The hop takes 0.3 to 1 s for 100 to 800
// pixels, and no less or more outside them. So 450 pixels make 0.4 + 0.3 + 0.7 * 350 / 700 = 1.05.
test.each([
  { far: 50, seconds: 0.7 },
  { far: 450, seconds: 1.05 },
  { far: 1000, seconds: 1.4 },
])('a picture jumps $far pixels in $seconds s', ({ far, seconds }) => {
  const done = vi.fn();
  uiEffects.playImageScaleAndJump(ICON, { x: 0, y: 0 }, { x: far, y: 0 }, done);
  Loop.skip(seconds - 0.05);
  expect(done).not.toHaveBeenCalled();
  Loop.skip(0.1);
  expect([done.mock.calls.length, flying()]).toEqual([1, 0]);
});

test('a stamp stays where it fell, and nothing of its print', () => {
  const page = Stage.root.addChild(new UiNode());
  const stamp = page.addChild(new Picture());
  stamp.visible = false;
  const done = vi.fn();
  playStampEffect(stamp, done);
  Loop.skip(0.3);
  expect([stamp.visible, stamp.scaleX, page.children.length]).toEqual([true, 1, 2]);
  Loop.skip(2);
  expect([done.mock.calls.length, page.children]).toEqual([1, [stamp]]);
});

test('coins hop out, wait for a tap, and bring what they are worth where they land', () => {
  const coin = DropIcon.from({ x: 0, y: 0 }, ICON, 0.6);
  const [lies, tapped] = [vi.fn(), vi.fn(() => coin.playFlyTo(50, 40))];
  coin.setAutoAddItem(2, 5, 'test');
  coin.playJumpFrom(300, 500, tapped, lies, 0.6, { x: 60, y: 20 });
  Loop.skip(1.1);
  // The last argument of playJumpFrom is an offset: 300 + 60 and 500 + 20.
  expect([coin.x, coin.y].map(Math.round)).toEqual([360, 520]);
  expect(lies).toHaveBeenCalledOnce();
  tap(coin);
  Loop.skip(0.8);
  expect([tapped.mock.calls.length, flying()]).toEqual([1, 0]);
  expect(BaseFacade.mItem.getItemAmount(2)).toBe(5);
});

test('a camera arrives where it shall be', () => {
  const camera = new PerspectiveCamera(60);
  const turned = new Quaternion().setFromAxisAngle(new Vector3(0, 1, 0), 1);
  glides.tweenCamera(camera, 0.5, new Vector3(1, 2, 3), turned, 40);
  Loop.skip(0.6);
  expect(camera.position.toArray()).toEqual([1, 2, 3]);
  expect(camera.quaternion.angleTo(turned)).toBeCloseTo(0);
  expect(camera.fov).toBeCloseTo(40);
});

// Height 10 and width 100 give a radius of (100 + 2500) / 20 = 130. At the ends the arc is 120 -
// 130 + 10 = 0, in the middle 130 - 130 + 10 = 10.
test.each([
  { x: 0, upper: 0, lower: 10 },
  { x: 50, upper: 10, lower: 0 },
  { x: 100, upper: 0, lower: 10 },
])('an arc is $upper high at $x of its chord', ({ x, upper, lower }) => {
  expect(uiEffects.getCircleConverter(10, 100)(x)).toBeCloseTo(upper);
  expect(uiEffects.getCircleConverter(10, 100, false)(x)).toBeCloseTo(lower);
});
