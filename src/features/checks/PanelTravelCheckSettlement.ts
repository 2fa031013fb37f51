import { TRAVEL } from './checkGames.ts';
import { Settlement } from './Settlement.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelTravelCheckSettlement: Settlement['context'];
  }
}

/** The report of the child who looked at the tickets. */
export class PanelTravelCheckSettlement extends Settlement {
  static override readonly sourceName = 'ui://termBeginCheck/PanelTravelCheckSettlement';
  override readonly PANEL_NAME = '出游检查 - 评价界面';
  override readonly game = TRAVEL;
}
