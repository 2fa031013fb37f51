import { db } from '../../core/db.ts';
import { dressAdTag } from '../../offers/VideoOffer.ts';
import { mgrSchool } from '../../people/pupil/mgrSchool.ts';
import { CustomButton } from '../../ui/CustomButton.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Group } from '../../uikit/Group.ts';
import { Loader } from '../../uikit/Loader.ts';
import { UiNode } from '../../uikit/UiNode.ts';

/** Something on the florist's shelf: in the bouquet, owned, or to be had for a video. */
export class CustomCourseFlowerPartIcon extends withNodes(CustomButton, {
  CC_loaderIcon: Loader,
  CC_imageSelect: UiNode,
  CC_imageAd: Loader,
  CC_groupAd: Group,
}) {
  static readonly sourceName = 'ui://course/CustomCourseFlowerPartIcon';
  private place = -1;

  override onCreate() {
    dressAdTag(this.imageAd);
  }

  fillData(partId: number, index: number, isUsed: boolean) {
    this.loaderIcon.src = db.get_new_flower_part_db(partId)?.icon ?? '';
    this.imageSelect.visible = isUsed;
    this.groupAd.visible = !mgrSchool.getFlowerState(partId);
    this.tellGuide(index);
  }

  /** Lessons find it by its place on the shelf. */
  private tellGuide(index: number) {
    if (index === this.place) return;
    mgrGuide.unregisterGuideNode(`PanelFlowerClass.item${this.place + 1}`, this);
    this.place = index;
    mgrGuide.registerGuideNode(`PanelFlowerClass.item${index + 1}`, this);
  }
}
