/*
 * Shows a card for each role id that mgrRole knows. The list is filled once, when the panel is
 * built, and a card is given nothing but the id.
 */
import { PanelBase } from '../../ui/PanelBase.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { List } from '../../uikit/List.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import type { CustomRolePreviewCard } from './CustomRolePreviewCard.ts';
import { mgrRole } from '../../people/heroine/mgrRole.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelNatalRolePreview: void;
  }
}

/** Everybody who may come out of the lake. */
export class PanelNatalRolePreview extends withNodes(PanelBase, {
  CC_buttonClose: ScaleButton,
  CC_listRoleCard: List,
}) {
  static override readonly sourceName = 'ui://natal/PanelNatalRolePreview';
  override readonly PANEL_NAME = '本命Orlenne预览';
  override bOpenAndCloseAnim = true;

  override buildUi() {
    this.listRoleCard.fill(mgrRole.getAllRoleIds(), {
      // The card class is imported as a type only, so nothing here checks at run time that the
      // list really makes such cards.
      draw: (card: CustomRolePreviewCard, roleId) => card.fillData(roleId),
    });
  }

  on_click_buttonClose() {
    this.close();
  }
}
