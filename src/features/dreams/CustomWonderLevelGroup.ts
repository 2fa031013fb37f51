import { CustomComponent } from '../../ui/CustomComponent.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { List } from '../../uikit/List.ts';
import { Loader } from '../../uikit/Loader.ts';
import type { CustomWonderlandLevelItem } from './CustomWonderlandLevelItem.ts';
import { mgrWonderland } from './mgrWonderland.ts';

/** One of the roads, with its stretches. */
export class CustomWonderLevelGroup extends withNodes(CustomComponent, {
  CC_loaderTitle: Loader,
  CC_listLevel: List,
}) {
  static readonly sourceName = 'ui://sleepwalkingWonderland/CustomWonderLevelGroup';

  fillData({ type, choose }: { type: number; choose(index: number): void }) {
    this.loaderTitle.src = `res/title_icon/wonderlandLevel${type}.png`;
    this.listLevel.fill(mgrWonderland.getLevelMapData(type) ?? [], {
      draw: (cell: CustomWonderlandLevelItem, level, index) =>
        cell.fillData({ type, index, level }),
      tap: (_, index) => choose(index),
    });
  }
}
