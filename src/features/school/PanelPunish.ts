import { PANEL_STYLE } from '../../ui/Layer.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import { PanelWarpWithWhite } from '../../ui/curtain/PanelWarpWithWhite.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { CustomJudge } from './CustomJudge.ts';
import { CustomPlayground } from './CustomPlayground.ts';
import { READING, say } from './say.ts';
import type { YardStudent } from './YardStudent.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelPunish: void;
  }
}

/** The playground, with those who play and those who sweep. */
export class PanelPunish extends withNodes(PanelBase3D, {
  CC_compPlayGround: CustomPlayground,
  CC_comInte: CustomJudge,
  CC_buttonBack: ScaleButton,
}) {
  static override readonly sourceName = 'ui://course/PanelPunish';
  override readonly PANEL_NAME = '课堂操场';
  override panelStyle = PANEL_STYLE.FULL_SCREEN;
  override bShowMask = false;

  override buildUi() {
    this.compPlayGround.onClickStudent = (student) => this.onClickStudent(student);
    this.compPlayGround.fill();
  }

  on_click_buttonBack() {
    PanelWarpWithWhite.warp('PanelSchool', {});
  }

  private onClickStudent(student: YardStudent) {
    this.comInte.ask(student, say('playGround'), {
      punish() {
        student.punish();
        student.showContext(say('punish'), READING);
      },
      raise() {
        const words = student.isPunished ? say('cleanPunish') : say('raise');
        student.raise();
        student.showContext(words, READING);
      },
    });
  }
}
