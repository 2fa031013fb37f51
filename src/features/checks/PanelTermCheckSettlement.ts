import { TERM } from './checkGames.ts';
import { Settlement } from './Settlement.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelTermCheckSettlement: Settlement['context'];
  }
}

/** The report of whoever looked into the satchels. */
export class PanelTermCheckSettlement extends Settlement {
  static override readonly sourceName = 'ui://termBeginCheck/PanelTermCheckSettlement';
  override readonly PANEL_NAME = '开学检查结算';
  override readonly game = TERM;
}
