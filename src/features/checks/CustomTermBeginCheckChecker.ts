import { db } from '../../core/db.ts';
import { dressAdTag } from '../../offers/VideoOffer.ts';
import { mgrSchool } from '../../people/pupil/mgrSchool.ts';
import { CustomButton } from '../../ui/CustomButton.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { Group } from '../../uikit/Group.ts';
import { Label } from '../../uikit/Label.ts';
import { Loader } from '../../uikit/Loader.ts';
import { Picture } from '../../uikit/Picture.ts';
import { UiNode } from '../../uikit/UiNode.ts';

interface Card {
  studentId: number;
  isSelected: boolean;
  /** The button shows a video, and not diamonds. */
  isAd: boolean;
  onClickAd(): void;
}

/** A child who could be the checker. */
export class CustomTermBeginCheckChecker extends withNodes(CustomButton, {
  CC_loaderIcon: Loader,
  CC_imageSelect: Picture,
  CC_labelName: Label,
  CC_buttonAdBack: Button,
  CC_imageAdv: Loader,
  CC_groupBigDiamond: Group,
  CC_compLock: UiNode,
}) {
  static readonly sourceName = 'ui://termBeginCheck/CustomTermBeginCheckChecker';
  private onClickAd = () => {};

  fillData({ studentId, isSelected, isAd, onClickAd }: Card) {
    const row = db.get_course_role_db(studentId);
    const isLocked = !mgrSchool.isRoleUnlocked(studentId);
    this.onClickAd = onClickAd;
    this.loaderIcon.src = row?.cardIcon ?? '';
    this.labelName.text = row?.name ?? '';
    this.imageSelect.visible = isSelected;
    this.compLock.visible = this.buttonAdBack.visible = isLocked;
    dressAdTag(this.imageAdv);
    this.imageAdv.visible = isAd;
    this.groupBigDiamond.visible = !isAd;
  }

  on_click_buttonAdBack() {
    this.onClickAd();
  }
}
