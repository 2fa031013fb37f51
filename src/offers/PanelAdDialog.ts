import { NEW_YEAR, NewYearPlugins } from '../ui/NewYearPlugins.ts';
import type { Panels } from '../ui/Panels.ts';
import { withNodes } from '../ui/withNodes.ts';
import { Button } from '../uikit/Button.ts';
import { Label } from '../uikit/Label.ts';
import { Loader } from '../uikit/Loader.ts';
import { ScaleButton } from '../uikit/ScaleButton.ts';
import { dressAdTag, VideoOffer } from './VideoOffer.ts';

declare module '../ui/Panels.ts' {
  interface Panels {
    PanelAdDialog: {
      content: string;
      advId: string;
      text?: string;
      callback?(): void;
      closeCallback?(): void;
    };
  }
}

/** Asks whether the player wants to see a video for something: see `mgrTip.showAdTip`. */
export class PanelAdDialog extends withNodes(VideoOffer, {
  ...NEW_YEAR,
  CC_descLabel: Label,
  CC_buttonAd: Button,
  CC_imageAdYellowTag: Loader,
  CC_buttonClose: ScaleButton,
}) {
  static override readonly sourceName = 'ui://base/PanelAdDialog';
  override readonly PANEL_NAME = '广告通用确认弹窗';
  override bOpenAndCloseAnim = true;
  declare context: Panels['PanelAdDialog'];

  protected override get advName() {
    return this.context.advId;
  }

  override buildUi() {
    const { content, text } = this.context;
    this.descLabel.text = content;
    if (text) this.buttonAd.title = text;
    dressAdTag(this.imageAdYellowTag);
    NewYearPlugins.buildDialog(this);
    this.offer();
  }

  on_click_buttonAd() {
    this.watch();
  }

  on_click_buttonClose() {
    this.close();
    this.context.closeCallback?.();
  }

  protected override getReward() {
    this.close();
    this.context.callback?.();
  }
}
