/*
 * Checks what the SDK draws over the game: the testers' panel, simulated ads and reference marks.
 * The code of taps is first fed to a checker of its own with a clock set by hand, then tapped on
 * the canvas with pointer events. From the second test on, all share the manager of `theSdk` and
 * one layer of the stage. Each therefore has to clear away what it has shown, or `shown` counts it
 * in the next test.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { Clock } from '../engine/Clock.ts';
import type { Container } from '../engine/nodes.ts';
import { Stage } from '../engine/Stage.ts';
import { CVModuleCheckerManager } from './CVModuleCheckerManager.ts';
import { sdkGame } from '../../tests/sdkGame.ts';
import { theSdk } from './theSdk.ts';
import { SDK_ROOT, type Zone } from './watchTaps.ts';

beforeAll(async () => {
  await Stage.start(0.1);
  sdkGame.start();
});

/** What the SDK shows, the newest last. */
const shown = () => (Stage.root.getChildByLabel(SDK_ROOT)?.children ?? []) as Container[];
/**
 * Takes a point of the stage and turns it into one of the page. Down and up at the same place make
 * one tap.
 */
const tap = (x: number, y: number) => {
  Stage.draw();
  for (const type of ['pointerdown', 'pointerup']) {
    const { x: clientX, y: clientY } = Stage.toPage({ x, y });
    const about = { clientX, clientY, isPrimary: true, bubbles: true, buttons: 1 };
    Stage.canvas.dispatchEvent(new PointerEvent(type, about));
  }
};

// A dot is a tap outside the corners, a blank a pause. Taps are 1 second apart, and a blank makes
// that 2.1, over the gap of 2, so the code begins again. A wrong letter in front spoils the code
// until a dot or a pause clears it.
test.each([
  { taps: 'lrrrlrrr', opens: true },
  { taps: 'rlrrrlrrr', opens: false },
  { taps: 'r.lrrrlrrr', opens: true },
  { taps: 'r lrrrlrrr', opens: true },
  { taps: 'lrrr lrrr', opens: false },
])('the taps "$taps" open the panel for testers: $opens', ({ taps, opens }) => {
  let now = 1e9;
  const clock = vi.spyOn(Clock, 'wall').mockImplementation(() => now);
  const checker = new CVModuleCheckerManager();
  const show = vi.spyOn(checker, 'showPanel').mockReturnValue();
  for (const letter of taps) {
    now += letter === ' ' ? 1.1 : 1;
    if (letter !== ' ') checker.onTouchSpecialArea((letter === '.' ? undefined : letter) as Zone);
  }
  expect(show).toHaveBeenCalledTimes(Number(opens));
  clock.mockRestore();
});

test('the panel opens by taps in the corners, shows what can be set, and takes no further taps', async () => {
  const { moduleCheckerManager: checker } = theSdk.manager;
  for (const zone of 'lrrrlrrr') tap(zone === 'l' ? 100 : Stage.width - 100, 200);
  // The views are fetched at the first use, so the panel comes some time after the last tap.
  await expect.poll(shown).toHaveLength(1);
  expect(checker.getItemText('labelPostDataMode')).toBe('当前数据上传模式:正式模式');
  checker.setItemText('console_lan_id', '192.168.1.20');
  expect(checker.getItemText('console_lan_id')).toBe('192.168.1.20');

  // Spied on only now, so the opening above is not counted.
  const open = vi.spyOn(checker, 'showPanel');
  for (const zone of 'lrrrlrrr') tap(zone === 'l' ? 4 : Stage.width - 4, 4);
  expect(open).not.toHaveBeenCalled();
  checker.closePanel();
  expect(shown()).toHaveLength(0);
});

test('one simulated ad of a kind at a time, and each tells once how it ended', async () => {
  const { moduleCheckerManager: checker } = theSdk.manager;
  const heard: string[] = [];
  const view = (name: string) => ({
    onShow: () => heard.push(`${name} shown`),
    onClick: () => heard.push(`${name} clicked`),
    onClose: () => heard.push(`${name} closed`),
    onError: (message: string) => heard.push(message),
  });
  // Closing when no ad is open must tell nobody anything.
  checker.closeNationInter();
  checker.showNationInter(view('first'));
  checker.showNationInter(view('second'));
  // The two entries are the first ad being shown and the second being refused. The refusal comes
  // through the `onError` of the second view, which hears nothing else.
  await expect.poll(() => heard).toHaveLength(2);
  tap(Stage.width / 2, Stage.height / 2 - 60);
  checker.closeNationInter();
  const refusal = '已经有 inter 正在展示中';
  expect(heard).toEqual(['first shown', refusal, 'first clicked', 'first closed']);
});

test('marks stay within the stage and replace each other by their names', () => {
  const { moduleCheckerManager: checker } = theSdk.manager;
  // The second mark has the same name, so it takes the place of the first and only the width of
  // 140 is left.
  for (const width of [50, 140]) checker.showReferenceRect('R', 0.97, 0.97, width, 70, 0.97, 0.97);
  const { left, right, top } = shown()[0].getBounds();
  expect(shown()).toHaveLength(1);
  // The point at 0.97 of the mark lies at 0.97 of the stage. To the right of it are 0.03 of the
  // stage, of which the mark covers 0.03 of its 140, so 0.03 of the difference stays free. The
  // same holds for the top with 70.
  expect([right - left, Stage.width - right, top]).toEqual([
    140,
    expect.closeTo(0.03 * (Stage.width - 140)),
    expect.closeTo(0.03 * (Stage.height - 70)),
  ]);
  checker.hideAllReferenceRects();
  expect(shown()).toHaveLength(0);
});
