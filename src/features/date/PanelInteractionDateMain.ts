import { db, type Row } from '../../core/db.ts';
import { GameButtons, START } from '../../offers/GameButtons.ts';
import { Goal, GOAL } from '../../offers/Goal.ts';
import { fairyRound, LEAVING } from '../../people/fairy/fairyRound.ts';
import { mgrInteraction } from '../../people/fairy/mgrInteraction.ts';
import { mgrPart } from '../../people/heroine/mgrPart.ts';
import { mgrStory } from '../../people/story/mgrStory.ts';
import type { View } from '../../ui/scene/CameraFollow.ts';
import { PANEL_STYLE } from '../../ui/Layer.ts';
import { leaveFor } from '../../ui/curtain/leaveFor.ts';
import { mgrAlertRouter, MOMENT } from '../../ui/news/mgrAlertRouter.ts';
import { motions } from '../../ui/motion/motions.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import type { Panels } from '../../ui/Panels.ts';
import { PanelWarpWithAnim } from '../../ui/curtain/PanelWarpWithAnim.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Label } from '../../uikit/Label.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { Clearing } from './Clearing.ts';
import { findDate, hostOf } from './findDate.ts';
import { Verdict } from './Verdict.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    /** With clothes, the player comes back from choosing them. */
    PanelInteractionDateMain: { dateId?: number; partIds?: number[]; rightCount?: number };
  }
}

/** The number of choices, if all are right. */
const BEST = 4;
const THINKING = 'sikao_sikao';
/** Seconds for the first glance at an invitation. */
const GLANCE = 0.5;

const INVITATION: View = {
  fov: 60,
  distance: 2.1,
  rotation: [-4, 0, 0],
  offset: [0, 0.7, 0],
  speed: 0.05,
};

/** An outing begins here with an invitation, and ends with what the neighbour says about her clothes. */
export class PanelInteractionDateMain extends withNodes(PanelBase3D, {
  ...GOAL,
  ...START,
  CC_compPaopao: UiNode,
  CC_labelStoryDesc: Label,
  CC_labelHost: Label,
  CC_compLeftDialog: UiNode,
  CC_labelLeftMovie: Label,
  CC_compRightDialog: UiNode,
  CC_labelRightMovie: Label,
  CC_buttonBack: ScaleButton,
}) {
  static override readonly sourceName = 'ui://interaction/PanelInteractionDateMain';
  override readonly PANEL_NAME = '邀约主界面';
  override panelStyle = PANEL_STYLE.FULL_SCREEN;
  override bShowMask = false;
  declare context: Panels['PanelInteractionDateMain'];
  private readonly round = fairyRound(this, {
    name: 'date',
    getStep: () => this.rightCount + 1,
    goHome: (isWon) => PanelWarpWithAnim.warp('PanelMain', isWon ? { openInteraction: true } : {}),
  });
  private rightCount = 0;
  private found?: Row<'date_db'>;
  private clearing!: Clearing;
  private goal!: Goal;
  private buttons!: GameButtons;
  private verdict?: Verdict;

  /** The neighbour comes later, while the player chooses. */
  override getPreLoadModels() {
    const hasChosen = this.context.rightCount !== undefined;
    return hasChosen ? [...Clearing.models, hostOf(this.date).modelId] : Clearing.models;
  }

  override getPreLoadImages() {
    const { stage1MovieId, stage3RightStoryId, stage3WrongStoryId } = this.date;
    const stories = [stage3RightStoryId, stage3WrongStoryId];
    const endings = stories.flatMap((id) => mgrStory.getAllMovieIdsByStoryId(id));
    return mgrStory.findFiles([stage1MovieId, ...endings]);
  }

  override buildUi() {
    const { partIds = mgrPart.getLastClothes(), rightCount } = this.context;
    const hasChosen = rightCount !== undefined;
    this.clearing = new Clearing(this, partIds);
    this.labelHost.text = hostOf(this.date).name;
    this.goal = new Goal(this);
    const exit = hasChosen ? undefined : this.buttonBack;
    this.buttons = new GameButtons(this, this.round, () => this.finishAtOnce(), exit);
    for (const node of [this.compPaopao, this.compLeftDialog, this.compRightDialog]) {
      node.visible = false;
    }
    if (hasChosen) this.meet(rightCount);
    else mgrAlertRouter.tryAlertView(MOMENT.feature);
  }

  override onUncover() {
    if (this.verdict) void this.listen(this.verdict);
    else void this.invite();
  }

  on_click_buttonBack() {
    this.round.askToLeave(LEAVING);
  }

  on_click_buttonStart() {
    if (!this.buttons.start()) return;
    const dateId = this.date.id;
    void motions.vanish(this.compPaopao);
    const goOn = () => PanelWarpWithAnim.warp('PanelInteractionDate', { dateId });
    leaveFor(this, goOn, { makeUp: () => mgrInteraction.addTry('date') });
  }

  on_click_buttonOneKeyFinish() {
    this.buttons.watch();
  }

  on_click_buttonOneKeyFinishHead() {
    this.buttons.watch();
  }

  /** It stays the same, also after midnight. */
  private get date() {
    return (this.found ??= findDate(this.context.dateId));
  }

  private async invite() {
    const { heroine } = this.clearing;
    this.cameraFollow.glideTo(INVITATION);
    this.showGoal(0);
    const line = db.get_movie_db(this.date.stage1MovieId);
    if (line?.bodyAnim) heroine.playAnimation(line.bodyAnim);
    await this.goal.enter(this.buttonStart);
    if (this.destroyed) return;

    heroine.playAnimation(THINKING);
    this.labelStoryDesc.text = mgrStory.parseContent(line?.content ?? '');
    this.compPaopao.visible = true;
    void motions.pop(this.compPaopao);
    this.scheduleOnce(GLANCE, () => this.buttons.enter());
  }

  private finishAtOnce() {
    this.compPaopao.visible = false;
    this.showGoal(BEST);
    this.meet(BEST);
    if (this.verdict) void this.listen(this.verdict);
  }

  private showGoal(count: number) {
    this.goal.show(`选好${count}/${BEST}件`, count / BEST);
  }

  /** The neighbour has come. Whatever happens from now on, the reward is paid. */
  private meet(rightCount: number) {
    this.rightCount = rightCount;
    this.round.win();
    this.buttons.hide();
    this.buttonBack.visible = false;
    this.verdict = new Verdict(this, this.clearing, this.date, rightCount >= BEST);
  }

  private async listen(verdict: Verdict) {
    await verdict.tell();
    this.goal.hide();
    this.round.celebrate();
  }
}
