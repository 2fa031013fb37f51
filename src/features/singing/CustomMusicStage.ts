import { Tweens } from '../../core/Tweens.ts';
import type { PointData } from '../../engine/nodes.ts';
import { CustomComponent } from '../../ui/CustomComponent.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Picture } from '../../uikit/Picture.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { CourseMusicStudent } from './CourseMusicStudent.ts';

/** A pupil who stands at `y` is as large as drawn, and one who stands `depth` pixels lower is twice as large. */
const FAR = { y: 300, depth: 400 };
/** How near the stage comes in a great show, and in how many seconds. */
const SHOW = { scale: 1.1, seconds: 0.3 };
/** Seconds after which the light of the show changes its sides. */
const FLICKER = 0.1;

/** The room of the singing class, with three seats, a stage in the middle and the pupils. */
export class CustomMusicStage extends withNodes(CustomComponent, {
  CC_superEffect: Picture,
  CC_comEffect: UiNode,
  CC_pointStart: UiNode,
  CC_pointEnd: UiNode,
  CC_point1: UiNode,
  CC_point2: UiNode,
  CC_point3: UiNode,
  CC_pointCenter: UiNode,
}) {
  static readonly sourceName = 'ui://course/MusicStage';
  /** A pupil was tapped, or the sign above. */
  onTap: (student: CourseMusicStudent) => void = () => {};
  private flicker = 0;

  get entrance(): PointData {
    return this.pointStart;
  }
  get exit(): PointData {
    return this.pointEnd;
  }
  get center(): PointData {
    return this.pointCenter;
  }
  seatOf(seat: number): PointData {
    return [this.point1, this.point2, this.point3][seat - 1];
  }

  /** Lets a pupil in, who stands at the door. */
  invite(studentId: number, seat: number) {
    return this.addChild(new CourseMusicStudent(this, studentId, seat));
  }

  find(studentId: number) {
    return this.students.find((student) => student.studentId === studentId);
  }

  /** In each frame: pupils who stand lower are nearer, and larger. */
  update(seconds: number) {
    for (const student of this.students) {
      student.zIndex = student.y;
      student.view.setScaleSpine((student.y - FAR.y) / FAR.depth + 1, student.freeSide);
    }
    this.flicker += seconds;
    if (this.flicker < FLICKER) return;
    this.flicker = 0;
    this.superEffect.scale.x *= -1;
  }

  /** The light of a great show, or that of the classroom. */
  light(isShow: boolean) {
    const { scale, seconds } = SHOW;
    Tweens.tween(this)
      .to(seconds, { scale: isShow ? scale : 1 })
      .start();
    Tweens.tween(this.superEffect)
      .to(seconds, { alpha: Number(isShow) })
      .start();
  }

  private get students() {
    return this.children.filter((child) => child instanceof CourseMusicStudent);
  }
}
