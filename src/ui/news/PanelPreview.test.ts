/*
 * Runs the previews of all features against one made-up row per table, and checks where they lead
 * and what they report. The spies put panel names into `ways` and statistics into `events` and
 * open nothing. Both lists are emptied before each test, but the tables are filled only once.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { economy } from '../../../tests/economy.ts';
import { tap } from '../../../tests/tap.ts';
import { Global } from '../../core/Global.ts';
import { registerClass } from '../../core/requireModule.ts';
import { GameStatistics } from '../../economy/GameStatistics.ts';
import { loadFeatures } from '../../features.ts';
import { Loop } from '../../engine/Loop.ts';
import { Stage } from '../../engine/Stage.ts';
import { UiPackage } from '../../uikit/layout/UiPackage.ts';
import type { UiNode } from '../../uikit/UiNode.ts';
import { Director } from '../Director.ts';
import { isBuilt, previews } from '../feature.ts';
import type { PanelPreview } from './PanelPreview.ts';
import { panelNamed } from '../Panels.ts';
import { PanelWarpWithAnim } from '../curtain/PanelWarpWithAnim.ts';

const ways: unknown[] = [];
const events: unknown[] = [];

const tables = [
  'role',
  'fairy_tale',
  'course_class',
  'guess_guess_happy',
  'term_check_config',
  'flower_celebration_config',
  'make_cloth_config',
  'wonderlande_role_config',
];
/**
 * One row serves all the tables, so it carries the picture under four column names and the route
 * under two.
 */
const picture = {
  // One finds them in the lakes.
  routerId: 9,
  router: 10,
  previewPic: 'preview-guess',
  previewTexture: 'preview-guess',
  preveiwPicture: 'preview-guess',
  previewPicture: 'preview-guess',
};
const rows = Object.fromEntries(
  tables.map((name) => [`${name}_db`, { 1: { id: 1, gameResVersion: 1, ...picture } }]),
);

beforeAll(async () => {
  // Comes before `previews` is read below, since the features must have described themselves by
  // then.
  await loadFeatures();
  await Stage.start(0.1);
  await UiPackage.load('preview');
  economy.begin(rows);
  Director.init();
  for (const method of ['warp', 'open'] as const) {
    // Both methods write to the same list, so the tests see which panel is asked for, but not by
    // which of the two.
    vi.spyOn(PanelWarpWithAnim, method).mockImplementation((panel) => void ways.push(panel));
  }
  vi.spyOn(GameStatistics, 'statisCommonEvent').mockImplementation(
    (...event) => void events.push(event),
  );
  // These features are still on their way, and this is what others will see of them.
  const screens = Object.values(previews).map(({ opens }) => opens);
  // PanelTermBeginCheck is no preview's `opens`; a pop-up leads there, so it is added by name.
  for (const name of [...screens, 'PanelTermBeginCheck' as const]) {
    // What is built keeps its real class.
    if (isBuilt(name)) continue;
    registerClass(
      name,
      class {
        static sourceName = name;
      },
    );
  }
});

beforeEach(() => {
  Director.disposeAllPanel();
  ways.length = 0;
  events.length = 0;
});

// The number is the point that the button reports, together with a 1. Wonderland has none and must
// report nothing.
test.each([
  ['PanelPreviewRole', 'PanelNatalRoleNew', 62001],
  ['PanelPreviewFairy', 'PanelNatalFairy', 62002],
  ['PanelPreviewCourse', 'PanelSchool', 62003],
  ['PanelPreviewGuess', 'PanelGuessMain', 62005],
  ['PanelPreviewTermCheck', 'PanelCheckMain', 62007],
  ['PanelPreviewFlowerCelebration', 'PanelFlowerCelebrationBegin', 62008],
  ['PanelPreviewMakeCloth', 'PanelMakeClothMain', 62011],
  ['PanelPreviewWonderland', 'PanelWonderlandTimeline', undefined],
])('%s shows a picture and leads to %s', (name, way, event) => {
  const panel = Director.openPanel(panelNamed(name)) as PanelPreview;
  Loop.skip(0.5);
  expect(panel.loaderImage.texture.width).toBeGreaterThan(100);
  tap(panel.buttonStart);
  expect([ways, events]).toEqual([[way], event ? [[event, 1]] : []]);
});

test('a pop-up brings its own event, and leads to the check game itself', () => {
  const panel = Director.openPanel(panelNamed('PanelPreviewTermCheck'), {
    statisPoint: 7,
  }) as PanelPreview;
  Loop.skip(0.5);
  tap(panel.buttonStart);
  // The context's point is sent alone, in place of 62007 and its 1, and the way differs from
  // PanelCheckMain above.
  expect([ways, events]).toEqual([['PanelTermBeginCheck'], [[7]]]);
});

test("the tailor's picture leads there, too", () => {
  const panel = Director.openPanel(panelNamed('PanelPreviewMakeCloth')) as PanelPreview;
  Loop.skip(0.5);
  tap(panel.resNode.getChildByLabel('CC_comStage', true) as UiNode);
  // The picture has a point of its own, 62009, where the button reports 62011.
  expect([ways, events]).toEqual([['PanelMakeClothMain'], [[62009, 1]]]);
});

test('where nothing is new, nothing opens', () => {
  // The rows are not filled again before the next test, so this one has to stay last.
  economy.begin({});
  const tips: string[] = [];
  Global.registerListeners(tips, { UI_SHOW_TIP: (text) => tips.push(text) });
  for (const name in previews) Director.openPanel(panelNamed(name));
  // One tip for each of the eight previews.
  expect(tips).toHaveLength(8);
  expect(Director.getLayer().panels).toEqual([]);
});
