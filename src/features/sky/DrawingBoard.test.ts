import { expect, test, vi } from 'vitest';
import '../../engine/bringThreeTools.ts';
import { GameFiles } from '../../engine/GameFiles.ts';
import { Loop } from '../../engine/Loop.ts';
import { Scripts } from '../../engine/Scripts.ts';
import { Stage } from '../../engine/Stage.ts';
import { Loader } from '../../uikit/Loader.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { BRUSH, DrawingBoard } from './DrawingBoard.ts';

const [WIDTH, HEIGHT] = [400, 100];
const MIDDLE = HEIGHT / 2;

test('the line follows a quick finger without a gap, and the next colour covers it', async () => {
  await Stage.start(1);
  Loop.stop();
  await GameFiles.image(BRUSH);
  const [arena, sheet] = [new UiNode(), new UiNode()];
  for (const node of [arena, sheet]) {
    node.resize(WIDTH, HEIGHT);
    node.centerAt(WIDTH / 2, MIDDLE);
    Stage.root.addChild(node);
  }
  const onStroke = vi.fn();
  const place = { arena, model: new Loader(), isFine: true, onStroke };
  const board = Scripts.add(sheet, new DrawingBoard(place));
  board.isOpen = true;
  /** The browser tells of the finger only where it begins and ends. */
  const swipe = (from: number, to: number) => {
    const touch = (x: number) => ({ global: { x, y: MIDDLE }, buttons: 1, nativeEvent: {} });
    arena.emit('pointerdown', touch(from) as never);
    arena.emit('globalpointermove', touch(to) as never);
    arena.emit('pointerup', touch(to) as never);
    Loop.step();
  };
  const seen = () => {
    const { gl } = Stage.pixi;
    const row = new Uint8Array(WIDTH * 4);
    gl.readPixels(0, Stage.height - MIDDLE, WIDTH, 1, gl.RGBA, gl.UNSIGNED_BYTE, row);
    const colors = Array.from({ length: 9 }, (_, i) => row.subarray((20 + 45 * i) * 4));
    return colors.map(([red, , blue]) => (red > 200 ? 'red' : blue > 200 ? 'blue' : '')).join(' ');
  };

  swipe(10, 390);
  expect(seen()).toBe('red red red red red red red red red');
  board.colour = 'Blue';
  swipe(100, 300);
  expect(seen()).toBe('red red blue blue blue blue blue red red');
  expect(onStroke).toHaveBeenCalledTimes(2);
});
