import { db } from '../../core/db.ts';
import { Mathf } from '../../core/Mathf.ts';
import { Timer } from '../../core/Timer.ts';
import { Tools } from '../../core/Tools.ts';
import type { PointData } from '../../engine/nodes.ts';
import { E_COURSE_ANI } from '../../people/pupil/E_COURSE_ANI.ts';
import { mgrSound, type AnySound } from '../../ui/sound/mgrSound.ts';
import { Story, type Answer } from '../../ui/Story.ts';
import { E_TRAVEL_TITCKET_STATE } from './CheckRecord.ts';
import { LATEST } from './CheckRun.ts';
import type { CheckStudent } from './CheckStudent.ts';
import { CheckTurn } from './CheckTurn.ts';
import { E_CHECK_ACTION } from './E_CHECK_ACTION.ts';
import type { PanelTravelCheckMain } from './PanelTravelCheckMain.ts';

/** The size of the ticket, in the measure of the figure. */
const TICKET = 26;
/** Seconds until the ticket leaves the hand, and until a child speaks of it. */
const SHOW = 1;
const READ = 2.5;
/** Seconds for which the table is green, and for which friends look at each other. */
const GREEN = 2;
const FAREWELL = 2;
/** One time in four nobody else stands in the gate. Otherwise one time in two it is the cat. */
const ALONE = 0.25;
const CAT = 0.5;
/** Pixels by which a friend steps aside. */
const ASIDE = 200;

/** The inspection of one traveller: first the ticket, then a table that knows more, and then as in school. */
export class TravelTurn extends CheckTurn {
  declare protected readonly screen: PanelTravelCheckMain;

  override async play() {
    await this.comeForward();
    if (await this.checkTicket()) await this.stepOnTable();
  }

  private get isTicketRight() {
    const { ticketState } = this.screen.game.record.getStudentState(this.student.studentId);
    return ticketState === E_TRAVEL_TITCKET_STATE.RIGHT;
  }

  /** Whether the player lets the child pass. Otherwise she goes home for another ticket. */
  private async checkTicket() {
    const { student, checker, story, screen, run, isTicketRight } = this;
    const { pupil } = student.view;
    const { gameId = 0 } = screen.game.record.getStudentState(student.studentId);
    void checker.playActionByType(E_CHECK_ACTION.CHECKING_TICKET_CHECKER_SHOW);
    student.view.playAnimation('idle6');
    student.view.playBubbleImage(db.get_travelcheck_part_game_db(gameId)?.icon ?? '');
    const ticket = pupil.hang('shouchiwu', 'res/icon/ticket.png', TICKET);
    await story.wait(SHOW);

    const hand = ticket.toGlobal({ x: 0, y: 0 });
    ticket.destroy();
    const isPassed = await this.showTicket(hand);
    if (!isPassed || !isTicketRight) this.judge(!isPassed && !isTicketRight);
    if (isPassed) {
      await this.talk(
        [student, E_CHECK_ACTION.CHECKING_TICKET_PASS_CHECKED_SHOW, student],
        [checker, E_CHECK_ACTION.CHECKING_TICKET_PASS_CHECKER_SHOW, checker],
      );
      return true;
    }
    await this.talk(
      [checker, E_CHECK_ACTION.CHECKING_TICKET_UNPASS_CHECKER_SHOW, checker],
      [student, E_CHECK_ACTION.CHECKING_TICKET_UNPASS_CHECKED_SHOW, student],
    );
    run.dismiss(student, [screen.places.entrance], E_COURSE_ANI.MOVE_SADNESS);
    return false;
  }

  /** Both talk about it, until the player has decided. */
  private async showTicket(hand: PointData) {
    const { student, checker, story, screen, isTicketRight } = this;
    const tickets = Object.values(db.get_travelcheck_fake_ticket_db_map()).filter(
      ({ roleID, bRight }) => roleID === student.studentId && Boolean(bRight) === isTicketRight,
    );
    const ticket = isTicketRight ? tickets[0] : Tools.randomOne(tickets);
    const actions = screen.game.actions();
    const says = (who: CheckStudent, id = 0) => void who.playAction(actions[id]);
    const chat = new Story(student);
    Timer.callLater(READ, () => says(student, ticket?.checkedActionIds[0]), chat);
    Timer.callLater(
      2 * READ,
      () => says(checker, ticket?.checkerActionIds[checker.studentId - 1]),
      chat,
    );
    const isPassed = await story.until<boolean>(Infinity, (decide) =>
      screen.comTicket.showTicket(ticket?.icon ?? '', hand, decide),
    );
    chat.end();
    return isPassed ?? true;
  }

