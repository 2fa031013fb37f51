import { db, type Row } from '../../core/db.ts';
import { Global } from '../../core/Global.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { ways } from '../../ui/feature.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import { NEW_YEAR, NewYearPlugins } from '../../ui/NewYearPlugins.ts';
import { PanelBase } from '../../ui/PanelBase.ts';
import type { Panels } from '../../ui/Panels.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { Label } from '../../uikit/Label.ts';
import { Loader } from '../../uikit/Loader.ts';
import { Picture } from '../../uikit/Picture.ts';
import { Stars } from '../../uikit/Stars.ts';
import { mgrPart } from '../../people/heroine/mgrPart.ts';
import { showPart } from '../../people/heroine/showPart.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelPartDetailDialog: { partId: number };
  }
}

/** Tells of one piece of clothing, and leads to where it can be won. */
export class PanelPartDetailDialog extends withNodes(PanelBase, {
  ...NEW_YEAR,
  CC_iconBg: Picture,
  CC_imageGeted: Picture,
  CC_imageIcon: Loader,
  CC_startList: Stars,
  CC_labelAmount: Label,
  CC_buttonOk: Button,
  CC_buttonYellow: Button,
  CC_partName: Label,
  CC_partDesc: Label,
}) {
  static override readonly sourceName = 'ui://base/PanelPartDetailDialog';
  override readonly PANEL_NAME = '部件详情';
  override bOpenAndCloseAnim = true;
  declare context: Panels['PanelPartDetailDialog'];

  override buildUi() {
    NewYearPlugins.buildDialog(this);
    this.labelAmount.visible = false;
    this.refresh();
    // It waits behind the screen to which it has led.
    Global.registerListeners(this, { ITEM_CHANGE: this.refresh });
  }

  on_click_buttonOk() {
    this.close();
  }

  on_click_buttonYellow() {
    const { partId } = this.context;
    if (!mgrPart.isPartResOpened(partId)) return mgrTip.showMsgTip('未解锁');
    const way = ways[db.get_part_db(partId)?.router ?? 0];
    if (way) way();
    else mgrTip.showMsgTip('做任务和签到，就能遇见它');
  }

  private refresh() {
    const part = db.get_part_db(this.context.partId);
    if (part) this.describe(part);
  }

  private describe(part: Row<'part_db'>) {
    const { id, level, name, desc } = part;
    this.iconBg.src = `tile-${level}`;
    showPart(this.imageIcon, part);
    this.startList.count = level;
    this.partName.text = name;
    this.partDesc.text = desc;

    const isOwned = BaseFacade.mItem.isOwned(id);
    const isOpen = mgrPart.isPartResOpened(id);
    this.imageGeted.visible = isOwned;
    this.buttonYellow.visible = !isOwned;
    this.buttonYellow.title = isOpen ? '前往获得' : '未解锁';
    this.buttonYellow.kind = isOpen ? 'honey-m' : 'mist-m';
  }
}
