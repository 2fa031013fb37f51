/*
 * Shows one gift of a sign-in day, with its icon, its amount and a mark if the day is signed.
 */
import { db } from '../../core/db.ts';
import { CustomComponent } from '../../ui/CustomComponent.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Label } from '../../uikit/Label.ts';
import { Loader } from '../../uikit/Loader.ts';
import { Picture } from '../../uikit/Picture.ts';
import { mgrSign } from './mgrSign.ts';

/** One of the gifts of a day. If it holds several things, one sees the first. */
export class CustomSignItem extends withNodes(CustomComponent, {
  CC_imageFinished: Picture,
  CC_imageIcon: Loader,
  CC_labelAmount: Label,
}) {
  static readonly sourceName = 'ui://periphery/CustomSignItem';

  fillData({ day, index, isSigned }: { day: number; index: number; isSigned: boolean }) {
    this.imageFinished.visible = isSigned;
    // The two lists run side by side, so items 5 and 7 with amounts 100 and 1 show item 5 and
    // *100. Without a config or an item, the mark is still set, but amount and icon stay as they
    // were.
    const { rewardItemId = [], rewardAmount = [] } = mgrSign.getSignConfig(day, index) ?? {};
    const [itemId] = rewardItemId;
    if (!itemId) return;
    this.labelAmount.text = `*${rewardAmount[0]}`;
    this.imageIcon.src = db.get_item_db(itemId)?.icon ?? '';
  }
}
