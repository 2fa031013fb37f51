import { Mathf } from '../../core/Mathf.ts';
import { TERM } from './checkGames.ts';
import { Settlement } from './Settlement.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelTermCheckSettlement: Settlement['context'];
  }
}

/** The report of the child who looked into the satchels. */
export class PanelTermCheckSettlement extends Settlement {
  static override readonly sourceName = 'ui://termBeginCheck/PanelTermCheckSettlement';
  override readonly PANEL_NAME = '开学检查结算';
  override readonly game = TERM;

  /** In school that depends on the day. */
  protected override isHopeful() {
    return Mathf.random() > 0.5;
  }
}
