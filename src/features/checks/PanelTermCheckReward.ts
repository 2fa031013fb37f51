import { db } from '../../core/db.ts';
import { Tools } from '../../core/Tools.ts';
import { BASE_ITEM_ID } from '../../economy/BASE_ITEM_ID.ts';
import { TERM } from './checkGames.ts';
import { CheckReward, isOwned } from './CheckReward.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelTermCheckReward: CheckReward['context'];
  }
}

/** For those who have all that can be won. */
const RICH = 1000;

/** The school gives pieces of a heroine, one after the other, and then what she likes to wear. */
export class PanelTermCheckReward extends CheckReward {
  static override readonly sourceName = 'ui://termBeginCheck/PanelTermCheckReward';
  override readonly PANEL_NAME = '突击检查奖励界面';
  override readonly game = TERM;

  protected override get suitId() {
    return this.role?.suitId ?? 0;
  }

  protected override findPrize() {
    const { fragments = [], partIds: worn = [] } = this.role ?? {};
    const parts = db.get_suit_db(this.suitId)?.partIds ?? [];
    const isNew = (id: number) => !isOwned(id) && !worn.includes(id);
    const itemId = fragments.find((id) => !isOwned(id)) ?? Tools.randomOne(parts.filter(isNew));
    return itemId ? { itemId, amount: 1 } : { itemId: BASE_ITEM_ID.GOLD, amount: RICH };
  }

  private get role() {
    const { willUnlockRoleId = 0 } = db.get_term_check_config_db(1) ?? {};
    return db.get_role_db(willUnlockRoleId);
  }
}
