import { db } from '../../core/db.ts';
import { Tools } from '../../core/Tools.ts';
import { TRAVEL } from './checkGames.ts';
import { CheckReward, isOwned } from './CheckReward.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelTravelCheckReward: CheckReward['context'];
  }
}

/** The journey brings clothes. */
export class PanelTravelCheckReward extends CheckReward {
  static override readonly sourceName = 'ui://termBeginCheck/PanelTravelCheckReward';
  override readonly PANEL_NAME = '出游检查 - 奖励弹窗';
  override readonly game = TRAVEL;

  protected override get suitId() {
    return db.get_travelcheck_config_db(1)?.suitId ?? 0;
  }

  protected override findPrize() {
    const { rewardPartIds = [] } = db.get_travelcheck_config_db(1) ?? {};
    const itemId = Tools.randomOne(rewardPartIds.filter((id) => !isOwned(id)));
    return itemId ? { itemId, amount: 1 } : super.findPrize();
  }
}
