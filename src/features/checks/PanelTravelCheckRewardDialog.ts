import { db } from '../../core/db.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { Label } from '../../uikit/Label.ts';
import { List } from '../../uikit/List.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import type { CustomTravelPreviewPart } from './CustomTravelPreviewPart.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelTravelCheckRewardDialog: PanelTravelCheckRewardDialog['context'];
  }
}

/** What can be won at the ticket gate. */
export class PanelTravelCheckRewardDialog extends withNodes(PanelBase3D, {
  CC_buttonClose: ScaleButton,
  CC_buttonGo: Button,
  CC_labelPromise: Label,
  CC_listParts: List,
}) {
  static override readonly sourceName = 'ui://termBeginCheck/PanelTravelCheckRewardDialog';
  override readonly PANEL_NAME = '出游检查-奖励预览';
  override bOpenAndCloseAnim = true;
  /** Without it the button says that it only closes the dialog. */
  declare context: { sureCallback?: unknown };

  override buildUi() {
    if (!this.context.sureCallback) this.buttonGo.title = '关 闭';
    const partIds = db.get_travelcheck_config_db(1)?.rewardPartIds ?? [];
    const hasAll = partIds.every((id) => BaseFacade.mItem.isOwned(id));
    if (hasAll) this.labelPromise.text = '全都带走啦！再来检票，还有金币。';
    this.listParts.fill(partIds, {
      draw: (cell: CustomTravelPreviewPart, partId) => cell.fillData(partId),
    });
  }

  on_click_buttonClose() {
    this.close();
  }

  on_click_buttonGo() {
    this.close();
  }
}
