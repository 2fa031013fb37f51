import { db } from '../../core/db.ts';
import { Logger } from '../../core/Logger.ts';
import { Mathf } from '../../core/Mathf.ts';
import { mgrGameResVersion } from '../../core/mgrGameResVersion.ts';
import { mgrAdv } from '../../host/mgrAdv.ts';
import { mgrSchool } from '../../people/pupil/mgrSchool.ts';
import { PANEL_STYLE } from '../../ui/Layer.ts';
import { leaveFor } from '../../ui/curtain/leaveFor.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import { PanelWarpWithAnim } from '../../ui/curtain/PanelWarpWithAnim.ts';
import { Story } from '../../ui/Story.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Loader } from '../../uikit/Loader.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { LOBBY } from './checkGames.ts';
import { SEATS } from './CheckSeats.ts';
import { CheckMainStudent } from './CheckMainStudent.ts';
import { CheckStudent } from './CheckStudent.ts';
import { journeyTicket } from './journeyTicket.ts';
import { mgrCheckMain } from './mgrCheckMain.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelCheckMain: void;
  }
}

/** Children are as large as that at the seats, and a little larger where they come in. */
const SIZE = 0.9;
const NEARER = 0.2;
/** Seconds from one child to the next, and that a walk can take. */
const NEXT = 1;
const LATEST = 12;

/** The school gate. Three children arrive, and there are two things to help with. */
export class PanelCheckMain extends withNodes(PanelBase3D, {
  CC_buttonBack: ScaleButton,
  CC_comStage: UiNode,
  CC_bornPosRight: UiNode,
  CC_bornPosBottomRight: UiNode,
  CC_bornPosLeft: UiNode,
  CC_bornPosBottomLeft: UiNode,
  CC_seat1: UiNode,
  CC_seat2: UiNode,
  CC_seat3: UiNode,
  CC_buttonLeft: ScaleButton,
  CC_buttonRight: ScaleButton,
  CC_advNode: UiNode,
  CC_loaderAdTagUnlock: Loader,
}) {
  static override readonly sourceName = 'ui://termBeginCheck/PanelCheckMain';
  override readonly PANEL_NAME = '检查模式';
  override panelStyle = PANEL_STYLE.FULL_SCREEN;
  override bShowMask = false;
  /** All children are there, and no game has been chosen yet. */
  private bCanClickStage = false;
  private isLeaving = false;

  override buildUi() {
    mgrSound.play('lobby');
    mgrCheckMain.randomStudent();
    this.comStage.sortableChildren = true;
    this.buttonRight.visible = mgrGameResVersion.isRowOpened(db.get_travelcheck_config_db(1));
    journeyTicket.offer(this.advNode, this.loaderAdTagUnlock);
    void this.welcome();
  }

  update() {
    const { seat1, bornPosBottomRight } = this;
    for (const student of this.students) {
      const nearness = Mathf.inverseLerp(seat1.y, bornPosBottomRight.y, student.y);
      student.view.setSpineScale(SIZE + NEARER * nearness);
      student.zIndex = student.y;
    }
  }

  on_click_buttonBack() {
    this.leaveCheckMain(() => PanelWarpWithAnim.warp('PanelMain'));
  }

  on_click_buttonLeft() {
    Logger.log('进入课堂检查');
    const roleIds = mgrCheckMain.seatedIds.reverse();
    this.leaveCheckMain(() => PanelWarpWithAnim.warp('PanelTermBeginCheck', { roleIds }));
  }

  on_click_buttonRight() {
    const roleIds = mgrCheckMain.seatedIds;
    if (!journeyTicket.isOwned()) {
      return journeyTicket.request('出游检票广告解锁次数', () => {
        this.advNode.visible = false;
        this.on_click_buttonRight();
      });
    }
    Logger.log('进入出游检查');
    this.leaveCheckMain(() => PanelWarpWithAnim.warp('PanelTravelCheckMain', { roleIds }));
  }

  private get students() {
    return this.comStage.children.filter((one) => one instanceof CheckStudent);
  }

  private async welcome() {
    const story = new Story(this);
    const arrivals: Promise<void>[] = [];
    for (const seat of [...SEATS].reverse()) {
      const studentId = mgrCheckMain.getSeatStudentById(seat);
      if (!studentId) continue;
      if (arrivals.length) await story.wait(NEXT);
      arrivals.push(this.comeIn(studentId, seat));
    }
    await story.see(Promise.all(arrivals), LATEST);
    this.bCanClickStage = true;
    for (const student of this.students) {
      void student.beforeCheckShow({ isQuiet: mgrGuide.isGuiding() });
    }
  }

  getStart2SeatPath(seat: number) {
    return [this.bornPosRight, this.seatOf(seat)];
  }

  getOut2SeatPathRight(seat: number) {
    return [this.seatOf(seat), this.bornPosRight, this.bornPosBottomRight];
  }

  getOut2SeatPathLeft(seat: number) {
    return [this.seatOf(seat), this.bornPosLeft, this.bornPosBottomLeft];
  }

  private seatOf(seat: number) {
    return [this.seat1, this.seat2, this.seat3][seat - 1];
  }

  private async comeIn(studentId: number, seat: number) {
    const student = new CheckMainStudent(this, studentId, seat, (one) => this.tap(one));
    student.position.copyFrom(this.bornPosBottomRight.position);
    await this.comStage.addChild(student).gotoSeat();
  }

  private tap(student: CheckStudent) {
    if (!this.bCanClickStage) return;
    const { studentId } = student;
    if (mgrSchool.isRoleUnlocked(studentId)) return void student.beforeCheckFeedback();
    const unlock = () => {
      mgrSchool.unlockRole(studentId);
      this.tap(student);
    };
    mgrAdv.watch(LOBBY.unlockStudent, { studentId }, unlock, false);
  }

  private leaveCheckMain(warp: () => void) {
    if (this.isLeaving) return;
    this.isLeaving = true;
    this.bCanClickStage = false;
    leaveFor(this, warp);
  }
}
