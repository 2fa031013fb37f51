import type { Id } from '../../core/BASE_MSG.ts';
import { db } from '../../core/db.ts';
import { Global } from '../../core/Global.ts';
import { Logger } from '../../core/Logger.ts';
import { mgrGameResVersion } from '../../core/mgrGameResVersion.ts';
import { Timer } from '../../core/Timer.ts';
import { mgrSdk } from '../../host/mgrSdk.ts';
import { offerRecording } from '../../offers/offerRecording.ts';
import { mgrFairy } from '../../people/fairy/mgrFairy.ts';
import { mgrRole } from '../../people/heroine/mgrRole.ts';
import { mgrSchool } from '../../people/pupil/mgrSchool.ts';
import { ViewBell } from '../../people/pupil/ViewBell.ts';
import { Director } from '../../ui/Director.ts';
import { enter } from '../../ui/curtain/enter.ts';
import { PANEL_STYLE } from '../../ui/Layer.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import { motions } from '../../ui/motion/motions.ts';
import type { PanelBase } from '../../ui/PanelBase.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import type { Panels } from '../../ui/Panels.ts';
import { PanelWarpWithWhite } from '../../ui/curtain/PanelWarpWithWhite.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Group } from '../../uikit/Group.ts';
import { Loader } from '../../uikit/Loader.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { FAIRY, ROLE } from './cards.ts';
import { ChantLesson } from './ChantLesson.ts';
import { ClassRun } from './ClassRun.ts';
import type { ClassStudent } from './ClassStudent.ts';
import { CustomChant } from './CustomChant.ts';
import { CustomJudge } from './CustomJudge.ts';
import { CustomQuiz } from './CustomQuiz.ts';
import { CustomRoom } from './CustomRoom.ts';
import { FlowerLesson } from './FlowerLesson.ts';
import type { LessonKind } from './Lesson.ts';
import { QuizLesson } from './QuizLesson.ts';
import { RoundMarks } from './RoundMarks.ts';
import { unlockStudent } from './unlockStudent.ts';
import { Whispering } from './Whispering.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    /** A class that the player may want to see first. */
    PanelSchool: { classId?: Id };
  }
}

const [FLOWERS, CHANT, QUIZ, SINGING] = [1, 2, 3, 4];
/** What is taught here, by the ids of `course_class_db`. Singing has a room of its own. */
const LESSONS: Record<number, LessonKind | undefined> = {
  [FLOWERS]: FlowerLesson,
  [CHANT]: ChantLesson,
  [QUIZ]: QuizLesson,
};
/** Seconds in which the children who want to play go out. */
const BREAK = 2;
const LESSON = 1300;

