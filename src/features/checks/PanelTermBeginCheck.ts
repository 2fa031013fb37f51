import { db } from '../../core/db.ts';
import { Timer } from '../../core/Timer.ts';
import { Tools } from '../../core/Tools.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { Director } from '../../ui/Director.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Picture } from '../../uikit/Picture.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { TERM } from './checkGames.ts';
import { E_CHECK_STEP } from './CheckRun.ts';
import { CHECK_NODES, CheckScreen } from './CheckScreen.ts';
import { anyGait, type CheckStudent } from './CheckStudent.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelTermBeginCheck: CheckScreen['context'];
  }
}

const LESSON = 1600;
/** Seconds for which a new piece flies to the others, and for which the player may look at them. */
const FLIGHT = 0.5;
const SHINE = 1;

/** The first day of school: what is in the satchels? */
export class PanelTermBeginCheck extends withNodes(CheckScreen, {
  ...CHECK_NODES,
  CC_buttonIllustrateBook: ScaleButton,
  CC_buttonReward: ScaleButton,
  CC_imageProgress1: UiNode,
  CC_imageProgress2: Picture,
  CC_imageProgress3: Picture,
  CC_imageFragment1: Picture,
  CC_imageFragment2: Picture,
  CC_imageFragment3: Picture,
  CC_imageFragment4: Picture,
  CC_imageFragment5: Picture,
  CC_imageFragment6: Picture,
  CC_bornPos: UiNode,
  CC_roomDoor: UiNode,
  CC_roomIn: UiNode,
  CC_seat1: UiNode,
  CC_seat2: UiNode,
  CC_seat3: UiNode,
  CC_checkedPos: UiNode,
  CC_checkerPos: UiNode,
  CC_checkerStartPos: UiNode,
}) {
  static override readonly sourceName = 'ui://termBeginCheck/PanelTermBeginCheck';
  override readonly PANEL_NAME = '突击检查界面';
  override readonly game = TERM;
  override readonly cover = 'res/record/check.jpg';
  protected override readonly perspective = { far: 1.15, near: 1.35 };
  protected override readonly question = '是否结束游戏?';
  protected override readonly asksIn = [E_CHECK_STEP.ST_CHECKING];

  override buildUi() {
    mgrSound.play('school');
    const out = [this.roomDoor, this.roomIn];
    this.places = {
      entrance: this.bornPos,
      seats: [this.seat1, this.seat2, this.seat3],
      checked: this.checkedPos,
      checker: this.checkerPos,
      checkerEntrance: this.checkerStartPos,
      out,
      checkerOut: out,
    };
    this.fillData();
    super.buildUi();
  }

  override get gait() {
    return anyGait();
  }

  override update() {
    super.update();
    const { step, students } = this.run;
    const marks = [this.imageProgress1, this.imageProgress2, this.imageProgress3];
    const left = step === E_CHECK_STEP.ST_CHECKING ? students.length : 0;
    marks.forEach((mark, i) => (mark.visible = i < left));
  }

  on_click_buttonIllustrateBook() {
    Director.openPanel('PanelTermBeginCheckItemIllu');
  }

  on_click_buttonReward() {
    Director.openPanel('PanelNatalNewRoleSix', { bRole: true, roleId: this.roleId });
  }

  override letChoose(chosen: (checkerId: number) => void) {
    super.letChoose(chosen);
    mgrGuide.registerGuideNode('PanelTermBeginCheck.buttonCheck', this.buttonStart);
    mgrGuide.startLesson(LESSON);
  }

  /** An arrow points at one of them. */
  override pointAt(students: CheckStudent[]) {
    const [first] = students;
    if (first) mgrGuide.registerGuideNode('PanelTermBeginCheck.guideStudent', first);
    Tools.randomOne(students)?.view.showArrow();
  }

  /** A new piece is shown among the others first. */
  protected override onRewarded(goOn: () => void, itemId = 0) {
    if (!(itemId in db.get_fragment_db_map())) return goOn();
    const backCallback = () => this.keepFragment(goOn);
    const context = { bRole: true, roleId: this.roleId, itemId, backCallback };
    Director.openPanel('PanelNatalNewRoleSix', context, (isOpen) => isOpen || goOn());
  }

  private get roleId() {
    return db.get_term_check_config_db(1)?.willUnlockRoleId ?? 0;
  }

  private fillData() {
    const { imageFragment1, imageFragment2, imageFragment3 } = this;
    const { imageFragment4, imageFragment5, imageFragment6 } = this;
    const { fragments = [] } = db.get_role_db(this.roleId) ?? {};
    const places = [imageFragment1, imageFragment2, imageFragment3];
    places.push(imageFragment4, imageFragment5, imageFragment6);
    places.forEach((place, i) => (place.visible = BaseFacade.mItem.isOwned(fragments[i])));
  }

  private keepFragment(goOn: () => void) {
    const { width, height } = this.resNode;
    this.flySpark({ x: width / 2, y: height / 2 }, this.buttonReward, FLIGHT, () => {
      this.fillData();
      Timer.callLater(SHINE, goOn, this);
    });
  }
}
