import { Label } from '../../uikit/Label.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { mgrName } from './mgrName.ts';
import { PanelBase3D } from '../PanelBase3D.ts';
import type { Panels } from '../Panels.ts';
import { withNodes } from '../withNodes.ts';

declare module '../Panels.ts' {
  interface Panels {
    PanelRandomName: { callback?(): void };
  }
}

/** Lets the player choose a name without typing: each tap draws another one. */
export class PanelRandomName extends withNodes(PanelBase3D, {
  CC_labelName: Label,
  CC_buttonRand: ScaleButton,
  CC_buttonOk: ScaleButton,
}) {
  static override readonly sourceName = 'ui://periphery/PanelRandomName';
  override readonly PANEL_NAME = '取名';
  override bOpenAndCloseAnim = true;
  declare context: Panels['PanelRandomName'];

  override buildUi() {
    this.on_click_buttonRand();
  }

  on_click_buttonRand() {
    this.labelName.text = mgrName.calcRandomName();
  }

  on_click_buttonOk() {
    mgrName.setName(this.labelName.text);
    this.closeWith(() => this.context.callback?.());
  }
}
