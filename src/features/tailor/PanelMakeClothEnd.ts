import { db } from '../../core/db.ts';
import { isNodeVaild } from '../../core/isNodeVaild.ts';
import { mgrAdv } from '../../host/mgrAdv.ts';
import { dressAdTag, VideoOffer } from '../../offers/VideoOffer.ts';
import { natalRoleId } from '../../people/natalPair.ts';
import { mgrDIY } from '../../render/paint/mgrDIY.ts';
import { leaveFor } from '../../ui/curtain/leaveFor.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import type { Panels } from '../../ui/Panels.ts';
import { PanelWarpWithAnim } from '../../ui/curtain/PanelWarpWithAnim.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { Label } from '../../uikit/Label.ts';
import { Loader } from '../../uikit/Loader.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { createDrawedDIYPartModel } from '../../people/heroine/garments.ts';
import { GarmentView } from './GarmentView.ts';
import { hangInWardrobe } from './hangInWardrobe.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelMakeClothEnd: {
      /** What the player has just made. */
      partId: number;
      /** It was made for the heroine, and hangs in her wardrobe. */
      isOwn?: boolean;
      /** The heroine does not wear it. */
      callback(): void;
      /** The heroine has put it on, and her show is over. */
      afterShow(): void;
    };
  }
}

/** The heroine would like to wear what is ready. What was made for a customer, she gets a copy of for a video. */
export class PanelMakeClothEnd extends withNodes(VideoOffer, {
  CC_comGarment: UiNode,
  CC_comBubble: UiNode,
  CC_labelWords: Label,
  CC_labelReplaced: Label,
  CC_buttonGoOn: Button,
  CC_buttonPut: Button,
  CC_loaderAdvIcon: Loader,
  CC_loaderHeadIcon: Loader,
}) {
  static override readonly sourceName = 'ui://makeCloth/PanelMakeClothEnd';
  override readonly PANEL_NAME = '自制衣服结束';
  declare context: Panels['PanelMakeClothEnd'];

  protected override get advName() {
    return 'make_cloth_put_same';
  }

  override buildUi() {
    const { comGarment, context } = this;
    const { partId, isOwn } = context;
    dressAdTag(this.loaderAdvIcon, this.advName);
    this.buttonPut.visible = mgrAdv.checkActive(this.advName);
    if (this.buttonPut.visible) this.offer();
    if (isOwn) {
      const isOffered = this.buttonPut.visible;
      this.labelWords.text = isOffered
        ? '收进衣柜啦！\n现在就穿上它吗？'
        : '收进衣柜啦！\n想穿的时候，去换装。';
      this.buttonPut.title = '穿上它';
      this.buttonGoOn.title = isOffered ? '先不穿' : '好的';
    }
    this.labelReplaced.visible = !isOwn && this.buttonPut.visible && mgrDIY.isDiy(partId);
    this.loaderHeadIcon.src = db.get_role_db(natalRoleId())?.headIcon ?? '';
    GarmentView.on(comGarment, comGarment.width, true).show(createDrawedDIYPartModel(partId, true));
    mgrSound.play('handUp');
  }

  on_click_buttonPut() {
    if (!this.isPaid) this.watch();
  }

  on_click_buttonGoOn() {
    this.goWithout(() => this.closeWith(() => this.context.callback()));
  }

  /** Gives it to the player also if she has gone on meanwhile: she has watched the video. */
  protected override getReward() {
    const { partId, isOwn, afterShow } = this.context;
    if (this.isPaid) return false;
    if (!isOwn) hangInWardrobe(partId);
    if (!isNodeVaild(this) || this.isClosing) return !isOwn;
    const roleId = natalRoleId();
    const show = { roleId, partId, goOn: afterShow };
    leaveFor(this, () => PanelWarpWithAnim.warp('PanelDIYResultShow', show));
    return true;
  }
}
