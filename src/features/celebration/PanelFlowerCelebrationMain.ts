/*
 * Runs the festival from the empty stage to the prize as one long scene. perform asks for three
 * decorations, turns their ids into a dance, waits for the start video, lets the heroine dance and
 * may bring in a guest; after that the round leads through the recording, the prize and the
 * question whether to keep the decoration. The buttons for the videos do not steer the scene
 * directly: they reach it through answer, which ask fills while a question is open. buildUi must
 * come before onUncover, because perform needs the dancers and the decoration bar made there.
 */
import { isNodeVaild } from '../../core/isNodeVaild.ts';
import type { FlowerCelebrationActionRow } from '../../core/tables/play.ts';
import { mgrAdv } from '../../host/mgrAdv.ts';
import { offerRecording, startRecording } from '../../offers/offerRecording.ts';
import { Round } from '../../offers/Round.ts';
import { dressAdTag } from '../../offers/VideoOffer.ts';
import { mgrMainDec } from '../../people/place/mgrMainDec.ts';
import { Director } from '../../ui/Director.ts';
import { effects } from '../../ui/scene/effects.ts';
import { PANEL_STYLE } from '../../ui/Layer.ts';
import { leaveFor } from '../../ui/curtain/leaveFor.ts';
import { mgrSound, type AnySound } from '../../ui/sound/mgrSound.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import { motions } from '../../ui/motion/motions.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import { PanelWarpWithAnim } from '../../ui/curtain/PanelWarpWithAnim.ts';
import { Story } from '../../ui/Story.ts';
import { UiHelper } from '../../ui/UiHelper.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { Label } from '../../uikit/Label.ts';
import { Loader } from '../../uikit/Loader.ts';
import { Picture } from '../../uikit/Picture.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { cheer } from './cheer.ts';
import { STAGE_VIEW } from './DanceCamera.ts';
import { Dancers, ENTRANCES } from './Dancers.ts';
import { danceFor, fetchSteps } from './dances.ts';
import { DECORATION_BAR, DecorationBar } from './DecorationBar.ts';
import { Festival } from './Festival.ts';
import { mgrFlowerCelebration } from './mgrFlowerCelebration.ts';
import { drawPrize, fetchPrizes, type Prize } from './prize.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelFlowerCelebrationMain: void;
  }
}

type Dance = FlowerCelebrationActionRow;

const START = 'flower_celebration_start';
const DOUBLE = 'flower_celebration_double';
const QUESTION = '是否结束游戏, 结束游戏将不能获得奖励哟!';
const NO_DANCE = '舞步还在路上，先收下礼物吧';
const KEEP = '是否将庆典装扮保存在主界面?\n(保存之后可以更换回来哦!)';

/** How the heroine conjures up the decoration of each turn. */
const SPELLS: Record<number, { clip: string; sound: AnySound }> = {
  1: { clip: 'fly_shifa_shifa02', sound: 'wonder' },
  2: { clip: 'dianji_body01_dianji_body01', sound: 'wonderMore' },
  3: { clip: 'hd_shifa02_hd_shifa02', sound: 'hup' },
};
/** Seconds until a decoration has grown at all its places. */
const GROWTH = 1.5;

