import { mgrAdv } from '../../host/mgrAdv.ts';
import { dressAdTag, VideoOffer } from '../../offers/VideoOffer.ts';
import { db } from '../../core/db.ts';
import { Tweens } from '../../core/Tweens.ts';
import { payDiamonds } from '../../offers/payDiamonds.ts';
import { MathUtils } from '../../engine/nodes.ts';
import type { Model } from '../../render/Model.ts';
import { EffectScene } from '../../ui/scene/EffectScene.ts';
import { PANEL_STYLE } from '../../ui/Layer.ts';
import { leaveFor } from '../../ui/curtain/leaveFor.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import { motions } from '../../ui/motion/motions.ts';
import type { Panels } from '../../ui/Panels.ts';
import { PanelWarpWithAnim } from '../../ui/curtain/PanelWarpWithAnim.ts';
import { PanelWarpWithoutAnim } from '../../ui/curtain/PanelWarpWithoutAnim.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { Label } from '../../uikit/Label.ts';
import { Loader } from '../../uikit/Loader.ts';
import { Picture } from '../../uikit/Picture.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import type { UiNode } from '../../uikit/UiNode.ts';
import { describeFairy, FAIRY_INFO } from './describeFairy.ts';
import { GOODBYE, guests } from './guests.ts';
import { isFirstFairy } from './isFirstFairy.ts';
import { mgrFairy } from '../../people/fairy/mgrFairy.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelNatalFairyShow: { colorIds?: number[]; backSceneName?: keyof Panels; fairyId: number };
  }
}

const PRICE = 400;
/** The fairy shows herself from all sides, and waits. */
const GREETING = ['spirit_show01_spirit_show01', 'zj_chun_01_idle01'];
/** The fairy makes room for what is told about her, and turns to it. */
const ASIDE = { after: 1.1, seconds: 0.3, x: -0.15, angle: 15 };

/** The fairy who has come to the colours, and the question whether she shall stay. */
export class PanelNatalFairyShow extends withNodes(VideoOffer, {
  ...FAIRY_INFO,
  CC_titleBg: Picture,
  CC_labelFairyName: Label,
  CC_buttonSure: Button,
  CC_imageYellowAd: Loader,
  CC_buttonBigDiamond: Button,
  CC_buttonBack: ScaleButton,
}) {
  static override readonly sourceName = 'ui://natal/PanelNatalFairyShow';
  override readonly PANEL_NAME = '本命花精灵展示';
  override panelStyle = PANEL_STYLE.FULL_SCREEN;
  override bShowMask = false;
  declare context: Panels['PanelNatalFairyShow'];
  /** The player has signed, and the ceremony comes next. */
  private isLeaving = false;

  protected override get advName() {
    return 'unlock_fairy';
  }

  override getPreLoadModels() {
    return [this.row?.modelId ?? ''];
  }
  override getPreloadAnimations() {
    return GREETING;
  }

  override buildUi() {
    const { row, context } = this;
    this.addEffect('eff_ui_switch_glow', this, 1);
    this.createScene3D(1, new EffectScene()).show('eff_ui_jinghua_flare', this);
    mgrFairy.setCandidateNatalFairy(context.fairyId);
    if (row) describeFairy(this, row);
    this.labelFairyName.text = row?.name ?? '';
    this.showFairy();
    this.enterButtons();
    this.showButtons();
    mgrGuide.registerGuideNode('PanelNatalShow.buttonSure', this.buttonSure);
  }

  /** At first one sees only the fairy. All else comes in later. */
  override onUncover() {}

  on_click_buttonSure() {
    if (this.isNatal) return mgrTip.showMsgTip('契约中');
    if (!this.isFree) return this.watch();
    this.sign();
    mgrGuide.sendGuideMsg('PanelNatalShow.clickButtonSure');
  }

  on_click_buttonBigDiamond() {
    if (this.isFree || this.isLeaving) return;
    if (payDiamonds(PRICE, '钻石签订契约')) this.sign();
  }

  on_click_buttonBack() {
    if (this.isLeaving) return;
    const leave = () =>
      this.goWithout(() => {
        if (this.isLeaving) return;
        guests.sayGoodbye('flower');
        PanelWarpWithoutAnim.warp(this.context.backSceneName ?? 'PanelMain');
      });
    if (this.isFree) leave();
    else mgrTip.alertPrompt(GOODBYE, '提示', leave, undefined, '是', '否');
  }

  protected override getReward() {
    this.sign();
  }

  private get row() {
    return db.get_fairy_tale_db(this.context.fairyId);
  }

  private get isNatal() {
    return this.context.fairyId === mgrFairy.getNatalFairy();
  }

  /** The player does not pay for a fairy whom she has, or for her first one. */
  private get isFree() {
    return isFirstFairy() || mgrFairy.isFairyUnlocked(this.context.fairyId);
  }

  private showFairy() {
    this.createScene3DBack(1);
    this.cameraFollow.jumpTo({
      distance: 1,
      fov: 60,
      rotation: [-7, 0, 0],
      offset: [0, 0.27, 0],
      speed: 1,
    });

    const fairy = this.linkModelAtBack(this.row?.modelId) as Model | undefined;
    if (!fairy) return;
    fairy.playAnims(0, GREETING, true);
    const { after, seconds, x, angle } = ASIDE;
    Tweens.tween(fairy.position).delay(after).to(seconds, { x }).start();
    Tweens.tween(fairy.rotation)
      .delay(after)
      .to(seconds, { y: MathUtils.degToRad(angle) })
      .start();
  }

  private enterButtons() {
    const { titleBg, labelFairyName, buttonSure, buttonBack } = this;
    // Both ways to sign stand in one row.
    for (const node of [titleBg, labelFairyName, buttonSure.parent as UiNode, buttonBack]) {
      void motions.enter(node, 1.5);
    }
    void motions.enter(this.compFlowerInfo, 1.8);
  }

  private showButtons() {
    const { buttonSure, imageYellowAd, buttonBigDiamond, isFree, isNatal } = this;
    const hasVideo = !isFree && mgrAdv.checkActive(this.advName);
    dressAdTag(imageYellowAd);
    imageYellowAd.visible = !isFree;
    buttonSure.visible = isFree || hasVideo;
    buttonSure.title = isNatal ? '契约中' : '签订契约';
    buttonBigDiamond.visible = !isFree;
    if (hasVideo) this.offer();
  }

  /** From now on the fairy is the player's, whatever becomes of the ceremony. */
  private sign() {
    if (this.isLeaving) return;
    this.isLeaving = true;
    const { fairyId: newFairyId, backSceneName } = this.context;
    mgrFairy.unlockFairyById(newFairyId);
    guests.sayGoodbye('flower');
    const context = { oldFairyId: mgrFairy.getNatalFairy(), newFairyId, backSceneName };
    leaveFor(this, () => PanelWarpWithAnim.warp('PanelNatalFairySwitch', context));
  }
}
