import type { JumpGame } from '../../host/channelInfo.ts';
import { Director } from '../../ui/Director.ts';
import { ViewBase } from '../../ui/ViewBase.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { hearOfGames } from './hearOfGames.ts';

/** The handle of a drawer full of other games, at the left edge of a screen. */
export class ViewMoreGameLeft extends withNodes(ViewBase, { CC_buttonShow: ScaleButton }) {
  static override readonly sourceName = 'ui://channel/ViewMoreGameLeft';
  private datas: JumpGame[] = [];

  override onCreate() {
    this.hide();
    hearOfGames(this, 'list', (games) => {
      this.datas = games;
      this.visible = games.length > 0;
    });
  }

  on_click_buttonShow() {
    Director.openPanel('PanelMoreGameLeft', { datas: this.datas });
  }
}