/** The classroom: eight children, and the player is their teacher. */
export class PanelSchool extends withNodes(PanelBase3D, {
  CC_comRoom: CustomRoom,
  CC_comYuWen: CustomQuiz,
  CC_comChant: CustomChant,
  CC_comInte: CustomJudge,
  CC_comFlowerTarget: UiNode,
  CC_comTargetPoint: UiNode,
  CC_groupTitle: Group,
  CC_imageTitle: Loader,
  CC_imageRound1: Loader,
  CC_imageRound2: Loader,
  CC_imageRound3: Loader,
  CC_bottomGroup: UiNode,
  CC_buttonBack: ScaleButton,
  CC_buttonRegister: ScaleButton,
  CC_buttonPunishArena: ScaleButton,
  CC_buttonHelp: ScaleButton,
  CC_buttonClassCard: ScaleButton,
  CC_buttonNewFairy: ScaleButton,
  CC_buttonNewRole: ScaleButton,
  CC_buttonMusicReward: ScaleButton,
}) {
  static override readonly sourceName = 'ui://course/PanelSchool';
  override readonly PANEL_NAME = '课程主界面';
  override panelStyle = PANEL_STYLE.FULL_SCREEN;
  override bShowMask = false;
  declare context: Panels['PanelSchool'];
  bell!: ViewBell;
  marks!: RoundMarks;
  /** Whether the player really wants to leave the class. */
  question?: PanelBase;
  /** The class that is going on, until the children have gone out to play. */
  private run?: ClassRun;
  private isBackHere = true;
  private whispering!: Whispering;

  override buildUi() {
    const { comRoom, comChant } = this;
    this.bell = ViewBell.hangIn(this.resNode);
    const { groupTitle, imageTitle, imageRound1, imageRound2, imageRound3 } = this;
    this.marks = new RoundMarks(groupTitle, imageTitle, [imageRound1, imageRound2, imageRound3]);
    this.comFlowerTarget.visible = false;
    this.checkButton();
    mgrSound.play('hello');
    mgrSound.play('school');

    mgrSchool.endClass();
    comRoom.onClickRole = (student) => this.onClickRole(student);
    comRoom.refreshRoom();
    this.whispering = new Whispering(comRoom);
    this.whispering.begin();
    mgrGuide.registerGuideNode('PanelSchool.buttonList', this.buttonHelp);
    mgrGuide.registerGuideNode('PanelSchool.student2', comRoom.roomChair2);
    mgrGuide.registerGuideNode('PanelSchool.buttonXingquStart', comChant.buttonXingquStart);
    mgrGuide.registerGuideNode('PanelSchool.buttonXingqu1', comChant.buttonXingqu1);
    this.showFirstClass();
    Global.registerListeners(this, {
      MSG_START_CLASS: this.startClass,
      // The teacher has unlocked a pupil, who answers as if she had been tapped again.
      MSG_DIAMINT_SUC: ({ studentId }) => comRoom.tap(Number(studentId)),
    });
  }

  override onUncover() {
    super.onUncover();
    const { classId } = this.context;
    if (!classId || mgrGuide.isGuiding()) return;
    if (Number(classId) === SINGING) this.on_click_buttonMusicReward();
    else this.on_click_buttonHelp();
  }

  update(seconds: number) {
    this.run?.lesson?.update?.(seconds);
  }

  /** Whether the teacher was right in this round. */
  showRoundImage(isRight: boolean) {
    if (this.run) this.marks.showRoundImage(this.run.classRound, isRight);
  }

  /** The class is over, and there is no reward. */
  quitClass() {
    this.run?.quit();
  }

  /** The button back comes and goes: the teacher cannot leave while a pupil has her turn. */
  actionBackIn() {
    if (!this.isBackHere) void motions.enter(this.buttonBack);
    this.isBackHere = true;
  }
  actionBackOut() {
    if (this.isBackHere) void motions.leave(this.buttonBack);
    this.isBackHere = false;
  }

  on_click_buttonBack() {
    const { run } = this;
    if (!run) {
      mgrSdk.stopRecordVideo();
      PanelWarpWithWhite.warp('PanelMain');
    } else if (run.lesson) {
      const question = '确定要退出课程吗？退出会扣掉上课次数。';
      const quit = () => {
        Logger.log('兴趣课:已经退出了游戏');
        run.quit();
      };
      this.question = mgrTip.alertPrompt(question, '', quit, undefined, '退出', '继续');
    }
  }
  on_click_buttonRegister() {
    Director.openPanel('PanelRegister');
  }
  on_click_buttonPunishArena() {
    PanelWarpWithWhite.warp('PanelPunish');
  }
  on_click_buttonHelp() {
    mgrGuide.sendGuideMsg('PanelSchool.clickList');
    Director.openPanel('PanelClassList');
  }
  on_click_buttonClassCard() {
    Director.openPanel('PanelClassList');
  }
  on_click_buttonNewFairy() {
    Director.openPanel('PanelNewFairy');
  }
  on_click_buttonNewRole() {
    Director.openPanel('PanelNewRole');
  }
  on_click_buttonMusicReward() {
    enter.open('PanelCoureMusicRewardPreview', {
      cancelCallBack: Global.EMPTY_FUN,
      sureCallback: () => this.on_click_buttonHelp(),
    });
  }

  /** Leads a new teacher through her first class, if there is one left today. */
  private showFirstClass() {
    if (mgrGuide.isGuiding() || !mgrSchool.getClassState(FLOWERS)?.count) return;
    mgrGuide.startLesson(LESSON);
  }

  private async startClass(classId: number) {
    const Lesson = LESSONS[classId];
    if (this.run) return;
    Logger.log('start class', classId);
    if (!Lesson) return this.startSinging();

    this.run = new ClassRun(this, classId, Lesson);
    this.comInte.dismiss();
    this.whispering.end();
    this.comRoom.imgClass.src = `ui://course/class${classId}`;
    // Nobody falls asleep in a quiz, nor while the teacher still learns how it goes.
    this.comRoom.isExciting = classId === QUIZ || !mgrGuide.isFinished(Lesson.guideId);
    this.actionBackOut();
    void motions.leave(this.bottomGroup);
    this.buttonClassCard.visible = false;
    this.checkButton();
    await this.run.play();
    Logger.log('兴趣课：下课啦');
    // If the teacher has left before her first turn, no hand has to point at it any more.
    mgrGuide.sendGuideMsg('PanelSchool.clickXingqu1');
    this.comRoom.letOut();
    Timer.callLater(BREAK, () => this.rest(), this);
  }

  private startSinging() {
    const students = Object.values(mgrSchool.getRoleStates());
    if (!students.some(({ unlock }) => unlock))
      return mgrTip.showMsgTip('还没有同学，先请一位来吧');
    mgrSchool.startClass(SINGING);
    const makeUp = () => mgrSchool.addClassCount(SINGING);
    enter.warp('PanelCourseMusic', undefined, (isOpen) => isOpen || makeUp());
  }

  /** Between two classes. */
  private rest() {
    this.run = undefined;
    this.comRoom.imgClass.src = 'ui://course/class0';
    this.actionBackIn();
    void motions.enter(this.bottomGroup);
    this.buttonClassCard.visible = true;
    this.checkButton();
    this.showFirstClass();
    this.whispering.begin();
    offerRecording(this, Global.EMPTY_FUN, 'res/record/school.jpg');
  }

  /** Shows the buttons of what can be won, as long as the player does not have it. */
  private checkButton() {
    const isOpen = (classId: number) =>
      !this.run && mgrGameResVersion.isRowOpened(db.get_course_class_db(classId));
    const buttons: [UiNode, boolean][] = [
      [this.buttonNewFairy, isOpen(QUIZ) && !mgrFairy.isFairyUnlocked(FAIRY)],
      [this.buttonNewRole, isOpen(CHANT) && !mgrRole.isRoleUnlocked(ROLE)],
      [this.buttonMusicReward, isOpen(SINGING)],
    ];
    for (const [button, isShown] of buttons) {
      button.visible = isShown;
      if (isShown) void motions.pop(button, 0.5);
    }
  }

  private onClickRole(student: ClassStudent) {
    if (mgrSchool.isRoleUnlocked(student.studentId)) this.handleStudent(student);
    else unlockStudent(student.studentId);
  }

  private handleStudent(student: ClassStudent) {
    mgrGuide.sendGuideMsg('PanelSchool.clickStudent');
    if (this.run) return this.run.lesson?.handleStudent?.(student);
    if (student === this.comInte.curStudent) return;
    this.whispering.begin();

    this.comInte.ask(student, student.answerTap(), {
      punish: () => student.goSweeping(),
      raise: () => student.goPlaying(),
    });
  }
}
