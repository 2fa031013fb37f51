import { Logger } from '../../core/Logger.ts';
import { Timer } from '../../core/Timer.ts';
import { mgrAdv } from '../../host/mgrAdv.ts';
import { offerRecording, startRecording } from '../../offers/offerRecording.ts';
import { Round } from '../../offers/Round.ts';
import { E_COURSE_ANI } from '../../people/pupil/E_COURSE_ANI.ts';
import { mgrSchool } from '../../people/pupil/mgrSchool.ts';
import { ViewBell } from '../../people/pupil/ViewBell.ts';
import { Director } from '../../ui/Director.ts';
import { leaveFor } from '../../ui/curtain/leaveFor.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import { PanelWarpWithAnim } from '../../ui/curtain/PanelWarpWithAnim.ts';
import { Story, type Answer } from '../../ui/Story.ts';
import type { CheckScreen } from './CheckScreen.ts';
import type { CheckStudent } from './CheckStudent.ts';
import { SEATS } from './CheckSeats.ts';

export enum E_CHECK_STEP {
  ST_IN = 1,
  ST_WAITTING,
  ST_CHECKING,
  ST_SETTLEMENT,
}
const { ST_IN, ST_WAITTING, ST_CHECKING, ST_SETTLEMENT } = E_CHECK_STEP;

/** The size of the armband, in the measure of the figure. */
const ARMBAND = 26;
/** Seconds for which the bell rings, from one child to the next, and until the verdict. */
const BELL = 2;
const NEXT = 1;
const PAUSE = 2;
/** Seconds that a walk or a talk can take. */
export const LATEST = 12;

/** One round of an inspection, from the bell to the verdict on the checker. */
export class CheckRun {
  step = ST_IN;
  /** Those who are still to be checked. */
  readonly students: CheckStudent[] = [];
  checker?: CheckStudent;
  /** The child who is being checked. */
  current?: CheckStudent;
  /** Whether the player was right, child by child. */
  readonly results: boolean[] = [];
  /** The player has watched a video in this round, and nothing costs another one. */
  bUseAded = false;
  readonly story: Story;
  /** Over when the checker has reached her place. */
  checkerArrives: Promise<unknown> = Promise.resolve();
  private readonly round: Round;
  private choose?: (student: CheckStudent) => void;

  constructor(private readonly screen: CheckScreen) {
    this.story = new Story(screen);
    this.round = new Round(screen, {
      steps: [
        (goOn) => this.judgeChecker(goOn),
        (goOn) => offerRecording(screen, goOn, screen.cover),
        (goOn) => screen.reward(goOn),
      ],
      // If nobody stands in line, the curtain before this room has not even opened yet.
      goHome: () => leaveFor(screen, () => PanelWarpWithAnim.warp('PanelCheckMain')),
    });
  }

  get game() {
    return this.screen.game;
  }

  async play(roleIds: number[] = []) {
    const { game, round, story } = this;
    if (!game.start(roleIds)) {
      mgrTip.showMsgTip('今天没有人排队，等会儿再来吧');
      return round.leave();
    }
    await story.tell(async () => {
      await this.comeIn();
      await this.callChecker();
      while (this.students.length) await this.checkNext();
    });
    this.step = ST_SETTLEMENT;
    Timer.callLater(PAUSE, () => round.celebrate(), this.screen);
  }

  /** With a question the player is asked first, for what she has reached so far is lost. */
  leave(question?: string) {
    if (question) this.round.askToLeave(question);
    else this.round.leave();
  }

  tap(student: CheckStudent) {
    const { game, step, current, students } = this;
    const isOpen = step === ST_WAITTING || step === ST_CHECKING;
    if (!isOpen || student === current || !students.includes(student)) return;
    const { studentId } = student;
    const isNext = this.choose !== undefined;
    if (isNext) mgrGuide.sendGuideMsg('PanelTermBeginCheck.clickGuideStudent');
    if (
      mgrSchool.isRoleUnlocked(studentId) ||
      (isNext && !mgrAdv.checkActive(game.unlockStudent))
    ) {
      if (this.choose) this.choose(student);
      else void student.beforeCheckFeedback(step === ST_CHECKING);
    } else {
      const unlock = () => {
        mgrSchool.unlockRole(studentId);
        if (!this.screen.isClosing) this.tap(student);
      };
      mgrAdv.watch(game.unlockStudent, { studentId }, unlock, false);
    }
  }

  /** The others in line have seen what was found, too. */
  amuse(clip: string) {
    for (const one of this.students) {
      if (one === this.current || !one.isWaiting) continue;
      void one.playAnim(clip).then(() => one.beforeCheckShow({ isQuiet: true, replays: true }));
    }
  }

  /** The child goes out, and the next one may come while she is still on her way. */
  dismiss(student: CheckStudent, path: readonly { x: number; y: number }[], clip: string) {
    const index = this.students.indexOf(student);
    if (index >= 0) this.students.splice(index, 1);
    void student.leave(path, clip);
  }

