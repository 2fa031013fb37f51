import { afterEach, expect, test } from 'vitest';
import { Loop } from '../../engine/Loop.ts';
import { Stage, STAGE } from '../../engine/Stage.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { motions } from './motions.ts';

const BAR = { width: 120, height: 40 };

afterEach(() => void Object.assign(Stage, STAGE));

test.each([
  { phone: STAGE, from: { x: 72, y: 30 }, to: { x: 72, y: -40 } },
  { phone: { width: 576, height: 1300 }, from: { x: 72, y: -100 }, to: { x: 72, y: -178 } },
  { phone: { width: 768, height: 1024 }, from: { x: -50, y: 300 }, to: { x: -216, y: 300 } },
])(
  'what has gone from a screen cannot be seen on a phone of $phone.width × $phone.height',
  ({ phone, from, to }) => {
    Object.assign(Stage, phone);
    const screen = Object.assign(new UiNode(), STAGE);
    screen.centerAt(phone.width / 2, phone.height / 2);
    const bar = screen.addChild(Object.assign(new UiNode(), BAR));
    bar.setXY(from.x, from.y);
    motions.hide(bar);
    expect({ x: bar.x, y: bar.y }).toEqual(to);
  },
);

test('what stands in a row in the middle of the screen waits outside of it, too', () => {
  const row = Object.assign(new UiNode(), { width: 300, height: 60 });
  row.centerAt(STAGE.width / 2, 700);
  const bar = row.addChild(Object.assign(new UiNode(), BAR));
  bar.setXY(60, 30);
  motions.hide(bar);
  const { x } = bar.localToGlobal(BAR.width / 2);
  expect(x).toBeLessThan(0);
});

test.each([
  { when: 'later', after: 1 },
  { when: 'on its way', after: 0.1 },
])('what has vanished pops up as large as it was, also $when', async ({ after }) => {
  const bubble = Object.assign(new UiNode(), BAR);
  const play = async (seconds: number) => {
    Loop.skip(seconds);
    await new Promise((done) => setTimeout(done));
  };
  void motions.vanish(bubble);
  await play(after);
  expect(bubble.visible).toBe(after < 0.2);
  bubble.visible = true;
  void motions.pop(bubble);
  await play(2);
  expect([bubble.visible, bubble.scale.x]).toEqual([true, 1]);
});
