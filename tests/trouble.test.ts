import { expect, test, vi } from 'vitest';
import type { BaseFacade } from '../src/economy/BaseFacade.ts';
import type { PanelInteractionDateMain } from '../src/features/date/PanelInteractionDateMain.ts';
import type { mgrPlant } from '../src/features/garden/mgrPlant.ts';
import type { PanelGarden } from '../src/features/garden/PanelGarden.ts';
import type { mgrAdv } from '../src/host/mgrAdv.ts';
import type { PanelFlowerClass } from '../src/features/school/PanelFlowerClass.ts';
import type { mgrInteraction } from '../src/people/fairy/mgrInteraction.ts';
import type { mgrSchool } from '../src/people/pupil/mgrSchool.ts';
import type { PanelBase } from '../src/ui/PanelBase.ts';
import type { List } from '../src/uikit/List.ts';
import { collect, comeHome, enterGame, goldOf } from './fairyGame.ts';
import { MONDAY } from './economy.ts';
import { holdBack } from './holdBack.ts';
import { Player } from './Player.ts';
import { learned, resident } from './resident.ts';

const NOTICE = 'PanelNetworkConnectTip';

/** The page in which the game runs. */
function pageOf(player: Player) {
  const { defaultView } = player.game.Stage.canvas.ownerDocument;
  if (!defaultView) throw new Error('the game has no page');
  return defaultView;
}

test('when the line is down the player hears it behind the curtain, goes back, and comes again later', async () => {
  const player = await Player.comeHome();
  // Her buttons have come by then.
  await player.tap('PanelMain', 'CC_buttonGames');
  const mend = player.cutLine();
  await player.tap('PanelMain', 'CC_buttonGarden');
  await player.opens(NOTICE);
  await player.tap(NOTICE, 'cc_buttonYes');
  await player.closes(NOTICE);
  await player.tap('PanelMain', 'CC_buttonFreeWear');
  await player.opens(NOTICE);
  mend();
  await player.opens('PanelChangeCloth');
  await player.closes(NOTICE);
});

/** Each of these buttons leads to a screen with a layout of its own. */
const DOORS = {
  CC_buttonGarden: 'PanelGarden',
  CC_buttonFreeWear: 'PanelChangeCloth',
  CC_buttonStage: 'PanelStageScene',
  CC_buttonVote: 'PanelWeeklyCompetition',
  CC_buttonMakeCloth: 'PanelMakeClothMain',
  CC_buttonCourse: 'PanelPreviewCourse',
};

test.each(['lose', 'hang'] as const)(
  'when she hears that a door does not open, the next tap opens it: %s',
  async (trouble) => {
    const player = await comeHome({ mgrGuide: learned(1300, 1900) });
    const { Director, Global } = player.game;
    const heard = vi.fn();
    Global.registerListeners({}, { UI_SHOW_TIP: heard });
    for (const [door, screen] of Object.entries(DOORS)) {
      const mend = player[trouble](/uipkg/);
      heard.mockClear();
      await player.tap('PanelMain', door);
      if (trouble === 'lose') await player.until(() => heard.mock.calls.length);
      else {
        await player.opens(NOTICE);
        await player.tap(NOTICE, 'cc_buttonYes');
      }
      mend();
      await player.tap('PanelMain', door);
      await player.opens(screen);
      Director.openPanelWithClearLayer('PanelMain', {});
      await player.closes(screen);
      await player.wait(2);
    }
  },
);

test.each([
  { game: 'magic', button: 'CC_buttonInteractionMagic' },
  { game: 'date', button: 'CC_buttonInteractionDate' },
] as const)('a game that does not arrive costs no try: $game', async ({ game, button }) => {
  const door = 'PanelInteractionTipDialog';
  const player = await comeHome();
  const record = player.manager<typeof mgrInteraction>('mgrInteraction');
  const tries = record.getLeftCount(game);
  await player.tap('PanelMain', 'CC_buttonInteraction');
  await player.wait(1);
  await player.tap('PanelMain', button);
  await player.opens(door);
  await player.wait(1);
  player.cutLine();
  await player.tap(door, 'CC_buttonAd');
  expect(record.getLeftCount(game)).toBe(tries - 1);
  await player.opens(NOTICE);
  await player.tap(NOTICE, 'cc_buttonYes');
  await player.until(() => record.getLeftCount(game) === tries);
  await player.wait(5);
  expect(record.getLeftCount(game)).toBe(tries);
});

