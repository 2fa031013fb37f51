import { dressAdTag, VideoOffer } from '../../offers/VideoOffer.ts';
import type { Panels } from '../../ui/Panels.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { Loader } from '../../uikit/Loader.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelWonderlandDialog: { successCallback(): boolean; failCallback(): void };
  }
}

/** The heroine has run into the flower of all colours. Its scent, for a video, makes a giant of her. */
export class PanelWonderlandDialog extends withNodes(VideoOffer, {
  CC_buttonAd: Button,
  CC_loaderAdvIcon: Loader,
  CC_buttonClose: Button,
}) {
  static override readonly sourceName = 'ui://sleepwalkingWonderland/PanelWonderlandDialog';
  override readonly PANEL_NAME = '梦游仙境触碰特殊道具';
  override bOpenAndCloseAnim = true;
  declare context: Panels['PanelWonderlandDialog'];

  protected override get advName() {
    return 'wonderland_get_special_prop';
  }

  override buildUi() {
    dressAdTag(this.loaderAdvIcon, this.advName);
    this.offer();
  }

  on_click_buttonAd() {
    this.watch();
  }

  on_click_buttonClose() {
    this.goWithout(() => this.closeWith(() => this.context.failCallback()));
  }

  protected override getReward() {
    this.close();
    return this.context.successCallback();
  }
}
