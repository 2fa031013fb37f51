/*
 * Draws one card for each id from mgrRole.getSeniorRoleIds, all with the same sale and each with
 * its own role id. PanelNatalRoleNew opens this list and reads the newest heroine again when it
 * closes.
 */
import { PanelBase } from '../../ui/PanelBase.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { List } from '../../uikit/List.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import type { CustomVersionItem } from './CustomVersionItem.ts';
import { mgrRole } from '../../people/heroine/mgrRole.ts';
import { ROLE_FORMULAS, sellFormulas } from './formulas.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelNatalRoleVersionList: void;
  }
}

/** All heroines who have come after the first ones, and the colours that call them. */
export class PanelNatalRoleVersionList extends withNodes(PanelBase, {
  CC_buttonClose: ScaleButton,
  CC_list: List,
}) {
  static override readonly sourceName = 'ui://natal/PanelNatalRoleVersionList';
  override readonly PANEL_NAME = '本名Orlenne往期配方';
  override bOpenAndCloseAnim = true;

  override buildUi() {
    // The callback looks up the list only when it runs, so the sale can be made before the list is
    // filled.
    const sale = sellFormulas(ROLE_FORMULAS, this, () => this.list.refresh());
    this.list.fill(mgrRole.getSeniorRoleIds(), {
      draw: (card: CustomVersionItem, roleId) => card.fillData({ ...sale, roleId }),
    });
  }

  on_click_buttonClose() {
    this.close();
  }
}