test.each([
  { lesson: 'flowers', classId: 1, card: 2 },
  { lesson: 'singing', classId: 4, card: 1 },
])('a class that does not arrive costs no lesson: $lesson', async ({ classId, card }) => {
  const finishedGuideIds = [...resident.mgrGuide.finishedGuideIds, 1300, 802, 1700];
  const player = await Player.comeHome({ ...resident, mgrGuide: { finishedGuideIds } });
  await player.show('PanelSchool', {});
  const left = () => player.manager<typeof mgrSchool>('mgrSchool').getClassState(classId)?.count;
  const lessons = left() ?? 0;
  await player.tap('PanelSchool', 'CC_buttonHelp');
  await player.opens('PanelClassList');
  await player.wait(1);
  player.cutLine();
  const cards = player.see<List>('PanelClassList', 'CC_listCards');
  await player.tap(cards.cellAt(card) ?? cards);
  await player.opens(NOTICE);
  expect(left()).toBe(lessons - 1);
  await player.tap(NOTICE, 'cc_buttonYes');
  await player.until(() => left() === lessons);
});

test('a class whose screen breaks while it opens costs no lesson, and the school goes on', async () => {
  const flowers = 1;
  const player = await Player.comeHome({ ...resident, mgrGuide: learned(1300, 802) });
  await player.show('PanelSchool', {});
  const left = () => player.manager<typeof mgrSchool>('mgrSchool').getClassState(flowers)?.count;
  const lessons = left() ?? 0;
  const { prototype } = player.game.findClass('PanelFlowerClass') as typeof PanelFlowerClass;
  prototype.buildUi = () => {
    throw new Error('on purpose');
  };
  await player.tap('PanelSchool', 'CC_buttonHelp');
  await player.opens('PanelClassList');
  await player.tap(player.cell('PanelClassList', 'CC_listCards', 2));
  await player.until(() => left() === lessons - 1);
  await player.until(() => left() === lessons);
  await player.tap('PanelSchool', 'CC_buttonHelp');
  await player.opens('PanelClassList');
  expect(left()).toBe(lessons);
});

test.each([
  { what: 'a payment', cmd: '/c/openPay', button: 'CC_buttonBuy', gain: 12000 },
  { what: 'a video', cmd: '/c/openAdv', button: 'CC_buttonAdGet', gain: 600 },
] as const)(
  '$what that takes its time is asked for once, and pays when its screen has closed',
  async (of) => {
    const offer = 'PanelVideoFreeGold';
    const gold = 2;
    const player = await Player.comeHome();
    const { mItem } = player.manager<typeof BaseFacade>('BaseFacade');
    const before = mItem.getItemAmount(gold);
    const answer = holdBack(player, of.cmd);
    await player.show(offer);
    await player.wait(1);
    for (let taps = 0; taps < 2; taps++) await player.tapTwice(offer, of.button);
    await player.wait(12);
    await player.tap(offer, 'CC_buttonClose');
    await player.closes(offer);
    await player.wait(3);
    expect(mItem.getItemAmount(gold)).toBe(before);
    expect(answer()).toBe(1);
    await player.opens('PanelPartGotDialog');
    expect(mItem.getItemAmount(gold)).toBe(before + of.gain);
  },
);

test('a video for another lesson gives one, though the timetable was closed and opened again', async () => {
  const quiz = 3;
  const classStates = { [quiz]: { classId: quiz, advCount: 0, count: 0 } };
  const player = await Player.comeHome({
    ...resident,
    mgrGuide: learned(1300, 802),
    mgrSchool: { lastDailyRefreshTime: MONDAY, classStates },
  });
  player.offerVideos('add_class_count');
  const left = () => player.manager<typeof mgrSchool>('mgrSchool').getClassState(quiz)?.count;
  const answer = holdBack(player, '/c/openAdv');
  await player.show('PanelSchool', {});
  await player.tap('PanelSchool', 'CC_buttonHelp');
  await player.opens('PanelClassList');
  await player.tap(player.cell('PanelClassList', 'CC_listCards', 0));
  await player.wait(1);
  await player.tap('PanelClassList', 'CC_buttonBack');
  await player.closes('PanelClassList');
  await player.tap('PanelSchool', 'CC_buttonHelp');
  await player.opens('PanelClassList');
  expect([left(), answer()]).toEqual([0, 1]);
  await player.until(left);
  expect(left()).toBe(1);
  // The timetable has heard of it, and the lesson costs no second video.
  await player.tap(player.cell('PanelClassList', 'CC_listCards', 0));
  await player.closes('PanelClassList');
  expect(left()).toBe(0);
});

