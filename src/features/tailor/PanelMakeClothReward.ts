import { db } from '../../core/db.ts';
import { BASE_ITEM_ID } from '../../economy/BASE_ITEM_ID.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { Scripts } from '../../engine/Scripts.ts';
import { effects } from '../../ui/scene/effects.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import type { Panels } from '../../ui/Panels.ts';
import { Spin } from '../../ui/motion/Spin.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { Label } from '../../uikit/Label.ts';
import { Loader } from '../../uikit/Loader.ts';
import { Picture } from '../../uikit/Picture.ts';
import { Stars } from '../../uikit/Stars.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { mgrMakeClothMain } from './mgrMakeClothMain.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelMakeClothReward: {
      /** The customer who pays. */
      roleId?: number;
      /** Gold, if it is nothing else. */
      partId?: number;
      goldAmount?: number;
      /** The player has seen what she got. */
      callback?(): void;
    };
  }
}

/** What a customer pays. With it the player gets on to the next level of the shop. */
export class PanelMakeClothReward extends withNodes(PanelBase3D, {
  CC_imageYellowLight: Picture,
  CC_imageLight: Picture,
  CC_loaderCustomer: Loader,
  CC_loaderTitle: Loader,
  CC_loaderRewardIcon: Loader,
  CC_labelAmount: Label,
  CC_nodeList: UiNode,
  CC_listStar: Stars,
  CC_labelItemName: Label,
  CC_buttonGet: Button,
}) {
  static override readonly sourceName = 'ui://makeCloth/PanelMakeClothReward';
  override readonly PANEL_NAME = '自制衣服奖励弹窗';
  override bOpenAndCloseAnim = true;
  declare context: Panels['PanelMakeClothReward'];

  /** The player is paid at once, whatever becomes of the dialog. */
  override create(callback?: (isBuilt: boolean) => void) {
    const { itemId, isGold, amount } = this;
    mgrMakeClothMain.addCurLevel();
    if (amount > 0) {
      BaseFacade.mItem.addItem(itemId, amount, isGold ? '自制衣服金币' : '自制衣服');
    }
    super.create(callback);
  }

  override buildUi() {
    const { roleId, goldAmount = 0 } = this.context;
    const customer = db.get_make_clothes_customer_db_map()[roleId ?? 0];
    this.loaderCustomer.src = customer?.customerPath ?? '';
    this.loaderTitle.src = customer?.titlePath ?? '';
    const item = db.get_item_db(this.itemId);
    this.loaderRewardIcon.src = item?.icon ?? '';
    this.labelItemName.text = item?.name ?? '';
    this.labelAmount.text = this.isGold ? `x${goldAmount}` : '';
    this.nodeList.visible = !this.isGold;
    this.listStar.count = this.isGold ? 0 : (item?.quality ?? 0);
    for (const light of [this.imageYellowLight, this.imageLight]) Scripts.add(light, new Spin(20));
    effects.play('eff_ui_yykt_flare', this.loaderRewardIcon);
    mgrSound.play('reward');
  }

  on_click_buttonGet() {
    this.closeWith(() => this.take());
  }

  private take() {
    const { itemId, amount } = this;
    const { callback } = this.context;
    if (amount > 0) mgrTip.addGotItemTip(itemId, amount);
    // This dialog goes, and the shop behind it stays.
    if (callback) mgrTip.waitGotItemClear(this.parent, callback);
  }

  private get itemId() {
    return this.context.partId || BASE_ITEM_ID.GOLD;
  }

  private get amount() {
    return this.isGold ? (this.context.goldAmount ?? 0) : 1;
  }

  private get isGold() {
    return this.itemId === BASE_ITEM_ID.GOLD;
  }
}
