import { db } from '../../core/db.ts';
import { mgrAdv } from '../../host/mgrAdv.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Label } from '../../uikit/Label.ts';
import { Loader } from '../../uikit/Loader.ts';
import type { CheckGame } from './checkGames.ts';
import { CustomAnswer } from './CustomAnswer.ts';

/** Something has been found, and the player says what becomes of it. */
export class ItemOption extends withNodes(PanelBase3D, {
  CC_loaderStudentHeadIcon: Loader,
  CC_labelStudentName: Label,
  CC_labelQuestion: Label,
  CC_buttonOption1: CustomAnswer,
  CC_buttonOption2: CustomAnswer,
  CC_buttonOption3: CustomAnswer,
}) {
  override bOpenAndCloseAnim = true;
  declare context: {
    studentId: number;
    /** Nothing costs a video any more in this round. */
    bUseAded: boolean;
    operateCallback(options: number[], optionId: number): void;
  };
  readonly game!: CheckGame;
  private options: number[] = [];
  private readonly costVideo = new Set<number>();

  override buildUi() {
    const { studentId, bUseAded } = this.context;
    const { record, item, feedback, option, adOption } = this.game;
    const { itemId } = record.getStudentState(studentId);
    const student = db.get_course_role_db(studentId);
    this.loaderStudentHeadIcon.src = student?.headIcon ?? '';
    this.labelStudentName.text = student?.name ?? '';
    this.labelQuestion.text = item(itemId)?.name ?? '';
    this.options = feedback(itemId)?.options ?? [];

    const isActive = !bUseAded && mgrAdv.checkActive(adOption);
    [this.buttonOption1, this.buttonOption2, this.buttonOption3].forEach((button, i) => {
      const row = option(this.options[i]);
      button.visible = row !== undefined;
      if (!row) return;
      const costsVideo = isActive && Boolean(row.isNeedWatchAd);
      if (costsVideo) {
        this.costVideo.add(row.id);
        mgrAdv.statisVideoShow(adOption);
      }
      button.fillData(row, costsVideo, adOption);
    });
  }

  on_click_buttonOption1() {
    this.choose(this.options[0]);
  }
  on_click_buttonOption2() {
    this.choose(this.options[1]);
  }
  on_click_buttonOption3() {
    this.choose(this.options[2]);
  }

  private choose(optionId: number) {
    const operate = () =>
      this.closeWith(() => this.context.operateCallback(this.options, optionId));
    if (this.costVideo.has(optionId)) mgrAdv.watch(this.game.adOption, { optionId }, operate);
    else mgrAdv.goWithout(operate);
  }
}
