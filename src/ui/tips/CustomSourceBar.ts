/*
 * Keeps an icon and a number in step with what the player owns of one item. `fillData` picks the
 * item and draws both, and later ITEM_CHANGE messages send it through `fillData` again. Until the
 * first `fillData` there is no item, so messages and taps do nothing.
 */
import type { Id } from '../../core/BASE_MSG.ts';
import { db } from '../../core/db.ts';
import { Global } from '../../core/Global.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { Label } from '../../uikit/Label.ts';
import { Loader } from '../../uikit/Loader.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { CustomComponent } from '../CustomComponent.ts';
import { mgrTip } from './mgrTip.ts';
import { withNodes } from '../withNodes.ts';

/** How much the player has of something, with a way to more of it. */
export class CustomSourceBar extends withNodes(CustomComponent, {
  CC_buttonAdd: ScaleButton,
  CC_spriteCoinIcon: Loader,
  CC_labelAmount: Label,
}) {
  static readonly sourceName = 'ui://main/CustomSourceBar';
  itemId?: Id;

  override onCreate() {
    Global.registerListeners(this, {
      ITEM_CHANGE: ({ itemId }) => {
        // Compared as strings, so that 5 and '5' count as the same item.
        if (this.itemId && String(itemId) === String(this.itemId)) this.fillData(this.itemId);
      },
    });
  }

  fillData(itemId: Id) {
    this.itemId = itemId;
    this.spriteCoinIcon.src = db.get_item_db(itemId)?.icon ?? '';
    this.labelAmount.text = BaseFacade.mItem.getItemAmount(itemId);
  }

  on_click_buttonAdd() {
    if (this.itemId) mgrTip.alertNotEnough(this.itemId, false);
  }
}
