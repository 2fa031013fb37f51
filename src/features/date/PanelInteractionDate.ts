import { db, type Row } from '../../core/db.ts';
import { Mathf } from '../../core/Mathf.ts';
import { LEAVING } from '../../people/fairy/fairyRound.ts';
import { mgrInteraction } from '../../people/fairy/mgrInteraction.ts';
import { ResLoader } from '../../core/ResLoader.ts';
import { Goal, GOAL } from '../../offers/Goal.ts';
import { Round } from '../../offers/Round.ts';
import { mgrPart } from '../../people/heroine/mgrPart.ts';
import { mgrStory } from '../../people/story/mgrStory.ts';
import { CHAGE_PART_ANIMATION, PartType } from '../../people/heroine/PartType.ts';
import { fetchPart } from '../../people/heroine/pieces.ts';
import { Model } from '../../render/Model.ts';
import { playEffect } from '../../render/playEffect.ts';
import type { View } from '../../ui/scene/CameraFollow.ts';
import type { CustomStyleIcon } from '../../ui/CustomStyleIcon.ts';
import { Director } from '../../ui/Director.ts';
import { PANEL_STYLE } from '../../ui/Layer.ts';
import { leaveFor } from '../../ui/curtain/leaveFor.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import { motions } from '../../ui/motion/motions.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import type { Panels } from '../../ui/Panels.ts';
import { PanelWarpWithAnim } from '../../ui/curtain/PanelWarpWithAnim.ts';
import { Story } from '../../ui/Story.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Label } from '../../uikit/Label.ts';
import { List } from '../../uikit/List.ts';
import { Loader } from '../../uikit/Loader.ts';
import { fetchPictures } from '../../uikit/pictures.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { Clearing } from './Clearing.ts';
import { drawPair, leadingStyle, type Pair } from './drawPair.ts';
import { findDate, hostOf } from './findDate.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    /** Without an id it is the outing of the day. */
    PanelInteractionDate: { dateId?: number };
  }
}

/** What the player chooses, in this order. */
const STEPS = [PartType.dress, PartType.headDec, PartType.shoe, PartType.backDec];
/** Seconds after which the player may choose, even if the pictures have not come. */
const PICTURES = 3;
/** Seconds for the first words, before there is something to choose. */
const READING = 0.5;
/** Seconds after which the next words come, even if the heroine still looks at herself. */
const LATE = 6;
const LESSON = 1000;
/** Pixels of the sign for the style that the neighbour would like to see. */
const SIGN = 34;

const VIEW: View = {
  fov: 60,
  distance: 2.65,
  rotation: [-4, 0, 0],
  offset: [0, 0.7, 0],
  speed: 0.05,
};

