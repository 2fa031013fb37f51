/*
 * Checks when `GameCross` sends its open and close commands, by catching what reaches `SDKBridge`
 * and replacing the conversion to page coordinates. `Loop.step` moves time past the 0.1 seconds
 * after which a node is measured.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { cop_db } from '../core/cop_db.ts';
import { Loop } from '../engine/Loop.ts';
import { Container } from '../engine/nodes.ts';
import { Stage } from '../engine/Stage.ts';
import { GameCross } from './GameCross.ts';
import { SDKBridge } from '../core/SDKBridge.ts';

const send = vi.spyOn(SDKBridge, 'sendToSdk').mockReturnValue(true);
// A page that is twice as large as the stage, with a margin on its left.
vi.spyOn(Stage, 'toPage').mockImplementation(({ x, y }) => ({ x: 20 + 2 * x, y: 2 * y }));

const OPEN = '/c/openRecommendation';
const CLOSE = '/c/closeRecommendation';
/**
 * Reading empties the record, so each expectation sees only what was sent since the last one.
 */
const sent = () => send.mock.calls.splice(0).map(([cmd, data]) => ({ cmd, ...data }));

beforeEach(() => void (cop_db.isSupportRecommendationBtn = true));

test('the button comes where its node is, as soon as that is laid out, and goes with the focus', () => {
  const node = new Container({ x: 100, y: 30.2 });
  GameCross.create(node, 2);
  GameCross.setVisible(true);
  expect(sent()).toEqual([]);
  Loop.step(0.2);
  // 20 + 2 * 100 makes 220, and 2 * 30.2 makes 60.4, which is rounded to 60.
  expect(sent()).toEqual([{ cmd: OPEN, typeId: 2, style: { left: 220, top: 60 } }]);
  GameCross.setVisible(false);
  expect(sent()).toEqual([{ cmd: CLOSE }]);

  node.destroy();
  GameCross.setVisible(true);
  expect([sent(), GameCross.isEmpty]).toEqual([[], true]);
});

test('a screen that closes at once is not measured', () => {
  const node = new Container();
  GameCross.create(node);
  GameCross.setVisible(true);
  // The node goes before its delayed measurement is due.
  node.destroy();
  Loop.step(0.2);
  expect(sent()).toEqual([]);
});
