/*
 * Plays the motions on a started stage and moves time by hand with Loop.step and Loop.skip, then
 * looks at where nodes, icons and the camera have ended up. Icons on their way are counted as
 * children of one layer of the Director.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { economy } from '../../tests/economy.ts';
import { Loop } from '../engine/Loop.ts';
import { PerspectiveCamera, Quaternion, Vector3 } from '../engine/nodes.ts';
import { Stage } from '../engine/Stage.ts';
import { UiNode } from '../uikit/UiNode.ts';
import { Director } from './Director.ts';
import { mgrTip } from './mgrTip.ts';
import { uiEffects } from './uiEffects.ts';

const ICON = 'res/redpoint.png';
const ICONS = 2;

beforeAll(async () => {
  await Stage.start(1);
  Director.init();
});
beforeEach(() => economy.begin({ item_db: { 2: { id: 2, name: '金币', icon: ICON } } }));

const flying = () => Director.getLayer(ICONS).children.length;

test('coins fly into their bar, and none stays on the way', () => {
  // Nothing flies as long as the places of the bars are unknown.
  mgrTip.playItemToCurrency(2, { x: 300, y: 500 }, 3);
  expect(flying()).toBe(0);
  mgrTip.initCurrencyIconPosition({ x: 50, y: 40 }, { x: 50, y: 90 }, { x: 50, y: 140 });
  const last = mgrTip.playItemToCurrency(2, { x: 300, y: 500 }, 3);
  expect(flying()).toBe(3);
  // Ends only when the layer is empty, so an icon that stayed behind would keep the test from
  // finishing.
  while (flying()) Loop.step();
  expect([last?.x, last?.y, last?.scaleX]).toEqual(
    [50, 40, 0.42].map((one) => expect.closeTo(one)),
  );
});

test('what pops up goes again, and what trembles stands still in the end', () => {
  const done = vi.fn();
  const node = Stage.root.addChild(new UiNode());
  // An angle other than 0 shows that the shaking returns to where it began.
  node.angle = 20;
  uiEffects.playRotShake(node, 1, done);
  uiEffects.playPopup(ICON, { x: 300, y: 500 });
  uiEffects.playBezierTo(ICON, { x: 0, y: 0 }, { x: 90, y: 90 }, 1, 1, done);
  // Longer than each of the three: the shaking takes 8 × 0.12 + 0.03 = 0.99 seconds, the other two
  // take 1 second.
  Loop.skip(1.5);
  // Once for the shaking and once for the arc. The popup takes no callback.
  expect(done).toHaveBeenCalledTimes(2);
  expect(node.angle).toBeCloseTo(20);
  expect(flying()).toBe(0);
});

test('a camera arrives where it shall be', () => {
  const camera = new PerspectiveCamera(60);
  const turned = new Quaternion().setFromAxisAngle(new Vector3(0, 1, 0), 1);
  uiEffects.tweenCamera(camera, 0.5, new Vector3(1, 2, 3), turned, 40);
  Loop.skip(0.6);
  expect(camera.position.toArray()).toEqual([1, 2, 3]);
  expect(camera.quaternion.angleTo(turned)).toBeCloseTo(0);
  expect(camera.fov).toBeCloseTo(40);
});

test.each([
  { x: 0, upper: 0, lower: 10 },
  { x: 50, upper: 10, lower: 0 },
  { x: 100, upper: 0, lower: 10 },
])('an arc is $upper high at $x of its chord', ({ x, upper, lower }) => {
  expect(uiEffects.getCircleConverter(10, 100)(x)).toBeCloseTo(upper);
  expect(uiEffects.getCircleConverter(10, 100, false)(x)).toBeCloseTo(lower);
});
