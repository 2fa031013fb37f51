import { db } from '../../core/db.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { CustomComponent } from '../../ui/CustomComponent.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Loader } from '../../uikit/Loader.ts';
import { Picture } from '../../uikit/Picture.ts';
import { Stars } from '../../uikit/Stars.ts';

/** A part of the festival's suit, with a tick once the player has it. */
export class CustomCelebrationRewardPreviewPart extends withNodes(CustomComponent, {
  CC_imageHavedTag: Picture,
  CC_loaderIcon: Loader,
  CC_listStar: Stars,
}) {
  static readonly sourceName = 'ui://flowerCelebration/CustomCelebrationRewardPreviewPart';

  fillData(partId: number) {
    const row = db.get_part_db(partId);
    this.loaderIcon.src = row?.icon ?? '';
    this.listStar.count = row?.level ?? 0;
    this.imageHavedTag.visible = BaseFacade.mItem.getItemAmount(partId) > 0;
  }
}
