import { db } from '../../core/db.ts';
import { CustomComponent } from '../../ui/CustomComponent.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Loader } from '../../uikit/Loader.ts';
import { Picture } from '../../uikit/Picture.ts';
import { Stars } from '../../uikit/Stars.ts';
import { isOwned } from './CheckReward.ts';

/** Something that can be won at the ticket gate. */
export class CustomTravelPreviewPart extends withNodes(CustomComponent, {
  CC_imageHavedTag: Picture,
  CC_loaderIcon: Loader,
  CC_listStar: Stars,
}) {
  static readonly sourceName = 'ui://termBeginCheck/CustomTravelPreviewPart';

  fillData(partId: number) {
    const part = db.get_part_db(partId);
    this.loaderIcon.src = part?.icon ?? '';
    this.listStar.count = part?.level ?? 0;
    this.imageHavedTag.visible = isOwned(partId);
  }
}
