import { db } from '../../core/db.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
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

  /** The badges: the suit itself comes only with the last of them. */
  protected override get progress(): [owned: number, all: number] {
    const { willUnlockRoleId = 0 } = db.get_term_check_config_db(1) ?? {};
    const { fragments = [] } = db.get_role_db(willUnlockRoleId) ?? {};
    return [fragments.filter((id) => BaseFacade.mItem.isOwned(id)).length, fragments.length];
  }
}
