import { db } from '../../core/db.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { List } from '../../uikit/List.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import type { CustomFlowerIlluItem } from './CustomFlowerIlluItem.ts';
import { mgrPlant } from './mgrPlant.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelFlowerIllu: void;
  }
}

const WONDER = 'wonder';

/** The book of all flowers, with the level that the player has brought each to. */
export class PanelFlowerIllu extends withNodes(PanelBase3D, {
  CC_listFlower: List,
  CC_buttonClose: ScaleButton,
}) {
  static override readonly sourceName = 'ui://garden/PanelFlowerIllu';
  override readonly PANEL_NAME = '花朵图鉴界面';
  override bOpenAndCloseAnim = true;

  override buildUi() {
    mgrSound.play(WONDER);
    this.listFlower.fill(Object.values(db.get_seed_db_map()), {
      draw: (cell: CustomFlowerIlluItem, { id }) => cell.fillData({ seedId: id }),
      tap: ({ id }) => mgrTip.showMsgTip(adviceFor(id)),
    });
  }

  on_click_buttonClose() {
    this.close();
  }
}

function adviceFor(seedId: number) {
  if (!mgrPlant.isSeedUnlocked(seedId) || !mgrPlant.isSeedFlowerUnlocked(seedId)) {
    return '还未收获该花朵喔，快去种花吧！';
  }
  const isBest = mgrPlant.getSeedLevel(seedId) === mgrPlant.getMaxLevel(seedId);
  return isBest ? '已经提升到最高等级了喔！' : '收花时遇见精灵王就可以升级花朵了喔！';
}