  /** The table is green, or it has seen something. */
  private async stepOnTable() {
    const { student, story, screen, hidden } = this;
    await story.see(student.walk([screen.pointAnJianTai], E_COURSE_ANI.MOVE_HAPPY), LATEST);
    if (hidden.feedback?.bCanChecked && Mathf.random() <= 0.5) {
      screen.lightUp('eff_ui_ajt_green', GREEN);
      await story.see(student.playAnim(`check${Mathf.random(1, 2)}`), LATEST);
      return this.end(true, true);
    }
    screen.lightUp('eff_ui_ajt_red');
    mgrSound.play('alarm');
    student.turn(false);
    await story.see(student.playAnim('afraid'), LATEST);
    await this.search();
  }

  protected override async find() {
    this.screen.putOut();
    await super.find();
  }

  protected override end(isRight: boolean, isHappy: boolean) {
    this.screen.putOut();
    super.end(isRight, isHappy);
  }

  /** Sometimes the gate finds no thing, but a friend who wants to come along. */
  protected override async lookIntoGate(icon: string) {
    const { student, story, screen } = this;
    if (Mathf.random() <= ALONE) return super.lookIntoGate(icon);
    screen.putOut();
    const { record } = screen.game;
    const friends = record.free([...record.getUnlockedStudentIds(), ...record.getLockStudentIds()]);
    const carryStudentId = Mathf.random() > CAT ? (Tools.randomOne(friends) ?? 0) : 0;
    student.view.hideGate();
    void student.playAnim('afraid');
    const friend = await this.callFriend(carryStudentId);
    const isWelcome = await story.ask(
      'PanelTravelCheckCarryOtherDialog',
      (answer: Answer<boolean>) => ({
        studentId: student.studentId,
        carryStudentId,
        agreeCallback: () => answer(true),
        disAgreeCallback: () => answer(false),
      }),
    );
    await this.sendFriend(friend, isWelcome ?? true);
    this.end(true, isWelcome ?? true);
  }

  /** A friend steps out from behind the traveller. 0 is the cat. */
  private async callFriend(friendId: number) {
    const { student, story, screen } = this;
    const { x, y } = student;
    const friend = screen.addStudent(friendId, { x: x + 30, y: y - 1 }, false);
    this.hear(friendId, ['handUp', 'boyHandUp'], [friendId]);
    if (friendId) await story.see(friend.playAnim('look'), LATEST);
    const gait = friendId ? E_COURSE_ANI.MOVE_SADNESS : E_COURSE_ANI.MOVE_NORMAL;
    await story.see(friend.walk([{ x: x + ASIDE, y }], gait), LATEST);
    friend.turn(false);
    return friend;
  }

  /** Both may go, or the friend has to go home. */
  private async sendFriend(friend: CheckStudent, isWelcome: boolean) {
    const { student, story, screen } = this;
    const { studentId } = friend;
    if (studentId) {
      student.turn(true);
      const clip = isWelcome ? E_COURSE_ANI.HAPPY : E_COURSE_ANI.SADNESS;
      for (const one of [student, friend]) one.view.playAnimation(clip);
      await story.wait(FAREWELL);
    }
    const pair = [student.studentId, studentId];
    this.hear(studentId, isWelcome ? ['girlHappy', 'boyHappy'] : ['girlSad', 'boySad'], pair);
    const { out, entrance } = screen.places;
    const gait = isWelcome ? E_COURSE_ANI.MOVE_HAPPY : E_COURSE_ANI.MOVE_SADNESS;
    void friend.leave(isWelcome ? out : [entrance], studentId ? gait : E_COURSE_ANI.MOVE_NORMAL);
  }

  /** Friends have one voice if all of them are girls, and another one otherwise. The cat has its own. */
  private hear(friendId: number, [girls, others]: [AnySound, AnySound], speakers: number[]) {
    const areGirls = speakers.every((id) => db.get_course_role_db(id)?.sex === 0);
    mgrSound.play(friendId ? (areGirls ? girls : others) : 'cat');
  }
}
