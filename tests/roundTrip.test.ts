import { expect, test } from 'vitest';
import type { mgrGuide } from '../src/ui/lessons/mgrGuide.ts';
import { enterGame } from './fairyGame.ts';
import { Player } from './Player.ts';

const HOME = 'PanelMain';
const ACTIVITIES = 'PanelAcitvityListDialog';
const PREVIEWS: Record<string, string> = {
  CC_buttonCourse: 'PanelPreviewCourse',
  CC_buttonCheckModel: 'PanelPreviewTermCheck',
  CC_buttonMainRole: 'PanelPreviewRole',
  CC_buttonGuardFairy: 'PanelPreviewFairy',
};
/** Where one gets from home with one tap, or with another one on a preview. */
const PLACES = [
  ['CC_buttonCourse', 'PanelSchool'],
  ['CC_buttonMakeCloth', 'PanelMakeClothMain'],
  ['CC_buttonCheckModel', 'PanelCheckMain'],
  ['CC_buttonGarden', 'PanelGarden'],
  ['CC_buttonStage', 'PanelStageScene'],
  ['CC_buttonVote', 'PanelWeeklyCompetition'],
  ['CC_buttonFreeWear', 'PanelChangeCloth'],
  ['CC_buttonMainRole', 'PanelNatalRoleNew'],
  ['CC_buttonGuardFairy', 'PanelNatalFairy'],
];
/** What today's activities lead to, in their order. */
const FESTIVALS = ['PanelFlowerCelebrationBegin', 'PanelWonderlandTimeline', 'PanelGuessMain'];
const GAMES = [
  ['CC_buttonInteractionDate', 'PanelInteractionDateMain'],
  ['CC_buttonInteractionFlower', 'PanelInteractionBall'],
  ['CC_buttonInteractionPurify', 'PanelInteractionPurify'],
  ['CC_buttonInteractionMagic', 'PanelInteractionPractice'],
];

/** How the buttons are called that lead back, also through a film and a question whether one is sure. */
const WAYS_BACK = ['CC_buttonBack', 'CC_buttonClose', 'CC_buttonSkin', 'CC_buttonYes'];

async function goHome(player: Player) {
  const { layers2D } = player.game.Director;
  const top = () =>
    layers2D.flatMap(({ panels }) => panels).findLast(({ isClosing }) => !isClosing);
  const isHome = () => top()?.name === HOME && top()?.isLoaded;
  const wayBack = () =>
    WAYS_BACK.map((name) => top()?.getChildByLabel(name, true)).find((button) => button?.visible);
  while (!isHome()) {
    await player.until(() => isHome() || wayBack(), 'no way leads back');
    const [panel, button] = [top(), wayBack()];
    if (!button) continue;
    await player.wait(1);
    await player.tapTwice(button);
    await player.until(() => top() !== panel, `${panel?.name} does not let her go`);
  }
}

test('from home a player gets everywhere and back, and finds it as she has left it', async () => {
  const player = await Player.comeHome();
  await player.closes('PanelWarpWithWhite');
  // She has learned what there is to learn.
  player.manager<typeof mgrGuide>('mgrGuide').endGuide();
  const { Director, Sound } = player.game;
  const look = () => ({
    music: Sound['piece'],
    panels: Director.layers2D.flatMap(({ panels }) => panels.map(({ name }) => name)),
    errors: [...player.errors],
  });
  await player.hurry(4);
  const home = look();
  const comeBack = async (screen: string) => {
    await goHome(player);
    await player.hurry(4);
    expect(look(), `after ${screen}`).toEqual(home);
  };

  for (const [door, screen] of PLACES) {
    await player.tapTwice(HOME, door);
    const preview = PREVIEWS[door];
    if (preview) {
      await player.opens(preview);
      await player.tapTwice(preview, 'CC_buttonStart');
    }
    await player.opens(screen);
    await comeBack(screen);
  }
  for (const [place, screen] of FESTIVALS.entries()) {
    await player.tapTwice(HOME, 'CC_buttonActivity');
    await player.opens(ACTIVITIES);
    await player.wait(1);
    await player.tapTwice(player.cell(ACTIVITIES, 'CC_listActivity', place));
    await player.opens(screen);
    await comeBack(screen);
  }
  for (const [button, screen] of GAMES) {
    await enterGame(player, button, screen);
    await comeBack(screen);
  }
});
