import { db } from '../../core/db.ts';
import { Timer } from '../../core/Timer.ts';
import { Tweens } from '../../core/Tweens.ts';
import { mgrAdv } from '../../host/mgrAdv.ts';
import { mgrSdk } from '../../host/mgrSdk.ts';
import { offerRecording, startRecording } from '../../offers/offerRecording.ts';
import { Round, type Step } from '../../offers/Round.ts';
import { mgrSchool } from '../../people/pupil/mgrSchool.ts';
import { ViewBell } from '../../people/pupil/ViewBell.ts';
import { Director } from '../../ui/Director.ts';
import { effects } from '../../ui/scene/effects.ts';
import { PANEL_STYLE } from '../../ui/Layer.ts';
import { mgrSound, type AnySound } from '../../ui/sound/mgrSound.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import { PanelWarpWithAnim } from '../../ui/curtain/PanelWarpWithAnim.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Loader } from '../../uikit/Loader.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import type { CourseMusicStudent } from './CourseMusicStudent.ts';
import { CustomMusicStage } from './CustomMusicStage.ts';
import { showFaces } from './showFaces.ts';
import { SingingClass } from './SingingClass.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelCourseMusic: void;
  }
}

const QUESTION = '确定要退出课程吗? 退出会扣除课程次数哦!';
/** Seconds for which the bell rings. */
const BELL = 2;
/** Seconds after which the recording ends: nobody would watch more. */
const LONGEST = 180;

/** The singing class: three pupils, one song, and the player gives the marks. */
export class PanelCourseMusic extends withNodes(PanelBase3D, {
  CC_comStage: CustomMusicStage,
  CC_comBiaoqing1: UiNode,
  CC_comBiaoqing2: UiNode,
  CC_comBiaoqing3: UiNode,
  CC_comBiaoqing4: UiNode,
  CC_comBiaoqing5: UiNode,
  CC_comBiaoqing6: UiNode,
  CC_imageRound1: Loader,
  CC_imageRound2: Loader,
  CC_imageRound3: Loader,
  CC_buttonBack: ScaleButton,
}) {
  static override readonly sourceName = 'ui://course/PanelCourseMusic';
  override readonly PANEL_NAME = '音乐课教室';
  override panelStyle = PANEL_STYLE.FULL_SCREEN;
  override bShowMask = false;
  /** The next mark to show, from 1 on. */
  classRound = 1;
  private viewBell!: ViewBell;
  private readonly lesson = new SingingClass(this);
  private readonly round = new Round(this, {
    steps: [
      (goOn) => offerRecording(this, goOn, 'res/record/music.png'),
      (goOn) => this.settle(goOn),
    ],
    goHome: () => PanelWarpWithAnim.warp('PanelSchool', {}),
  });

  override getPreLoadSpines() {
    return this.lesson.guests.flatMap((id) => db.get_course_role_db(id)?.spineId ?? []);
  }

  override buildUi() {
    this.viewBell = ViewBell.hangIn(this.resNode);
    for (const mark of this.marks) mark.visible = false;
    this.comStage.onTap = (student) => this.callStudent(student);
    mgrSound.play('school');
    startRecording();
    this.scheduleOnce(LONGEST, () => mgrSdk.stopRecordVideo());
    void this.teach();
  }

  ring(title: 'startClass' | 'endClass', sound: AnySound) {
    this.viewBell.ring(`ui://course/${title}`);
    mgrSound.play(sound);
    Timer.callLater(BELL, () => this.viewBell.hide(), this);
  }

  welcome() {
    this.showFaces('welcome');
    effects.play('eff_ui_yykt_glow', this.comStage.comEffect);
  }

  showFaces(kind: Parameters<typeof showFaces>[0]) {
    const { comBiaoqing1, comBiaoqing2, comBiaoqing3 } = this;
    const { comBiaoqing4, comBiaoqing5, comBiaoqing6 } = this;
    const left = [comBiaoqing1, comBiaoqing2, comBiaoqing3];
    showFaces(kind, [...left, comBiaoqing4, comBiaoqing5, comBiaoqing6]);
  }

  /** Another song has got its marks. */
  showRoundImage() {
    const mark = this.marks[this.classRound - 1];
    this.classRound++;
    if (!mark) return;
    mark.src = 'ui://course/right';
    mark.visible = true;
    mark.scale.set(0);
    Tweens.tween(mark).to(0.5, Tweens.PROP.SCALE1, Tweens.OPTION.BACK_OUT).start();
  }

  askToLeave() {
    this.round.askToLeave(QUESTION);
  }

  on_click_buttonBack() {
    this.askToLeave();
  }

  private get marks() {
    return [this.imageRound1, this.imageRound2, this.imageRound3];
  }

  private async teach() {
    await this.lesson.play();
    this.round.celebrate();
  }

  /** The prize. The player goes back to school with it, when all of it has been seen. */
  private settle: Step = (goOn) => {
    const endCallback = () => mgrTip.waitGotItemClear(this, goOn);
    Director.openPanel('PanelCourseMusicSettlement', { endCallback }, (isOpen) => isOpen || goOn());
  };

  /** A pupil who is still locked may sing, too, for a video. */
  private callStudent({ studentId }: CourseMusicStudent) {
    if (mgrSchool.isRoleUnlocked(studentId)) return;
    const unlock = () => mgrSchool.unlockRole(studentId);
    mgrAdv.watch('course_music_unlockStudent', { studentId }, unlock);
  }
}
