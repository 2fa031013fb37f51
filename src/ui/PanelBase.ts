import { DAY } from '../../content/art/kit/tokens.ts';
import { Global } from '../core/Global.ts';
import { isNodeVaild } from '../core/isNodeVaild.ts';
import { Timer } from '../core/Timer.ts';
import { Tweens } from '../core/Tweens.ts';
import { guard } from '../engine/guard.ts';
import { Sound } from '../engine/Sound.ts';
import { Stage } from '../engine/Stage.ts';
import { UiNode } from '../uikit/UiNode.ts';
import { Shape } from '../uikit/Shape.ts';
import { Director } from './Director.ts';
import { LAYERS, PANEL_STYLE } from './Layer.ts';
import { motions } from './motion/motions.ts';
import { panelHooks } from './panelHooks.ts';
import type { Closing } from './Panels.ts';
import { Patience } from './curtain/Patience.ts';
import { regret } from './tips/regret.ts';
import { ViewBase } from './ViewBase.ts';
import { offerWayBack } from './curtain/offerWayBack.ts';

/**
 * A screen or a dialog. `Director` opens it by its name, and `close` ends it. Then `fOnClose` of its context
 * tells the caller.
 */
export class PanelBase extends ViewBase {
  static readonly OPEN_PROP_PANEL = { scaleX: 1, scaleY: 1, opacity: 1 };
  static readonly CLOSE_PROP_PANEL = { scaleX: 0, scaleY: 0, opacity: 0 };
  static readonly CLOSE_PROP_MASK = { alpha: 0 };

  /** What the team calls the panel, such as 种子界面. */
  readonly PANEL_NAME: string = '';
  panelLayer: number = LAYERS.screens;
  panelStyle: number = PANEL_STYLE.DEFAULT;
  /** The panel is the top one of its layer. */
  isTop = false;
  bResetRootNode = true;
  /** Darkens whatever lies behind it. */
  bShowMask = true;
  panelMaskAlpha = 0.7;
  bOpenAndCloseAnim = false;
  panelMask?: Shape;
  /** What the curtain before the panel waits for besides pictures, such as a film. It must have an end. */
  arriving?: Promise<unknown>;
  /** `close` has been called: from then on the player cannot tap on the panel any more. */
  isClosing = false;
  /** The panel has left its layer. While a video is awaited it stays for that alone: see `isNodeVaild`. */
  hasClosed = false;
  /** Catches taps that meet nothing else of the panel. */
  private floor?: UiNode;
  /** Ends the sign that the panel is on its way. */
  private endWaiting?: () => void;
  /** Tells the caller, who has heard of a panel that is open, that there is none after all. */
  private takeBack = Global.EMPTY_FUN;

  /** The name by which the panel was opened. Tables know it by this name. */
  override get name() {
    return this.label;
  }
  override set name(name: string) {
    this.label = name;
  }

  /** The player can act in it: neither a panel of its layer nor a question lies above it. */
  get isFocus() {
    const isAsked = this.panelLayer < LAYERS.prompts && Director.getLayer(LAYERS.prompts).top;
    return this.isTop && !isAsked;
  }

  /** Fills the screen. Its nodes, and all that it wanted to have ready, are there by now. */
  buildUi() {}

  /** The panel is open: at once, or after a dialog has grown to its size. */
  onOpenComplete() {}

  override create(callback: (isBuilt: boolean) => void = Global.EMPTY_FUN) {
    this.resize(Stage.width, Stage.height);
    this.centerAt(Stage.width / 2, Stage.height / 2);
    if (this.bShowMask) this.darken();
    if (this.catchesTouches) this.shield();
    Director.addPanel(this);
    this.takeBack = () => callback(false);
    let hasGoneBack = false;
    super.create((isBuilt) => {
      if (hasGoneBack) return;
      this.endWaiting?.();
      if (isBuilt) Director.getLayer(this.panelLayer).refresh();
      else this.giveUp();
      callback(isBuilt);
    });
    if (!this.isLoading) return;
    const patience = this.addChild(new Patience(false));
    patience.position.set(this.width / 2, this.height / 2);
    const endOffer = offerWayBack(this, () => {
      hasGoneBack = true;
      this.end();
      callback(false);
    });
    this.endWaiting = () => {
      endOffer();
      patience.destroy({ children: true, context: true });
      this.endWaiting = undefined;
    };
  }

  override onCreate() {
    if (this.bResetRootNode) this.centerAll();
    guard(() => this.adaptJumpOtherGame());
    guard(() => this.adaptInsertAdv());
    guard(() => this.adaptFuncStatics());
    this.buildUi();
    if (this.bOpenAndCloseAnim) this.onPanelOpenAnim(() => this.onOpenComplete());
    else this.onOpenComplete();
  }

