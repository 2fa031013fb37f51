import { dressAdTag } from '../../offers/VideoOffer.ts';
import { db } from '../../core/db.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { CustomButton } from '../../ui/CustomButton.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Group } from '../../uikit/Group.ts';
import { Label } from '../../uikit/Label.ts';
import { Loader } from '../../uikit/Loader.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import type { SeedWay } from './obtainSeed.ts';

/** What the player gets for a video: the right to sow it, or a seed. */
const FOR_VIDEO: Record<string, string> = { locked: '解锁', video: '获得' };

/** A seed: how many the player has, or how she gets one. */
export class CustomSeedIcon extends withNodes(CustomButton, {
  CC_labelName: Label,
  CC_labelCount: Label,
  CC_loaderIcon: Loader,
  CC_lock1: UiNode,
  CC_lock2: UiNode,
  CC_groupAd: Group,
  CC_imageAd: Loader,
  CC_labelAdTip: Label,
  CC_comSeedConsume: UiNode,
  CC_loaderConsumeIcon: Loader,
  CC_labelConsumeAmount: Label,
}) {
  static readonly sourceName = 'ui://garden/CustomSeedIcon';
  private seedId = 0;

  override onCreate() {
    dressAdTag(this.imageAd);
  }

  fillData({ seedId, way }: { seedId: number; way: SeedWay }) {
    const { name = '', icon = '' } = db.get_seed_db(seedId) ?? {};
    const amount = BaseFacade.mItem.getItemAmount(seedId);
    this.labelName.text = name;
    this.loaderIcon.src = icon;
    this.labelCount.text = amount;
    this.labelCount.visible = amount > 0;

    this.lock1.visible = this.lock2.visible = way === 'locked';
    this.groupAd.visible = way in FOR_VIDEO;
    this.labelAdTip.text = FOR_VIDEO[way] ?? '';
    this.comSeedConsume.visible = way === 'price';
    if (way === 'price') this.showPrice(seedId);
    this.tellGuide(seedId);
  }

  private showPrice(seedId: number) {
    const { costItemId = 0, costCount = 0 } = db.get_pay_db(seedId) ?? {};
    this.loaderConsumeIcon.src = db.get_item_db(costItemId)?.icon ?? '';
    this.labelConsumeAmount.text = costCount;
  }

  /** Lessons find it by its seed, as long as it shows that. */
  private tellGuide(seedId: number) {
    mgrGuide.unregisterGuideNode(`PanelSeedDialog.buttonSow${this.seedId}`, this);
    this.seedId = seedId;
    mgrGuide.registerGuideNode(`PanelSeedDialog.buttonSow${seedId}`, this);
  }
}
