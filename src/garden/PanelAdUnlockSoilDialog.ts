/*
 * Offers a video for a plot and tells its opener how it ended. The tap starts the video, and the
 * advertising events come back through `Global`: success closes the panel and unlocks, failure
 * leaves it open for another try or for closing.
 */
import { mgrAdv } from '../channel/mgrAdv.ts';
import { dressAdTag } from '../channel/VideoOffer.ts';
import { Global } from '../core/Global.ts';
import { PanelBase3D } from '../ui/PanelBase3D.ts';
import { withNodes } from '../ui/withNodes.ts';
import { Button } from '../uikit/Button.ts';
import { Loader } from '../uikit/Loader.ts';
import { ScaleButton } from '../uikit/ScaleButton.ts';

const OFFER = 'unlick_soil';

/** Opens a plot for a video. */
export class PanelAdUnlockSoilDialog extends withNodes(PanelBase3D, {
  CC_buttonAd: Button,
  CC_imageAdYellowTag: Loader,
  CC_buttonClose: ScaleButton,
}) {
  static override readonly sourceName = 'ui://garden/PanelAdUnlockSoilDialog';
  override readonly PANEL_NAME = '广告解锁土地';
  override bOpenAndCloseAnim = true;
  declare context: { soildId: number; unlockSuc(isFree: boolean): void; fFailed(): void };

  /** While a video is on its way somebody must be here to give what it brings. */
  private isWatching = false;

  override buildUi() {
    dressAdTag(this.imageAdYellowTag);
    Global.registerListeners(this, {
      // These events arrive for other videos too, hence the comparison with `OFFER`.
      ADV_SHOW_SUC: ({ advName }) => advName === OFFER && this.succeed(),
      ADV_SHOW_FAIL: ({ advName }) => advName === OFFER && (this.isWatching = false),
    });
  }

  on_click_buttonAd() {
    // Closing stays blocked only if the video was really dispatched.
    this.isWatching = mgrAdv.dispatchAdv(OFFER, undefined, true);
  }

  on_click_buttonClose() {
    // The first check also keeps a second tap from calling `fFailed` twice.
    if (this.isClosing || this.isWatching) return;
    this.close();
    this.context.fFailed();
  }

  private succeed() {
    // A repeated success, or one after closing, must not unlock again.
    if (this.isClosing) return;
    this.close();
    this.context.unlockSuc(true);
  }
}
