/*
 * Lines up boxes and checks where each one is put along the row or column, with its scale, its
 * pivot and the gaps counted in.
 */
import { expect, test } from 'vitest';
import { UiNode } from '../../uikit/UiNode.ts';
import { Tools } from '../Tools.ts';

function box(width: number, scale = 1) {
  const node = new UiNode();
  node.setAnchor(0, 0);
  node.resize(width, 50);
  node.scale.set(scale);
  return node;
}

// The three shown boxes take 100 each, since 200 at a scale of 0.5 counts half, and two gaps of 8
// make 316. In the middle of 400 they start at 200 - 158 = 42, each next one 108 further on.
test.each([
  { name: 'in the middle', anchor: 0.5, x: [42, 150, 258] },
  { name: 'from a quarter on', anchor: 0.25, x: [100, 208, 316] },
  { name: 'from a pixel on', anchor: 30, x: [30, 138, 246] },
])('those whom one sees stand in a row $name', ({ anchor, x }) => {
  const row = box(400);
  const hidden = box(100);
  hidden.visible = false;
  row.addChild(box(100), hidden, box(200, 0.5), box(100));
  Tools.layoutH(row, 8, anchor);
  expect(row.children.filter(({ visible }) => visible).map((node) => node.x)).toEqual(x);
  expect(hidden.x).toBe(0);
});

test('a column counts from each one its own anchor', () => {
  const column = box(100);
  const middle = box(10);
  middle.setAnchor(0.5, 0.5);
  column.resize(100, 200);
  column.addChild(middle, box(10));
  // Two heights of 50 and the gap make 110, so the column starts at 100 - 55 = 45. The first box
  // adds its pivot of 25, and the second stands at 45 + 60 = 105.
  Tools.layoutV(column, 10);
  expect(column.children.map((node) => node.y)).toEqual([70, 105]);
});
