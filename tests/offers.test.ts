import { expect, test } from 'vitest';
import { SignState } from '../src/features/gifts/SignState.ts';
import type { mgrOnlineReward } from '../src/features/gifts/mgrOnlineReward.ts';
import type { mgrAdv } from '../src/host/mgrAdv.ts';
import type { mgrInteraction } from '../src/people/fairy/mgrInteraction.ts';
import type { mgrTip } from '../src/ui/tips/mgrTip.ts';
import type { List } from '../src/uikit/List.ts';
import type { Loader } from '../src/uikit/Loader.ts';
import type { UiNode } from '../src/uikit/UiNode.ts';
import { holdBack } from './holdBack.ts';
import { Player } from './Player.ts';
import { bag, learned, resident } from './resident.ts';

interface Offer {
  panel: string;
  open(player: Player): Promise<void>;
  /** What costs the video. */
  button: string | ((player: Player) => UiNode);
  /** For a player who would rather do without it. */
  leave: string;
  /** How much she has of what the video brings. */
  count(player: Player): number;
}

const QUESTION = 'PanelDialog';
const YOURS = '视频看完啦，奖励归你啦！';
const nothing = () => {};

/** How many different things she has. */
const kinds = (player: Player) => {
  const things = player.saved<Record<number, { amount: number }>>('items_data') ?? {};
  return Object.values(things).filter(({ amount }) => amount > 0).length;
};
const heroines = (player: Player) =>
  player.saved<{ unlockedRoleIds: number[] }>('mgrRole')?.unlockedRoleIds.length ?? 0;
const flowers = (player: Player) => {
  const { flowerStates = {} } = player.saved<{ flowerStates?: object }>('mgrSchool') ?? {};
  return Object.values(flowerStates).filter(Boolean).length;
};

const OFFERS: Offer[] = [
  {
    panel: 'PanelVideoFreeDiamond',
    open: (player) => player.show('PanelVideoFreeDiamond'),
    button: 'CC_buttonAdGet',
    leave: 'CC_buttonClose',
    count: (player) => player.amountOf(1) / 30,
  },
  {
    panel: 'PanelOnlineReward',
    open(player) {
      const presents = player.manager<typeof mgrOnlineReward>('mgrOnlineReward');
      presents.getState = () => SignState.canSign;
      presents.isFree = () => false;
      return player.show('PanelOnlineReward');
    },
    button: 'CC_buttonAdGet',
    leave: 'CC_buttonClose',
    count: (player) => player.amountOf(2) / 500,
  },
  {
    panel: 'PanelSeedDialog',
    open: (player) => player.show('PanelSeedDialog', { fSow: nothing, fFailed: nothing }),
    button: (player) => lastOf(player, 'PanelSeedDialog', 'CC_listSeed'),
    leave: 'CC_buttonClose',
    count: kinds,
  },
  {
    panel: 'PanelFlowerClass',
    open: (player) => player.show('PanelFlowerClass', {}),
    button: (player) => player.cell('PanelFlowerClass', 'CC_listParts', 4),
    leave: 'CC_buttonBack',
    count: flowers,
  },
  {
    panel: 'PanelNatalRoleShow',
    open: (player) => player.show('PanelNatalRoleShow', { roleId: 3 }),
    button: 'CC_buttonSure',
    leave: 'CC_buttonBack',
    count: heroines,
  },
  {
    panel: 'PanelCourseMusicSettlement',
    open: (player) => player.show('PanelCourseMusicSettlement', { endCallback: nothing }),
    button: 'CC_buttonAd',
    leave: 'CC_buttonClose',
    count: kinds,
  },
  {
    panel: 'PanelWonderlandReward',
    open: (player) =>
      player.show('PanelWonderlandReward', { rewardCoinCount: 100, fEndCallback: nothing }),
    button: 'CC_buttonGetRewardAd',
    leave: 'CC_buttonClose',
    count: kinds,
  },
  {
    panel: 'PanelTermCheckReward',
    open: (player) => player.show('PanelTermCheckReward', { endCallback: nothing }),
    button: 'CC_buttonAd',
    leave: 'CC_buttonGiveUP',
    count: kinds,
  },
];

/** She has to scroll there first. */
function lastOf(player: Player, panel: string, name: string) {
  const list = player.see<List>(panel, name);
  const last = list.count - 1;
  list.showItem(last);
  return player.cell(panel, name, last);
}

test.each(OFFERS)(
  'a video that was refused gives nothing, and one that comes when she has left gives it once: $panel',
  async ({ panel, open, button, leave, count }) => {
    const player = await Player.comeHome({
      ...resident,
      mgrGuide: learned(1300, 802, 1700),
      items_data: bag({ 1: 0, 2: 500 }),
    });
    const { Director, Global } = player.game;
    player.manager<typeof mgrAdv>('mgrAdv').checkActive = (name) => name !== 'extra_reward';
    const tips: string[] = [];
    Global.registerListeners(tips, { UI_SHOW_TIP: (text) => void tips.push(text) });
    const answer = holdBack(player, '/c/openAdv');
    const watch = () =>
      typeof button === 'string' ? player.tapTwice(panel, button) : player.tapTwice(button(player));
    await open(player);
    await player.wait(3);
    const before = count(player);

    await watch();
    expect(answer(false)).toBe(1);
    expect([count(player) - before, tips.at(-1)]).toEqual([0, '视频没有放完，这次没有奖励哦']);
    await watch();
    // It takes so long that she gives up.
    await player.wait(11);
    await player.tap(panel, leave);
    if (Director.findPanelByName(QUESTION)) await player.tap(QUESTION, 'CC_buttonYes');
    await player.wait(3);
    const complaints = player.errors.length;
    expect([count(player) - before, answer()]).toEqual([0, 1]);
    await player.until(() => count(player) > before);
    await player.wait(1);
    expect(count(player) - before).toBe(1);
    const isShown = player.manager<typeof mgrTip>('mgrTip').isShowingGotItem();
    expect(isShown || tips.at(-1) === YOURS).toBe(true);
    expect(player.errors.slice(complaints)).toEqual([]);
  },
);

