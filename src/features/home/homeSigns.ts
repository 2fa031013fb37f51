import { mgrAdv } from '../../host/mgrAdv.ts';
import { mgrChannel } from '../../host/mgrChannel.ts';
import { mgrReview } from '../../host/mgrReview.ts';
import { mgrSdk } from '../../host/mgrSdk.ts';
import { cop_db } from '../../core/cop_db.ts';
import { SignState } from '../../core/SignState.ts';
import { mgrSign } from '../gifts/mgrSign.ts';
import { mgrTip } from '../../ui/mgrTip.ts';
import type { UiNode } from '../../uikit/UiNode.ts';
import type { DOORS } from './HomeDoors.ts';
import { isClosed, NEW_DOORS } from './isClosed.ts';
import { mgrSuit } from '../../people/mgrSuit.ts';

type Door = keyof typeof DOORS extends `CC_${infer Name}` ? Name : never;
type Buttons = Readonly<Record<Door | 'buttonGames' | 'buttonWelfare' | 'comChannels', UiNode>>;

const isOn = (flag: unknown) => Number(flag) === 1;
const isOnChannel = (...channels: string[]) => channels.includes(mgrSdk.h5_channel);

/** Buttons that are not for everybody, and when one sees them. */
const SHOWN: Partial<Record<Door, () => boolean>> = {
  buttonFindMe: () => isOn(cop_db.isSupportFindMinigames),
  buttonDouyinDesktop: () => false,
  buttonDouyinFollow: () =>
    isOn(cop_db.isSupportFollowOfficialAccount) &&
    isOn(cop_db.douyin_follow_switch) &&
    isOnChannel('douyin', 'cvsdkdemo'),
  buttonDouyinSmallProgram: () => isOn(cop_db.isSupportFindMinigames) && isOnChannel('douyin'),
  buttonAddShortcut: () => isOn(cop_db.isSupportInstallShortcut) && !mgrSdk.isInstallShortcut,
  buttonRewardMoreGame: () =>
    isOn(mgrSdk.getSubCop('b_reward_more_game')) && !isClosed('buttonRewardMoreGame'),
  buttonShare: () =>
    mgrChannel.canShare() && mgrChannel.getShareRewardAmount() > 0 && !isClosed('buttonShare'),
  buttonSupperEasy: () => isOn(cop_db.isJumpLeisureEnabled),
  // Luck decides once for each visit, so that the button does not flicker.
  buttonAdH5: () => isOn(cop_db.isShowUrlAdIcon) && mgrAdv.checkActive('cv_adv'),
  buttonMoreGame: () => isOn(cop_db.isCVMoreGame) && isOn(mgrSdk.getSubCop('b_more_game')),
  buttonMall: () => isOn(cop_db.isPayEnabled),
  buttonInvite: () => mgrReview.isShowInviteButton(),
  buttonActivity: () => cop_db.activity_list_version2.length > 0,
};
const CORNER = { x: 10, y: 10 };
/** From one button of the channel to the next. The others of home leave room for two, one below the other. */
const STEP = { x: 84, y: 96 };
const COLUMN = 2;
/** Nobody is at home behind these yet. */
const ASLEEP = { tint: '#d6cae6', alpha: 0.78 };
const AWAKE = { tint: '#fff', alpha: 1 };

/** Shows the buttons that are for this player, and a red dot where something waits for her. */
export function refreshSigns(home: Buttons) {
  for (const [name, isShown] of Object.entries(SHOWN)) home[name as Door].visible = isShown();
  lineUp(home.comChannels);
  for (const name of NEW_DOORS) Object.assign(home[name], isClosed(name) ? ASLEEP : AWAKE);

  const finished = Number(mgrSuit.hasSuitProgressFinish());
  const canSign = mgrSign.getState(mgrSign.getSignDay()) === SignState.canSign;
  const { buttonSuit, buttonGames, buttonSign, buttonWelfare, buttonRewardMoreGame } = home;
  for (const node of [buttonSuit, buttonGames]) mgrTip.showBadgeWithNumber(node, finished, CORNER);
  for (const node of [buttonSign, buttonWelfare]) {
    mgrTip.showBadgeWithNumber(node, Number(canSign), CORNER);
  }
  mgrTip.showBadgeWithNumber(buttonRewardMoreGame, 1, CORNER);
}

function lineUp({ children, width }: UiNode) {
  const shown = (children as UiNode[]).filter(({ visible }) => visible);
  shown.forEach((button, i) => {
    const [column, line] = [Math.floor(i / COLUMN), i % COLUMN];
    button.setXY(width / 2 + column * STEP.x, button.height / 2 + line * STEP.y);
  });
}
