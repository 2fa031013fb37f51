import { Global } from '../core/Global.ts';
import { withNodes } from '../ui/withNodes.ts';
import { Group } from '../uikit/Group.ts';
import { mgrAdv } from '../host/mgrAdv.ts';
import { NATIVE, NativePanel } from './NativePanel.ts';

declare module '../ui/Panels.ts' {
  interface Panels {
    PanelNativeBanner: NativePanel['context'];
  }
}

/** An advertisement as a slip at the foot of the screen. It is there when the channel has described it. */
export class PanelNativeBanner extends withNodes(NativePanel, {
  ...NATIVE,
  CC_bannerNode: Group,
}) {
  static override readonly sourceName = 'ui://adv/PanelNativeBanner';
  override readonly PANEL_NAME = '原生banner';
  override bShowMask = false;
  override bResetRootNode = false;
  protected override readonly rest = 0.01;
  protected override readonly room = 42;

  override buildUi() {
    super.buildUi();
    this.centerAt(Global.centerX, Global.canvasHeight - this.height / 2);
    this.resNode.onClick(this, this.report);
    Global.registerListeners(this, { ADV_CLOSE_NATIVE_BANNER: this.closePanelOnly });
  }

  on_click_buttonClose() {
    this.close(true);
  }

  /** The channel hears that it has gone, and whether the player wanted that. */
  override close(byUser = false) {
    if (this.isClosing) return;
    super.close();
    mgrAdv.closeAdv(this.advName);
    mgrAdv.closeNativeAdv(this.advName, byUser);
  }

  closePanelOnly() {
    super.close();
    mgrAdv.closeNativeAdv(this.advName, false);
  }

  protected override fill(data?: Parameters<NativePanel['fill']>[0]) {
    super.fill(data);
    this.bannerNode.visible = data !== undefined;
  }
}