test.each([
  { name: 'PanelVideoFreeDiamond', prizes: 2 },
  { name: 'PanelOnlineReward', prizes: 2 },
  // She is here already.
  { name: 'PanelNatalRoleShow', prizes: 1 },
])(
  'a player whose first video seemed lost, and who has watched two in the end, has $prizes: $name',
  async ({ name, prizes }) => {
    const { panel, open, button, count } = OFFERS.find((offer) => offer.panel === name)!;
    const player = await Player.comeHome({ ...resident, items_data: bag({ 1: 0, 2: 500 }) });
    player.offerVideos('free_diamond', 'online_reward', 'unlock_role');
    const answer = holdBack(player, '/c/openAdv');
    await open(player);
    await player.wait(3);
    const before = count(player);
    for (let videos = 0; videos < 2; videos++) {
      await player.tapTwice(panel, String(button));
      await player.wait(11);
    }
    expect(answer()).toBe(2);
    await player.wait(5);
    expect([count(player) - before, player.errors]).toEqual([prizes, []]);
  },
);

/** Offers for one moment: what costs the video, how one goes on without it, and the tag on the first. */
const MOMENTS = [
  {
    panel: 'PanelSchoolReward',
    buttons: ['CC_buttonGoOn', 'CC_buttonEnd', 'CC_imageAdYellowTag'],
    open: (player: Player, goOnCallBack: () => void, nextCallBack: () => void) =>
      player.show('PanelSchoolReward', { studentCount: 5, goOnCallBack, nextCallBack }),
  },
  {
    panel: 'PanelSuperShowDialog',
    buttons: ['CC_buttonStartSong', 'CC_buttonSwitch', 'CC_loaderAdTag'],
    open: (player: Player, sureCallback: () => void, cancelCallBack: () => void) => {
      const singer = { studentId: 2, isInTune: true };
      return player.show('PanelSuperShowDialog', { ...singer, sureCallback, cancelCallBack });
    },
  },
  {
    panel: 'PanelTermBeginRecheckDialog',
    buttons: ['CC_buttonGoOn', 'CC_buttonLetGo', 'CC_loaderAdTag'],
    open: (player: Player, forceCallback: () => void, cancleCallback: () => void) => {
      const child = { studentId: 1, bUseAded: false };
      return player.show('PanelTermBeginRecheckDialog', {
        ...child,
        forceCallback,
        cancleCallback,
      });
    },
  },
];

test.each(MOMENTS)(
  'a player who has gone on before her video came has the next one free, once: $panel',
  async ({ panel, buttons: [accept, refuse, tag], open }) => {
    const player = await Player.comeHome();
    player.manager<typeof mgrAdv>('mgrAdv').checkActive = () => true;
    const answer = holdBack(player, '/c/openAdv');
    const answers: string[] = [];
    const ask = async () => {
      await open(
        player,
        () => answers.push('yes'),
        () => answers.push('no'),
      );
      await player.wait(2);
    };
    await ask();
    await player.tap(panel, accept);
    await player.wait(11);
    await player.tap(panel, refuse);
    await player.closes(panel);
    expect(answer()).toBe(1);
    await player.until(() => player.saved('KEY_ADV_KEPT'));

    await ask();
    expect(player.see<Loader>(panel, tag).src).toBe('ui://base/icon_adv_free');
    await player.tapTwice(panel, accept);
    await player.closes(panel);
    expect([answers, answer()]).toEqual([['no', 'yes'], 0]);

    await ask();
    await player.tap(panel, accept);
    expect([answers.length, answer()]).toEqual([2, 1]);
  },
);

test.each([
  {
    panel: 'PanelDrawSuit',
    open: (player: Player) => player.show('PanelDrawSuit'),
    buttons: ['CC_buttonSure', 'CC_buttonBigDiamond'],
  },
  {
    panel: 'PanelInteractionTipDialog',
    open: (player: Player) => player.show('PanelInteractionTipDialog', { funName: 'date' }),
    buttons: ['CC_buttonAd', 'CC_buttonDiamond'],
  },
  {
    panel: 'PanelNatalRoleShow',
    open: (player: Player) => player.show('PanelNatalRoleShow', { roleId: 3 }),
    buttons: ['CC_buttonSure', 'CC_buttonBigDiamond'],
  },
])(
  'an impatient player pays nothing else while her video is on its way: $panel',
  async ({ panel, open, buttons: [video, price] }) => {
    const items_data = bag({ 1: 5000, 2: 5000 });
    const player = await Player.comeHome({ ...resident, items_data });
    player.offerVideos('extract_part', 'free_interaction', 'unlock_role');
    player.manager<typeof mgrInteraction>('mgrInteraction').getLeftCount = () => 0;
    const answer = holdBack(player, '/c/openAdv');
    await open(player);
    await player.wait(3);
    await player.tap(panel, video);
    await player.tapTwice(panel, price);
    expect([1, 2].map((id) => player.amountOf(id))).toEqual([5000, 5000]);
    expect(answer()).toBe(1);
  },
);
