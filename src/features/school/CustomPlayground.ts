import { Timer } from '../../core/Timer.ts';
import { Tools } from '../../core/Tools.ts';
import type { PointData } from '../../engine/nodes.ts';
import { E_SCHOOL_STATE, mgrSchool } from '../../people/pupil/mgrSchool.ts';
import { CustomComponent } from '../../ui/CustomComponent.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { YardStudent } from './YardStudent.ts';

const POINTS = 17;
/** Seconds until the first comes through the gate, and from each to the next. */
const GATE = { first: 0.1, next: 0.6 };

/** The yard, where pupils play and sweep. */
export class CustomPlayground extends withNodes(CustomComponent, {
  CC_comStartPos: UiNode,
  CC_labelEmpty: UiNode,
}) {
  static readonly sourceName = 'ui://course/Playground';
  /** What pupils say. */
  readonly above = new UiNode();
  onClickStudent: (student: YardStudent) => void = () => {};
  private readonly students: YardStudent[] = [];
  /** The pupil who has each place, by her id; 0 if it is free. */
  private readonly pointRoleIds = Array.from({ length: POINTS }, () => 0);

  override onCreate() {
    this.addChild(this.above);
    this.above.zIndex = Infinity;
  }

  update(seconds: number) {
    for (const student of this.students) student.update(seconds);
  }

  /** Puts pupils who have been here before in their places, and lets newcomers in one by one. */
  fill() {
    const students = Object.values(mgrSchool.getRoleStates()).filter(
      ({ roleId, state }) =>
        state === E_SCHOOL_STATE.playground && mgrSchool.isGameResVersionOpened(roleId),
    );
    this.labelEmpty.visible = students.length === 0;
    let coming = 0;
    for (const { roleId, bNewIn } of students) {
      const seconds = GATE.first + GATE.next * coming;
      if (!bNewIn) this.addStudent(roleId);
      else {
        coming++;
        Timer.callLater(seconds, () => this.addStudent(roleId), this);
      }
    }
  }

  get bornPos(): PointData {
    const { x, y } = this.comStartPos;
    return { x, y };
  }

  findPunishPos(point: number): PointData {
    const { x = 0, y = 0 } = this.getChildByLabel(`CC_comPos${point + 1}`) ?? {};
    return { x, y };
  }

  /** Gives a pupil another place; the same one, if all are taken. */
  changePoint(roleId: number, point: number) {
    const free = this.takePoint(roleId) ?? point;
    if (free !== point) this.pointRoleIds[point] = 0;
    return free;
  }

  /** Adds a pupil, if there is a place for her. */
  private addStudent(roleId: number) {
    const point = this.takePoint(roleId);
    if (point === undefined) return;
    this.students.push(this.addChild(new YardStudent(roleId, this, point)));
  }

  private takePoint(roleId: number) {
    const free = [...this.pointRoleIds.keys()].filter((point) => !this.pointRoleIds[point]);
    const point = Tools.randomOne(free);
    if (point !== undefined) this.pointRoleIds[point] = roleId;
    return point;
  }
}
