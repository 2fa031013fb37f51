import { db } from '../../core/db.ts';
import { mgrPart } from '../../people/heroine/mgrPart.ts';
import { TRAVEL } from './checkGames.ts';
import { CheckReward } from './CheckReward.ts';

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

  protected override get progress() {
    return mgrPart.getSuitProgress(db.get_travelcheck_config_db(1)?.suitId ?? 0);
  }
}
