import { mgrSdk } from '../../host/mgrSdk.ts';
import { Button } from '../../uikit/Button.ts';
import { Label } from '../../uikit/Label.ts';
import { LAYERS } from '../Layer.ts';
import { PanelBase } from '../PanelBase.ts';
import { withNodes } from '../withNodes.ts';

declare module '../Panels.ts' {
  interface Panels {
    PanelAgeTip: void;
  }
}

/** Says for which ages the game is made. The loading screen opens it, and so it lies on the same layer. */
export class PanelAgeTip extends withNodes(PanelBase, {
  CC_labelDescLabel: Label,
  cc_buttonConfirm: Button,
}) {
  static override readonly sourceName = 'ui://base/PanelAgeTip';
  override readonly PANEL_NAME = '适龄提示';
  override panelLayer = LAYERS.loading;

  override buildUi() {
    const { ageLevelInfo } = mgrSdk.baseChannelInfo ?? {};
    if (ageLevelInfo) this.labelDescLabel.text = ageLevelInfo;
  }

  on_click_buttonConfirm() {
    this.close();
  }
}
