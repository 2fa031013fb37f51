/*
 * Draws one card for each id from mgrFairy.getSeniorFairyIds. The sale is made once and spread
 * into the data of each card next to its own fairy id, so the cards share the same selling
 * functions and differ only in the id.
 */
import { mgrAdv } from '../../host/mgrAdv.ts';
import { PanelBase } from '../../ui/PanelBase.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { List } from '../../uikit/List.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import type { CustomVersionFairyItem } from './CustomVersionFairyItem.ts';
import { FAIRY_FORMULAS, sellFormulas } from './formulas.ts';
import { mgrFairy } from '../../people/fairy/mgrFairy.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelNatalFairyVersionList: void;
  }
}

/** All fairies who have come after the first ones, and the colours that call them. */
export class PanelNatalFairyVersionList extends withNodes(PanelBase, {
  CC_buttonClose: ScaleButton,
  CC_list: List,
}) {
  static override readonly sourceName = 'ui://natal/PanelNatalFairyVersionList';
  override readonly PANEL_NAME = '锲约精灵往期配方';
  override bOpenAndCloseAnim = true;

  override buildUi() {
    const sale = sellFormulas(FAIRY_FORMULAS, this, () => this.list.refresh());
    this.list.fill(mgrFairy.getSeniorFairyIds(), {
      draw: (card: CustomVersionFairyItem, fairyId) => card.fillData({ ...sale, fairyId }),
    });
    // It is counted while the panel is built and not in draw, so a refresh of the list adds no
    // second showing.
    if (mgrAdv.checkActive(FAIRY_FORMULAS.video)) mgrAdv.statisVideoShow(FAIRY_FORMULAS.video);
  }

  on_click_buttonClose() {
    this.close();
  }
}
