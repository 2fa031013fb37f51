import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { Loop } from '../engine/Loop.ts';
import { Stage } from '../engine/Stage.ts';
import { List } from './List.ts';
import { Progress } from './Progress.ts';
import { ScaleButton } from './ScaleButton.ts';
import { onTouch } from './touch.ts';
import { UiNode } from './UiNode.ts';

beforeAll(() => Stage.start(0.1));
beforeEach(() => {
  for (const child of Stage.root.removeChildren()) child.destroy({ children: true });
});

/** Where a finger goes down, where it moves to, and that it is lifted there. */
function drag(...way: [x: number, y: number][]) {
  Loop.step();
  const send = (type: string, [x, y]: [number, number]) => {
    const { x: clientX, y: clientY } = Stage.toPage({ x, y });
    const about = { clientX, clientY, isPrimary: true, bubbles: true, buttons: 1 };
    Stage.canvas.dispatchEvent(new PointerEvent(type, about));
  };
  send('pointerdown', way[0]);
  for (const place of way.slice(1)) {
    send('pointermove', place);
    Loop.step();
  }
  send('pointerup', way[way.length - 1]);
}

/** A node on the stage, by its upper left corner. */
function put<Node extends UiNode>(node: Node, x: number, y: number, width: number, height: number) {
  Stage.root.addChild(node);
  node.resize(width, height);
  node.centerAt(x + width / 2, y + height / 2);
  return node;
}

test.each([
  { finger: 'rests', way: [[150, 150]], told: ['press', 'release', 'click'] },
  {
    finger: 'trembles',
    way: [
      [150, 150],
      [160, 160],
    ],
    told: ['press', 'move', 'release', 'click'],
  },
  {
    finger: 'wanders',
    way: [
      [150, 150],
      [180, 150],
    ],
    told: ['press', 'move', 'release'],
  },
  {
    finger: 'goes away',
    way: [
      [150, 150],
      [400, 150],
    ],
    told: ['press', 'leave'],
  },
] as { finger: string; way: [number, number][]; told: string[] }[])(
  'a node hears $told when a finger on it $finger',
  ({ way, told }) => {
    const heard: string[] = [];
    onTouch(put(new UiNode(), 100, 100, 100, 100), (kind) => heard.push(kind));
    drag(...way);
    expect(heard).toEqual(told);
  },
);

test('a list scrolls under a finger that moves, and its cells hear only of one that does not', () => {
  const tap = vi.fn();
  const around = vi.fn();
  put(new UiNode(), 0, 0, 576, 1024).onClick({}, around);
  const list = new List();
  list.createCell = () => Object.assign(new ScaleButton(), { width: 200, height: 100 });
  put(list, 100, 100, 200, 300);
  list.fill([...Array(50).keys()], { draw: () => {}, tap });

  drag([150, 350], [150, 300], [150, 250]);
  expect(list.offset).toBeGreaterThan(60);
  expect(tap).not.toHaveBeenCalled();

  Loop.skip(2);
  list.offset = 0;
  drag([150, 320]);
  expect(tap.mock.lastCall?.[0]).toBe(2);
  expect(around).not.toHaveBeenCalled();
});

test.each([
  {
    way: [
      [200, 250],
      [200, 220],
      [200, 190],
    ],
    moved: 'outer',
  },
  {
    way: [
      [200, 250],
      [170, 250],
      [140, 250],
    ],
    moved: 'inner',
  },
] as { way: [number, number][]; moved: string }[])(
  'of a row of cells in a column, the $moved one scrolls when the finger goes its way',
  ({ way, moved }) => {
    const cells = (vertical: boolean, [width, height]: number[]) => {
      const list = Object.assign(new List(), { vertical });
      list.createCell = () => Object.assign(new UiNode(), { width, height });
      return list;
    };
    const outer = put(cells(true, [300, 200]), 100, 100, 300, 300);
    const inner = cells(false, [80, 80]);
    const rows = { draw: () => {} };
    outer.fill([1, 2, 3], rows);
    outer.cellAt(0)?.addChild(inner);
    inner.resize(300, 200);
    inner.centerAt(150, 100);
    inner.fill([...Array(20).keys()], rows);
    drag(...way);
    expect({ outer: outer.offset > 0, inner: inner.offset > 0 }).toEqual({
      outer: moved === 'outer',
      inner: moved === 'inner',
    });
  },
);

test('a cover lets fingers through where its gap stands, wherever that has gone', () => {
  const [below, cover, gap] = [vi.fn(), vi.fn(), new UiNode()];
  put(new UiNode(), 0, 0, 576, 1024).onClick({}, below);
  const veil = put(new UiNode(), 0, 0, 576, 1024);
  veil.onClick({}, cover);
  veil.gaps = [put(gap, 100, 100, 50, 50)];
  drag([120, 120]);
  gap.x += 200;
  drag([120, 120]);
  drag([320, 120]);
  expect([below.mock.calls.length, cover.mock.calls.length]).toEqual([2, 1]);
});

test('a bar fills as far as its handle is dragged, and no further than its end', () => {
  const bar = put(new Progress(), 100, 100, 210, 30);
  const handle = put(new UiNode(), 0, 0, 40, 40);
  bar.letDrag(handle);
  bar.value = 50;
  expect([handle.x, handle.y]).toEqual([205, 115]);
  drag([205, 115], [155, 140]);
  expect(bar.value).toBe(25);
  drag([155, 115], [900, 115]);
  expect(bar.value).toBe(100);
});
