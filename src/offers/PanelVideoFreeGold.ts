import { FreeOffer } from './FreeOffer.ts';

declare module '../ui/Panels.ts' {
  interface Panels {
    PanelVideoFreeGold: void;
  }
}

/** Gold for a video. */
export class PanelVideoFreeGold extends FreeOffer {
  static override readonly sourceName = 'ui://adv/PanelVideoFreeGold';
  override readonly PANEL_NAME = '免费金币';
  override bOpenAndCloseAnim = true;
  protected override readonly reason = '免费金币';
  protected override readonly payId = 201;

  protected override get advName() {
    return 'free_gold';
  }
}
