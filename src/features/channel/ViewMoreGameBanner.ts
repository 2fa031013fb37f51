/*
 * Asks for the whole list of games and shows it as a moving strip, staying hidden while there are
 * none.
 */
import { ViewBase } from '../../ui/ViewBase.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { List } from '../../uikit/List.ts';
import { fillStrip } from './fillStrip.ts';
import { hearOfGames } from './hearOfGames.ts';

/** Other games, passing by at the foot of a screen. */
export class ViewMoreGameBanner extends withNodes(ViewBase, { CC_listGames: List }) {
  static override readonly sourceName = 'ui://channel/ViewMoreGameBanner';

  override onCreate() {
    this.hide();
    hearOfGames(this, 'list', (games) => {
      // Runs for each answer, so an empty list later on hides the strip again.
      this.visible = games.length > 0;
      fillStrip(this.listGames, games);
    });
  }
}
