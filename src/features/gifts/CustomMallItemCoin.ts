/*
 * Shows one row of pay_db as a cell with amount, icons and a price in yuan, and starts the
 * purchase when its button is clicked.
 */
import { buy } from '../../offers/FreeOffer.ts';
import { db } from '../../core/db.ts';
import { CustomComponent } from '../../ui/CustomComponent.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Label } from '../../uikit/Label.ts';
import { Loader } from '../../uikit/Loader.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';

/** Something in the little shop, with its price. */
export class CustomMallItemCoin extends withNodes(CustomComponent, {
  CC_labelAmount: Label,
  CC_loaderCoint: Loader,
  CC_loaderIcon: Loader,
  CC_buttonBuy: ScaleButton,
  CC_labelPrice: Label,
}) {
  static readonly sourceName = 'ui://mall/CustomMallItemCoin';
  private payId = 0;

  /**
   * The id is kept before the row is looked up, so a click buys what was filled in last. With an
   * unknown id the cell goes on showing its former texts and icons.
   */
  fillData(payId: number) {
    this.payId = payId;
    const row = db.get_pay_db(payId);
    if (!row) return;
    this.labelAmount.text = row.getCount;
    this.loaderCoint.src = db.get_item_db(row.getItemId)?.icon ?? '';
    this.loaderIcon.src = row.icon;
    this.labelPrice.text = `${row.costCount}元购买`;
  }

  on_click_buttonBuy() {
    buy(this.payId);
  }
}
