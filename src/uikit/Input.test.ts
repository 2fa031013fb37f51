/*
 * Writes into an Input on a started stage and looks at the `input` element that the page has while
 * the field is focused. The element must let keys through, lie over the node, and vanish with
 * Enter or with the node.
 */
import { beforeAll, expect, test } from 'vitest';
import { Loop } from '../engine/Loop.ts';
import { Stage } from '../engine/Stage.ts';
import { Input } from './Input.ts';

beforeAll(() => Stage.start(0.1));

test('every key reaches the field, and Enter ends the writing', () => {
  const input = Stage.root.addChild(new Input());
  input.focus();
  // dispatchEvent returns false when a listener has prevented the default, so true means that the
  // key reaches the field.
  const press = (key: string) =>
    document
      .querySelector('input')
      ?.dispatchEvent(new KeyboardEvent('keydown', { key, cancelable: true }));
  expect(['a', '7', 'Backspace'].map(press)).toEqual([true, true, true]);
  press('Enter');
  expect(document.querySelector('input')).toBeNull();
  input.destroy();
});

test('the field of the page stays over its words when the window changes, and goes with its node', () => {
  // Five characters against a limit of 4: the last one is cut off.
  const input = Object.assign(new Input(), { maxLength: 4, text: '小满和谷雨' });
  Stage.root.addChild(input).setXY(300, 500);
  input.focus();
  for (const height of [900, 450]) {
    const size = { height: `${height}px`, width: `${(height * Stage.width) / Stage.height}px` };
    Object.assign(Stage.canvas.style, size);
    Loop.step();
    const field = document.querySelector('input')?.getBoundingClientRect();
    // The node's position is its centre, so half its size leads to the corner.
    const corner = Stage.toPage({ x: 300 - input.width / 2 + 24, y: 500 - input.height / 2 });
    expect(field?.x).toBeCloseTo(corner.x, 1);
    expect(field?.y).toBeCloseTo(corner.y, 1);
  }
  expect(input.text).toBe('小满和谷');

  input.destroy();
  expect(document.querySelector('input')).toBeNull();
});
