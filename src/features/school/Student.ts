import { Timer } from '../../core/Timer.ts';
import { Tweens } from '../../core/Tweens.ts';
import type { PointData } from '../../engine/nodes.ts';
import { Pupil } from '../../people/pupil/Pupil.ts';
import { walkPath } from '../../people/place/walkPath.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { ViewCourseContext, type Words } from './ViewCourseContext.ts';

/** The box around the middle of a pupil. Her feet are at its lower edge, and a finger finds her up to her hat. */
const BOX = 100;
const BODY = 200;
/** Pixels a second. */
const SPEED = 240;
/** What she says hangs so high above her, less for a smaller pupil, and from there so much lower. */
const MOUTH = -170;
const LOWER = 50;
/** No bubble's middle is nearer to the edge of the place, or a long line would not fit. */
const EDGE = 108;

/** Hears of a tap on a pupil. */
export type OnClickStudent = (studentId: number) => void;

/** A pupil on her feet, in the classroom or in the yard, with her words above everybody's heads. */
export class Student extends UiNode {
  bShowContext = false;
  protected readonly pupil: Pupil;
  private readonly body = new UiNode();
  private readonly viewContext = new ViewCourseContext();
  private contextTimer?: Timer;

  constructor(
    readonly studentId: number,
    /** Lies above all pupils of the place. */
    protected readonly above: UiNode,
    private readonly onClickStudent: OnClickStudent,
    readonly resScale = 1,
  ) {
    super();
    this.resize(BOX, BOX);
    this.scale.set(resScale);
    this.pupil = this.addChild(new Pupil(studentId));
    this.pupil.position.set(BOX / 2, BOX);
    this.addChild(this.body);
    this.body.resize(BOX, BODY);
    this.body.centerAt(BOX / 2, BOX - BODY / 2);
    above.addChild(this.viewContext);
    this.viewContext.create();
    this.viewContext.hide();
  }

  /** In each frame: pupils who stand lower on the screen are nearer. */
  update(_seconds: number) {
    const { x, y, resScale } = this;
    this.zIndex = y + (BOX / 2) * resScale;
    const { width } = this.parent ?? this;
    const middle = Math.min(Math.max(x, EDGE), width - EDGE);
    this.viewContext.position.set(middle, y + MOUTH * resScale + LOWER);
  }

  /** From now on she can be tapped. */
  unlock() {
    if (this.body.touchable) return;
    this.body.onClick(this, () => this.onClickStudent(this.studentId));
  }

  playAnimation(name: string, rate = 1) {
    this.pupil.playAnimation(name, true, undefined, rate);
  }

  playSound(key: string) {
    this.pupil.playSound(key);
  }

  /** Says something, until `hideContext` or for so many seconds. */
  showContext(words: string | Words, seconds = 0) {
    const { viewContext } = this;
    this.contextTimer?.stop();
    this.bShowContext = true;
    viewContext.showWords(typeof words === 'string' ? { text: words } : words);
    viewContext.show();
    viewContext.scale.set(0);
    Tweens.tween(viewContext).to(0.2, Tweens.PROP.SCALE1, Tweens.OPTION.BACK_OUT).start();
    if (seconds > 0) this.contextTimer = Timer.callLater(seconds, () => this.hideContext(), this);
  }

  hideContext() {
    this.contextTimer?.stop();
    this.bShowContext = false;
    Tweens.tween(this.viewContext).to(0.2, Tweens.PROP.SCALE0).hide().start();
  }

  override destroy() {
    if (!this.viewContext.destroyed) this.viewContext.destroy();
    super.destroy();
  }

  /** Stops her, wherever she was going. */
  protected stand() {
    Tweens.clearTween(this);
  }

  protected walk(path: readonly PointData[], animation: string, arrive: () => void) {
    this.playAnimation(animation);
    const turn = (toRight: boolean) => (this.pupil.facesRight = toRight);
    walkPath(this, path, { speed: SPEED, turn }, arrive);
  }
}
