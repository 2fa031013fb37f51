/*
 * Offers a share and shows what it earns. `buildUi` fills in the amount, lets `NewYearPlugins`
 * work on the dialog, and then waits for the share to succeed. The share button does not close
 * anything itself: that is left to `SDK_SHARE_SUC`, so a share that is broken off leaves the
 * dialog open for another try.
 */
import { Global } from '../../core/Global.ts';
import { mgrChannel } from '../../host/mgrChannel.ts';
import { mgrSdk } from '../../host/mgrSdk.ts';
import { NEW_YEAR, NewYearPlugins } from '../../ui/NewYearPlugins.ts';
import { PanelBase } from '../../ui/PanelBase.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { Label } from '../../uikit/Label.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelShareDialog: void;
  }
}

/** Tells friends of the game. `mgrChannel` thanks for it. */
export class PanelShareDialog extends withNodes(PanelBase, {
  ...NEW_YEAR,
  CC_labelAmount: Label,
  CC_buttonClose: ScaleButton,
  CC_buttonShare: Button,
}) {
  static override readonly sourceName = 'ui://channel/PanelShareDialog';
  override readonly PANEL_NAME = '分享界面';
  override bOpenAndCloseAnim = true;

  override buildUi() {
    this.labelAmount.text = `x${mgrChannel.getShareRewardAmount()}`;
    // Works on the nodes that `NEW_YEAR` adds to the class above, so the two belong together.
    NewYearPlugins.buildDialog(this);
    Global.registerListeners(this, { SDK_SHARE_SUC: () => this.close() });
  }

  on_click_buttonClose() {
    this.close();
  }

  on_click_buttonShare() {
    mgrSdk.share();
  }
}
