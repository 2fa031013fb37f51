import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelFairyDetail: void;
  }
}

/** What one knows of a fairy. Nothing in the game leads here any more. */
export class PanelFairyDetail extends withNodes(PanelBase3D, {
  CC_buttonSure: Button,
  CC_buttonBack: Button,
}) {
  static override readonly sourceName = 'ui://garden/PanelFairyDetail';
  override readonly PANEL_NAME = '暂未使用';

  on_click_buttonSure() {
    this.close();
  }

  on_click_buttonBack() {
    this.close();
  }
}
