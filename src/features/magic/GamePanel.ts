import { mgrAdv } from '../../host/mgrAdv.ts';
import { mgrChannel } from '../../host/mgrChannel.ts';
import { mgrSdk } from '../../host/mgrSdk.ts';
import type { AdvRequest, Id } from '../../core/BASE_MSG.ts';
import { cop_db } from '../../core/cop_db.ts';
import { Global } from '../../core/Global.ts';
import { Timer } from '../../core/Timer.ts';
import { Tools } from '../../core/Tools.ts';
import { Tweens } from '../../core/Tweens.ts';
import { Director } from '../../ui/Director.ts';
import { EffectView } from '../../ui/EffectView.ts';
import { mgrAlertRouter } from '../../ui/mgrAlertRouter.ts';
import { mgrSound, type AnySound } from '../../ui/mgrSound.ts';
import { mgrTip } from '../../ui/mgrTip.ts';
import { motions } from '../../ui/motions.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import type { UiNode } from '../../uikit/UiNode.ts';
import type { EInteractionGame } from '../../people/EInteractionGame.ts';
import { GOAL, GoalPanel } from './GoalPanel.ts';
import { mgrInteraction } from '../../people/mgrInteraction.ts';

const SHORTCUT = 'one_key_finish_game';
const DOUBLE = 'double_reward';
/** The moment at which pop-ups may come. */
const FEATURES = 2;
/** The cover of a recording. */
const PHOTO = { width: 494, height: 728 };
/** Pixels from the start button up to where the goal appears. */
const ABOVE_START = 200;

const { BACK_OUT } = Tweens.OPTION;

/** What each of these games binds beside its own nodes. */
export const GAME = {
  ...GOAL,
  CC_buttonStart: ScaleButton,
  CC_buttonOneKeyFinish: Button,
  CC_buttonOneKeyFinishHead: Button,
};

/**
 * What the games with the fairy have in common: a start button, a shortcut for a video, and at the end a
 * present with the reward, after which one is at home again. The reward is paid before it is celebrated,
 * so whoever closes the game in the middle of that has it.
 */
export class GamePanel extends withNodes(GoalPanel, GAME) {
  protected readonly game: `${EInteractionGame}` = 'magic';
  protected readonly startSound: AnySound = 0;
  /** Some games have a row of rewards for each goal. */
  protected readonly rewardRow?: Id;
  private reward?: ReturnType<typeof mgrInteraction.settlementFun>;
  private isCelebrating = false;
  private hasLeft = false;
  /** What she taps to begin. */
  private call!: UiNode;
  private exit?: UiNode;

  /** How far she has come, from 1 to 5. */
  protected get rewardStep() {
    return 1;
  }

  /** She has tapped the start button. */
  protected begin() {}
  /** She has watched a video for it. */
  protected finishAtOnce() {}
  /** The way home, which is taken once. */
  protected depart() {}

  override onUncover() {
    // Here everything has its own moment to come in.
  }

  on_click_buttonStart() {
    if (this.reward || this.hasLeft || !this.buttonStart.visible) return;
    mgrSound.play(this.startSound);
    this.buttonStart.visible = false;
    if (mgrChannel.canUseVideoRecord()) mgrSdk.startRecordVideo();
    this.begin();
  }

  on_click_buttonOneKeyFinish() {
    mgrSound.play(this.startSound);
    mgrAdv.dispatchAdv(SHORTCUT, { screen: this.uid });
  }

  on_click_buttonOneKeyFinishHead() {
    this.on_click_buttonOneKeyFinish();
  }

  /** Before anything but the place is seen. Whoever has no way out can always play. */
  protected prepareControls(exit?: UiNode) {
    const { compTarget, buttonStart, buttonOneKeyFinish, buttonOneKeyFinishHead } = this;
    const shortcuts = [buttonOneKeyFinish, buttonOneKeyFinishHead];
    for (const node of [compTarget, buttonStart, ...shortcuts]) node.visible = false;
    if (exit) exit.visible = false;
    this.exit = exit;
    this.showLives();
    const isOffered = exit !== undefined && mgrAdv.checkActive(SHORTCUT, true);
    this.call = (isOffered && shortcuts[cop_db.ad_flag_style]) || buttonStart;
    if (this.call !== buttonStart) mgrAdv.statisVideoShow(SHORTCUT);
    Global.registerListeners(this, { ADV_SHOW_SUC: this.onWatched });
    mgrAlertRouter.tryAlertView(FEATURES);
  }

