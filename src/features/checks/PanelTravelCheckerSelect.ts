import { TRAVEL } from './checkGames.ts';
import { CheckerSelect } from './CheckerSelect.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelTravelCheckerSelect: CheckerSelect['context'];
  }
}

/** Who shall look at the tickets? */
export class PanelTravelCheckerSelect extends CheckerSelect {
  static override readonly sourceName = 'ui://termBeginCheck/PanelTravelCheckerSelect';
  override readonly PANEL_NAME = '出游检查检察员选择';
  override readonly game = TRAVEL;
}
