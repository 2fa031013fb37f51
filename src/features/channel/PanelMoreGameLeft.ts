import type { JumpGame } from '../../host/channelInfo.ts';
import { Tween } from '../../engine/Tween.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import type { Panels } from '../../ui/Panels.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { List } from '../../uikit/List.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { fillStrip } from './fillStrip.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelMoreGameLeft: { datas: JumpGame[] };
  }
}

/** Pixels by which the drawer is pushed in when it is shut. */
const WAY = 300;

/** A drawer full of other games, at the left edge of the screen. */
export class PanelMoreGameLeft extends withNodes(PanelBase3D, {
  CC_comLeft: UiNode,
  CC_buttonClose: ScaleButton,
  CC_listGames: List,
}) {
  static override readonly sourceName = 'ui://channel/PanelMoreGameLeft';
  override readonly PANEL_NAME = '侧边更多游戏';
  declare context: Panels['PanelMoreGameLeft'];
  /** Where it is when it is open. */
  private place = 0;

  override buildUi() {
    fillStrip(this.listGames, this.context.datas);
    this.place = this.comLeft.x;
    this.comLeft.x -= WAY;
    void Tween.to(this.comLeft, { x: this.place });
  }

  async on_click_buttonClose() {
    await Tween.to(this.comLeft, { x: this.place - WAY });
    this.close();
  }
}
