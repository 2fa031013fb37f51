import { db } from '../../core/db.ts';
import { TERM } from './checkGames.ts';
import { CheckReward } from './CheckReward.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelTermCheckReward: CheckReward['context'];
  }
}

/** The school thanks for the help. */
export class PanelTermCheckReward extends CheckReward {
  static override readonly sourceName = 'ui://termBeginCheck/PanelTermCheckReward';
  override readonly PANEL_NAME = '突击检查奖励界面';
  override readonly game = TERM;

  protected override get gold() {
    return 1000;
  }

  protected override get suitId() {
    const { willUnlockRoleId = 0 } = db.get_term_check_config_db(1) ?? {};
    return db.get_role_db(willUnlockRoleId)?.suitId ?? 0;
  }
}
