/*
 * Fills one cell of the activity list with the banner from its table row.
 */
import { cop_db } from '../../core/cop_db.ts';
import { db } from '../../core/db.ts';
import { Loader } from '../../uikit/Loader.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { CustomButton } from '../CustomButton.ts';
import { withNodes } from '../withNodes.ts';

/** Something that is going on today. The newest one says so. */
export class CustomActivityBanner extends withNodes(CustomButton, {
  CC_loaderBanner: Loader,
  CC_imageTagNew: UiNode,
}) {
  static readonly sourceName = 'ui://main/CustomActivityBanner';

  fillByData(activityId: number) {
    this.loaderBanner.src = db.get_activity_db(activityId)?.bannerSource ?? '';
    // Compares with the raw list: if its first id has no row, no banner in the dialog bears the
    // tag.
    this.imageTagNew.visible = activityId === cop_db.activity_list_version2[0];
  }
}