/** The festival: three decorations choose a dance, and perhaps a guest joins in. */
export class PanelFlowerCelebrationMain extends withNodes(PanelBase3D, {
  CC_imageTitle: Picture,
  CC_buttonShows: ScaleButton,
  CC_buttonBack: ScaleButton,
  ...DECORATION_BAR,
  CC_comReady: UiNode,
  CC_buttonRefuse: Button,
  CC_buttonStartDance: Button,
  CC_loaderAdTag: Loader,
  CC_comDanceTitle: UiNode,
  CC_loaderDanceIcon: Loader,
  CC_labelDanceName: Label,
  CC_comDanceOperation: UiNode,
  CC_buttonBack2: ScaleButton,
  CC_buttonApplaud: ScaleButton,
  CC_buttonFireworkdDisplay: ScaleButton,
  CC_buttonHeart: ScaleButton,
  CC_comInvate: UiNode,
  CC_labelSupportName: Label,
  CC_buttonRefuseInvate: Button,
  CC_buttonAgreeInvate: Button,
  CC_loaderAdInvateTag: Loader,
}) {
  static override readonly sourceName = 'ui://flowerCelebration/PanelFlowerCelebrationMain';
  override readonly PANEL_NAME = '花之庆典主界面';
  override panelStyle = PANEL_STYLE.FULL_SCREEN;
  override bShowMask = false;
  /**
   * Ids in the order of the turns. The order matters twice: danceFor joins them into the key of a
   * recipe, and isSameDecoration compares them place by place.
   */
  readonly resultOptionIds: number[] = [];
  private readonly story = new Story(this);
  /**
   * Each step gets goOn and has to call it on every way out, or the steps after it and the way
   * home are never reached.
   */
  private readonly round = new Round(this, {
    pay: () => (this.prize = drawPrize()),
    steps: [
      (goOn) => offerRecording(this, goOn),
      (goOn) => this.showPrize(goOn),
      (goOn) => this.offerToKeep(goOn),
    ],
    goHome: () => leaveFor(this, () => PanelWarpWithAnim.warp('PanelMain')),
  });
  /**
   * Empty until pay has drawn it; showPrize passes over its panel in that case.
   */
  private prize?: Prize;
  festival!: Festival;
  private dancers!: Dancers;
  private decorationBar!: DecorationBar;
  /** Goes on with the show, by the name of the video that the player has watched, or by '' if she wants none. */
  private answer?: (advName: string) => boolean;

  override getPreLoadModels() {
    return Festival.models;
  }

  override getPreloadAnimations() {
    // The entrances are needed at once, since perform begins with dancers.enter.
    return ENTRANCES;
  }

  override buildUi() {
    const { comReady, comDanceTitle, comDanceOperation, comInvate } = this;
    const bars = [comReady, comDanceTitle, comDanceOperation, comInvate];
    for (const node of [...this.frame, ...bars]) motions.hide(node);
    this.decorationBar = new DecorationBar(this, this.story);
    this.festival = new Festival(this);
    this.cameraFollow.jumpTo({ ...STAGE_VIEW, distance: 3 });
    // Comes after the festival and takes it as an argument, so the two lines cannot change places.
    this.dancers = new Dancers(this, this.festival, this.story);
    // More than a picture: on_click_buttonAgreeInvate reads this visibility to decide whether
    // agreeing costs a video.
    this.loaderAdInvateTag.visible = mgrAdv.checkActive(DOUBLE);
    dressAdTag(this.loaderAdInvateTag, DOUBLE);
    dressAdTag(this.loaderAdTag, START);
    UiHelper.registerTouchEvent(this.festival.place, ({ bClick, stageX: x, stageY: y }) => {
      if (bClick) effects.play('eff_ui_fw_aixing_glow', { x, y }, { seconds: 2, size: 0.4 });
    });
    startRecording();
  }

  override onUncover() {
    void this.perform();
  }

  override dispose() {
    // The question mark covers a panel that is disposed of before buildUi has made the dancers.
    this.dancers?.destroy();
    super.dispose();
  }

  on_click_buttonOption1() {
    this.decorationBar.tap(0);
  }
  on_click_buttonOption2() {
    this.decorationBar.tap(1);
  }
  on_click_buttonOption3() {
    this.decorationBar.tap(2);
  }
  on_click_buttonStartDance() {
    // Without an open question no video starts, so a late tap does not make the player watch one
    // for nothing.
    if (this.answer) mgrAdv.watch(START, null, () => this.accept(START));
  }
  on_click_buttonAgreeInvate() {
    const agree = () => this.accept(DOUBLE);
    if (!this.answer) return;
    if (this.loaderAdInvateTag.visible) mgrAdv.watch(DOUBLE, null, agree, false);
    else agree();
  }
  on_click_buttonRefuseInvate() {
    // The empty name matches no offer and so settles the open question with false. When the answer
    // has already been given, nothing happens.
    mgrAdv.goWithout(() => this.answer?.(''));
  }
  on_click_buttonShows() {
    Director.openPanel('PanelFlowerCelebrationDanceList');
  }
  on_click_buttonBack() {
    if (this.round.isOpen) this.round.askToLeave(QUESTION);
    // While a friend dances she may see her prize at once.
    else this.round.celebrate();
  }
  on_click_buttonBack2() {
    this.on_click_buttonBack();
  }
  on_click_buttonRefuse() {
    // Refusing to start is treated as leaving, not as an answer: the question in getReady stays
    // open while the player is asked whether to go.
    this.on_click_buttonBack();
  }
  on_click_buttonApplaud() {
    cheer(this, 'buttonApplaud');
  }
  on_click_buttonFireworkdDisplay() {
    cheer(this, 'buttonFireworkdDisplay');
  }
  on_click_buttonHeart() {
    cheer(this, 'buttonHeart');
  }

  /** What the player sees until the dance begins. */
  private get frame(): UiNode[] {
    return [this.imageTitle, this.buttonShows, this.buttonBack];
  }

  /**
   * Holds the order of the whole show. dance can return early, when the steps do not arrive or no
   * guest comes, and the lines after the story still run, so the player reaches the celebration on
   * each of these ways.
   */
  private async perform() {
    const { story, dancers } = this;
    await story.tell(async () => {
      await dancers.enter();
      for (const node of this.frame) void motions.enter(node);
      this.decorationBar.begin();
      // The turns run strictly one after another, because decorate is awaited; each pushes its id
      // before the next question is put.
      for (const turn of [1, 2, 3]) await this.decorate(turn);
      // The ids 101, 201 and 301 look for the recipe '101,201,301'. If no offered dance has it,
      // danceFor falls back to the first dance.
      const dance = danceFor(this.resultOptionIds);
      // Her steps come while the player thinks, or watches the video.
      if (dance) void fetchSteps(dance);
      await this.getReady();
      await this.dance(dance);
    });
    void motions.leave(this.comDanceOperation);
    this.round.celebrate();
  }

  /** The player chooses a decoration, and the heroine conjures it up. */
  private async decorate(turn: number) {
    const option = await this.decorationBar.ask(turn);
    // A turn without an option adds no id and no decoration, and the show goes on to the next
    // turn.
    if (!option) return;
    this.resultOptionIds.push(option.id);
    const { clip, sound } = SPELLS[turn];
    mgrSound.play(sound);
    this.dancers.heroine.playAnimation(clip);
    // The decoration appears half a second into the spell. With the growth after it, about 2
    // seconds pass between the choice and the next turn.
    await this.story.wait(0.5);
    this.festival.decorate(turn, option.modelId);
    await this.story.wait(GROWTH);
  }

  /** Everything is in its place. For a video the music begins. */
  private async getReady() {
    mgrSound.play('letsGo');
    this.decorationBar.end();
    void motions.enter(this.comReady);
    this.dancers.awaitMusic();
    mgrAdv.statisVideoShow(START);
    // Only the start video ends this loop. An empty answer makes ask return false, and the same
    // question is put again.
    while (!(await this.ask(START)));
    // buttonBack leaves with the frame; buttonBack2 runs the same handler during the dance.
    for (const node of [...this.frame, this.comReady]) void motions.leave(node);
  }

  private async dance(dance?: Dance) {
    if (!dance) return;
    const { dancers, comDanceOperation, comInvate } = this;
    // Unlocked before the steps are awaited, so the recipe is known even if the dance cannot be
    // shown.
    mgrFlowerCelebration.unlockDance(dance.id);
    fetchPrizes();
    // Waits for the steps that perform may have begun to fetch. If they fail, the player sees a
    // message, and the round is not won here but still celebrated by perform.
    if (!(await dancers.learn(dance))) return mgrTip.showMsgTip(NO_DANCE);
    this.labelDanceName.text = dance.name;
    this.loaderDanceIcon.src = dance.icon;
    for (const node of [this.comDanceTitle, comDanceOperation]) void motions.enter(node);
    await dancers.dance(dance);
    // What follows is a present: nobody loses her prize if she does not wait for it.
    this.round.win();
    // Without a video for the second dance there is no invitation, and the show ends after the
    // solo.
    if (!mgrAdv.checkActive(DOUBLE)) return;

    mgrAdv.statisVideoShow(DOUBLE);
    // The buttons for cheering make room for the invitation and come back only if the guest may
    // dance.
    void motions.leave(comDanceOperation);
    const guest = await dancers.inviteGuest();
    if (!guest) return;
    mgrSound.play('letsGo');
    this.labelSupportName.text = guest.name;
    void motions.enter(comInvate);
    const isInvited = await this.ask(DOUBLE);
    // Stands before the check, so the invitation goes away after a yes and after a no.
    void motions.leave(comInvate);
    if (!isInvited) return dancers.stayAlone();
    void motions.enter(comDanceOperation);
    await dancers.danceWith(guest, dance);
  }

  /** Waits until the player has watched this video, or wants none. */
  private ask(offer: string) {
    // Waits without a time limit and gives true for the video asked for, false for a refusal. Only
    // one question can be open at a time, since answer holds a single function.
    return this.story.until<boolean>(Infinity, (done) => {
      this.answer = (advName) => {
        // A video of another offer leaves the question open: while DOUBLE is asked, START returns
        // false here, '' ends with false, and DOUBLE ends with true.
        if (advName && advName !== offer) return false;
        // Cleared before the show goes on, so a second tap finds no question and cannot answer the
        // next one by mistake.
        this.answer = undefined;
        done(advName === offer);
        return true;
      };
    });
  }

  /** The player has watched a video. False if the show has gone on without it. */
  private accept(advName: string) {
    // The video may end after the panel has gone, so the node is checked before the answer is
    // touched.
    return isNodeVaild(this) && (this.answer?.(advName) ?? false);
  }

  private showPrize(goOn: () => void) {
    // Goes straight on without a prize; otherwise the round rests until the settlement panel calls
    // endCallback.
    if (!this.prize) return goOn();
    Director.openPanel('PanelFlowerCelebrationSettlement', {
      prize: this.prize,
      endCallback: goOn,
    });
  }

  private offerToKeep(goOn: () => void) {
    const { resultOptionIds } = this;
    // A festival already kept with the same three ids needs no question.
    if (mgrFlowerCelebration.isSameDecoration(resultOptionIds)) return goOn();
    mgrSound.play('letsGo');
    const keep = () => {
      mgrFlowerCelebration.saveMainOption(resultOptionIds);
      mgrMainDec.setDecIndex(1);
      goOn();
    };
    // Both buttons lead on: keep calls goOn after saving, and the refusal is goOn itself.
    mgrTip.alertPrompt(KEEP, '提示', keep, goOn, '确定', '取消');
  }
}
