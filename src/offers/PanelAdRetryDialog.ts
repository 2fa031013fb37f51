import { NEW_YEAR, NewYearPlugins } from '../ui/NewYearPlugins.ts';
import { PanelBase3D } from '../ui/PanelBase3D.ts';
import type { Panels } from '../ui/Panels.ts';
import { withNodes } from '../ui/withNodes.ts';
import { Button } from '../uikit/Button.ts';
import { Picture } from '../uikit/Picture.ts';

declare module '../ui/Panels.ts' {
  interface Panels {
    PanelAdRetryDialog: { bShowAd: boolean; sureCallback?(): void; cancelCallBack?(): void };
  }
}

/** Asks whether to try once more after a video that did not come. */
export class PanelAdRetryDialog extends withNodes(PanelBase3D, {
  ...NEW_YEAR,
  CC_imageAd: Picture,
  CC_buttonSure: Button,
  CC_buttonCancle: Button,
}) {
  static override readonly sourceName = 'ui://base/PanelAdRetryDialog';
  override readonly PANEL_NAME = '广告失败重试界面';
  override bOpenAndCloseAnim = true;
  declare context: Panels['PanelAdRetryDialog'];

  override buildUi() {
    this.imageAd.visible = this.context.bShowAd;
    NewYearPlugins.buildDialog(this);
  }

  on_click_buttonSure() {
    this.close();
    this.context.sureCallback?.();
  }

  on_click_buttonCancle() {
    this.close();
    this.context.cancelCallBack?.();
  }
}
