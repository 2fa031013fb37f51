import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Label } from '../../uikit/Label.ts';
import { List } from '../../uikit/List.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import type { CheckGame } from './checkGames.ts';
import type { CustomTermBeginIlluItem } from './CustomTermBeginIlluItem.ts';

/** All that children have ever tried to hide. */
export class ItemIllu extends withNodes(PanelBase3D, {
  CC_buttonClose: ScaleButton,
  CC_labelCollectCount: Label,
  CC_listItems: List,
}) {
  override bOpenAndCloseAnim = true;
  readonly game!: CheckGame;

  override buildUi() {
    const { record } = this.game;
    const items = record.getOpenItems();
    const found = items.filter(({ id }) => record.isItemChecked(id));
    this.labelCollectCount.text = `收集: ${found.length}/${items.length}`;
    this.listItems.fill(items, {
      draw: (card: CustomTermBeginIlluItem, item) =>
        card.fillData(item, record.isItemChecked(item.id)),
    });
  }

  on_click_buttonClose() {
    this.close();
  }
}