  private async comeIn() {
    const { game, screen, story } = this;
    const bell = ViewBell.hangIn(screen);
    bell.ring('ui://termBeginCheck/startTerm');
    mgrSound.play('bellStart');
    Timer.callLater(BELL, () => bell.hide(), screen);

    const arrivals: Promise<unknown>[] = [];
    for (const seat of [...SEATS].reverse()) {
      const student = this.invite(game.record.getSeatStudentId(seat), screen.places.entrance);
      arrivals.push(this.takeSeat(student, screen.gait));
      if (seat > SEATS[0]) await story.wait(NEXT);
    }
    await story.see(Promise.all(arrivals), LATEST);
  }

  private async callChecker() {
    const { screen, story } = this;
    this.step = ST_WAITTING;
    const checkerId = await story.until<number>(Infinity, (chosen) => {
      screen.letChoose(chosen);
      // The children are quiet while the player learns something.
      const isQuiet = mgrGuide.isGuiding();
      for (const student of this.students) void student.beforeCheckShow({ isQuiet });
    });
    this.step = ST_CHECKING;
    this.appoint(checkerId ?? 0);
    startRecording();
  }

  private appoint(checkerId: number) {
    const { game, screen, students } = this;
    const { places } = screen;
    const spareId = game.record.setStudent2Checker(checkerId);
    const seated = students.findIndex(({ studentId }) => studentId === checkerId);
    const checker =
      seated < 0
        ? screen.addStudent(checkerId, places.checkerEntrance)
        : students.splice(seated, 1)[0];
    this.checker = checker;
    checker.view.pupil.hang('xiubiao', game.armband, ARMBAND);
    this.checkerArrives = checker
      .walk([places.checker], E_COURSE_ANI.MOVE_NORMAL)
      .then(() => checker.turn(game.checkerFacesRight));

    const waitQuietly = (student: CheckStudent) =>
      void this.takeSeat(student, E_COURSE_ANI.MOVE_NORMAL).then(() =>
        student.beforeCheckShow({ isQuiet: true }),
      );
    students.forEach(waitQuietly);
    if (spareId) waitQuietly(this.invite(spareId, places.entrance));
  }

  private async checkNext() {
    const { checker, screen, students } = this;
    const [last] = students;
    const isLastLocked = students.length === 1 && !mgrSchool.isRoleUnlocked(last.studentId);
    const isOffered = isLastLocked && mgrAdv.checkActive(this.game.unlockStudent);
    const student = isOffered ? await this.offerLast(last) : await this.chooseNext();
    for (const one of students) one.view.hideArrow();
    if (student && checker) {
      this.current = student;
      await screen.check(student, checker);
      this.current = undefined;
    }
    // Also a child whose turn has failed goes on.
    const left = student ?? last;
    if (students.includes(left)) this.dismiss(left, screen.places.out, E_COURSE_ANI.MOVE_HAPPY);
  }

  private async chooseNext() {
    const { screen, story, students } = this;
    const student = await story.until<CheckStudent>(Infinity, (choose) => {
      this.choose = choose;
      screen.pointAt(students.filter(({ studentId }) => mgrSchool.isRoleUnlocked(studentId)));
    });
    this.choose = undefined;
    return student;
  }

  /** The last one in the line is locked. If the player does not unlock her, the round is over. */
  private async offerLast(last: CheckStudent) {
    const { game, screen, story, results } = this;
    const isCalled = await story.ask(game.panels.unlock, (answer: Answer<boolean>) => ({
      studentId: last.studentId,
      letItGoCallback: () => answer(false),
      unlockCallback: () => answer(true),
    }));
    if (isCalled) return last;
    results.push(false);
    screen.showResult(false, last);
    return undefined;
  }

  private invite(studentId: number, place: { x: number; y: number }) {
    const student = this.screen.addStudent(studentId, place);
    this.students.push(student);
    return student;
  }

  private async takeSeat(student: CheckStudent, gait: string) {
    const seat = this.game.record.getStudentSeatId(student.studentId);
    const place = this.screen.places.seats[seat - 1];
    if (place) await student.walk([place], gait);
    else Logger.warn(`CheckStudent gotoSeat ${student.studentId} 没有找到座位!`);
  }

  /** The player praises the checker, or not. */
  private judgeChecker(goOn: () => void) {
    const { checker, game, results, screen } = this;
    const send = (clip: string) => {
      void checker?.leave(screen.places.checkerOut, clip);
      Timer.callLater(NEXT, goOn, screen);
    };
    Director.openPanel(
      game.panels.settlement,
      {
        checkerId: checker?.studentId ?? 0,
        checkResults: results,
        punishCallback: () => send(E_COURSE_ANI.MOVE_SADNESS),
        raiseCallback: () => send(E_COURSE_ANI.MOVE_HAPPY),
      },
      (isOpen) => isOpen || goOn(),
    );
  }
}
