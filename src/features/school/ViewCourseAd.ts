import { cop_db } from '../../core/cop_db.ts';
import { mgrAdv } from '../../host/mgrAdv.ts';
import { ViewBase } from '../../ui/ViewBase.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Group } from '../../uikit/Group.ts';
import { Picture } from '../../uikit/Picture.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';

/** The lock above a locked pupil, and what it costs to open it. */
export class ViewCourseAd extends withNodes(ViewBase, {
  CC_imgAd: Picture,
  CC_imgAd_headLine: Picture,
  CC_groupBigDiamond: Group,
  CC_buttonAd: ScaleButton,
}) {
  static override readonly sourceName = 'ui://course/ViewCourseAd';

  constructor(private readonly onTap: () => void) {
    super();
  }

  override onCreate() {
    const isOffered = mgrAdv.checkActive('unlock_student');
    if (isOffered) mgrAdv.statisVideoShow('unlock_student');
    this.imgAd.visible = isOffered && cop_db.ad_flag_style === 0;
    this.imgAd_headLine.visible = isOffered && cop_db.ad_flag_style === 1;
    this.groupBigDiamond.visible = !isOffered;
  }

  on_click_buttonAd() {
    this.onTap();
  }
}
