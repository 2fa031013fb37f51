import { Mathf } from '../../core/Mathf.ts';
import { Timer } from '../../core/Timer.ts';
import { Tools } from '../../core/Tools.ts';
import type { PointData } from '../../engine/nodes.ts';
import { E_COURSE_ANI } from '../../people/pupil/E_COURSE_ANI.ts';
import { E_SCHOOL_STATE, mgrSchool } from '../../people/pupil/mgrSchool.ts';
import { STUDENT_SPEAK } from '../../people/pupil/STUDENT_SPEAK.ts';
import { CustomComponent } from '../../ui/CustomComponent.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Loader } from '../../uikit/Loader.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { ClassStudent } from './ClassStudent.ts';
import { READING, type Occasion } from './say.ts';

/** Where the way to each seat leaves the aisle, from seat 1 on. The last row is beside the door. */
const TURNS = ['path4', 'path4', 'path3', 'path3', 'path2', 'path2'];
const MOST_HANDS = 3;
/** Seconds until the first pupil comes in, and from each to the next, so that every face can be seen. */
const DOOR = { first: 0.1, next: 0.6 };

/** The classroom with its furniture, and the pupils who are in it. */
export class CustomRoom extends withNodes(CustomComponent, {
  CC_imgClass: Loader,
  CC_roomChair2: UiNode,
}) {
  static readonly sourceName = 'ui://course/Room';
  /** Holds what pupils say, and the locks of locked ones, above everybody's heads. */
  readonly above = new UiNode();
  /** Nobody falls asleep. */
  isExciting = false;
  onClickRole: (student: ClassStudent) => void = () => {};
  private readonly roleStates = new Map<number, ClassStudent>();
  /** Those who are on their way out. */
  private readonly deleteRoleList = new Map<number, ClassStudent>();

  override onCreate() {
    this.addChild(this.above);
    this.above.zIndex = Infinity;
    for (const node of this.children as UiNode[]) {
      // What stands lower is nearer. What hangs on the wall stays behind all.
      if (/roomTable|roomChair/.test(node.label)) node.zIndex = node.y + node.height / 2;
    }
  }

  /** By their ids, from the lowest on. */
  get students() {
    return [...this.roleStates.values()].sort((a, b) => a.studentId - b.studentId);
  }

  get awake() {
    return this.students.filter(({ bSleep }) => !bSleep);
  }

  get isComplete() {
    return this.students.every(({ bInSeat }) => bInSeat);
  }

  find(roleId: number) {
    return this.roleStates.get(roleId);
  }

  /** A pupil was tapped, or her lock. One who is on her way out has had her answer. */
  tap(roleId: number) {
    const student = this.find(roleId);
    if (student) this.onClickRole(student);
  }

  update(seconds: number) {
    for (const student of this.roleStates.values()) student.update(seconds);
    for (const student of this.deleteRoleList.values()) student.update(seconds);
  }

  /** Lets in all who should be here: some sit in their places at once, and newcomers walk in one by one. */
  refreshRoom() {
    let walking = 0;
    for (const { roleId, bNewIn } of Object.values(mgrSchool.getRoleStates())) {
      if (!this.isMissing(roleId)) continue;
      if (!bNewIn) this.addStudent(roleId);
      else {
        const seconds = DOOR.first + DOOR.next * walking++;
        Timer.callLater(seconds, () => this.addStudent(roleId), this);
      }
    }
  }

  /** Some know the answer, and others only want to answer. */
  randomStudentHandUp(occasion: Occasion = 'handup') {
    const able = this.awake.filter(({ studentId }) => mgrSchool.isRoleUnlocked(studentId));
    const eager = able.filter(() => Mathf.random(0, 100) > 50).slice(0, MOST_HANDS);
    // Without any hand the teacher would not know what to do.
    if (!eager.length) eager.push(...able.slice(0, 1));
    // Each says something else.
    const words = Tools.randomGotArrayDatas(STUDENT_SPEAK[occasion], eager.length);
    for (const student of this.awake) {
      const raises = eager.includes(student);
      student.playAnimation(raises ? E_COURSE_ANI.HANDUP : E_COURSE_ANI.IDLE);
      if (!raises) continue;
      student.showContext(words.pop() ?? '', READING);
      student.playSound('handup');
    }
  }

  /** For all but those who sleep. */
  allStudentAnim(animation: string, except?: ClassStudent) {
    for (const student of this.awake) if (student !== except) student.playAnimation(animation);
  }

  allStudentIdle() {
    for (const student of this.students) {
      student.bSleep = false;
      student.playAnimation(E_COURSE_ANI.IDLE);
    }
  }

  /** A pupil is going out: the class goes on without her. */
  addDeleteStudent(student: ClassStudent) {
    const { studentId } = student;
    this.roleStates.delete(studentId);
    this.deleteRoleList.set(studentId, student);
    student.once('destroyed', () => this.deleteRoleList.delete(studentId));
  }

  /** After a class, some of those who are awake go out and play. */
  letOut() {
    let leaving = 0;
    for (const student of this.students) {
      student.randomSleep();
      const isFree = !student.bSleep && mgrSchool.isRoleUnlocked(student.studentId);
      if (isFree && Mathf.random(0, 100) > 50) student.goPlayground(0.1 + 0.1 * leaving++);
    }
  }

  findSeatPos(seat: number) {
    return this.placeOf(`pathS${seat}`);
  }

  findPathDoorToSeat(seat: number) {
    const turn = TURNS[seat - 1];
    return this.path('pathDoor', ...(turn ? ['path1', turn] : []), `pathS${seat}`);
  }

  findPathSeatToCenter(seat: number) {
    return this.path(`pathS${seat}`, TURNS[seat - 1] ?? 'path1', 'path5');
  }

  get pathCenterToDoor() {
    return this.path('path5', 'path1', 'pathDoor');
  }

  private isMissing(roleId: number) {
    const { state, seatNumber } = mgrSchool.getRoleState(roleId) ?? {};
    const isHere = state === E_SCHOOL_STATE.classRoom && Boolean(seatNumber);
    return isHere && !this.find(roleId) && mgrSchool.isGameResVersionOpened(roleId);
  }

  private addStudent(roleId: number) {
    // A class may have brought her in meanwhile.
    if (!this.isMissing(roleId)) return;
    const leaving = this.deleteRoleList.get(roleId);
    this.deleteRoleList.delete(roleId);
    this.roleStates.set(roleId, leaving ?? this.addChild(new ClassStudent(roleId, this)));
    // She is still on her way out, and turns round.
    leaving?.comeIn();
  }

  private path(...marks: string[]) {
    return marks.map((mark) => this.placeOf(mark));
  }

  private placeOf(mark: string): PointData {
    const { x = 0, y = 0 } = this.getChildByLabel(`CC_${mark}`) ?? {};
    return { x, y };
  }
}
