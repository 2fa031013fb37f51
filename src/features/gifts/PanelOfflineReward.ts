import { Tools } from '../../core/Tools.ts';
import { BASE_ITEM_ID } from '../../economy/BASE_ITEM_ID.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import type { PointData } from '../../engine/nodes.ts';
import { mgrOfflineReward } from './mgrOfflineReward.ts';
import { Label } from '../../uikit/Label.ts';
import { Loader } from '../../uikit/Loader.ts';
import { Picture } from '../../uikit/Picture.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import { motions } from '../../ui/motion/motions.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import { withNodes } from '../../ui/withNodes.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelOfflineReward: void;
  }
}

/** Gold for the time away. Nothing in the game leads here any more. */
export class PanelOfflineReward extends withNodes(PanelBase3D, {
  CC_comPos: UiNode,
  CC_sprite: Picture,
  CC_title: Picture,
  CC_tipBg: Picture,
  CC_tipText: Label,
  CC_labelRewardAmount: Label,
  CC_buttonClose: ScaleButton,
  CC_buttonAdGet: ScaleButton,
  CC_imageAdYellowTag: Loader,
}) {
  static override readonly sourceName = 'ui://periphery/PanelOfflineReward';
  override readonly PANEL_NAME = '已废弃';
  override bOpenAndCloseAnim = true;

  override buildUi() {
    const [, gold] = mgrOfflineReward.getOfflineReward();
    this.labelRewardAmount.text = `x${Tools.getBigNumberStr(gold)}`;
    // This present costs no video.
    this.imageAdYellowTag.visible = false;
    this.addEffect('eff_ui_lixian_xx', this.sprite);
    this.addEffect('eff_ui_lixian_lizi', this.title);
    for (const node of [this.tipBg, this.tipText, this.buttonAdGet]) void motions.pop(node, 0.3);
  }

  /** Moves it beside a fairy who holds it, as `PanelOnlineReward` does. @public */
  OnMsgMainFairyUpdateGift({ x, y }: PointData) {
    this.comPos.position.copyFrom(this.resNode.toLocal({ x, y }));
  }

  on_click_buttonClose() {
    this.close();
  }

  on_click_buttonAdGet() {
    const [, gold] = mgrOfflineReward.getOfflineReward();
    mgrOfflineReward.markOfflineRewardGeted();
    this.close();
    if (!gold) return;
    BaseFacade.mItem.addItem(BASE_ITEM_ID.GOLD, gold, '离线奖励');
    mgrTip.addGotItemTip(BASE_ITEM_ID.GOLD, gold);
  }
}
