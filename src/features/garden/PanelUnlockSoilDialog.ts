import { db } from '../../core/db.ts';
import { NEW_YEAR, NewYearPlugins } from '../../ui/NewYearPlugins.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import type { Panels } from '../../ui/Panels.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { Label } from '../../uikit/Label.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { canBuyPlot, plotPrice } from './plotPrice.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelUnlockSoilDialog: { soildId: number; unlockSuc(): void; fFailed(): void };
  }
}

/** Asks whether a plot may be opened for its price. */
export class PanelUnlockSoilDialog extends withNodes(PanelBase3D, {
  ...NEW_YEAR,
  CC_richTextContent: Label,
  CC_buttonSure: Button,
  CC_buttonClose: ScaleButton,
}) {
  static override readonly sourceName = 'ui://garden/PanelUnlockSoilDialog';
  override readonly PANEL_NAME = '金币解锁地块';
  override bOpenAndCloseAnim = true;
  declare context: Panels['PanelUnlockSoilDialog'];

  override buildUi() {
    const { unlockItemId, unlockItemAmount } = plotPrice(this.context.soildId);
    const icon = db.get_item_db(unlockItemId)?.icon ?? '';
    this.richTextContent.text =
      `[color=#e367d3]是否花费[/color][color=#4e82ff]${unlockItemAmount}[/color]` +
      `<img src='${icon}' width='26' height='26'/>[color=#e367d3]解锁地块?[/color]`;
    NewYearPlugins.buildDialog(this);
  }

  on_click_buttonSure() {
    if (canBuyPlot(this.context.soildId)) this.closeWith(() => this.context.unlockSuc());
  }

  on_click_buttonClose() {
    this.closeWith(() => this.context.fFailed());
  }
}
