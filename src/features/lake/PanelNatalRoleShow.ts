/*
 * Presents one heroine and lets the player take her or leave. Owned heroines are taken at once;
 * others cost a video, which ends in getReward, or diamonds. All of these meet in take, which
 * unlocks her and warps home with her id, while the back button warps home without her. Both ways
 * set isLeaving, so that only the first one to arrive starts a warp.
 */
import { mgrAdv } from '../../host/mgrAdv.ts';
import { mgrSdk } from '../../host/mgrSdk.ts';
import { dressAdTag, VideoOffer } from '../../offers/VideoOffer.ts';
import { db } from '../../core/db.ts';
import { payDiamonds } from '../../offers/payDiamonds.ts';
import { leaveFor } from '../../ui/curtain/leaveFor.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import { motions } from '../../ui/motion/motions.ts';
import type { Panels } from '../../ui/Panels.ts';
import { PanelWarpWithAnim } from '../../ui/curtain/PanelWarpWithAnim.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { Group } from '../../uikit/Group.ts';
import { Label } from '../../uikit/Label.ts';
import { Loader } from '../../uikit/Loader.ts';
import { Picture } from '../../uikit/Picture.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { GOODBYE, guests } from './guests.ts';
import { mgrRole } from '../../people/heroine/mgrRole.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelNatalRoleShow: { roleId: number; closeCallback?(): void };
  }
}

const PRICE = 400;

/** The heroine who has come out of the lake, and the question whether she shall live with the player. */
export class PanelNatalRoleShow extends withNodes(VideoOffer, {
  CC_comDesc: UiNode,
  CC_labelDesc: Label,
  CC_compRoleShowTitle: UiNode,
  CC_labelName: Label,
  CC_buttonSure: Button,
  CC_imageAd: Loader,
  CC_goupAd: Group,
  CC_buttonBigDiamond: Button,
  CC_buttonBack: ScaleButton,
  CC_imageTagNew: Picture,
}) {
  static override readonly sourceName = 'ui://natal/PanelNatalRoleShow';
  override readonly PANEL_NAME = '本命Orlenne展示';
  override bShowMask = false;
  /**
   * Only narrows the type. A real field here could overwrite the context that the base class has
   * set.
   */
  declare context: Panels['PanelNatalRoleShow'];
  /** The player has answered, and is on her way out. */
  private isLeaving = false;

  protected override get advName() {
    return 'unlock_role';
  }

  override buildUi() {
    const { isOwned, isNatal, imageTagNew, buttonSure, buttonBigDiamond, buttonBack } = this;
    const row = db.get_role_db(this.context.roleId);
    this.labelName.text = row?.name ?? '';
    this.labelDesc.text = row?.desc ?? '';
    if (row?.inSoundId) mgrSound.play(row.inSoundId);

    const hasVideo = !isOwned && mgrAdv.checkActive(this.advName);
    dressAdTag(this.imageAd);
    this.goupAd.visible = !isOwned;
    // An owned heroine shows this button alone, one not owned shows it beside the diamonds if a
    // video is active, and without a video the diamonds stand alone.
    buttonSure.visible = isOwned || hasVideo;
    buttonSure.title = isNatal ? '契约中' : '培养她';
    buttonBigDiamond.visible = !isOwned;
    if (hasVideo) this.offer();

    imageTagNew.visible = !isOwned;
    void motions.pop(imageTagNew, 0.5);
    // Both ways to take her stand in one row.
    const choices = buttonSure.parent as UiNode;
    for (const node of [this.compRoleShowTitle, this.comDesc, choices, buttonBack]) {
      void motions.enter(node);
    }
  }

  /** The screen moves its nodes itself. */
  override onUncover() {}

  on_click_buttonSure() {
    // Asked before ownership, or a natal heroine who counts as unlocked would be taken again.
    if (this.isNatal) return mgrTip.showMsgTip('契约中');
    if (this.isOwned) this.take();
    else this.watch();
  }

  on_click_buttonBigDiamond() {
    // Both checks come before payDiamonds, so that nobody pays for a heroine she has or after she
    // has answered.
    if (this.isOwned || this.isLeaving) return;
    if (payDiamonds(PRICE, '大额钻石抽衣服')) this.take();
  }

  on_click_buttonBack() {
    if (this.isLeaving) return;
    const leave = () =>
      this.goWithout(() => {
        // Asked a second time, because a reward may have called take while the question was still
        // open.
        if (this.isLeaving) return;
        this.isLeaving = true;
        guests.sayGoodbye('lake');
        mgrSdk.stopRecordVideo();
        leaveFor(this, () => PanelWarpWithAnim.warp('PanelMain'));
      });
    // Nothing is lost by leaving the natal heroine, so she needs no question.
    if (this.isNatal) return leave();
    const question = this.isOwned ? '先不带她回家吗？' : GOODBYE;
    mgrTip.alertPrompt(question, '提示', leave, undefined, '是', '否');
  }

  /** The player may have said goodbye before the video was over, and has the heroine all the same. */
  protected override getReward() {
    // This can't be left to take, which returns at once when the player is leaving already.
    mgrRole.unlockRoleById(this.context.roleId);
    this.take();
  }

  override dispose() {
    // Runs on each way out, also when the heroine was taken, so the callback can't tell the
    // answers apart.
    this.context.closeCallback?.();
    super.dispose();
  }

  private get isNatal() {
    return this.context.roleId === mgrRole.getNatalRoleId();
  }

  private get isOwned() {
    return mgrRole.isRoleUnlocked(this.context.roleId);
  }

  /** From now on the heroine is the player's, whatever becomes of the way home. */
  private take() {
    if (this.isLeaving) return;
    this.isLeaving = true;
    const { roleId } = this.context;
    mgrRole.unlockRoleById(roleId);
    // PanelNatalRoleNew raises whoever guests.at('lake') names, so the goodbye belongs to both
    // answers.
    guests.sayGoodbye('lake');
    const context = { bRoleSwitch: true, newRoleId: roleId };
    leaveFor(this, () => PanelWarpWithAnim.warp('PanelMain', context));
  }
}
