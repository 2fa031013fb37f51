import { E_COURSE_ANI } from '../../people/pupil/E_COURSE_ANI.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import type { Answer } from '../../ui/Story.ts';
import { LATEST, type CheckRun } from './CheckRun.ts';
import type { CheckScreen } from './CheckScreen.ts';
import type { CheckStudent } from './CheckStudent.ts';
import { E_CHECK_ACTION } from './E_CHECK_ACTION.ts';

/** Seconds until the other one answers, and for which all look at what was found. */
const REPLY = 1.5;
const SURPRISE = 0.8;
/** The `cognitionType` of things that may come along. */
const GOOD = [1, 4];

type Line = [who: CheckStudent, occasion: E_CHECK_ACTION, about: CheckStudent, words?: string];

/** The inspection of one child: what she hides is found, or not, and the player says what becomes of it. */
export class CheckTurn {
  private isJudged = false;

  constructor(
    protected readonly run: CheckRun,
    protected readonly screen: CheckScreen,
    protected readonly student: CheckStudent,
    protected readonly checker: CheckStudent,
  ) {}

  async play() {
    await this.comeForward();
    await this.search();
  }

  protected get story() {
    return this.run.story;
  }

  protected get hidden() {
    const { record, item, feedback } = this.screen.game;
    const { itemId } = record.getStudentState(this.student.studentId);
    return { itemId, item: item(itemId), feedback: feedback(itemId) };
  }

  protected async comeForward() {
    const { student, run, screen } = this;
    const walks = [
      student.walk([screen.places.checked], E_COURSE_ANI.MOVE_NORMAL),
      run.checkerArrives,
    ];
    await this.story.see(Promise.all(walks), LATEST);
    student.turn(!screen.game.checkerFacesRight);
  }

  /** With the magnifier, and if that sees nothing perhaps with the safety gate. */
  protected async search() {
    const { student, checker, story, hidden, screen, run } = this;
    const isSwept = story.until(LATEST, (done) => student.view.playManifierAction(done));
    void this.talk(
      [checker, E_CHECK_ACTION.CHECKING_CHECKER_SHOW, checker],
      [student, E_CHECK_ACTION.CHECKING_CHECKED_SHOW, checker],
    );
    await isSwept;
    if (hidden.feedback?.bCanChecked) {
      student.view.showItem(hidden.item?.icon ?? '');
      return this.find();
    }

    await this.talk(
      [student, E_CHECK_ACTION.NOT_CHECKED_CHECKED_SHOW, student],
      [checker, E_CHECK_ACTION.NOT_CHECKED_CHECKER_SHOW, checker],
    );
    const goesOn = await story.ask(screen.game.panels.recheck, (answer: Answer<boolean>) => ({
      studentId: student.studentId,
      bUseAded: run.bUseAded,
      forceCallback: () => answer(true),
      cancleCallback: () => answer(false),
    }));
    if (!goesOn) return this.end(false, true);
    run.bUseAded = true;
    await this.openGate();
  }

  /** The safety gate shows what a magnifier does not. */
  protected async openGate() {
    const { student, checker, story, hidden } = this;
    void this.talk(
      [checker, E_CHECK_ACTION.FORCE_CHECKING_CHECKER_SHOW, checker],
      [student, E_CHECK_ACTION.FORCE_CHECKING_CHECKED_SHOW, checker],
    );
    await story.until(LATEST, (done) => student.view.playSafeDoorAction(done));
    await this.lookIntoGate(hidden.item?.icon ?? '');
  }

  protected async lookIntoGate(icon: string) {
    await this.story.until(Infinity, (done) => this.student.view.showInGate(icon, done));
    await this.find();
  }

  /** The thing is there for all to see. */
  protected async find() {
    const { student, checker, screen, story, run, hidden } = this;
    const { game } = screen;
    game.record.addCheckedItem(hidden.itemId);
    await story.wait(SURPRISE);
    const isGood = GOOD.includes(hidden.item?.cognitionType ?? 0);
    run.amuse(isGood ? E_COURSE_ANI.HAPPY : E_COURSE_ANI.LAUGH);
    const plea = isGood
      ? E_CHECK_ACTION.AFTER_CHECKED_GOOD_SHOW
      : E_CHECK_ACTION.AFTER_CHECKED_BAD_SHOW;
    const reply = isGood
      ? E_CHECK_ACTION.AFTER_CHECKER_GOOD_SHOW
      : E_CHECK_ACTION.AFTER_CHECKER_BAD_SHOW;
    await this.talk([student, plea, student, hidden.item?.plea], [checker, reply, student]);
    const optionId = await story.ask(game.panels.option, (answer: Answer<number>) => ({
      studentId: student.studentId,
      bUseAded: run.bUseAded,
      operateCallback: (_options: number[], id: number) => answer(id),
    }));
    const option = optionId ? game.option(optionId) : undefined;
    if (!option) return this.end(false, true);

    if (option.isNeedWatchAd) run.bUseAded = true;
    if (option.itemShowType === 1) student.view.itemFadeOut();
    else student.view.itemJumpTo(checker.localToGlobal(0, -60));
    const isAnswered = story.see(this.answer(student, option.checkedActionIds), LATEST);
    void this.answer(checker, option.checkerActionIds);
    await isAnswered;
    this.end(option.cognitionType === 1, option.studentType === 1);
  }

  /** What each of the eight does about the player's answer. A child without a line of her own tries the thing. */
  private async answer(who: CheckStudent, actionIds: number[]) {
    const action = this.screen.game.actions()[actionIds[who.studentId - 1]];
    const { item } = this.hidden;
    if (action) await who.playAction(action);
    else if (item) await who.tryItem(item);
  }

  /** One says something, and soon the other one answers. */
  protected async talk(...lines: Line[]) {
    const acts: Promise<void>[] = [];
    for (const [who, occasion, about, words] of lines) {
      if (acts.length) await this.story.wait(REPLY);
      acts.push(who.playActionByType(occasion, about.studentId, words));
    }
    await this.story.see(Promise.all(acts), LATEST);
  }

  /** Notes whether the player was right. Only the first call counts. */
  protected judge(isRight: boolean) {
    if (this.isJudged) return;
    this.isJudged = true;
    this.run.results.push(isRight);
    mgrSound.play(isRight ? 'correct' : 'wrong');
    this.screen.showResult(isRight, this.student);
  }

  /** The child goes on, merry or sad. */
  protected end(isRight: boolean, isHappy: boolean) {
    this.judge(isRight);
    this.run.dismiss(
      this.student,
      this.screen.places.out,
      isHappy ? E_COURSE_ANI.MOVE_HAPPY : E_COURSE_ANI.MOVE_SADNESS,
    );
  }
}