  /** The panel goes in the next frame, or shrinks first. Only the first call counts. */
  close(isAtOnce = false) {
    if (this.isClosing || !isNodeVaild(this)) return;
    this.isClosing = true;
    for (const child of this.children) if (child !== this.floor) child.eventMode = 'none';
    Timer.callLaterFrame(1, () => this.leave(isAtOnce), this);
  }

  /** Closes, and hands over what the player has answered. Only the first answer counts: false for others. */
  closeWith(tell: () => void): boolean {
    if (this.isClosing || this.destroyed) return false;
    this.close();
    tell();
    return true;
  }

  /** The player begins to see the screen. Dialogs come in by `bOpenAndCloseAnim` instead. */
  onUncover() {
    void motions.enterAll(this.resNode);
  }

  /** The player stays where she was, and the caller goes on as if she had closed the panel. */
  giveUp() {
    if (!isNodeVaild(this)) return;
    regret(this.name);
    this.end();
  }

  onPanelOpenAnim(complete: () => void) {
    void Sound.play('open');
    Object.assign(this.resNode, PanelBase.CLOSE_PROP_PANEL);
    Tweens.tween(this.resNode)
      .delay(0.05)
      .to(0.4, PanelBase.OPEN_PROP_PANEL, Tweens.OPTION.BACK_OUT)
      .start();
    this.scheduleOnce(0.45, complete);
  }

  onPanelCloseAnim(complete: () => void) {
    void Sound.play('close');
    Tweens.tween(this.resNode).to(0.2, PanelBase.CLOSE_PROP_PANEL).start();
    this.scheduleOnce(0.2, complete);
  }

  onFocus(flag: boolean) {
    this.isTop = flag;
    guard(() => this.adaptBannerAdv());
    guard(() => this.adaptStatisDuration());
  }

  override setTop() {
    if (!this.parent) return;
    super.setTop();
    Director.setPanelToTop(this);
  }

  override setBottom() {
    if (!this.parent) return;
    super.setBottom();
    Director.setPanelToBottom(this);
  }

  /** What tables hang on a screen by its name: other games, advertisements and statistics. */
  adaptJumpOtherGame() {
    panelHooks.adaptJumpOtherGame(this);
  }
  adaptInsertAdv() {
    panelHooks.adaptInsertAdv(this);
  }
  adaptFuncStatics() {
    panelHooks.adaptFuncStatics(this);
  }
  adaptBannerAdv() {
    panelHooks.adaptBannerAdv(this);
  }
  adaptStatisDuration() {
    panelHooks.adaptStatisDuration(this);
  }

  /** If not, taps beside the panel's nodes go to the panels behind it. */
  protected get catchesTouches() {
    return this.bShowMask || this.panelStyle === PANEL_STYLE.FULL_SCREEN;
  }

  protected override fail(error: unknown) {
    super.fail(error);
    // Half a screen is better than none.
    const isAlone = Director.getLayer(this.panelLayer).panels[0] === this;
    if (isAlone) return;
    this.giveUp();
    guard(this.takeBack);
  }

  override dispose() {
    this.endWaiting?.();
    super.dispose();
  }

  private leave(isAtOnce: boolean) {
    const isSeen = this.isLoaded && this.visible;
    if (!this.bOpenAndCloseAnim || isAtOnce || !isSeen) return this.end();
    if (this.panelMask) Tweens.tween(this.panelMask).to(0.15, PanelBase.CLOSE_PROP_MASK).start();
    this.onPanelCloseAnim(() => this.end());
  }

  private end() {
    if (!isNodeVaild(this)) return;
    this.endWaiting?.();
    const { fOnClose } = this.context as Closing;
    if (fOnClose) guard(() => fOnClose.call(this.context));
    Director.closePanel(this);
    Global.sendMsg('UI_PANEL_CLOSED', this);
  }

  private darken() {
    const mask = this.addChildAt(new Shape(), 0);
    mask.fill = DAY.veil;
    mask.resize(Stage.width, Stage.height);
    mask.centerAt(this.width / 2, this.height / 2);
    mask.alpha = 0;
    Tweens.tween(mask).to(0.3, { alpha: this.panelMaskAlpha }).start();
    this.panelMask = mask;
  }

  /** As a child: if the panel itself listened, its pictures would keep taps from the buttons below them. */
  private shield() {
    this.floor = this.panelMask ?? this.addChildAt(new UiNode(), 0);
    this.floor.touchable = true;
    this.floor.reach = Infinity;
  }

  private centerAll() {
    this.centerAt(Stage.width / 2, Stage.height / 2);
    this.resNode.centerAt(this.width / 2, this.height / 2);
    this.panelMask?.centerAt(this.width / 2, this.height / 2);
  }
}
