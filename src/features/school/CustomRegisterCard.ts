import { db } from '../../core/db.ts';
import { mgrAdv } from '../../host/mgrAdv.ts';
import { dressAdTag } from '../../offers/VideoOffer.ts';
import { mgrSchool } from '../../people/pupil/mgrSchool.ts';
import { CustomComponent } from '../../ui/CustomComponent.ts';
import { UITools } from '../../ui/UITools.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { Group } from '../../uikit/Group.ts';
import { Label } from '../../uikit/Label.ts';
import { Loader } from '../../uikit/Loader.ts';
import { Picture } from '../../uikit/Picture.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { unlockStudent } from './unlockStudent.ts';

/** A pupil in the register. */
export class CustomRegisterCard extends withNodes(CustomComponent, {
  CC_loaderIcon: Loader,
  CC_imageNameBg: Picture,
  CC_labelName: Label,
  CC_compLock: UiNode,
  CC_buttonAdBack: Button,
  CC_imageAdv: Loader,
  CC_groupBigDiamond: Group,
  CC_imgPunish: Picture,
}) {
  static readonly sourceName = 'ui://course/CustomRegisterCard';
  private roleId = 0;

  fillByCardId(roleId: number) {
    const row = db.get_course_role_db(roleId);
    const { unlock = false, punish = false } = mgrSchool.getRoleState(roleId) ?? {};
    this.roleId = roleId;
    this.loaderIcon.src = row?.cardIcon ?? '';
    this.labelName.text = row?.name ?? '';
    this.imgPunish.visible = punish;
    this.compLock.visible = this.buttonAdBack.visible = !unlock;
    const paint = unlock ? UITools.setNormal : UITools.setGray;
    for (const node of [this.loaderIcon, this.imageNameBg, this.labelName]) paint(node);
    if (unlock) return;

    const isOffered = mgrAdv.checkActive('unlock_student');
    if (isOffered) mgrAdv.statisVideoShow('unlock_student');
    dressAdTag(this.imageAdv);
    this.imageAdv.visible = isOffered;
    this.groupBigDiamond.visible = !isOffered;
  }

  on_click_buttonAdBack() {
    if (!mgrSchool.isRoleUnlocked(this.roleId)) unlockStudent(this.roleId);
  }
}