  /** The goal shows in the middle, rises to its place, and then one may begin. */
  protected showControls(ready?: () => void) {
    const { compTarget, buttonStart, buttonGift, call, exit } = this;
    const { y } = compTarget;
    Object.assign(compTarget, { y: buttonStart.y - ABOVE_START, visible: true });
    compTarget.scale.set(0);
    Tweens.tween<UiNode>(compTarget)
      .to(0.3, { scale: 1 }, BACK_OUT)
      .delay(0.3)
      .to(0.4, { y })
      .call(() => {
        EffectView.behind(buttonGift, 'eff_ui_baoxiang_glow');
        EffectView.behind(call, 'eff_ui_jinghua_bk');
        call.visible = true;
        void motions.pop(call).then(() => call.destroyed || motions.breathe(call));
        if (exit) {
          exit.visible = true;
          void motions.enter(exit);
        }
        ready?.();
      })
      .start();
  }

  protected hideControls() {
    const { compTarget, buttonStart, call, exit } = this;
    for (const node of [compTarget, buttonStart, call, exit]) if (node) node.visible = false;
  }

  /** She has reached the goal. Whatever happens from now on, the reward is hers. */
  protected earn() {
    const { game, rewardStep, rewardRow } = this;
    if (this.hasLeft) return;
    this.reward ??= mgrInteraction.settlementFun(game, rewardStep, rewardRow);
    if (this.exit) this.exit.visible = false;
  }

  /** Offers to share how it was, and brings the present. */
  protected celebrate() {
    if (this.isCelebrating || this.hasLeft) return;
    this.isCelebrating = true;
    this.earn();
    if (!mgrChannel.canUseVideoRecord()) return this.bringGift();
    mgrSdk.stopRecordVideo();
    Tools.takeAPhoto(PHOTO.width, PHOTO.height, this.camera, (photo) => {
      mgrSdk.showVideoRecordDialog(photo, 1, () => {
        // The dialog that has shown it takes it along, a moment later.
        Timer.callLaterFrame(2, () => photo?.destroyed || photo?.destroy(true));
        if (!this.destroyed) this.bringGift();
      });
    });
  }

  protected override goHome() {
    if (this.hasLeft) return;
    this.hasLeft = true;
    this.depart();
  }

  private bringGift() {
    const { buttonGift } = this;
    const openCallback = () => this.offerMore();
    const gift = { screenPos: buttonGift.localToGlobal(), openCallback };
    buttonGift.visible = false;
    Director.openPanel('PanelGiftDialog', gift, (isOpen) => isOpen || openCallback());
  }

  private offerMore() {
    const { game, reward } = this;
    if (!reward) return;
    const { itemId, ammount } = reward;
    if (!mgrAdv.checkActive(DOUBLE, true)) return this.showReward(ammount);
    mgrAdv.statisVideoShow(DOUBLE);
    mgrTip.doubleAdTip(DOUBLE, itemId, ammount, (isWatched) => {
      if (isWatched) mgrInteraction.doubleReward(game, reward);
      this.showReward(isWatched ? 2 * ammount : ammount, { bFromAd: true });
    });
  }

  private showReward(amount: number, context?: { bFromAd: boolean }) {
    mgrTip.addGotItemTip(this.reward?.itemId ?? 0, amount, undefined, context);
    mgrTip.waitGotItemClear(this, () => this.goHome());
  }

  private onWatched({ advName, params }: AdvRequest) {
    const { screen } = (params ?? {}) as { screen?: number };
    if (advName !== SHORTCUT || screen !== this.uid || this.reward || this.hasLeft) return;
    this.call.visible = false;
    this.finishAtOnce();
  }
}
