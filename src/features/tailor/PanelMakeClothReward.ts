import { db } from '../../core/db.ts';
import { BASE_ITEM_ID } from '../../economy/BASE_ITEM_ID.ts';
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
import type { Pay } from './Work.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelMakeClothReward: {
      /** The customer who has paid. */
      roleId?: number;
      /** The player has it already. */
      pay?: Pay;
      /** The player has seen what she got. */
      callback?(): void;
    };
  }
}

/** Shows the player what a customer has paid. */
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

  override buildUi() {
    const { itemId, amount } = this.pay;
    const { roleId } = this.context;
    const customer = db.get_make_clothes_customer_db_map()[roleId ?? 0];
    this.loaderCustomer.src = customer?.customerPath ?? '';
    this.loaderTitle.src = customer?.titlePath ?? '';
    const item = db.get_item_db(itemId);
    const isGold = itemId === BASE_ITEM_ID.GOLD;
    this.loaderRewardIcon.src = item?.icon ?? '';
    this.labelItemName.text = item?.name ?? '';
    this.labelAmount.text = isGold ? `x${amount}` : '';
    this.nodeList.visible = !isGold;
    this.listStar.count = isGold ? 0 : (item?.quality ?? 0);
    for (const light of [this.imageYellowLight, this.imageLight]) Scripts.add(light, new Spin(20));
    effects.play('eff_ui_yykt_flare', this.loaderRewardIcon);
    mgrSound.play('reward');
  }

  on_click_buttonGet() {
    this.closeWith(() => this.goOn());
  }

  private goOn() {
    const { itemId, amount } = this.pay;
    const { callback } = this.context;
    if (amount > 0) mgrTip.addGotItemTip(itemId, amount);
    // This dialog goes, and the shop behind it stays.
    if (callback) mgrTip.waitGotItemClear(this.parent, callback);
  }

  private get pay(): Pay {
    return this.context.pay ?? { itemId: BASE_ITEM_ID.GOLD, amount: 0 };
  }
}