/** Before an outing the neighbour has four wishes, and for each the player chooses one of two things. */
export class PanelInteractionDate extends withNodes(PanelBase3D, {
  ...GOAL,
  CC_compPaopao: UiNode,
  CC_labelStoryDesc: Label,
  CC_labelHost: Label,
  CC_buttonOptionLeft: ScaleButton,
  CC_loaderLeft: Loader,
  CC_listLeftStyle: List,
  CC_buttonOptionRight: ScaleButton,
  CC_loaderRight: Loader,
  CC_listRightStyle: List,
  CC_buttonBack: ScaleButton,
}) {
  static override readonly sourceName = 'ui://interaction/PanelInteractionDate';
  override readonly PANEL_NAME = '邀约选部件';
  override panelStyle = PANEL_STYLE.FULL_SCREEN;
  override bShowMask = false;
  declare context: Panels['PanelInteractionDate'];
  private readonly round = new Round(this, {
    steps: [],
    goHome: () => PanelWarpWithAnim.warp('PanelMain'),
  });
  private found?: Row<'date_db'>;
  private clearing!: Clearing;
  private goal!: Goal;
  /** The right one of both things is on the left. */
  private isLeft = false;
  /** Takes the player's choice, and only one for each wish. */
  private choose = (_isRight: boolean) => {};
  private settlementCount = 0;
  private rightCount = 0;

  override getPreLoadModels() {
    return Clearing.models;
  }

  override getPreLoadImages() {
    return mgrStory.findFiles(this.wishes);
  }

  override buildUi() {
    mgrSound.play('letsGo');
    this.clearing = new Clearing(this, mgrPart.getLastClothes());
    this.takeCamera();
    this.labelHost.text = hostOf(this.date).name;
    this.goal = new Goal(this);
    this.goal.stay();
    this.showGoal();
    for (const node of [this.compPaopao, ...this.options]) node.visible = false;
  }

  override onUncover() {
    super.onUncover();
    void this.dress();
  }

  on_click_buttonOptionLeft() {
    this.choose(this.isLeft);
  }

  on_click_buttonOptionRight() {
    this.choose(!this.isLeft);
  }

  on_click_buttonBack() {
    this.round.askToLeave(LEAVING);
  }

  /** It stays the same, also after midnight. */
  private get date() {
    return (this.found ??= findDate(this.context.dateId));
  }

  private get options() {
    return [this.buttonOptionLeft, this.buttonOptionRight];
  }

  /** What the neighbour says before each choice. */
  private get wishes() {
    const { stage21MovieId, stage22MovieId, stage23MovieId, stage24MovieId } = this.date;
    return [stage21MovieId, stage22MovieId, stage23MovieId, stage24MovieId];
  }

  /** The camera goes on from where it was on the screen before. */
  private takeCamera() {
    const { camera, cameraFollow } = this;
    const before = Director.findPanelByName('PanelInteractionDateMain');
    if (before instanceof PanelBase3D) {
      camera.fov = before.camera.fov;
      camera.position.copy(before.camera.position);
      camera.quaternion.copy(before.camera.quaternion);
    }
    cameraFollow.glideTo(VIEW);
  }

  private async dress() {
    const style = leadingStyle(this.date.stageId);
    const worn = this.clearing.heroine.getPartIds();
    const pairs = STEPS.map((type) => drawPair(type, style, worn));
    void fetchAhead(pairs, hostOf(this.date).modelId);
    const story = new Story(this);
    await story.tell(async () => {
      for (const [i, pair] of pairs.entries()) {
        this.showWish(this.wishes[i]);
        await story.wait(READING);
        await story.until(PICTURES, (done) => void fetchIcons(pair).then(() => done()));
        this.offer(pair);
        const isRight = await story.until<boolean>(Infinity, (done) => (this.choose = done));
        this.rightCount += Number(isRight);
        if (i === pairs.length - 1) this.buttonBack.visible = false;
        await this.putOn(story, isRight ? pair.right : pair.wrong, STEPS[i]);
        this.settlementCount++;
        this.showGoal();
      }
    });
    const partIds = this.clearing.heroine.getPartIds();
    const { rightCount, date } = this;
    const outcome = { partIds, rightCount, dateId: date.id };
    const goOn = () => PanelWarpWithAnim.warp('PanelInteractionDateMain', outcome);
    leaveFor(this, goOn, { makeUp: () => this.payAtOnce() });
  }

  /** The neighbour cannot come, and the player has dressed her heroine all the same. */
  private payAtOnce() {
    const { itemId, ammount } = mgrInteraction.settlementFun('date', this.rightCount + 1);
    mgrTip.alertItemsByText({ itemId, count: ammount });
  }

  private showWish(movieId: number) {
    const words = db.get_movie_db(movieId)?.content ?? '';
    this.labelStoryDesc.text = mgrStory.parseContent(words, SIGN, SIGN);
    this.compPaopao.visible = true;
    void motions.pop(this.compPaopao);
  }

  private offer({ right, wrong }: Pair) {
    this.isLeft = Mathf.randomEnable(50);
    const { buttonOptionLeft, buttonOptionRight, isLeft } = this;
    show(isLeft ? right : wrong, this.loaderLeft, this.listLeftStyle);
    show(isLeft ? wrong : right, this.loaderRight, this.listRightStyle);
    for (const option of this.options) {
      option.visible = true;
      void motions.enter(option);
    }
    const rightOne = isLeft ? buttonOptionLeft : buttonOptionRight;
    mgrGuide.registerGuideNode('PanelDateMain.rightPart', rightOne);
    mgrGuide.startGuide(LESSON);
  }

  private async putOn(story: Story, partId: number, type: PartType) {
    const { heroine, place } = this.clearing;
    mgrGuide.sendGuideMsg('PanelDateMain.clickRightPart');
    for (const option of this.options) void motions.leave(option);
    void motions.vanish(this.compPaopao);
    heroine.fillByPartIds([partId]);
    const stars = playEffect(place.scene, 'e_huanzhuang_star_glow');
    stars.position.set(0, 0.8, 0.25);
    stars.scale.setScalar(2);
    const animation = CHAGE_PART_ANIMATION[type] ?? '';
    await story.until(LATE, (onEnd) => heroine.playAnimation(animation, { onEnd }));
    stars.stop();
  }

  private showGoal() {
    const { settlementCount } = this;
    const { length } = STEPS;
    this.goal.show(`选好${settlementCount}/${length}件`, settlementCount / length);
  }
}

function show(partId: number, picture: Loader, styles: List) {
  picture.src = iconOf(partId);
  styles.fill(mgrPart.getRecommendTagsByPartId(partId), {
    draw: (cell: CustomStyleIcon, { id }) => cell.fillData(id),
  });
}

/** While the player chooses, what comes next is on its way, and the neighbour, too. */
async function fetchAhead(pairs: Pair[], hostId: string) {
  for (const pair of pairs) {
    await Promise.all([fetchIcons(pair), fetchPart(pair.right), fetchPart(pair.wrong)]);
  }
  await ResLoader.fetch(Model.fileOf(hostId) ?? '', 'model');
}

const iconOf = (partId: number) => db.get_part_db(partId)?.icon ?? '';
const fetchIcons = ({ right, wrong }: Pair) => fetchPictures([right, wrong].map(iconOf));
