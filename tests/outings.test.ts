import { expect, test, vi } from 'vitest';
import type { PanelInteractionDateMain } from '../src/features/date/PanelInteractionDateMain.ts';
import type { mgrAdv } from '../src/host/mgrAdv.ts';
import type { mgrInteraction } from '../src/people/fairy/mgrInteraction.ts';
import type { mgrGuide } from '../src/ui/lessons/mgrGuide.ts';
import { STAGE } from '../src/engine/fit.ts';
import type { Label } from '../src/uikit/Label.ts';
import type { Loader } from '../src/uikit/Loader.ts';
import type { UiNode } from '../src/uikit/UiNode.ts';
import { collect, comeHome, enterGame, goldOf } from './fairyGame.ts';
import type { Player } from './Player.ts';
import { learned } from './resident.ts';

const HOME = 'PanelMain';
const BUTTON = 'CC_buttonInteractionDate';
const BEGIN = 'PanelInteractionDateMain';
const DRESSING = 'PanelInteractionDate';
const LESSON = 1000;
const OPTIONS = ['CC_buttonOptionLeft', 'CC_buttonOptionRight'];
/** What an outing pays, by the number of right choices. */
const REWARDS = [150, 220, 300, 400, 520];

const grown = { mgrGuide: learned(LESSON) };

const triesOf = (player: Player) =>
  player.manager<typeof mgrInteraction>('mgrInteraction').getLeftCount('date');

async function setOut(player: Player) {
  await enterGame(player, BUTTON, BEGIN);
  await player.tap(BEGIN, 'CC_buttonStart');
  await player.opens(DRESSING);
}

const isOffered = (option: UiNode) => {
  const { x } = option.toGlobal({ x: option.width / 2, y: 0 });
  return option.visible && x > 0 && x < STAGE.width;
};

/** Looks at the signs, and taps what the neighbour would like to see, or the other thing. */
async function choose(player: Player, isRight: boolean, tap: 'tap' | 'tapTwice' = 'tap') {
  const options = OPTIONS.map((name) => player.see(DRESSING, name));
  await player.until(() => options.every(isOffered));
  const wish = player.see<Label>(DRESSING, 'CC_labelStoryDesc').text;
  const sign = /src='([^']+)'/.exec(wish)?.[1] ?? '';
  const fits = (option: UiNode) =>
    (option.getChildrenByLabel('CC_spriteIcon', true) as Loader[]).some(({ src }) => src === sign);
  const option = options.find((one) => fits(one) === isRight);
  if (!option) throw new Error(`nothing there ${isRight ? 'has' : 'lacks'} ${sign}`);
  await player[tap](option);
  await player.until(() => !isOffered(option));
}

test.each([
  { right: 4, tap: 'tap' },
  { right: 3, tap: 'tapTwice' },
] as const)(
  '$right right choices are paid once, and the neighbour says what he thinks',
  async (it) => {
    const player = await comeHome(grown);
    const [gold, tries] = [goldOf(player), triesOf(player)];
    await setOut(player);
    for (let i = 0; i < 4; i++) await choose(player, i < it.right, it.tap);

    await player.closes(DRESSING);
    await player.until(() => player.see(BEGIN, 'CC_compRightDialog').visible);
    // She has it before he has told her.
    expect([goldOf(player), triesOf(player)]).toEqual([gold + REWARDS[it.right], tries - 1]);
    await collect(player, BEGIN);
    expect(goldOf(player)).toBe(gold + REWARDS[it.right]);
    expect(player.errors).toEqual([]);
  },
);

test('A player who leaves in the middle gets nothing, and is shown again how it goes', async () => {
  const player = await comeHome();
  const gold = goldOf(player);
  const guide = player.manager<typeof mgrGuide>('mgrGuide');
  await setOut(player);
  await player.until(() => guide.curExecutingGuideId === LESSON);
  // For so long a lesson keeps her from all else.
  await player.wait(1);
  player.find<{ on_click_buttonBack(): void }>(DRESSING).on_click_buttonBack();
  await player.opens('PanelDialog');
  await player.tap('PanelDialog', 'CC_buttonYes');
  await player.opens(HOME);
  await player.closes(DRESSING);
  expect([goldOf(player), guide.isFinished(LESSON)]).toEqual([gold, false]);

  await player.wait(8);
  await setOut(player);
  await player.until(() => guide.curExecutingGuideId === LESSON);
  await choose(player, true);
  expect(guide.isFinished(LESSON)).toBe(true);
  await choose(player, false);
  expect(player.errors).toEqual([]);
});

test('If the neighbour does not arrive, the player is paid for her choices all the same', async () => {
  const player = await comeHome(grown);
  const gold = goldOf(player);
  await setOut(player);
  player.cutLine();
  for (let i = 0; i < 4; i++) await choose(player, true);
  await player.opens('PanelNetworkConnectTip');
  await player.tap('PanelNetworkConnectTip', 'cc_buttonYes');
  await player.opens(HOME);
  expect(goldOf(player)).toBe(gold + REWARDS[4]);
});

test('A video that finishes an outing at once does so once, and the neighbour likes everything', async () => {
  const player = await comeHome(grown);
  const gold = goldOf(player);
  await enterGame(player, BUTTON, BEGIN);
  const offers = player.manager<typeof mgrAdv>('mgrAdv');
  const watch = vi.spyOn(offers, 'watch').mockReturnValue(true);
  player.find<PanelInteractionDateMain>(BEGIN).on_click_buttonOneKeyFinish();
  const [, , pay] = watch.mock.calls[0];
  for (let i = 0; i < 2; i++) pay();
  expect(player.see<Label>(BEGIN, 'CC_labelTargetContent').text).toBe('选好4/4件');
  await collect(player, BEGIN);
  expect(goldOf(player)).toBe(gold + REWARDS[4]);
  expect(player.errors).toEqual([]);
});
