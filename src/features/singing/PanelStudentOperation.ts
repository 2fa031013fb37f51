import { db } from '../../core/db.ts';
import { Global } from '../../core/Global.ts';
import { Mathf } from '../../core/Mathf.ts';
import { Tweens } from '../../core/Tweens.ts';
import type { Object3D } from '../../engine/nodes.ts';
import { mgrAdv } from '../../host/mgrAdv.ts';
import { dressAdTag } from '../../offers/VideoOffer.ts';
import { mgrSchool } from '../../people/pupil/mgrSchool.ts';
import { Director } from '../../ui/Director.ts';
import { effects } from '../../ui/scene/effects.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { motions } from '../../ui/motion/motions.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import type { Panels } from '../../ui/Panels.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { Label } from '../../uikit/Label.ts';
import { Loader } from '../../uikit/Loader.ts';
import { Picture } from '../../uikit/Picture.ts';
import { Progress } from '../../uikit/Progress.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { UiNode } from '../../uikit/UiNode.ts';

/** Called with the first note: the singer takes a deep breath before it. */
export type Hear = (isInTune: boolean) => void;

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelStudentOperation: {
      studentId: number;
      songId: number;
      /** For this one the player may have a great show. */
      isShowStar: boolean;
      startPlay(hear: Hear, fallSilent: () => void): void;
      /** The player thinks about a great show, and then it begins. */
      prepareShow(): void;
      superShowCallback(hear: Hear): void;
      /** The marks, from 0 to 100. */
      ratingBack(score: number): void;
      roundImagActionCallback(): void;
      /** Praise, or a broom. */
      endCallback(isRaised: boolean): void;
      /** Another pupil shall sing. Missing if there is none. */
      changeStudent?(): void;
    };
  }
}

const UNLOCK = 'course_music_unlockStudent';
const SHOW = 'course_music_superShow';
/** Seconds from a video to the song, and from the first note to the marks. */
const APPLAUSE = 0.5;
const LISTENING = 5;
/** What the marks are if the player does not move the bar. */
const USUAL: [number, number] = [48, 60];

