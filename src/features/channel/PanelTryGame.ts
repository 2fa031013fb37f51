import type { JumpGame } from '../../host/channelInfo.ts';
import { mgrSdk } from '../../host/mgrSdk.ts';
import { PanelBase } from '../../ui/PanelBase.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Label } from '../../uikit/Label.ts';
import { List } from '../../uikit/List.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import type { CustomGameIconItem } from './CustomGameIconItem.ts';
import { hearOfGames } from './hearOfGames.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelTryGame: void;
  }
}

/** Other games. A player who has a look at one brings a little present home. */
export class PanelTryGame extends withNodes(PanelBase, {
  CC_buttonClose: ScaleButton,
  CC_listGames: List,
  CC_labelNobody: Label,
}) {
  static override readonly sourceName = 'ui://channel/PanelTryGame';
  override readonly PANEL_NAME = '有奖互推';
  override bOpenAndCloseAnim = true;

  override buildUi() {
    hearOfGames(this, 'reward', (games) => this.fill(games));
  }

  on_click_buttonClose() {
    this.close();
  }

  /** Later lists change nothing: what the player wants to tap must not move. */
  private fill(games: JumpGame[]) {
    if (this.listGames.count > 0) return;
    this.labelNobody.visible = games.length === 0;
    this.listGames.fill(games, {
      draw: (cell: CustomGameIconItem, { url, rewards, bReceived }) =>
        cell.setGameInfo(url, rewards, bReceived),
      tap: ({ index }) => this.closeWith(() => mgrSdk.jumpOtherGame(index, 'reward')),
    });
  }
}
