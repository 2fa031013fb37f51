/*
 * Lets a developer change how many of an item the player owns. The options choose a type, list
 * shows the items of that type with their amounts, and a tap remembers the id that the add button
 * then works on. Amounts are read from mItem while drawing, so the list must be refreshed after a
 * change.
 */
import { db } from '../core/db.ts';
import { BaseFacade } from '../economy/BaseFacade.ts';
import { mgrTip } from '../ui/tips/mgrTip.ts';
import { withNodes } from '../ui/withNodes.ts';
import { Button } from '../uikit/Button.ts';
import { Input } from '../uikit/Input.ts';
import { Label } from '../uikit/Label.ts';
import { List } from '../uikit/List.ts';
import { ScaleButton } from '../uikit/ScaleButton.ts';
import { CustomEditorOption } from './CustomEditorOption.ts';
import { CustomEntry, GREEN, WHITE } from './CustomEntry.ts';
import { DebugBase } from './DebugBase.ts';

declare module '../ui/Panels.ts' {
  interface Panels {
    DebugItem: void;
  }
}

/**
 * The order matters: the place in this list plus 1 is the type in the item records, so 货币 is 1 and
 * 特殊 is 5.
 */
const TYPES = ['货币', '物品', '掉落', '养成', '特殊'];

/** Gives things, and takes them away. */
export class DebugItem extends withNodes(DebugBase, {
  CC_btnClose: ScaleButton,
  CC_btnAdd: Button,
  CC_options: CustomEditorOption,
  CC_itemScroll: List,
  CC_itemInfo: Label,
  CC_inputBox: Input,
}) {
  static override readonly sourceName = 'ui://debug/DebugItem';
  private itemId?: number;

  override buildUi() {
    this.options.title = '物品类型';
    this.options.init(TYPES.map((desc, i) => ({ desc, value: i + 1 })));
    this.options.onChangeCallback((type) => this.list(type));
    this.options.setValue(1);
    // setValue does not report, so the first list has to be filled by hand.
    this.list(1);
  }

  on_click_btnClose() {
    this.close();
  }

  on_click_btnAdd() {
    const { itemId } = this;
    if (itemId === undefined) return mgrTip.showMsgTip('先选择一个物品.');
    const count = Number.parseInt(this.inputBox.text, 10);
    // Catches both 0 and the NaN that parseInt gives for a text without a number.
    if (!count) return mgrTip.showMsgTip('物品数量错误.');
    const { mItem } = BaseFacade;
    if (count > 0) mItem.addItem(itemId, count, 'GM');
    else if (!mItem.subItem(itemId, -count, 'GM')) return mgrTip.showMsgTip('物品数量错误.');
    mgrTip.showMsgTip(`改变[${itemId}]数量${count}`);
    this.itemScroll.refresh();
  }

  private list(type: number) {
    const items = Object.values(db.get_item_db_map()).filter((item) => item.type === type);
    CustomEntry.fill(this.itemScroll, items, {
      title: ({ id, name }) => `[${id}]${name}    ${BaseFacade.mItem.getItemAmount(id)}`,
      // The chosen id outlasts a change of type, so its entry is green again when one comes back
      // to it.
      color: ({ id }) => (id === this.itemId ? GREEN : WHITE),
      tap: ({ id, name }) => {
        this.itemId = id;
        this.itemInfo.text = name;
        mgrTip.showMsgTip(`选中[${id}]`);
        // Draws the entries anew, which moves the green from the old choice to this one.
        this.itemScroll.refresh();
      },
    });
  }
}