test('a video for a flower brings it at home, too, and nothing grows in a garden that has gone', async () => {
  const garden = 'PanelGarden';
  // The offer stands longer than its three seconds, until she has tapped on it.
  const offered = { state: 5, seedId: 301, plantId: 3011, startTime: MONDAY, duration: 1e6 };
  const player = await Player.comeHome({
    ...resident,
    mgrGuide: learned(504),
    mgrPlant: { plantState: { 1: offered } },
  });
  const plants = player.manager<typeof mgrPlant>('mgrPlant');
  const stage = () => plants.getPlantStateBySoilId(1)?.state;
  const answer = holdBack(player, '/c/openAdv');
  await player.show(garden);
  const panel = player.find<PanelGarden>(garden);
  await player.until(() => panel.allSoils.length);
  const [soil] = panel.allSoils;
  panel.operateSoil(1);
  await player.tap(garden, 'CC_buttonBack');
  await player.closes(garden);
  await player.hurry(130);
  expect([soil.destroyed, stage(), answer()]).toEqual([true, 5, 1]);
  await player.until(() => stage() === 4);
  expect([soil.children.length, player.errors]).toEqual([0, []]);
});

test('a video that wins a game also pays a player who wants to leave while it is on its way', async () => {
  const [game, best] = ['PanelInteractionDateMain', 520];
  const player = await comeHome();
  const gold = goldOf(player);
  await enterGame(player, 'CC_buttonInteractionDate', game);
  const answer = holdBack(player, '/c/openAdv');
  // Luck offers it from now on.
  const row = player.manager<typeof mgrAdv>('mgrAdv').getAdvDb('one_key_finish_game');
  Object.assign(row ?? {}, { defaultRate: 100 });
  player.find<PanelInteractionDateMain>(game).on_click_buttonOneKeyFinish();
  await player.tap(game, 'CC_buttonBack');
  await player.opens('PanelDialog');
  await player.tap('PanelDialog', 'CC_buttonYes');
  await player.closes('PanelDialog');
  await player.wait(1);
  answer();
  await collect(player, game);
  expect(goldOf(player)).toBe(gold + best);
});

test('a great show whose video ends late waits until she has chosen her clothes', async () => {
  const [room, question] = ['PanelChangeCloth', 'PanelBianshenSelectDialog'] as const;
  const player = await Player.comeHome();
  player.manager<typeof mgrAdv>('mgrAdv').checkActive = () => true;
  const answer = holdBack(player, '/c/openAdv');
  await player.show(room, { stageId: 1 });
  await player.tap(room, 'CC_buttonSummit');
  await player.opens(question);
  await player.tap(question, 'CC_buttonLuxury');
  await player.tap(question, 'CC_buttonClose');
  await player.closes(question);
  answer();
  await player.wait(2);
  await player.tap(room, 'CC_buttonSummit');
  await player.opens('PanelStageBiansheng');
  expect(player.find<PanelBase>('PanelStageBiansheng').context).toEqual({ bNormal: false });
});

test('a great show whose video ends when the letter is on its way is for the next letter', async () => {
  const [room, question] = ['PanelChangeCloth', 'PanelBianshenSelectDialog'] as const;
  const player = await Player.comeHome();
  player.manager<typeof mgrAdv>('mgrAdv').checkActive = () => true;
  const answer = holdBack(player, '/c/openAdv');
  const choose = async (button: string) => {
    await player.tap(room, 'CC_buttonSummit');
    await player.opens(question);
    await player.tapTwice(question, button);
  };
  await player.show(room, { stageId: 1 });
  await choose('CC_buttonLuxury');
  await player.wait(11);
  await player.tap(question, 'CC_buttonNormal');
  await player.closes(room);
  expect(answer()).toBe(1);
  await player.until(() => player.saved('KEY_ADV_KEPT'));
  await player.show(room, { stageId: 1 });
  await choose('CC_buttonLuxury');
  await player.closes(room);
  expect(player.find<PanelBase>('PanelStageBiansheng').context).toEqual({ bNormal: false });
  expect(answer()).toBe(0);
});

test('a window hears at once that the game goes on in another one, and keeps nothing any more', async () => {
  const player = await Player.comeHome();
  await player.wait(1.5);
  const [key] = Object.keys(localStorage).filter((name) => /^record_game\d+$/.test(name));
  const newer = JSON.stringify({ ...JSON.parse(localStorage[key]), another: 1 });
  localStorage.setItem(key, newer);
  await player.opens('PanelDialog');
  player.manager<typeof BaseFacade>('BaseFacade').mItem.addItem(1, 600);
  await player.wait(1.5);
  expect(localStorage[key]).toBe(newer);
});

test('a device without room for her progress says so, and says when it has some again', async () => {
  const player = await Player.open(resident);
  const { Storage } = pageOf(player) as unknown as { Storage: typeof globalThis.Storage };
  const { setItem } = Storage.prototype;
  Storage.prototype.setItem = () => {
    throw new Error('full');
  };
  await player.tap('PanelLoading', 'CC_buttonBg');
  await player.opens('PanelMain');
  await player.opens('PanelDialog');
  await player.tap('PanelDialog', 'CC_buttonYes');
  Storage.prototype.setItem = setItem;
  await player.wait(1.5);
  expect(Object.keys(localStorage).join()).toContain('record_game');
});
