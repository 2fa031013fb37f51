import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import { NEW_YEAR, NewYearPlugins } from '../../ui/NewYearPlugins.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import type { Panels } from '../../ui/Panels.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { Label } from '../../uikit/Label.ts';
import { BASE_ITEM_ID } from '../../economy/BASE_ITEM_ID.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { mgrGoldRain } from './mgrGoldRain.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelPromptGoldRain: { amount: number };
  }
}

const REWARD = 'reward';
const MISS = 'miss';

/** What the money tree has dropped. The player has it before this can be seen. */
export class PanelPromptGoldRain extends withNodes(PanelBase3D, {
  ...NEW_YEAR,
  CC_labelAmountDesc: Label,
  CC_buttonGet: Button,
  CC_buttonOk: Button,
}) {
  static override readonly sourceName = 'ui://periphery/PanelPromptGoldRain';
  override readonly PANEL_NAME = '摇钱树结算';
  override bOpenAndCloseAnim = true;
  declare context: Panels['PanelPromptGoldRain'];

  override create(callback?: (isBuilt: boolean) => void) {
    BaseFacade.mItem.addItem(BASE_ITEM_ID.GOLD, this.context.amount, '金币雨奖励');
    super.create(callback);
  }

  override buildUi() {
    const { amount } = this.context;
    const hasWon = amount > 0;
    mgrSound.play(hasWon ? REWARD : MISS);
    this.buttonGet.visible = hasWon;
    this.buttonOk.visible = !hasWon;
    this.labelAmountDesc.text = hasWon
      ? `太幸运了，收获到 [color=#FFBC58]${amount}[/color] 金币`
      : '很遗憾，没有收获到金币';
    NewYearPlugins.buildDialog(this);
  }

  on_click_buttonGet() {
    if (this.isClosing) return;
    this.on_click_buttonOk();
    mgrTip.addGotItemTip(BASE_ITEM_ID.GOLD, this.context.amount);
  }

  on_click_buttonOk() {
    this.close();
    mgrGoldRain.refreshOpenGoldRainTime();
  }
}
