import { TERM } from './checkGames.ts';
import { CheckerSelect } from './CheckerSelect.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelTermBeginCheckerSelect: CheckerSelect['context'];
  }
}

/** Who shall look into the satchels? */
export class PanelTermBeginCheckerSelect extends CheckerSelect {
  static override readonly sourceName = 'ui://termBeginCheck/PanelTermBeginCheckerSelect';
  override readonly PANEL_NAME = '检查员选择';
  override readonly game = TERM;
}
