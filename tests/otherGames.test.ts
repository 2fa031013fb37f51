import { expect, test } from 'vitest';
import type { mgrSdk } from '../src/host/mgrSdk.ts';
import type { ViewBase } from '../src/ui/ViewBase.ts';
import type { List } from '../src/uikit/List.ts';
import type { Loader } from '../src/uikit/Loader.ts';
import { Player } from './Player.ts';

const DIAMOND = 1;
const GOLD = 2;
const GIFTS = [11245, 11174];
const [GAMES, GOT] = ['PanelTryGame', 'PanelPartGotDialog'] as const;

test('a look at another game pays once, however often she goes there', async () => {
  const player = await Player.comeHome();
  const before = player.amountOf(DIAMOND);
  const visit = async () => {
    await player.tap('PanelMain', 'CC_buttonRewardMoreGame');
    await player.opens(GAMES);
    const cell = player.cell(GAMES, 'CC_listGames', 3);
    const isReceived = cell.getChildByLabel('CC_imageGeted', true)?.visible;
    await player.tapTwice(cell);
    await player.closes(GAMES);
    return isReceived;
  };

  await player.tap('PanelMain', 'CC_buttonWelfare');
  expect(await visit()).toBe(false);
  await player.tap(GOT, 'CC_buttonOk');
  await player.closes(GOT);
  expect(await visit()).toBe(true);
  await player.wait(1);
  expect(player.amountOf(DIAMOND) - before).toBe(2);
  expect(player.errors).toEqual([]);
});

test('who follows the game gets its clothes once, and one share pays once', async () => {
  const player = await Player.comeHome();
  await player.show('PanelFollowDouyin');
  await player.tapTwice('PanelFollowDouyin', 'CC_buttonSure');
  await player.closes('PanelFollowDouyin');
  expect(GIFTS.map((part) => player.amountOf(part))).toEqual([1, 1]);
  for (const _ of GIFTS) {
    await player.opens(GOT);
    const dialog = player.find(GOT);
    await player.tap(GOT, 'CC_buttonOk');
    await player.until(() => dialog.destroyed);
  }
  await player.show('PanelFollowDouyin');
  expect(GIFTS.map((part) => player.amountOf(part))).toEqual([1, 1]);
  await player.tap('PanelFollowDouyin', 'CC_buttonClose');
  await player.closes('PanelFollowDouyin');

  const gold = player.amountOf(GOLD);
  await player.show('PanelRoleShareDialog', { bRole: true, roleId: 3 });
  await player.tapTwice('PanelRoleShareDialog', 'CC_buttonShare');
  await player.closes('PanelRoleShareDialog');
  expect(player.amountOf(GOLD) - gold).toBe(500);
  expect(player.shared).toEqual([{ title: '花信谷', url: expect.stringMatching(/^http.*\/$/) }]);
  expect(player.errors).toEqual([]);
});

test('the ways back show the picture of the channel, or else our own', async () => {
  const player = await Player.comeHome();
  const channel = player.manager<typeof mgrSdk>('mgrSdk');
  const picture = 'res/h5_games_res/common/jump_games/01.png';
  for (const [url, name] of [
    ['', 'PanelFindMeWeixin'],
    [picture, 'PanelFindMeToutiao'],
  ] as const) {
    channel.findmeImageUrl = url;
    await player.show(name);
    const shown = player.see<Loader>(name, 'CC_loaderIcon2').src;
    expect(shown).toBe(url || 'channel-phone-2');
    await player.tap(name, 'CC_buttonClose');
    await player.closes(name);
  }
  expect(player.errors).toEqual([]);
});

test('other games wave, pass by and wait in a drawer, where a table wants them', async () => {
  const player = await Player.comeHome();
  const hang = async (name: string, x: number, y: number) => {
    const View = player.game.findClass(name) as new () => ViewBase;
    const view = player.find('PanelMain').addChild(new View());
    view.create();
    await player.until(() => view.isLoaded && view.visible, `${name} does not show`);
    view.setXY(x, y);
    return view as ViewBase & { listGames: List; loaderIcon: Loader };
  };
  const single = await hang('ViewJumpGameSingle', 60, 600);
  expect(single.loaderIcon.src).toMatch(/jump_games/);
  const strip = await hang('ViewMoreGameBanner', 288, 700);
  const handle = await hang('ViewMoreGameLeft', 35, 480);
  await player.wait(5);
  expect(strip.listGames.offset).toBeGreaterThan(0);

  await player.tap(handle);
  await player.opens('PanelMoreGameLeft');
  expect(player.see<List>('PanelMoreGameLeft', 'CC_listGames').count).toBe(10);
  await player.tap('PanelMoreGameLeft', 'CC_buttonClose');
  await player.closes('PanelMoreGameLeft');
  expect(player.errors).toEqual([]);
});
