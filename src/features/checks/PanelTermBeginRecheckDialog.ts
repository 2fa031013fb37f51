import { db } from '../../core/db.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Label } from '../../uikit/Label.ts';
import { Loader } from '../../uikit/Loader.ts';
import { TERM } from './checkGames.ts';
import { RECHECK, RecheckDialog } from './RecheckDialog.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelTermBeginRecheckDialog: RecheckDialog['context'];
  }
}

/** Is there really nothing in the satchel? The player may look once more. */
export class PanelTermBeginRecheckDialog extends withNodes(RecheckDialog, {
  ...RECHECK,
  CC_loaderStudentHeadIcon: Loader,
  CC_labelStudentName: Label,
  CC_labelQuestion: Label,
}) {
  static override readonly sourceName = 'ui://termBeginCheck/PanelTermBeginRecheckDialog';
  override readonly PANEL_NAME = '安检门选择';
  override readonly game = TERM;

  override buildUi() {
    super.buildUi();
    const student = db.get_course_role_db(this.context.studentId);
    mgrSound.play('wonderMore');
    this.loaderStudentHeadIcon.src = student?.headIcon ?? '';
    this.labelStudentName.text = student?.name ?? '';
    this.labelQuestion.text = '偷藏物隐蔽';
  }
}
