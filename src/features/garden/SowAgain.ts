import { dressAdTag, VideoOffer } from '../../offers/VideoOffer.ts';
import { db } from '../../core/db.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { Label } from '../../uikit/Label.ts';
import { Loader } from '../../uikit/Loader.ts';
import { buySeed, wayToSeed } from './obtainSeed.ts';

/** The buttons of `SowButtons.xml`, for those who build on `SowAgain`. */
export const SOW = {
  CC_buttonPlant: Button,
  CC_buttonAd: Button,
  CC_buttonCoin: Button,
  CC_loaderAdTag: Loader,
  CC_labelCoinAmount: Label,
  CC_loaderCoinConsume: Loader,
  CC_loaderSeedIconPlant: Loader,
  CC_loaderSeedIconAd: Loader,
  CC_loaderSeedIconCoin: Loader,
};

/** After a harvest it offers to sow the same seed once more, with one button for the way to get it. */
export class SowAgain extends withNodes(VideoOffer, SOW) {
  declare context: { seedId: number; fSow?(seedId: number): void };

  protected override get advName() {
    return 'free_seed';
  }

  override buildUi() {
    const { seedId } = this.context;
    const icon = db.get_seed_db(seedId)?.icon ?? '';
    this.loaderSeedIconPlant.src = this.loaderSeedIconAd.src = this.loaderSeedIconCoin.src = icon;
    const { costItemId = 0, costCount = 0 } = db.get_pay_db(seedId) ?? {};
    this.loaderCoinConsume.src = db.get_item_db(costItemId)?.icon ?? '';
    this.labelCoinAmount.text = costCount;
    dressAdTag(this.loaderAdTag);

    const way = wayToSeed(seedId);
    this.buttonPlant.visible = way === 'bag';
    this.buttonAd.visible = way === 'video';
    this.buttonCoin.visible = way === 'price';
    if (way === 'video') this.offer();
  }

  on_click_buttonPlant() {
    this.sow();
  }

  on_click_buttonAd() {
    this.watch({ seedId: this.context.seedId });
  }

  on_click_buttonCoin() {
    if (!this.isClosing) buySeed(this.context.seedId, () => this.sow());
  }

  protected override getReward() {
    BaseFacade.mItem.addItem(this.context.seedId, 1, '免费种子');
    this.sow();
  }

  /** If the player has closed the dialog meanwhile, the seed stays in her bag. */
  private sow() {
    this.closeWith(() => this.context.fSow?.(this.context.seedId));
  }
}
