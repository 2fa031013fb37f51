import { db } from '../../core/db.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { mgrPart } from '../../people/heroine/mgrPart.ts';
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

  /** First the badges that call a heroine, and then what she likes to wear. */
  protected override get progress(): [owned: number, all: number] {
    const { willUnlockRoleId = 0 } = db.get_term_check_config_db(1) ?? {};
    const { fragments = [], suitId = 0 } = db.get_role_db(willUnlockRoleId) ?? {};
    const owned = fragments.filter((id) => BaseFacade.mItem.isOwned(id)).length;
    return owned < fragments.length ? [owned, fragments.length] : mgrPart.getSuitProgress(suitId);
  }
}
