import { db } from '../../core/db.ts';
import { E_COURSE_ANI } from '../../people/pupil/E_COURSE_ANI.ts';
import { Pupil } from '../../people/pupil/Pupil.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { Label } from '../../uikit/Label.ts';
import { Loader } from '../../uikit/Loader.ts';
import { UiNode } from '../../uikit/UiNode.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelTravelCheckCarryOtherDialog: PanelTravelCheckCarryOtherDialog['context'];
  }
}

/** A child wants to bring a friend, or the cat. May they come along? */
export class PanelTravelCheckCarryOtherDialog extends withNodes(PanelBase3D, {
  CC_loaderHeadIcon: Loader,
  CC_labelName: Label,
  CC_labelEvent: Label,
  CC_pointMe: UiNode,
  CC_pointPet: UiNode,
  CC_pointOther: UiNode,
  CC_buttonDisagree: Button,
  CC_buttonAgree: Button,
}) {
  static override readonly sourceName = 'ui://termBeginCheck/PanelTravelCheckCarryOtherDialog';
  override readonly PANEL_NAME = '出游检查-携带角色界面';
  override bOpenAndCloseAnim = true;
  declare context: {
    studentId: number;
    /** 0 is the cat. */
    carryStudentId: number;
    agreeCallback(): void;
    disAgreeCallback(): void;
  };

  override buildUi() {
    const { studentId, carryStudentId } = this.context;
    const student = db.get_course_role_db(studentId);
    const friend = carryStudentId ? db.get_course_role_db(carryStudentId) : undefined;
    this.loaderHeadIcon.src = student?.headIcon ?? '';
    this.labelName.text = student?.name ?? '';
    this.labelEvent.text = `携带${friend?.name ?? '猫咪'}`;
    this.pointMe.addChild(new Pupil(studentId)).playAnimation(E_COURSE_ANI.SADNESS);
    if (friend) {
      const pupil = this.pointOther.addChild(new Pupil(carryStudentId));
      pupil.facesRight = false;
      pupil.playAnimation(E_COURSE_ANI.SADNESS);
    } else {
      const cat = this.pointPet.addChild(new Pupil(0, db.SPINE_DB_ID.maomi));
      cat.facesRight = false;
      cat.playAnimation(E_COURSE_ANI.IDLE);
    }
    mgrSound.play('girlSad');
  }

  on_click_buttonAgree() {
    this.closeWith(() => this.context.agreeCallback());
  }

  on_click_buttonDisagree() {
    this.closeWith(() => this.context.disAgreeCallback());
  }
}
