import { db } from '../../core/db.ts';
import { Global } from '../../core/Global.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import { motions } from '../../ui/motion/motions.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { List } from '../../uikit/List.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import type { CustomRegisterCard } from './CustomRegisterCard.ts';
import { mgrCourse } from './mgrCourse.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelRegister: void;
  }
}

/** All pupils, locked ones too. It slides in from the side. */
export class PanelRegister extends withNodes(PanelBase3D, {
  CC_compCenter: UiNode,
  CC_buttonBack: ScaleButton,
  CC_listCards: List,
}) {
  static override readonly sourceName = 'ui://course/PanelRegister';
  override readonly PANEL_NAME = '课堂花名册';
  override bOpenAndCloseAnim = true;

  override buildUi() {
    Global.registerListeners(this, { MSG_STUDENT_UNLOCKED: () => this.listCards.refresh() });
    const pupils = Object.values(db.get_course_role_db_map());
    this.listCards.fill(
      pupils.filter(({ id }) => mgrCourse.isGameResVersionOpened(id)),
      { draw: (card: CustomRegisterCard, { id }) => card.fillByCardId(id) },
    );
  }

  override onPanelOpenAnim(complete: () => void) {
    void motions.enter(this.compCenter).then(complete);
  }

  override onPanelCloseAnim(complete: () => void) {
    void motions.leave(this.compCenter).then(complete);
  }

  on_click_buttonBack() {
    this.close();
  }
}
