import { db } from '../../core/db.ts';
import type { Object3D } from '../../engine/nodes.ts';
import { Director } from '../../ui/Director.ts';
import { EffectScene } from '../../ui/scene/EffectScene.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Loader } from '../../uikit/Loader.ts';
import { Picture } from '../../uikit/Picture.ts';
import { fetchPictures } from '../../uikit/pictures.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { TRAVEL } from './checkGames.ts';
import { E_CHECK_STEP } from './CheckRun.ts';
import { CHECK_NODES, CheckScreen } from './CheckScreen.ts';
import type { CheckStudent } from './CheckStudent.ts';
import { CustomTicketBoard } from './CustomTicketBoard.ts';
import { journeyTicket } from './journeyTicket.ts';
import { TravelTurn } from './TravelTurn.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelTravelCheckMain: CheckScreen['context'];
  }
}

/** Seconds for which a verdict flies to its place. */
const FLIGHT = 0.8;

/** Before a journey: is the ticket right, and what is in the luggage? */
export class PanelTravelCheckMain extends withNodes(CheckScreen, {
  ...CHECK_NODES,
  CC_progressGou1: Picture,
  CC_progressGou2: Picture,
  CC_progressGou3: Picture,
  CC_progressCha1: Picture,
  CC_progressCha2: Picture,
  CC_progressCha3: Picture,
  CC_buttonIllu: ScaleButton,
  CC_buttonRewardPreview: ScaleButton,
  CC_comUnlock: UiNode,
  CC_loaderAdTagUnlock: Loader,
  CC_imageTaizi: Picture,
  CC_comTicket: CustomTicketBoard,
  CC_point1: UiNode,
  CC_point2: UiNode,
  CC_point3: UiNode,
  CC_pointStart: UiNode,
  CC_pointEnd: UiNode,
  CC_pointChecked: UiNode,
  CC_pointChecker: UiNode,
  CC_pointCheckerStart: UiNode,
  CC_pointCheckerEnd: UiNode,
  CC_pointAnJianTai: UiNode,
}) {
  static override readonly sourceName = 'ui://termBeginCheck/PanelTravelCheckMain';
  override readonly PANEL_NAME = '出游检查主界面';
  override readonly game = TRAVEL;
  override readonly cover = 'res/record/check2.jpg';
  protected override readonly perspective = { far: 0.85, near: 1.15 };
  protected override readonly question = '中途结束将无法获得游戏奖励哟, 是否结束?';
  protected override readonly asksIn = [E_CHECK_STEP.ST_CHECKING, E_CHECK_STEP.ST_SETTLEMENT];
  protected override readonly Turn = TravelTurn;
  /** The scene of the light on the table, behind the children. */
  private lamp?: EffectScene;
  private light?: Object3D;

  override buildUi() {
    this.places = {
      entrance: this.pointStart,
      seats: [this.point1, this.point2, this.point3],
      checked: this.pointChecked,
      checker: this.pointChecker,
      checkerEntrance: this.pointCheckerStart,
      out: [this.pointEnd],
      checkerOut: [this.pointCheckerEnd],
    };
    for (const mark of [...this.ticks, ...this.crosses]) mark.visible = false;
    journeyTicket.offer(this.comUnlock, this.loaderAdTagUnlock);
    const tickets = Object.values(db.get_travelcheck_fake_ticket_db_map());
    void fetchPictures(tickets.map(({ icon }) => icon));
    super.buildUi();
  }

  override on_click_buttonStart() {
    if (journeyTicket.isOwned()) return super.on_click_buttonStart();
    journeyTicket.request('解锁出游模式', () => {
      journeyTicket.offer(this.comUnlock, this.loaderAdTagUnlock);
      if (!this.isClosing) super.on_click_buttonStart();
    });
  }

  on_click_buttonIllu() {
    Director.openPanel('PanelTravelCheckItemIllu');
  }

  on_click_buttonRewardPreview() {
    Director.openPanel('PanelTravelCheckRewardDialog');
  }

  /** The table lights up, for so many seconds or until it is told otherwise. */
  lightUp(effect: 'eff_ui_ajt_red' | 'eff_ui_ajt_green', seconds = 0) {
    const order = this.resNode.getChildIndex(this.comStage);
    this.lamp ??= this.createScene3D(order, new EffectScene());
    this.light = this.lamp.show(effect, this.imageTaizi, seconds);
  }

  putOut() {
    if (this.light) this.lamp?.end(this.light);
    this.light = undefined;
  }

  /** A tick or a cross flies from the child to its place. */
  override showResult(isRight: boolean, { x, y }: CheckStudent) {
    const marks = isRight ? this.ticks : this.crosses;
    const mark = marks[this.run.results.length - 1];
    if (mark) this.flySpark({ x, y }, mark, FLIGHT, () => (mark.visible = true));
  }

  private get ticks() {
    return [this.progressGou1, this.progressGou2, this.progressGou3];
  }

  private get crosses() {
    return [this.progressCha1, this.progressCha2, this.progressCha3];
  }
}
