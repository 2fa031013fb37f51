/*
 * Opens real dialogs through `Director` on a started stage and checks their buttons, callbacks and
 * New Year decoration. `ask` opens each one and lets half a second pass, since time moves here by
 * `Loop.skip`. Every test leaves its dialog closed, either by an answer or by `close(true)`.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { tap } from '../../../tests/tap.ts';
import { cop_db } from '../../core/cop_db.ts';
import { Loop } from '../../engine/Loop.ts';
import { Stage } from '../../engine/Stage.ts';
import { UiPackage } from '../../uikit/layout/UiPackage.ts';
import { Director } from '../Director.ts';
import { PanelDialog, type Prompt } from './PanelDialog.ts';

beforeAll(async () => {
  await Stage.start(0.1);
  await UiPackage.load('base');
  Director.init();
});

function ask(prompt: Prompt) {
  const dialog = Director.openPanel(PanelDialog, prompt);
  if (!dialog) throw new Error('there is no dialog');
  Loop.skip(0.5);
  return dialog;
}

test('a question without a refusal has one answer, and that stands in the middle', () => {
  // A `cancel` callback without `cancelText`: the text alone decides whether the button shows.
  const dialog = ask({ desc: '真棒！', cancel: vi.fn() });
  expect(dialog.buttonNo.visible).toBe(false);
  expect(dialog.buttonYes.localToGlobal().x).toBeCloseTo(Stage.width / 2);
  dialog.close(true);
});

test.each(['Yes', 'No'] as const)('%s is heard once, however often one taps', (answer) => {
  const [confirm, cancel] = [vi.fn(), vi.fn()];
  const dialog = ask({ desc: '卖掉吗？', confirm, cancel, confirmText: '好', cancelText: '不' });
  expect([dialog.buttonYes.title, dialog.buttonNo.title]).toEqual(['好', '不']);
  // The second tap comes with no time skipped, right after the first has called `close()`.
  for (let i = 0; i < 2; i++) tap(dialog[`button${answer}`]);
  Loop.skip(1);
  expect([confirm, cancel].map(({ mock }) => mock.calls.length)).toEqual(
    answer === 'Yes' ? [1, 0] : [0, 1],
  );
  expect(Director.findPanel(PanelDialog)).toBeUndefined();
});

test('at New Year knots swing at its sides', () => {
  cop_db.new_year = 1;
  const dialog = ask({ desc: '新年好！' });
  // Set back before the expectations, so that one that fails does not leave it on for later tests.
  cop_db.new_year = 0;
  Loop.skip(0.5);
  const { groupNewYear, newYearKnot1, newYearKnot2 } = dialog;
  expect(groupNewYear.visible).toBe(true);
  // A negative product means that the knots lean to opposite sides, and that neither hangs
  // straight.
  expect(newYearKnot1.angle * newYearKnot2.angle).toBeLessThan(0);
  dialog.close(true);
});
