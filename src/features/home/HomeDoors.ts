import { mgrAdv } from '../../host/mgrAdv.ts';
import { mgrSdk } from '../../host/mgrSdk.ts';
import { mgrFairy } from '../../people/mgrFairy.ts';
import { Director } from '../../ui/Director.ts';
import { mgrGuide } from '../../ui/mgrGuide.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import { withName } from '../../ui/withName.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { enter, sayClosed } from '../../ui/enter.ts';
import type { SkyGame } from '../../people/HomeCamera.ts';
import { isClosed } from './isClosed.ts';

/** The buttons of home that lead somewhere else. */
export const DOORS = {
  CC_buttonGuardFairy: ScaleButton,
  CC_buttonActivity: ScaleButton,
  CC_buttonMainRole: ScaleButton,
  CC_buttonRank: ScaleButton,
  CC_buttonIllustrabook: ScaleButton,
  CC_buttonSuit: ScaleButton,
  CC_buttonSetting: ScaleButton,
  CC_buttonSign: ScaleButton,
  CC_buttonExtractCloth: ScaleButton,
  CC_buttonRewardMoreGame: ScaleButton,
  CC_buttonMall: ScaleButton,
  CC_buttonInteractionMagic: ScaleButton,
  CC_buttonInteractionPurify: ScaleButton,
  CC_buttonInteractionDate: ScaleButton,
  CC_buttonInteractionFlower: ScaleButton,
  CC_buttonMoreGame: ScaleButton,
  CC_buttonAdH5: ScaleButton,
  CC_buttonSupperEasy: ScaleButton,
  CC_buttonFindMe: ScaleButton,
  CC_buttonShare: ScaleButton,
  CC_buttonInvite: ScaleButton,
  CC_buttonDouyinDesktop: ScaleButton,
  CC_buttonDouyinSmallProgram: ScaleButton,
  CC_buttonDouyinFollow: ScaleButton,
  CC_buttonAddShortcut: ScaleButton,
  CC_buttonMakeCloth: ScaleButton,
  CC_buttonCheckModel: ScaleButton,
  CC_buttonChangeRole: ScaleButton,
  CC_buttonFreeWear: ScaleButton,
  CC_buttonVote: ScaleButton,
  CC_buttonStage: ScaleButton,
  CC_buttonGarden: ScaleButton,
  CC_buttonCourse: ScaleButton,
};

/** How one finds the game again, by channel. */
const FIND_ME: Record<string, string[] | undefined> = {
  baidu: ['PanelFindMeBaidu'],
  douyin: ['PanelFindMeDouyin'],
  toutiao: ['PanelFindMeToutiao'],
  weixin: ['PanelFindMeWeixin'],
  cvsdkdemo: ['PanelFindMeToutiao', 'PanelFindMeDouyin', 'PanelFindMeBaidu', 'PanelFindMeWeixin'],
};
const FROM_HOME = { backSceneName: 'PanelMain' };

/** What happens behind each of `DOORS`. */
export class HomeDoors extends PanelBase3D {
  on_click_buttonStage() {
    enter.warp('PanelStageScene');
    mgrGuide.sendGuideMsg('PanelMain.clickButtonStage');
  }
  on_click_buttonGarden() {
    enter.warp('PanelGarden');
    mgrGuide.sendGuideMsg('PanelMain.clickButtonGarden');
  }
  on_click_buttonGuardFairy() {
    // News are for those who have a friend already.
    if (mgrFairy.getNatalFairy()) enter.open('PanelPreviewFairy', FROM_HOME);
    else enter.warp('PanelNatalFairy', FROM_HOME);
    mgrGuide.sendGuideMsg('PanelMain.clickButtonFairy');
  }
  on_click_buttonFreeWear() {
    enter.warpAtOnce('PanelChangeCloth');
  }
  on_click_buttonVote() {
    enter.warp('PanelWeeklyCompetition');
  }
  on_click_buttonChangeRole() {
    enter.warp('PanelRoleSelect');
  }
  on_click_buttonMakeCloth() {
    enter.warp('PanelMakeClothMain');
  }
  on_click_buttonMainRole() {
    enter.open('PanelPreviewRole');
  }
  on_click_buttonCourse() {
    enter.open('PanelPreviewCourse');
  }
  on_click_buttonCheckModel() {
    // Its poster would invite her to nowhere.
    if (isClosed('buttonCheckModel')) sayClosed();
    else enter.open('PanelPreviewTermCheck');
  }
  on_click_buttonActivity() {
    enter.open('PanelAcitvityListDialog');
  }

  /** Nobody stands in a list without a name. */
  on_click_buttonRank() {
    withName(() => enter.warp('PanelRank'));
  }
  on_click_buttonIllustrabook() {
    enter.openWhite('PanelFairyIllustrateBook', FROM_HOME);
  }
  on_click_buttonSuit() {
    enter.warpWhite('PanelSuit');
  }
  on_click_buttonSetting() {
    enter.open('PanelSetting');
  }
  on_click_buttonSign() {
    enter.open('PanelSignEx');
  }
  on_click_buttonExtractCloth() {
    enter.openWhite('PanelDrawSuit');
  }
  on_click_buttonMall() {
    enter.open('PanelMallDialog');
  }
  on_click_buttonRewardMoreGame() {
    enter.open('PanelTryGame');
  }

  on_click_buttonInteractionMagic() {
    this.play('magic', 'PanelInteractionPractice', (screen) => this.rise(screen));
    mgrGuide.sendGuideMsg('PanelMian.clickButtonMagic');
  }
  on_click_buttonInteractionPurify() {
    this.play('purify', 'PanelInteractionPurify', (screen) => this.rise(screen));
  }
  on_click_buttonInteractionDate() {
    this.play('date', 'PanelInteractionDateMain');
  }
  on_click_buttonInteractionFlower() {
    this.play('ball', 'PanelInteractionBall');
  }

  on_click_buttonShare() {
    enter.open('PanelShareDialog');
  }
  on_click_buttonInvite() {
    enter.open('PanelPreviewIosInvite');
  }
  on_click_buttonDouyinDesktop() {
    enter.open('PanelAddToDesktopDouyin');
  }
  on_click_buttonDouyinSmallProgram() {
    enter.open('PanelSmallProgramDouyin');
  }
  on_click_buttonDouyinFollow() {
    enter.open('PanelFollowDouyin');
  }
  on_click_buttonFindMe() {
    for (const panel of FIND_ME[mgrSdk.h5_channel] ?? []) enter.open(panel);
  }
  on_click_buttonAddShortcut() {
    mgrSdk.installShortcut();
  }
  on_click_buttonSupperEasy() {
    mgrSdk.openMoreWonderful();
  }
  on_click_buttonMoreGame() {
    mgrSdk.openCvMoreGame();
  }
  on_click_buttonAdH5() {
    mgrAdv.dispatchAdv('cv_adv');
  }

  /** To a game that goes on in the sky above the terrace. */
  protected rise(screen: SkyGame) {
    enter.warpAtOnce(screen);
  }

  /** The dialog takes one of today's plays before it calls back. Nobody pays for what is not there. */
  private play<Screen extends string>(
    funName: string,
    screen: Screen,
    go: (screen: Screen) => void = enter.warp,
  ) {
    if (!Director.getPanelClass(screen)) return sayClosed();
    enter.open('PanelInteractionTipDialog', { funName, sureCallback: () => go(screen) });
  }
}
