import { FreeOffer } from './FreeOffer.ts';

declare module '../ui/Panels.ts' {
  interface Panels {
    PanelVideoFreeDiamond: void;
  }
}

/** Diamonds for a video. */
export class PanelVideoFreeDiamond extends FreeOffer {
  static override readonly sourceName = 'ui://adv/PanelVideoFreeDiamond';
  override readonly PANEL_NAME = '免费钻石';
  protected override readonly reason = '免费钻石';
  protected override readonly payId = 202;

  protected override get advName() {
    return 'free_diamond';
  }
}
