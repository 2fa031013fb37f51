/*
 * Ties the channel's panels and services to buttons of the game. Each door says what a tap does in
 * `go` and when its button is there in `isShown`, mostly from switches in `cop_db` or `mgrSdk` and
 * from the channel's name. The feature also brings in `mgrTryGame`, which tells one of the buttons
 * whether a present is waiting, and a condition and a pop-up for the invitation to follow.
 */
import { cop_db } from '../../core/cop_db.ts';
import { mgrAdv } from '../../host/mgrAdv.ts';
import { mgrChannel } from '../../host/mgrChannel.ts';
import { mgrReview } from '../../host/mgrReview.ts';
import { mgrSdk } from '../../host/mgrSdk.ts';
import { enter } from '../../ui/curtain/enter.ts';
import { feature } from '../../ui/feature.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import type { Panels } from '../../ui/Panels.ts';
import { mgrTryGame } from './mgrTryGame.ts';

/**
 * Switches may come as numbers or as text: 1 and '1' are on, while 0, '2' and undefined, which
 * becomes NaN, are off.
 */
const isOn = (flag: unknown) => Number(flag) === 1;
const isOnChannel = (...channels: string[]) => channels.includes(mgrSdk.h5_channel);

/** How one finds the game again, by channel. */
const FIND_ME: Record<string, (keyof Panels)[] | undefined> = {
  baidu: ['PanelFindMeBaidu'],
  douyin: ['PanelFindMeDouyin'],
  toutiao: ['PanelFindMeToutiao'],
  weixin: ['PanelFindMeWeixin'],
  cvsdkdemo: ['PanelFindMeToutiao', 'PanelFindMeDouyin', 'PanelFindMeBaidu', 'PanelFindMeWeixin'],
};

/** What the shops and portals that the game is played in offer at home. */
export default feature({
  managers: [mgrTryGame],
  doors: {
    buttonShare: {
      opens: 'PanelShareDialog',
      go: () => enter.open('PanelShareDialog'),
      // Sharing has to be possible and also earn something; with a reward of 0 the button stays
      // away.
      isShown: () => mgrChannel.canShare() && mgrChannel.getShareRewardAmount() > 0,
    },
    buttonInvite: {
      opens: 'PanelPreviewIosInvite',
      go: () => enter.open('PanelPreviewIosInvite'),
      isShown: () => mgrReview.isShowInviteButton(),
    },
    buttonRewardMoreGame: {
      opens: 'PanelTryGame',
      go: () => enter.open('PanelTryGame'),
      isShown: () => isOn(mgrSdk.getSubCop('b_reward_more_game')),
      // Not a mere look: on a new day this call also sends a fresh request to the channel.
      isWaiting: () => mgrTryGame.isPresentWaiting(),
    },
    buttonFindMe: {
      go() {
        // Panels open in the order of the list, four of them for `cvsdkdemo`. A channel without an
        // entry opens none.
        for (const panel of FIND_ME[mgrSdk.h5_channel] ?? []) enter.open(panel);
      },
      isShown: () => isOn(cop_db.isSupportFindMinigames),
    },
    buttonDouyinDesktop: {
      go: () => enter.open('PanelAddToDesktopDouyin'),
      isShown: () => false,
    },
    buttonDouyinSmallProgram: {
      go: () => enter.open('PanelSmallProgramDouyin'),
      isShown: () => isOn(cop_db.isSupportFindMinigames) && isOnChannel('douyin'),
    },
    buttonDouyinFollow: {
      go: () => enter.open('PanelFollowDouyin'),
      // Does not ask for `followState`, so players who follow already can still open the panel,
      // which then gives them any clothes they lack.
      isShown: () =>
        isOn(cop_db.isSupportFollowOfficialAccount) &&
        isOn(cop_db.douyin_follow_switch) &&
        isOnChannel('douyin', 'cvsdkdemo'),
    },
    buttonAddShortcut: {
      go: () => mgrSdk.installShortcut(),
      // Goes away once `mgrSdk` notes the shortcut as installed.
      isShown: () => isOn(cop_db.isSupportInstallShortcut) && !mgrSdk.isInstallShortcut,
    },
    buttonSupperEasy: {
      go: () => mgrSdk.openMoreWonderful(),
      isShown: () => isOn(cop_db.isJumpLeisureEnabled),
    },
    buttonMoreGame: {
      go: () => mgrSdk.openCvMoreGame(),
      isShown: () => isOn(cop_db.isCVMoreGame) && isOn(mgrSdk.getSubCop('b_more_game')),
    },
    buttonAdH5: {
      go: () => void mgrAdv.dispatchAdv('cv_adv'),
      // Luck decides once for each visit, so that the button does not flicker.
      isShown: () => isOn(cop_db.isShowUrlAdIcon) && mgrAdv.checkActive('cv_adv'),
    },
  },
  conditions: {
    // Stricter than the button: it also needs that no lesson is running and that the player does
    // not follow yet. The 2 is the same value as `STRANGER` in PanelFollowDouyin.ts, so the two
    // must change together.
    isCanOpenFollow: () =>
      !mgrGuide.isGuiding() &&
      Boolean(cop_db.isSupportFollowOfficialAccount) &&
      cop_db.douyin_follow_switch !== 0 &&
      mgrSdk.followState === 2 &&
      isOnChannel('douyin', 'cvsdkdemo'),
  },
  popUps: { openFollow: { opens: 'PanelFollowDouyin' } },
});
