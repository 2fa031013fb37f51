import { Button } from '../../uikit/Button.ts';
import { Label } from '../../uikit/Label.ts';
import { LAYERS } from '../Layer.ts';
import { PanelBase } from '../PanelBase.ts';
import type { Panels } from '../Panels.ts';
import { withNodes } from '../withNodes.ts';

declare module '../Panels.ts' {
  interface Panels {
    PanelNetworkConnectTip: { title?: string; desc?: string; goBack?(): void };
  }
}

/** Says above all screens and curtains that nothing arrives. Without words of its own it is the line that is down. */
export class PanelNetworkConnectTip extends withNodes(PanelBase, {
  cc_titleLabel: Label,
  cc_descLabel: Label,
  cc_buttonYes: Button,
}) {
  static override readonly sourceName = 'ui://base/PanelNetworkConnectTip';
  override readonly PANEL_NAME = '网络链接提示';
  override panelLayer = LAYERS.notice;
  override bShowMask = false;
  override bOpenAndCloseAnim = true;
  declare context: Panels['PanelNetworkConnectTip'];

  override buildUi() {
    const { title, desc } = this.context;
    if (title) this.titleLabel.text = title;
    if (desc) this.descLabel.text = desc;
  }

  on_click_buttonYes() {
    this.closeWith(() => this.context.goBack?.());
  }
}
