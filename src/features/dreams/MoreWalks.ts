import { dressAdTag, VideoOffer } from '../../offers/VideoOffer.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { Loader } from '../../uikit/Loader.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { mgrWonderland } from './mgrWonderland.ts';

/** A video lights lanterns, and each is a walk. */
export class MoreWalks extends withNodes(VideoOffer, {
  CC_buttonClose: ScaleButton,
  CC_buttonAd: Button,
  CC_loaderAdvIcon: Loader,
}) {
  override bOpenAndCloseAnim = true;
  declare context: { fcallback(): void };

  protected override get advName() {
    return 'wonderland_get_play_count';
  }

  override buildUi() {
    dressAdTag(this.loaderAdvIcon);
    this.offer();
  }

  on_click_buttonAd() {
    this.watch();
  }

  on_click_buttonClose() {
    this.close();
  }

  protected override getReward() {
    mgrWonderland.setPlayGameCount();
    this.context.fcallback();
    this.close();
  }
}
