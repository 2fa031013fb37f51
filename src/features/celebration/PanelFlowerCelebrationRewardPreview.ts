/*
 * Shows the parts that the festival can give, read from its config row, and does nothing else:
 * both buttons close the panel.
 */
import { db } from '../../core/db.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { List } from '../../uikit/List.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import type { CustomCelebrationRewardPreviewPart } from './CustomCelebrationRewardPreviewPart.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelFlowerCelebrationRewardPreview: void;
  }
}

/** What the festival gives away. */
export class PanelFlowerCelebrationRewardPreview extends withNodes(PanelBase3D, {
  CC_buttonClose: ScaleButton,
  CC_buttonGo: Button,
  CC_listParts: List,
}) {
  static override readonly sourceName =
    'ui://flowerCelebration/PanelFlowerCelebrationRewardPreview';
  override readonly PANEL_NAME = '花之庆典奖励界面';
  override bOpenAndCloseAnim = true;

  override buildUi() {
    // The label says what on_click_buttonGo does, which is to close and not to lead anywhere.
    this.buttonGo.title = '关 闭';
    // A missing config row gives an empty list, so the panel still opens. Each part id goes to its
    // own cell, which draws itself from that id.
    this.listParts.fill(db.get_flower_celebration_config_db(1)?.rewardPartIds ?? [], {
      draw: (cell: CustomCelebrationRewardPreviewPart, partId) => cell.fillData(partId),
    });
  }

  on_click_buttonClose() {
    this.close();
  }

  on_click_buttonGo() {
    this.close();
  }
}
