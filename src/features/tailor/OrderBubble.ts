import { db } from '../../core/db.ts';
import { BASE_ITEM_ID } from '../../economy/BASE_ITEM_ID.ts';
import { createPreviewDIYPartModel } from '../../people/heroine/garments.ts';
import { motions } from '../../ui/motion/motions.ts';
import { EffectView } from '../../ui/scene/EffectView.ts';
import type { Fields } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { Loader } from '../../uikit/Loader.ts';
import { Picture } from '../../uikit/Picture.ts';
import { fetchPictures } from '../../uikit/pictures.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { GarmentView } from './GarmentView.ts';
import { payOf, type Order } from './Work.ts';

/** What a screen binds for it. */
export const ORDER_BUBBLE = {
  CC_imageBubble: Picture,
  CC_pointPreview: UiNode,
  CC_rewardNode: UiNode,
  CC_imageFinishReward: Picture,
  CC_loaderRewardIcon: Loader,
  CC_buttonRefuse: Button,
  CC_buttonHelp: Button,
  CC_loaderAdvIcon: Loader,
  CC_buttonMake: ScaleButton,
};

/** What a customer dreams of and what she pays for it, and the buttons with which the player answers her. */
export class OrderBubble {
  /** The customer waits for an answer. */
  isOpen = false;
  private readonly dream: GarmentView;
  private isGift = false;

  constructor(private readonly nodes: Fields<typeof ORDER_BUBBLE>) {
    this.dream = GarmentView.on(nodes.pointPreview, nodes.pointPreview.width);
    EffectView.behind(nodes.loaderRewardIcon, 'eff_ui_baoxiang_glow');
    for (const node of this.all) node.visible = false;
  }

  /** Takes an order, whose garment and pictures are there by the time the customer shows them. */
  prepare({ styleData, rewardsData }: Order) {
    const { loaderRewardIcon, imageFinishReward } = this.nodes;
    this.dream.show(createPreviewDIYPartModel(styleData.id));
    const pay = payOf(rewardsData);
    const { icon = '' } = db.get_item_db(pay) ?? {};
    loaderRewardIcon.src = icon;
    // The loader is still hidden, and would fetch its picture late.
    if (icon) void fetchPictures([icon]);
    this.isGift = imageFinishReward.visible = pay !== BASE_ITEM_ID.GOLD;
  }

  open(isVip: boolean) {
    this.isOpen = true;
    this.nodes.loaderAdvIcon.visible = isVip;
    this.all.forEach((node, i) => {
      // Gold is the usual pay, so it is not shown.
      node.visible = node !== this.nodes.rewardNode || isVip || this.isGift;
      if (node.visible) void motions.pop(node, i * 0.06);
    });
  }

  close() {
    this.isOpen = false;
    for (const node of this.all) if (node.visible) void motions.vanish(node);
  }

  private get all(): UiNode[] {
    const { imageBubble, pointPreview, rewardNode } = this.nodes;
    const { buttonRefuse, buttonHelp, buttonMake } = this.nodes;
    return [imageBubble, pointPreview, rewardNode, buttonRefuse, buttonHelp, buttonMake];
  }
}
