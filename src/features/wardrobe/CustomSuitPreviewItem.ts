import { db } from '../../core/db.ts';
import { Tools } from '../../core/Tools.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { CustomButton } from '../../ui/CustomButton.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Loader } from '../../uikit/Loader.ts';
import { Picture } from '../../uikit/Picture.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { mgrPart } from '../../people/heroine/mgrPart.ts';

/** How much one sees of a part that the player lacks. */
const MISSING = 0.55;

/** A part of a suit: its stars, the styles that it is best at, and whether the player has it. */
export class CustomSuitPreviewItem extends withNodes(CustomButton, {
  CC_imageHaved: Picture,
  CC_nodeStarLevel: UiNode,
  CC_nodeStar01: Picture,
  CC_nodeStar02: Picture,
  CC_nodeStar03: Picture,
  CC_nodeStar04: Picture,
  CC_nodeStar05: Picture,
  CC_spriteTag01: Loader,
  CC_spriteTag02: Loader,
  CC_spritePart: Loader,
}) {
  static readonly sourceName = 'ui://periphery/CustomSuitPreviewItem';

  fillData(data?: { partId: number }) {
    const part = data && db.get_part_db(data.partId);
    if (!part) return;

    const [best, second] = mgrPart.getRecommendTagsByPartId(part.id);
    this.spriteTag01.src = best.icon;
    this.spriteTag02.src = second.icon;
    this.spritePart.src = part.icon;
    const isOwned = BaseFacade.mItem.isOwned(part.id);
    this.imageHaved.visible = isOwned;
    this.spritePart.alpha = isOwned ? 1 : MISSING;

    const { nodeStar01, nodeStar02, nodeStar03, nodeStar04, nodeStar05 } = this;
    [nodeStar01, nodeStar02, nodeStar03, nodeStar04, nodeStar05].forEach((star, i) => {
      star.visible = i < part.level;
    });
    Tools.layoutHWidgets(this.nodeStarLevel, 1);
  }
}
