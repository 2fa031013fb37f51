/*
 * Covers how a player gets her fairies: the colour test, the check of its result, the show of the
 * fairy found, the contract, and the book of all fairies. Most tests start from a save and open
 * the panel in question directly, while the first one walks the whole way from home. What counts
 * is the saved mgrFairy record, where a fairy is first unlocked and becomes natalFairyId later,
 * through the contract. Handlers are called several times in a row where fast fingers could pay
 * twice or disturb a running step.
 */
import { expect, test } from 'vitest';
import type { PanelFairyIllustrateBook } from '../src/features/lake/PanelFairyIllustrateBook.ts';
import type { PanelNatalFairyAd } from '../src/features/lake/PanelNatalFairyAd.ts';
import type { PanelNatalFairyShow } from '../src/features/lake/PanelNatalFairyShow.ts';
import type { PanelNatalFairySwitch } from '../src/features/lake/PanelNatalFairySwitch.ts';
import type { PanelMain } from '../src/features/home/PanelMain.ts';
import type { mgrGuide } from '../src/ui/lessons/mgrGuide.ts';
import type { PanelGuide } from '../src/ui/lessons/PanelGuide.ts';
import type { Button } from '../src/uikit/Button.ts';
import type { Label } from '../src/uikit/Label.ts';
import type { Circumstances } from './GamePage.ts';
import { Player } from './Player.ts';
import { bag } from './resident.ts';

const BOOK = 'PanelFairyIllustrateBook';
const DIAMOND = 1;
const HEROINE = { natalRoleId: 2, unlockedRoleIds: [2] };
/** All lessons that begin at home. */
const LESSONS = [200, 300, 400, 500, 501, 600];
/**
 * The spot where the pack of the contract lies on the screen.
 */
const PACK = { x: 288, y: 430 };
const [TEST, CHECK, RESULT, CONTRACT, HOME] = [
  'PanelNatalFairy',
  'PanelNatalFairyAd',
  'PanelNatalFairyShow',
  'PanelNatalFairySwitch',
  'PanelMain',
] as const;

interface Fairies {
  natalFairyId: number;
  unlockedFairyIds: number[];
}
const fairiesOf = (player: Player) => player.saved<Fairies>('mgrFairy');

const comeHome = (save: object, circumstances?: Circumstances) =>
  Player.comeHome({ mgrRole: HEROINE, ...save }, circumstances);

test('a new player is led from home to her first fairy, who then lives there', async () => {
  // With 200 and 300 done, the lessons from 400 on are next, and these lead to the first fairy.
  const player = await comeHome({ mgrGuide: { finishedGuideIds: [200, 300] } });
  await player.tap(HOME, 'CC_buttonGuardFairy');
  await player.opens(TEST);
  for (const color of [1, 2, 3, 4, 5]) {
    await player.tap(TEST, `CC_buttonColor${color}`);
    await player.wait(1);
  }
  await player.opens(CHECK);
  await player.tap(CHECK, 'CC_buttonSure');
  await player.opens(RESULT);
  await player.wait(2.5);
  await player.tap(RESULT, 'CC_buttonSure');
  await player.opens(CONTRACT);
  // Opening the panel is not enough. The long frame below must fall into the contract after it has
  // begun.
  await player.until(() => player.find<PanelNatalFairySwitch>(CONTRACT)['hasBegun']);
  // The pack is still on its way when a slow phone shows its next picture.
  player.game.Loop.step(2);
  const guide = () => player.game.Director.findPanelByName('PanelGuide') as PanelGuide | undefined;
  // The guide is looked up anew each time, as it may close and open again between steps. Its mark
  // is of use once it points and is not on its way out.
  await player.until(() => guide()?.isPointing && !guide()?.isClosing);
  const mark = guide()!.context.target!;
  // Taps the middle of the mark, turned from its own coordinates into those of the screen.
  await player.tap(mark.toGlobal({ x: mark.width / 2, y: mark.height / 2 }));
  await player.opens(HOME);
  expect(fairiesOf(player)).toMatchObject({ natalFairyId: 1, unlockedFairyIds: [1] });
  expect(player.saved<{ finishedGuideIds: number[] }>('mgrGuide')?.finishedGuideIds).toEqual(
    expect.arrayContaining([400, 401, 402, 403, 404, 405, 410, 411, 412]),
  );
  await player.until(() => player.find<PanelMain>(HOME).fairyMain?.fairyId === 1);
  expect(player.errors).toEqual([]);
});

