/*
 * Lists the goods of one pay_db group that cost real money, in their table order, above which
 * stands the payment notice of the host. The cells start a purchase themselves, so the panel only
 * fills them and closes.
 */
import { mgrSdk } from '../../host/mgrSdk.ts';
import { db } from '../../core/db.ts';
import { Tools } from '../../core/Tools.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Label } from '../../uikit/Label.ts';
import { List } from '../../uikit/List.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { BASE_ITEM_ID } from '../../economy/BASE_ITEM_ID.ts';
import type { CustomMallItemCoin } from './CustomMallItemCoin.ts';

/**
 * Adds the panel to the shared list of panels. With void, it takes no data when it is opened.
 */
declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelMallDialog: void;
  }
}

/** The group of `pay_db` that is sold here. */
const MALL = 1;

/** A little shop for real money. */
export class PanelMallDialog extends withNodes(PanelBase3D, {
  CC_buttonClose: ScaleButton,
  CC_listItems: List,
  CC_labelPlayShop: Label,
}) {
  static override readonly sourceName = 'ui://mall/PanelMallDialog';
  override readonly PANEL_NAME = '商城界面';
  override bOpenAndCloseAnim = true;

  override buildUi() {
    this.labelPlayShop.text = mgrSdk.payNotice;
    // Object.values and filter make new arrays, so sorting here leaves the table itself in its
    // order.
    const goods = Object.values(db.get_pay_db_map())
      .filter(({ gid, costItemId }) => gid === MALL && costItemId === BASE_ITEM_ID.REAL_MONEY)
      .sort(Tools.sort_db_by_order);
    this.listItems.fill(goods, {
      draw: (cell: CustomMallItemCoin, { id }) => {
        cell.fillData(id);
        // When a cell is drawn again it keeps the effect it has. Without the check the stars would
        // pile up on its icon.
        if (!this.hasEffectAtFront(cell.loaderIcon)) {
          this.addEffect('eff_ui_card_star', cell.loaderIcon);
        }
      },
    });
  }

  on_click_buttonClose() {
    this.close();
  }
}
