import { db } from '../../core/db.ts';
import { Tools } from '../../core/Tools.ts';
import { motions } from '../../ui/motion/motions.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Loader } from '../../uikit/Loader.ts';
import { Picture } from '../../uikit/Picture.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { TRAVEL } from './checkGames.ts';
import { RECHECK, RecheckDialog } from './RecheckDialog.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelTravelCheckRecheckDialog: RecheckDialog['context'];
  }
}

/** A child with full pockets says that there is nothing in them. The player may look once more. */
export class PanelTravelCheckRecheckDialog extends withNodes(RecheckDialog, {
  ...RECHECK,
  CC_loaderIcon: Loader,
  CC_comBubble: UiNode,
  CC_imageDialog1: Picture,
  CC_imageDialog2: Picture,
  CC_imageDialog3: Picture,
}) {
  static override readonly sourceName = 'ui://termBeginCheck/PanelTravelCheckRecheckDialog';
  override readonly PANEL_NAME = '出游检查 - 安检门选择';
  override readonly game = TRAVEL;

  override buildUi() {
    super.buildUi();
    mgrSound.play('innocent');
    this.loaderIcon.src = db.get_course_role_db(this.context.studentId)?.superCheckIcon ?? '';
    const excuses = [this.imageDialog1, this.imageDialog2, this.imageDialog3];
    const excuse = Tools.randomOne(excuses);
    for (const one of excuses) one.visible = one === excuse;
    void motions.pop(this.comBubble, 0.3);
  }
}
