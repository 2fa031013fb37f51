import { mgrReview } from '../../host/mgrReview.ts';
import { db } from '../../core/db.ts';
import { BASE_ITEM_ID } from '../../economy/BASE_ITEM_ID.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { Label } from '../../uikit/Label.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { mgrTip } from '../tips/mgrTip.ts';
import { PanelBase3D } from '../PanelBase3D.ts';
import { UiHelper } from '../UiHelper.ts';
import { withNodes } from '../withNodes.ts';

declare module '../Panels.ts' {
  interface Panels {
    PanelPreviewIosInvite: void;
  }
}

const { IOS_INVITE_REWARDED } = BASE_ITEM_ID;
/** Seconds after which the player may have rated the game. */
const RATING = 5;

/** Asks for a good word in the shop, and thanks for it with clothes. */
export class PanelPreviewIosInvite extends withNodes(PanelBase3D, {
  CC_buttonClose: ScaleButton,
  CC_buttonInvite: ScaleButton,
  CC_labelText: Label,
}) {
  static override readonly sourceName = 'ui://preview/PanelPreviewIosInvite';
  override readonly PANEL_NAME = 'IOS邀评';

  override buildUi() {
    this.refresh();
    UiHelper.playBreathe(this.buttonInvite);
  }

  on_click_buttonClose() {
    this.close();
  }

  on_click_buttonInvite() {
    if (mgrReview.isInvite()) return this.thank();
    mgrReview.tryShowReviewDialog();
    this.scheduleOnce(RATING, () => this.refresh());
  }

  private refresh() {
    this.labelText.text = mgrReview.isInvite() ? '领取奖励' : '立即评分';
  }

  private thank() {
    this.close();
    const { mItem } = BaseFacade;
    for (const partId of db.get_douyin_follow_config(1)?.partIds ?? []) {
      if (mItem.isOwned(partId)) continue;
      mItem.addItem(partId, 1, 'IOS邀评');
      mItem.addItem(IOS_INVITE_REWARDED, 1, '领取ios奖励');
      mgrTip.addGotItemTip(partId, 1);
    }
    // A player who has all the clothes already would be invited again for ever.
    if (!mItem.isOwned(IOS_INVITE_REWARDED)) mItem.addItem(IOS_INVITE_REWARDED, 1, '领取ios奖励');
  }
}
