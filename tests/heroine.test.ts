import { expect, test } from 'vitest';
import type { mgrRole } from '../src/people/heroine/mgrRole.ts';
import type { Master } from '../src/people/heroine/Master.ts';
import type { UiNode } from '../src/uikit/UiNode.ts';
import { Player } from './Player.ts';

const SCREEN = 'PanelRoleSelect';
/** Cards lie from the last girl to the first. */
const cardOf = (player: Player, i: number) =>
  player.see(SCREEN, 'CC_compCardContainer').children[i] as UiNode;

test('A player who chooses a heroine is at home with her, however often she says yes', async () => {
  const player = await Player.open();
  await player.tap('PanelLoading', 'CC_buttonBg');
  await player.opens(SCREEN);
  await player.wait(2);
  const roles = player.manager<typeof mgrRole>('mgrRole');
  expect([player.see(SCREEN, 'CC_buttonBack').visible, roles.getNatalRoleId()]).toEqual([false, 0]);

  const [others, third] = [cardOf(player, 1), cardOf(player, 2)];
  await player.tap(third);
  await player.tap(SCREEN, 'CC_buttonOk');
  await player.tap(others);
  await player.tap(SCREEN, 'CC_buttonOk');
  await player.opens('PanelMain');
  await player.closes(SCREEN);
  await player.until(() => player.see('PanelMain', 'CC_buttonCallRole').visible);
  await player.wait(1);
  await player.tap('PanelMain', 'CC_buttonCallRole');
  expect(roles.getNatalRoleId()).toBe(3);
  expect(player.saved('mgrRole')).toMatchObject({ natalRoleId: 3, unlockedRoleIds: [3] });
  expect(player.errors).toEqual([]);
});

test('At home she answers quick taps, and is herself again; nobody gets lost on the way to others', async () => {
  const player = await Player.comeHome();
  const home = player.find<{ heroine: Master }>('PanelMain');
  const { heroine } = home;
  await player.until(() => !heroine.bLoading && heroine.isCurAnimationId('idle_01_idle_01'));
  for (const tap of ['clickHead', 'clickBody', 'clickFoot', 'clickHead'] as const) {
    heroine[tap]();
    await player.wait(0.15);
  }
  // Her gesture may still have to be fetched.
  await player.until(() => !heroine.isCurAnimationId('idle_01_idle_01'));
  await player.until(() => heroine.isCurAnimationId('idle_01_idle_01'));

  await player.tap('PanelMain', 'CC_buttonChangeRole');
  await player.opens(SCREEN);
  await player.wait(4.5);
  await player.tap(cardOf(player, 0));
  await player.tap(SCREEN, 'CC_buttonOk');
  await player.opens('PanelNatalRoleNew');
  expect(player.errors).toEqual([]);
});