/** What the player does about the singer on the stage: she lets her sing, gives marks, and praises her or not. */
export class PanelStudentOperation extends withNodes(PanelBase3D, {
  CC_comBottom: UiNode,
  CC_loaderHeadIcon: Loader,
  CC_labelName: Label,
  CC_labelSongName: Label,
  CC_labelSongDesc: Label,
  CC_imagePlayTag: Picture,
  CC_buttonStartSong: Button,
  CC_buttonSwitch: Button,
  CC_progressScore: Progress,
  CC_labelScore: Label,
  CC_imageScoreDec: Picture,
  CC_labelScoreTip: Picture,
  CC_operate: ScaleButton,
  CC_buttonSummit: Button,
  CC_buttonRaise: Button,
  CC_buttonPunish: Button,
}) {
  static override readonly sourceName = 'ui://course/PanelStudentOperation';
  override readonly PANEL_NAME = '音乐课操作界面';
  override bShowMask = false;
  override bOpenAndCloseAnim = true;
  declare context: Panels['PanelStudentOperation'];
  /** Nothing until the song begins. */
  private score?: number;
  /** Calls from the card as long as a pupil sings. */
  private horn?: Object3D;

  override buildUi() {
    const { studentId, songId } = this.context;
    const { headIcon = '', name = '' } = db.get_course_role_db(studentId) ?? {};
    this.loaderHeadIcon.src = headIcon;
    this.labelName.text = name;
    const song = db.get_course_music_song_db(songId);
    this.labelSongName.text = `《${song?.name ?? ''}》`;
    this.labelSongDesc.text = song?.desc ?? '';
    this.only([]);
    this.showStart();
    mgrGuide.registerGuideNode('PanelStudentOperation.buttonPlay', this.buttonStartSong);
    Global.registerListeners(this, { MSG_STUDENT_UNLOCKED: this.onUnlocked });
  }

  /** It lies below the stage, and comes from there. */
  override onPanelOpenAnim(complete: () => void) {
    void motions.enter(this.comBottom).then(complete);
  }

  override onPanelCloseAnim(complete: () => void) {
    void motions.leave(this.comBottom).then(complete);
  }

  on_click_buttonStartSong() {
    if (this.score !== undefined) return;
    const { studentId } = this.context;
    if (this.isUnlocked) this.startSong();
    else mgrAdv.watch(UNLOCK, { studentId }, () => this.unlock());
    mgrGuide.sendGuideMsg('PanelStudentOperation.clickButtonPlay');
  }

  on_click_buttonSwitch() {
    this.closeWith(() => this.context.changeStudent?.());
  }

  on_click_buttonSummit() {
    const { context, score = 0 } = this;
    if (!this.buttonSummit.visible) return;
    Tweens.clearTween(this.progressScore);
    this.showScore(score);
    this.only([this.labelScore, this.imageScoreDec, this.buttonPunish, this.buttonRaise]);
    for (const button of [this.buttonPunish, this.buttonRaise]) void motions.pop(button);
    context.ratingBack(score);
    context.roundImagActionCallback();
  }

  on_click_buttonRaise() {
    this.closeWith(() => this.context.endCallback(true));
  }

  on_click_buttonPunish() {
    this.closeWith(() => this.context.endCallback(false));
  }

  private get isUnlocked() {
    return mgrSchool.isRoleUnlocked(this.context.studentId);
  }

  private showStart() {
    const { buttonStartSong, buttonSwitch, isUnlocked } = this;
    const canChange = !isUnlocked && this.context.changeStudent !== undefined;
    this.only(canChange ? [buttonSwitch, buttonStartSong] : [buttonStartSong]);
    buttonStartSong.title = isUnlocked ? '开始唱' : '解锁';
    const tag = buttonStartSong.getChildByLabel('loaderAdTag');
    if (tag instanceof Loader) {
      tag.visible = !isUnlocked;
      dressAdTag(tag);
    }
    for (const button of [buttonSwitch, buttonStartSong]) void motions.pop(button);
  }

  /** The song begins after the video. */
  private unlock() {
    mgrSchool.unlockRole(this.context.studentId);
    if (this.isClosing || this.score !== undefined) return;
    this.only([]);
    this.scheduleOnce(APPLAUSE, () => this.startSong());
  }

  /** Perhaps by a tap on the stage. */
  private onUnlocked() {
    if (!this.isClosing && this.score === undefined && this.isUnlocked) this.showStart();
  }

  private startSong() {
    if (this.score !== undefined) return;
    this.score = Mathf.random(...USUAL);
    this.only([this.labelSongDesc]);
    this.blowHorn();
    const hear = (isInTune: boolean) =>
      this.scheduleOnce(LISTENING, () => {
        if (this.context.isShowStar && mgrAdv.checkActive(SHOW)) this.offerShow(isInTune);
        else this.showScoring();
      });
    this.context.startPlay(hear, () => {
      if (this.horn) effects.end(this.horn);
      this.horn = undefined;
    });
  }

  private blowHorn() {
    this.horn ??= effects.play('eff_ui_yykt_lb', this.imagePlayTag);
  }

  /** The panel makes room for the question. */
  private offerShow(isInTune: boolean) {
    let isAnswered = false;
    const answer = (isWanted: boolean) => {
      if (isAnswered || this.destroyed) return;
      isAnswered = true;
      void motions.enter(this.comBottom);
      if (!isWanted) return this.showScoring();
      this.blowHorn();
      this.context.superShowCallback(() => this.scheduleOnce(LISTENING, () => this.showScoring()));
    };
    void motions.leave(this.comBottom);
    this.context.prepareShow();
    const context = {
      studentId: this.context.studentId,
      isInTune,
      sureCallback: () => answer(true),
      cancelCallBack: () => answer(false),
      fOnClose: () => answer(false),
    };
    Director.openPanel('PanelSuperShowDialog', context, (isOpen) => isOpen || answer(false));
  }

  /** The bar fills by itself, and then the player may drag it. */
  private showScoring() {
    const { progressScore, operate, buttonSummit, score = 0 } = this;
    const { labelScore, imageScoreDec, labelScoreTip } = this;
    this.only([progressScore, labelScore, imageScoreDec, labelScoreTip, buttonSummit]);
    void motions.pop(buttonSummit);
    this.showScore(0);
    const onUpdate = () => (labelScore.text = String(Math.floor(progressScore.value)));
    Tweens.tween(progressScore)
      .to(1, { value: score }, { onUpdate })
      .call(() => {
        operate.visible = true;
        void motions.pop(operate);
        progressScore.letDrag(operate, (value) => this.showScore((this.score = Math.ceil(value))));
      })
      .start();
  }

  private showScore(score: number) {
    this.progressScore.value = score;
    this.labelScore.text = String(score);
  }

  /** Shows these nodes, and hides all others that come and go. */
  private only(nodes: UiNode[]) {
    const { buttonStartSong, buttonSwitch, buttonSummit, buttonRaise, buttonPunish } = this;
    const { progressScore, labelScore, imageScoreDec, labelScoreTip, operate } = this;
    const buttons = [buttonStartSong, buttonSwitch, buttonSummit, buttonRaise, buttonPunish];
    const marks = [progressScore, labelScore, imageScoreDec, labelScoreTip, operate];
    for (const node of [...buttons, ...marks, this.labelSongDesc])
      node.visible = nodes.includes(node);
  }
}