test('what is paid for is hers at once and costs once, however fast she taps', async () => {
  const player = await comeHome({
    mgrGuide: { finishedGuideIds: LESSONS },
    mgrFairy: { natalFairyId: 1, unlockedFairyIds: [1] },
    items_data: bag({ [DIAMOND]: 1000 }),
  });
  const diamonds = () => player.amountOf(DIAMOND);
  // The lesson of the lake waits for her. Only that of her first fairy makes presents.
  player.manager<typeof mgrGuide>('mgrGuide').startGuide(700);
  await player.show(CHECK, { colorIds: [2, 5, 2, 5, 2] });
  // The first call takes 400 of 1000 diamonds. The other two must take nothing, although 600 would
  // pay for one more.
  for (let i = 0; i < 3; i++) player.find<PanelNatalFairyAd>(CHECK).on_click_buttonBigDiamond();
  expect(diamonds()).toBe(600);

  await player.opens(RESULT);
  for (let i = 0; i < 3; i++) player.find<PanelNatalFairyShow>(RESULT).on_click_buttonBigDiamond();
  // Again 400 are gone, once. Fairy 3 is unlocked as soon as she is paid for, while fairy 1 stays
  // the natal one because no contract has been made yet.
  expect([diamonds(), fairiesOf(player)]).toMatchObject([
    200,
    { natalFairyId: 1, unlockedFairyIds: [1, 3] },
  ]);
  expect(player.errors).toEqual([]);
});

test('she neither pays for what her video is about to bring, nor misses it', async () => {
  const save = {
    mgrGuide: { finishedGuideIds: LESSONS },
    mgrFairy: { natalFairyId: 1, unlockedFairyIds: [1] },
    items_data: bag({ [DIAMOND]: 1000 }),
  };
  const player = await comeHome(save, { videoSeconds: 4 });
  player.manager<typeof mgrGuide>('mgrGuide').startGuide(700);
  await player.show(CHECK, { colorIds: [2, 5, 2, 5, 2] });
  const check = player.find<PanelNatalFairyAd>(CHECK);
  // The first call starts a video of 4 seconds. Buying and going back are tried while it runs, and
  // both must be without effect: the result opens and all 1000 diamonds are still there.
  check.on_click_buttonSure();
  check.on_click_buttonBigDiamond();
  check.on_click_buttonBack();
  await player.opens(RESULT);
  expect([player.amountOf(DIAMOND), player.errors]).toEqual([1000, []]);
});

test('a contract comes to its end without its files, also for a finger that never rests', async () => {
  const player = await comeHome({
    mgrGuide: { finishedGuideIds: LESSONS },
    mgrFairy: { natalFairyId: 1, unlockedFairyIds: [1] },
  });
  // Takes away models, pictures and sounds of the contract, so no step of it can rely on a file
  // having come.
  player.lose(/kabao|kp|map05|fairy_rose|dengchang|sounds/);
  await player.show(CONTRACT, { oldFairyId: 1, newFairyId: 3 });
  // The new fairy is unlocked at the start, so she is not lost if the contract breaks off. She
  // becomes the natal one by its end.
  expect(fairiesOf(player)).toMatchObject({ natalFairyId: 1, unlockedFairyIds: [1, 3] });
  for (let i = 0; i < 20; i++) await player.tap(PACK);
  await player.closes(CONTRACT);
  expect(fairiesOf(player)?.natalFairyId).toBe(3);
});

test('in the book she taps cards, one after the other, and sees who is hers', async () => {
  const player = await comeHome({
    mgrGuide: { finishedGuideIds: LESSONS },
    mgrFairy: { natalFairyId: 1, unlockedFairyIds: [1, 2] },
  });
  await player.show(BOOK);
  await player.wait(2);
  // A tablet shows ten cards at once, and each fairy is among them once, also where the ring ends.
  const { fairyIds } = player.find<PanelFairyIllustrateBook>(BOOK)['ring'];
  // Written twice in a row, the list shows what follows its end. With 12 ids, the last one at
  // place 11 is compared with places 12 to 20, which are the first nine again. Nine different
  // neighbours make ten different cards.
  const around = [...fairyIds, ...fairyIds];
  expect(fairyIds.filter((id, i) => around.slice(i + 1, i + 10).includes(id))).toEqual([]);

  // One card for each state: not unlocked, under contract, and unlocked without a contract. The
  // title of the button tells them apart.
  const cards = [
    { x: 288, y: 340, says: ['玫瑰精灵王', '去获得'] },
    { x: 90, y: 340, says: ['雏菊精灵王', '已签订'] },
    { x: 90, y: 640, says: ['郁金香精灵王', '签订契约'] },
  ];
  for (const { says, ...card } of cards) {
    await player.tap(card);
    await player.wait(1);
    const { text } = player.see<Label>(BOOK, 'CC_labelFairyName');
    expect([text, player.see<Button>(BOOK, 'CC_buttonSure').title]).toEqual(says);
    // The fairy who stands there stays, and so does the ring behind her.
    await player.drag({ x: 200, y: 0 }, { x: 200, y: 700 });
    // Back to the ring before the next card, since the points above are those of cards in the ring
    // at rest.
    await player.tap(BOOK, 'CC_buttonBack');
    await player.wait(1);
  }
  expect(player.errors).toEqual([]);
});
