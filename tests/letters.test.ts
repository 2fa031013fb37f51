import { expect, test } from 'vitest';
import type { BaseFacade } from '../src/economy/BaseFacade.ts';
import type { mgrAdv } from '../src/host/mgrAdv.ts';
import type { mgrPart } from '../src/people/heroine/mgrPart.ts';
import type { mgrStage } from '../src/people/story/mgrStage.ts';
import type { PanelStagePreviewDialog } from '../src/features/letters/PanelStagePreviewDialog.ts';
import type { PanelChangeCloth } from '../src/features/wardrobe/PanelChangeCloth.ts';
import type { StageSlot } from '../src/features/letters/StageSlot.ts';
import type { mgrGuide } from '../src/ui/lessons/mgrGuide.ts';
import type { PanelGuide } from '../src/ui/lessons/PanelGuide.ts';
import type { PanelBase } from '../src/ui/PanelBase.ts';
import type { PanelDialog } from '../src/ui/tips/PanelDialog.ts';
import type { PanelWarpWithAnim } from '../src/ui/curtain/PanelWarpWithAnim.ts';
import type { Label } from '../src/uikit/Label.ts';
import type { UiNode } from '../src/uikit/UiNode.ts';
import { holdBack } from './holdBack.ts';
import { Player } from './Player.ts';
import { resident } from './resident.ts';

const [GOLD, ENERGY, SOCKS] = [2, 3, 11012];
const MAP = 'PanelStageScene';
const PREVIEW = 'PanelStagePreviewDialog';
const STORY = 'PanelStoryScene';
const ROOM = 'PanelChangeCloth';
const CHOICE = 'PanelBianshenSelectDialog';
const SHOW = 'PanelStageBiansheng';
const RESULT = 'PanelStageSettlement';
const GOT = 'PanelPartGotDialog';
const NOTICE = 'PanelNetworkConnectTip';
/** What the first reader likes. */
const PRETTY = [11031, 11032, 11033, 11034, 11035];

async function comeHome() {
  const player = await Player.comeHome({ mgrRole: { natalRoleId: 2, unlockedRoleIds: [2] } });
  await player.closes('PanelWarpWithWhite');
  player.manager<typeof mgrGuide>('mgrGuide').endGuide();
  // The grand show is on offer, and nothing else.
  player.offerVideos('ad_settlement');
  const { mItem } = player.manager<typeof BaseFacade>('BaseFacade');
  return { player, mItem, letters: player.manager<typeof mgrStage>('mgrStage') };
}

/** The box of a letter, which must be on the screen. */
function boxOf(player: Player, letter: number) {
  const pages = player.see(MAP, 'CC_listStage').children[0].children as UiNode[];
  const boxes = pages.flatMap(({ children }) => children) as StageSlot[];
  const box = boxes.find(({ stageId, visible }) => visible && stageId === letter);
  if (!box) throw new Error(`nobody sees letter ${letter}`);
  return box;
}

/** From home to the talk before the first letter. */
async function beginLetter(player: Player) {
  await player.tap('PanelMain', 'CC_buttonStage');
  await player.opens(MAP);
  await player.closes('PanelMain');
  await player.tap(boxOf(player, 1));
  await player.tap(PREVIEW, 'CC_buttonStart');
  await player.opens(STORY);
}

function breakRoom({ game }: Player) {
  const { prototype } = game.findClass(ROOM) as typeof PanelChangeCloth;
  prototype.buildUi = () => {
    throw new Error('on purpose');
  };
}

test('She reads a letter, dresses for it, shows herself and gets her reward once, however fast one taps', async () => {
  const { player, mItem, letters } = await comeHome();
  for (const partId of PRETTY) mItem.addItem(partId, 1);
  player.manager<typeof mgrPart>('mgrPart').setLastClothes(PRETTY);
  const [energy, gold] = [ENERGY, GOLD].map((id) => mItem.getItemAmount(id));

  await player.tap('PanelMain', 'CC_buttonStage');
  await player.opens(MAP);
  await player.closes('PanelMain');
  await player.tap(boxOf(player, 2));
  expect(player.game.Director.findPanelByName(PREVIEW)).toBeUndefined();
  await player.tap(boxOf(player, 1));
  await player.opens(PREVIEW);
  const preview = player.game.Director.findPanelByName(PREVIEW) as PanelStagePreviewDialog;
  for (let i = 0; i < 3; i++) preview.on_click_buttonStart();
  await player.opens(STORY);
  expect(mItem.getItemAmount(ENERGY)).toBe(energy - 1);

  for (let line = 0; line < 5; line++) await player.tap(STORY, 'CC_buttonNext');
  expect(player.see<Label>(STORY, 'CC_labelContent').text).toContain('快，去换装！');
  await player.tap(STORY, 'CC_buttonNext');
  await player.opens(ROOM);
  await player.tap(ROOM, 'CC_buttonSummit');
  await player.opens(CHOICE);
  await player.tap(CHOICE, 'CC_buttonNormal');
  await player.opens(SHOW);
  expect(letters.getStageProgress()).toBe(0);

  await player.opens(RESULT);
  // A player who closes the game now has lost nothing.
  expect(player.saved('stage')).toMatchObject({ stageProgress: 1 });
  for (const reward of [SOCKS, GOLD]) {
    await player.until(() => {
      const dialog = player.game.Director.findPanelByName(GOT);
      return (dialog?.context as { itemId?: number })?.itemId === reward;
    });
    await player.tap(GOT, 'CC_buttonOk');
  }
  await player.opens(MAP);
  await player.closes(RESULT);
  expect(mItem.isOwned(SOCKS)).toBe(true);
  expect(mItem.getItemAmount(GOLD)).toBeGreaterThan(gold);
  expect(letters.getCurrentStageId()).toBe(2);
  await player.tap(boxOf(player, 2));
  await player.opens(PREVIEW);
  expect(player.errors).toEqual([]);
});

