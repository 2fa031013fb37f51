import { cop_db } from '../../core/cop_db.ts';
import { mgrAdv } from '../../host/mgrAdv.ts';
import { dressAdTag } from '../../offers/VideoOffer.ts';
import { E_COURSE_ANI } from '../../people/pupil/E_COURSE_ANI.ts';
import { mgrSchool } from '../../people/pupil/mgrSchool.ts';
import { Pupil } from '../../people/pupil/Pupil.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import type { Panels } from '../../ui/Panels.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { Loader } from '../../uikit/Loader.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { UiNode } from '../../uikit/UiNode.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelCourseAdv: { roleId: number };
  }
}

/** The publisher wants only the larger of two ways to say no. */
const ONE_CLOSE = 2;

/** A locked pupil asks whether she may take part. */
export class PanelCourseAdv extends withNodes(PanelBase3D, {
  CC_buttonClose: ScaleButton,
  CC_buttonCloseBig: Button,
  CC_roleRoot: UiNode,
  CC_buttonAd: Button,
  CC_imageAdYellowTag: Loader,
}) {
  static override readonly sourceName = 'ui://course/PanelCourseAdv';
  override readonly PANEL_NAME = '课堂主动弹出解锁角色界面';
  override bOpenAndCloseAnim = true;
  declare context: Panels['PanelCourseAdv'];

  override buildUi() {
    const { roleRoot, context } = this;
    if (!context.roleId) return this.close(true);
    this.buttonClose.visible = cop_db.video_ad_close_button !== ONE_CLOSE;
    dressAdTag(this.imageAdYellowTag);
    const pupil = roleRoot.addChild(new Pupil(context.roleId));
    pupil.position.set(roleRoot.width / 2, roleRoot.height);
    pupil.playAnimation(E_COURSE_ANI.IDLE);
  }

  on_click_buttonAd() {
    this.close();
    const studentId = this.context.roleId;
    const unlock = () => mgrSchool.unlockRole(studentId);
    mgrAdv.watch('unlock_student', { studentId }, unlock);
  }
  on_click_buttonClose() {
    this.close();
  }
  on_click_buttonCloseBig() {
    this.close();
  }
}
