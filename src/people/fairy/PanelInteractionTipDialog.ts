/*
 * Shows the entrance to one game, chosen by context.funName, and lets the player in by a try of
 * their own, a purchase or a video. A refresh each second decides what the buttons offer: with
 * tries left the main button starts the game, otherwise it stands for the video and the countdown
 * is shown. Each way in ends in enter, which closes the dialog and then calls sureCallback.
 */
import { mgrAdv } from '../../host/mgrAdv.ts';
import { dressAdTag, VideoOffer } from '../../offers/VideoOffer.ts';
import { cop_db } from '../../core/cop_db.ts';
import { db } from '../../core/db.ts';
import { Tools } from '../../core/Tools.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { NEW_YEAR, NewYearPlugins } from '../../ui/NewYearPlugins.ts';
import type { Panels } from '../../ui/Panels.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { Label } from '../../uikit/Label.ts';
import { Loader } from '../../uikit/Loader.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { EInteractionGame } from './EInteractionGame.ts';
import { mgrInteraction } from './mgrInteraction.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    /**
     * The callback runs only when the player goes in, not on the way back.
     */
    PanelInteractionTipDialog: { funName: `${EInteractionGame}`; sureCallback?(): void };
  }
}

/** The door to the games with the fairy: it tells what there is to do, and takes one of the player's tries. */
export class PanelInteractionTipDialog extends withNodes(VideoOffer, {
  ...NEW_YEAR,
  CC_titleMagic: UiNode,
  CC_titlePurify: UiNode,
  CC_titleDate: UiNode,
  CC_titleBall: UiNode,
  CC_labelTipMagic: Label,
  CC_labelTipPurify: Label,
  CC_labelTipDate: Label,
  CC_labelTipBall: Label,
  CC_labelCount: Label,
  CC_buttonDiamond: Button,
  CC_loaderCoinIcon: Loader,
  CC_buttonAd: Button,
  CC_imageAd: Loader,
  CC_buttonBack: ScaleButton,
}) {
  static override readonly sourceName = 'ui://interaction/PanelInteractionTipDialog';
  override readonly PANEL_NAME = '通用互动进入界面';
  override bOpenAndCloseAnim = true;
  declare context: Panels['PanelInteractionTipDialog'];
  /** What the button says when a try costs a video. */
  private offerTitle = '';

  protected override get advName() {
    return 'free_interaction';
  }

  override buildUi() {
    const { magic, purify, date, ball } = EInteractionGame;
    const faces = {
      [magic]: [this.titleMagic, this.labelTipMagic],
      [purify]: [this.titlePurify, this.labelTipPurify],
      [date]: [this.titleDate, this.labelTipDate],
      [ball]: [this.titleBall, this.labelTipBall],
    };
    // Shows the title and the hint of the chosen game and hides those of the others.
    for (const [game, nodes] of Object.entries(faces)) {
      for (const node of nodes) node.visible = game === this.context.funName;
    }
    // Must be read before the first refresh, which may write another title over it.
    this.offerTitle = this.buttonAd.title;
    // Hidden first, so that a video offered from the start is counted as shown in refresh.
    this.buttonAd.visible = false;
    this.refresh();
    this.schedule(1, () => this.refresh());
    mgrGuide.registerGuideNode('PanelInteractionTip.buttonSure', this.buttonAd);
    dressAdTag(this.imageAd);
    NewYearPlugins.buildDialog(this);
  }

  on_click_buttonAd() {
    // One button with two meanings; the tries are asked for anew at the tap, not taken from the
    // last refresh.
    if (this.hasTries) this.start();
    else this.watch();
  }

  on_click_buttonDiamond() {
    const { funName } = this.context;
    if (this.isClosing) return;
    this.goWithout(() => {
      // If the purchase fails the dialog stays open and no game is started.
      if (!mgrInteraction.buyCount(funName)) return;
      mgrInteraction.startGame(funName);
      this.enter();
    });
  }

  on_click_buttonBack() {
    this.close();
  }

  /** The video has paid for a try: it takes none of the player's own, and if she has left, it is added to them. */
  protected override getReward() {
    // The video can end after the player has gone back; the game is not opened then.
    if (this.isClosing) return mgrInteraction.addTry(this.context.funName);
    this.enter();
    mgrGuide.sendGuideMsg('PanelInteractionTip.clickButtonSure');
  }

  private get hasTries() {
    return mgrInteraction.getLeftCount(this.context.funName) > 0;
  }

  private start() {
    // A second tap while the dialog closes would otherwise start the game twice.
    if (this.isClosing) return;
    mgrInteraction.startGame(this.context.funName);
    this.enter();
    mgrGuide.sendGuideMsg('PanelInteractionTip.clickButtonSure');
  }

  private enter() {
    this.close();
    this.context.sureCallback?.();
  }

  private refresh() {
    const { funName } = this.context;
    const { labelCount, buttonAd, buttonDiamond, loaderCoinIcon, imageAd, hasTries } = this;
    imageAd.visible = !hasTries;
    if (hasTries) {
      const counts = [mgrInteraction.getLeftCount(funName), mgrInteraction.getFunMaxCount(funName)];
      // With 2 tries left of 5 the label reads 2/5.
      labelCount.text = counts.join('/');
      buttonDiamond.visible = false;
      buttonAd.visible = true;
      buttonAd.title = '开始';
      return;
    }
    // With no tries left, the label counts down to the next one instead.
    labelCount.text = Tools.formatTime(mgrInteraction.getFunCD(funName));
    const price = db.get_interaction_config_db(funName);
    const canBuy = mgrInteraction.getLeftBuyCount(funName) > 0 && cop_db.no_grey_easy_mode !== 1;
    // Needs a purchase that is still allowed and a price in the table; without a price the title
    // and the icon below stay empty.
    buttonDiamond.visible = canBuy && price !== undefined;
    buttonDiamond.title = String(price?.buyConsumeItemAmount ?? '');
    loaderCoinIcon.src = db.get_item_db(price?.buyConsumeItemId ?? 0)?.icon ?? '';

    const isOffered = mgrAdv.checkActive(this.advName);
    // Counted only when the button changes from hidden to shown, or the same offer would be
    // counted again each second.
    if (isOffered && !buttonAd.visible) mgrAdv.statisVideoShow(this.advName);
    buttonAd.visible = isOffered;
    // Puts back the title that the start of a game may have replaced.
    buttonAd.title = this.offerTitle;
  }
}