test.each([
  { left: 'on the map', known: [600] },
  { left: 'before her show', known: [600, 604] },
])('who closed the game $left is led through all of her first letter again', async ({ known }) => {
  const finishedGuideIds = [200, 300, 400, 500, 501, ...known];
  const player = await Player.comeHome({ ...resident, mgrGuide: { finishedGuideIds } });
  await player.tap('PanelMain', 'CC_buttonStage');
  await player.opens(MAP);
  await player.opens('PanelGuide');
  expect(player.find<PanelGuide>('PanelGuide').context.target).toBe(boxOf(player, 1));
});

test('A letter that was begun for a video does not speak of energy to a player who leaves', async () => {
  const { player, mItem } = await comeHome();
  mItem.setItem(ENERGY, 0);
  player.offerVideos('free_stage');
  await beginLetter(player);
  await player.tap(STORY, 'CC_buttonSkip');
  await player.opens(ROOM);
  await player.tap(ROOM, 'CC_buttonBack');
  await player.opens('PanelDialog');
  expect(player.find<PanelDialog>('PanelDialog').context.desc).toBe('是否退出关卡？');
});

test.each([
  { fault: 'the line is down', spoil: (player: Player) => player.cutLine(), isAsked: true },
  { fault: 'its layout is missing', spoil: (player: Player) => player.lose(/change_cloth/) },
  { fault: 'it breaks while it opens', spoil: breakRoom },
])(
  'When $fault, and no dressing room follows the talk, she gets home with her energy',
  async (on) => {
    const { player, mItem } = await comeHome();
    const energy = mItem.getItemAmount(ENERGY);
    await beginLetter(player);
    await player.wait(1);
    on.spoil(player);
    await player.tapTwice(STORY, 'CC_buttonSkip');
    expect(mItem.getItemAmount(ENERGY)).toBe(energy - 1);
    if (on.isAsked) {
      await player.opens(NOTICE);
      await player.tap(NOTICE, 'cc_buttonYes');
    }
    await player.opens('PanelMain');
    expect(mItem.getItemAmount(ENERGY)).toBe(energy);
  },
);

test('A letter that does not arrive may be tried again, also when nothing of the show can be loaded', async () => {
  const { player, mItem, letters } = await comeHome();
  const gold = mItem.getItemAmount(GOLD);
  player.lose(/gjjs|map05/);
  player.manager<typeof PanelWarpWithAnim>('PanelWarpWithAnim').warp(SHOW, { bNormal: false });
  await player.opens(RESULT);
  await player.opens(MAP);
  await player.closes(RESULT);
  expect([letters.getCurrentStageId(), mItem.getItemAmount(GOLD)]).toEqual([1, gold]);
});

test('A show that does not open on a bad line waits, paid as it is, while she goes on dressing', async () => {
  const { player } = await comeHome();
  await player.show(ROOM, { stageId: 1 });
  await player.tap(ROOM, 'CC_buttonSummit');
  await player.opens(CHOICE);
  await player.wait(1);
  const mend = player.cutLine();
  await player.tap(CHOICE, 'CC_buttonLuxury');
  await player.opens(NOTICE);
  await player.tap(NOTICE, 'cc_buttonYes');
  await player.closes(NOTICE);
  await player.wait(3);
  mend();
  await player.tap(ROOM, 'CC_buttonSummit');
  await player.opens(SHOW);
  expect(player.find<PanelBase>(SHOW).context).toEqual({ bNormal: false });
});

test('a player who has asked for the great show does not go without it while its video is on its way', async () => {
  const player = await Player.comeHome();
  player.manager<typeof mgrAdv>('mgrAdv').checkActive = () => true;
  const answer = holdBack(player, '/c/openAdv');
  await player.show(ROOM, { stageId: 1 });
  await player.tap(ROOM, 'CC_buttonSummit');
  await player.opens(CHOICE);
  await player.wait(1);
  await player.tap(CHOICE, 'CC_buttonLuxury');
  await player.tap(CHOICE, 'CC_buttonNormal');
  await player.wait(1.5);
  expect(answer()).toBe(1);
  await player.opens(SHOW);
  expect(player.find(SHOW)).toMatchObject({ context: { bNormal: false } });
});
