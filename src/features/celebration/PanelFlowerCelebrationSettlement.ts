/*
 * Presents a prize that has been given already, and then hands control back to the one who opened
 * the panel. buildUi fills the picture, the progress bar and the name or amount from the context;
 * the close button shows the tip for the item, waits until it has cleared, closes the panel and
 * calls endCallback.
 */
import { db } from '../../core/db.ts';
import { Scripts } from '../../engine/Scripts.ts';
import { effects } from '../../ui/scene/effects.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import { fillBar } from '../../ui/motion/fillBar.ts';
import { Spin } from '../../ui/motion/Spin.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { Label } from '../../uikit/Label.ts';
import { Loader } from '../../uikit/Loader.ts';
import { Picture } from '../../uikit/Picture.ts';
import { Progress } from '../../uikit/Progress.ts';
import { Stars } from '../../uikit/Stars.ts';
import type { Prize } from './prize.ts';

interface Context {
  /** The player has it already. */
  prize: Prize;
  endCallback(): void;
}

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelFlowerCelebrationSettlement: Context;
  }
}

/** The prize of the show. */
export class PanelFlowerCelebrationSettlement extends withNodes(PanelBase3D, {
  CC_imageLight: Picture,
  CC_labelProgress: Label,
  CC_labelItemName: Label,
  CC_buttonClose: Button,
  CC_progressBarSuit: Progress,
  CC_loaderRewardIcon: Loader,
  CC_listStar: Stars,
}) {
  static override readonly sourceName = 'ui://flowerCelebration/PanelFlowerCelebrationSettlement';
  override readonly PANEL_NAME = '花之庆典结算';
  override bOpenAndCloseAnim = true;
  declare context: Context;

  override buildUi() {
    const { itemId, amount, progress } = this.context.prize;
    const item = db.get_item_db(itemId);
    Scripts.add(this.imageLight, new Spin(20));
    effects.play('eff_ui_yykt_flare', this.loaderRewardIcon);
    fillBar(this.progressBarSuit, this.labelProgress, progress);
    this.loaderRewardIcon.src = item?.icon ?? '';
    // An amount of 3 is written as 'x3' and has no stars, while a single item shows its name and
    // as many stars as its quality. An unknown item falls back to no name and 0 stars.
    this.labelItemName.text = amount > 1 ? `x${amount}` : (item?.name ?? '');
    this.listStar.visible = amount === 1;
    this.listStar.count = amount === 1 ? (item?.quality ?? 0) : 0;
    mgrSound.play('girlHappy');
  }

  on_click_buttonClose() {
    // A tap during the closing is ignored, so it cannot bring up the tip or call endCallback
    // again.
    if (this.isClosing) return;
    const { prize, endCallback } = this.context;
    mgrTip.addGotItemTip(prize.itemId, prize.amount);
    // The callback comes last, because it may open the next window, and this panel should be
    // closed by then.
    mgrTip.waitGotItemClear(this, () => {
      this.close();
      endCallback();
    });
  }
}
