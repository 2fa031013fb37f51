/*
 * Runs a short game in which shakes are counted against a clock. The begin button draws the length
 * and starts a timer that ticks each second, and each shake adds to the count, with a sound, a
 * jolt and flying coins. The last tick turns count and length into an amount of gold, hands it to
 * the panel PanelPromptGoldRain and closes this one. The coins are only for show and do not change
 * the amount.
 */
import { db } from '../../core/db.ts';
import { SPINE_DB_ID } from '../../core/ids/SPINE_DB_ID.ts';
import { Mathf } from '../../core/Mathf.ts';
import { Timer } from '../../core/Timer.ts';
import { Tools } from '../../core/Tools.ts';
import { Tweens } from '../../core/Tweens.ts';
import { Sound } from '../../engine/Sound.ts';
import { Spine } from '../../render/Spine.ts';
import { Director } from '../../ui/Director.ts';
import { DropIcon } from '../../ui/tips/DropIcon.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import { motions } from '../../ui/motion/motions.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import type { Panels } from '../../ui/Panels.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Label } from '../../uikit/Label.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { UiNode } from '../../uikit/UiNode.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelMoneyTree: { isFromBlindBox?: boolean };
  }
}

/** A player who shakes the tree less often gets nothing. */
const LEAST = 3;
const TICK = 'tick';
const GOLD = 'res/icon/iconGold.png';
const SIZE = 0.34;
/** Each third coin sounds higher than the ones before, by these semitones. */
const NOTES = [-12, -10, -8, -5, -3, 0, 2, 4, 7, 9, 12];
/** Pixels by which the whole hill trembles, more and more. */
const JOLT = { least: 3, most: 11 };

/** A tree that drops gold for some seconds: the faster one shakes it, the more. */
export class PanelMoneyTree extends withNodes(PanelBase3D, {
  CC_nodeSpine: UiNode,
  CC_nodeGoldOrigin: UiNode,
  CC_nodeTipRain: UiNode,
  CC_buttonBegin: ScaleButton,
  CC_buttonShake: ScaleButton,
  CC_buttonBack: ScaleButton,
  CC_labelLeftTime: Label,
}) {
  static override readonly sourceName = 'ui://periphery/PanelMoneyTree';
  static instance?: PanelMoneyTree;
  override readonly PANEL_NAME = '摇钱树';
  override bOpenAndCloseAnim = true;
  /**
   * Only narrows the type. A real field could be initialised over the value that the base class
   * holds.
   */
  declare context: Panels['PanelMoneyTree'];
  shakeCount = 0;
  duration = 0;
  /**
   * Undefined until the game begins, which is how the buttons tell whether it has. It stays set
   * after it has stopped.
   */
  time?: Timer;
  spine?: Spine;
  /** They fly over all screens, and must not outlast the tree. */
  private readonly coins = new Set<DropIcon>();

  override buildUi() {
    PanelMoneyTree.instance = this;
    this.spine = Spine.create(SPINE_DB_ID.ui_yaoqianshu);
    if (this.spine) this.nodeSpine.addChild(this.spine);
    this.spine?.playAnimation('idle1');
    this.buttonShake.visible = this.labelLeftTime.visible = false;
    this.actionOpenUI();
  }

  override dispose() {
    for (const coin of this.coins) coin.putBack();
    // Another tree may have been built meanwhile, and its entry must stay.
    if (PanelMoneyTree.instance === this) PanelMoneyTree.instance = undefined;
    super.dispose();
  }

  actionOpenUI() {
    void motions.enter(this.nodeTipRain, 0.3);
    void motions.pop(this.buttonBack, 0.3);
    void motions.pop(this.buttonBegin, 0.7);
  }

  on_click_buttonBegin() {
    if (this.time) return;
    Tweens.tween(this.nodeTipRain).to(0.5, Tweens.PROP.ALPHA0).hide().start();
    this.buttonBegin.visible = this.buttonBack.visible = false;
    this.buttonShake.visible = this.labelLeftTime.visible = true;
    void motions.pop(this.buttonShake);
    this.duration = Mathf.random(4, 6);
    this.countDown();
  }

  on_click_buttonShake() {
    // Shakes count only while the clock runs, so not before the start, nor while the player is
    // asked whether to leave.
    if (!this.time?.isRunning) return;
    this.shakeCount++;
    if (!this.context.isFromBlindBox) {
      this.spine?.playAnimation('idle2', false, () => this.spine?.playAnimation('idle1'));
    }
    this.playClickAnim();
  }

  on_click_buttonBack() {
    const { time } = this;
    if (!time) return this.close();
    // Stops the clock first, so that the game cannot end behind the question. Cancelling starts a
    // new countdown of the same length with no shakes.
    time.stop();
    mgrTip.alertPrompt({
      desc: '退出将错过收获更多金币，确定退出吗？',
      title: '提示',
      confirmText: '退出',
      confirm: () => this.close(),
      cancelText: '取消',
      cancel: () => this.countDown(),
    });
  }

  playClickAnim() {
    const { shakeCount, resNode } = this;
    // Shakes 1 and 2 take the first note, shake 3 the second, and from shake 30 on it stays at the
    // last. Twelve semitones double the rate: -12 plays at 0.5, 0 at 1 and 12 at 2.
    const note = NOTES[Math.min(Math.floor(shakeCount / 3), NOTES.length - 1)];
    void Sound.play('coin', { rate: 2 ** (note / 12) });
    for (let left = Mathf.random(5, 10); left > 0; left--) this.throwCoin();

    const x = this.width / 2;
    // Grows by a pixel every three shakes, so shake 12 gives 7, and from shake 24 on it stays at
    // 11. The side is left to chance.
    const far = Math.min(JOLT.most, JOLT.least + shakeCount / 3) * Mathf.randomPlusOrMinus();
    // Swings about the middle of the panel and not about the present x, so that quick shakes
    // cannot push the hill away bit by bit.
    Tweens.tween(resNode)
      .to(0.04, { x: x + far })
      .to(0.05, { x: x - far / 2 })
      .to(0.05, { x })
      .start();
  }

  showResult() {
    const { baseRewardAmount = 0 } = db.get_money_tree_config(1) ?? {};
    const isEnough = this.shakeCount >= LEAST;
    // Shakes per second times the base, rounded up. With a base of 50, 7 shakes in 6 seconds give
    // 59.
    const amount = isEnough ? Math.ceil((baseRewardAmount * this.shakeCount) / this.duration) : 0;
    Director.openPanel('PanelPromptGoldRain', { amount });
  }

  private countDown() {
    this.shakeCount = 0;
    this.labelLeftTime.text = Tools.formatTime(this.duration);
    this.time = Timer.callLoop(1, (time) => this.tick(time), this);
  }

  private tick(time: Timer) {
    const left = this.duration - time.count;
    this.labelLeftTime.text = Tools.formatTime(left);
    mgrSound.play(TICK);
    void motions.pop(this.labelLeftTime);
    if (left > 0) return;
    // Stopped before the result opens, so that no later tick can open a second one.
    time.stop();
    this.showResult();
    this.close();
  }

  /** A coin hops about on the grass, and then to the finger that has shaken the tree. */
  private throwCoin() {
    const coin = DropIcon.from(this.nodeGoldOrigin.localToGlobal(), GOLD, SIZE);
    // A coin that has landed leaves the set, so dispose puts back only those still in the air.
    const land = () => void this.coins.delete(coin);
    this.coins.add(coin);
    coin.jumpOutAndJumpTo(this.buttonShake.localToGlobal(), SIZE, land, true);
  }
}
