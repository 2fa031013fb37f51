import { db } from '../../core/db.ts';
import { Tweens } from '../../core/Tweens.ts';
import type { PointData } from '../../engine/nodes.ts';
import { E_COURSE_ANI } from '../../people/pupil/E_COURSE_ANI.ts';
import { Director } from '../../ui/Director.ts';
import { PANEL_STYLE } from '../../ui/Layer.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { motions } from '../../ui/motion/motions.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import { fetchPictures } from '../../uikit/pictures.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import type { CheckGame } from './checkGames.ts';
import { CheckRun, E_CHECK_STEP } from './CheckRun.ts';
import { CheckStudent } from './CheckStudent.ts';
import { CheckTurn } from './CheckTurn.ts';

/** Where everybody stands, and where they come in and go out. */
export interface Places {
  entrance: PointData;
  /** From seat 1 on. */
  seats: PointData[];
  checked: PointData;
  checker: PointData;
  checkerEntrance: PointData;
  out: PointData[];
  checkerOut: PointData[];
}

/** What the layouts of both rooms have in common. */
export const CHECK_NODES = {
  CC_comStage: UiNode,
  CC_buttonStart: ScaleButton,
  CC_buttonBack: ScaleButton,
};

/** Heights of the screen at which children are as large as `perspective` says. */
const FAR = 500;
const NEAR = 900;
/** Seconds for which a node shines that a spark has reached. */
const SHINE = 1;

/** A room in which three children are checked, one after the other: what the school and the bus have in common. */
export class CheckScreen extends PanelBase3D {
  override panelStyle = PANEL_STYLE.FULL_SCREEN;
  override bShowMask = false;
  declare context: { roleIds: number[] };
  declare readonly comStage: UiNode;
  declare readonly buttonStart: ScaleButton;
  declare readonly buttonBack: ScaleButton;
  readonly game!: CheckGame;
  places!: Places;
  /** The picture with which a recording is offered. */
  readonly cover: string = '';
  protected readonly perspective: { far: number; near: number } = { far: 1, near: 1 };
  /** Asked if the player wants to leave in these steps of a round. */
  protected readonly question: string = '';
  protected readonly asksIn: E_CHECK_STEP[] = [];
  protected readonly Turn = CheckTurn;
  protected run!: CheckRun;
  private onChosen?: (checkerId: number) => void;

  /** The children come in at once. Without their figures one would see only shadows. */
  override getPreLoadSpines() {
    const { roleIds = [] } = this.context;
    return roleIds.flatMap((id) => db.get_course_role_db(id)?.spineId ?? []);
  }

  override buildUi() {
    this.comStage.sortableChildren = true;
    this.buttonStart.visible = false;
    this.prepareDialogs();
    this.run = new CheckRun(this);
    void this.run.play(this.context.roleIds);
  }

  /** Children who stand lower are nearer, and larger. */
  update() {
    const { far, near } = this.perspective;
    for (const one of this.comStage.children) {
      if (!(one instanceof CheckStudent)) continue;
      one.zIndex = one.y;
      one.view.setSpineScale(far + ((one.y - FAR) / (NEAR - FAR)) * (near - far));
    }
  }

  on_click_buttonStart() {
    if (this.run.step !== E_CHECK_STEP.ST_WAITTING) return;
    mgrGuide.sendGuideMsg('PanelTermBeginCheck.clickButtonCheck');
    Director.openPanel(this.game.panels.select, {
      fOnSelected: (checkerId) => this.onChosen?.(checkerId),
    });
  }

  on_click_buttonBack() {
    this.run.leave(this.asksIn.includes(this.run.step) ? this.question : undefined);
  }

  /** The animation with which a child comes in. */
  get gait(): string {
    return E_COURSE_ANI.MOVE_HAPPY;
  }

  addStudent(studentId: number, { x, y }: PointData, isWithAd = true) {
    const onTap = isWithAd ? (student: CheckStudent) => this.run.tap(student) : undefined;
    const student = this.comStage.addChild(new CheckStudent(studentId, this.game, onTap));
    student.position.set(x, y);
    // She fades in, for some come through a door.
    student.view.alpha = 0;
    Tweens.tween(student.view).to(0.3, { alpha: 1 }).start();
    return student;
  }

  /** The player may choose a checker from now on. */
  letChoose(chosen: (checkerId: number) => void) {
    const { buttonStart } = this;
    this.onChosen = (checkerId) => {
      this.onChosen = undefined;
      Tweens.tween(buttonStart).to(0.3, { alpha: 0 }).hide().start();
      chosen(checkerId);
    };
    buttonStart.visible = true;
    void motions
      .pop(buttonStart)
      .then(() => !buttonStart.destroyed && motions.breathe(buttonStart));
  }

  /** The player may choose one of them, who is checked next. */
  pointAt(students: CheckStudent[]) {
    for (const student of students) student.view.showArrow();
  }

  async check(student: CheckStudent, checker: CheckStudent) {
    await new this.Turn(this.run, this, student, checker).play();
  }

  /** How one child's turn went. */
  showResult(_isRight: boolean, _student: CheckStudent) {}

  /** The player gets something for the whole round. */
  reward(goOn: () => void) {
    const endCallback = (itemId?: number) =>
      mgrTip.waitGotItemClear(this, () => this.onRewarded(goOn, itemId));
    Director.openPanel(this.game.panels.reward, { endCallback }, (isOpen) => isOpen || goOn());
  }

  protected onRewarded(goOn: () => void, _itemId?: number) {
    goOn();
  }

  /** A spark flies from a place of the screen to a node, which shines when it arrives. */
  protected flySpark(from: PointData, goal: UiNode, seconds: number, arrive: () => void) {
    const { resNode } = this;
    const spark = resNode.addChild(new UiNode());
    spark.position.copyFrom(from);
    this.addEffect('eff_ui_qsh_trail_1', spark);
    const end = resNode.toLocal({ x: goal.width / 2, y: goal.height / 2 }, goal);
    Tweens.tween(spark)
      .sequence(Tweens.jumpTo(seconds, end.x, end.y, 200, 1))
      .call(() => {
        arrive();
        this.addEffect('eff_ui_qsh_boom_1', goal, SHINE);
      })
      .removeSelf()
      .start();
  }

  /** Fetches what dialogs will show, so that none of them opens empty. */
  private prepareDialogs() {
    const pupils = Object.values(db.get_course_role_db_map());
    const faces = pupils.flatMap(({ headIcon, cardIcon, superCheckIcon }) => [
      headIcon,
      cardIcon,
      superCheckIcon,
    ]);
    const { game } = this;
    const things = game.record.getOpenItems().map(({ icon }) => icon);
    const prizes = game.prizes().flatMap((id) => db.get_item_db(id)?.icon ?? []);
    void fetchPictures([...faces, ...things, ...prizes]);
  }
}
