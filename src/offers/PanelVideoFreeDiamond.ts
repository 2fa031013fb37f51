import { FreeOffer } from './FreeOffer.ts';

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
