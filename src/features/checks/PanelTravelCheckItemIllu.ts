import { TRAVEL } from './checkGames.ts';
import { ItemIllu } from './ItemIllu.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelTravelCheckItemIllu: void;
  }
}

/** All that has ever been in luggage. */
export class PanelTravelCheckItemIllu extends ItemIllu {
  static override readonly sourceName = 'ui://termBeginCheck/PanelTravelCheckItemIllu';
  override readonly PANEL_NAME = '出游检查-物品图鉴';
  override readonly game = TRAVEL;
}
