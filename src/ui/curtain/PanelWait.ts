import { Tween } from '../../engine/Tween.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { PanelBase } from '../PanelBase.ts';
import { Patience } from './Patience.ts';
import { withNodes } from '../withNodes.ts';

declare module '../Panels.ts' {
  interface Panels {
    PanelWait: void;
  }
}

/** A flower that turns while the player has to wait. Short waits pass without it: see `Director.showWait`. */
export class PanelWait extends withNodes(PanelBase, { CC_loadSprite: UiNode }) {
  static override readonly sourceName = 'ui://loading/PanelWait';
  override readonly PANEL_NAME = '等待';
  override bOpenAndCloseAnim = true;

  override buildUi() {
    this.loadSprite.addChild(new Patience());
  }

  override onPanelOpenAnim() {
    this.alpha = 0;
    void Tween.to(this, { alpha: 1 }, { seconds: 0.4, delay: 1 });
  }

  override onPanelCloseAnim(complete: () => void) {
    void Tween.to(this, { alpha: 0 }, { seconds: 0.2 }).then(complete);
  }
}
