import { db } from '../../core/db.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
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
  CC_listParts: List,
}) {
  static override readonly sourceName = 'ui://termBeginCheck/PanelTravelCheckRewardDialog';
  override readonly PANEL_NAME = '出游检查-奖励预览';
  override bOpenAndCloseAnim = true;
  /** Without it the button says that it only closes the dialog. */
  declare context: { sureCallback?: unknown };

  override buildUi() {
    if (!this.context.sureCallback) this.buttonGo.title = '关 闭';
    this.listParts.fill(db.get_travelcheck_config_db(1)?.rewardPartIds ?? [], {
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
