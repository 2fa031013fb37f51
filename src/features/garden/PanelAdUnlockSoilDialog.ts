import { db } from '../../core/db.ts';
import { dressAdTag, VideoOffer } from '../../offers/VideoOffer.ts';
import type { Panels } from '../../ui/Panels.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { Loader } from '../../uikit/Loader.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { mgrPlant } from './mgrPlant.ts';
import { plotPrice, canBuyPlot } from './plotPrice.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelAdUnlockSoilDialog: { soildId: number; unlockSuc(isFree: boolean): void; fFailed(): void };
  }
}

/** Opens a plot for a video, or for its price. */
export class PanelAdUnlockSoilDialog extends withNodes(VideoOffer, {
  CC_buttonAd: Button,
  CC_imageAdYellowTag: Loader,
  CC_buttonBuy: Button,
  CC_loaderCoinIcon: Loader,
  CC_buttonClose: ScaleButton,
}) {
  static override readonly sourceName = 'ui://garden/PanelAdUnlockSoilDialog';
  override readonly PANEL_NAME = '广告解锁土地';
  override bOpenAndCloseAnim = true;
  declare context: Panels['PanelAdUnlockSoilDialog'];

  protected override get advName() {
    return 'unlick_soil';
  }

  override buildUi() {
    dressAdTag(this.imageAdYellowTag);
    const { unlockItemId, unlockItemAmount } = plotPrice(this.context.soildId);
    this.buttonBuy.title = String(unlockItemAmount);
    this.loaderCoinIcon.src = db.get_item_db(unlockItemId)?.icon ?? '';
  }

  on_click_buttonAd() {
    this.watch();
  }

  on_click_buttonBuy() {
    this.goWithout(() => {
      if (canBuyPlot(this.context.soildId)) this.closeWith(() => this.context.unlockSuc(false));
    });
  }

  on_click_buttonClose() {
    this.closeWith(() => this.context.fFailed());
  }

  /** Also if the player has closed it while the video ran, but nobody celebrates an open plot. */
  protected override getReward() {
    if (mgrPlant.isSoilUnlocked(this.context.soildId)) return;
    this.close();
    this.context.unlockSuc(true);
  }
}
