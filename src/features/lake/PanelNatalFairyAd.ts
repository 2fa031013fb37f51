import { mgrAdv } from '../../host/mgrAdv.ts';
import { dressAdTag, VideoOffer } from '../../offers/VideoOffer.ts';
import { cop_db } from '../../core/cop_db.ts';
import { isNodeVaild } from '../../core/isNodeVaild.ts';
import { Tweens } from '../../core/Tweens.ts';
import { payDiamonds } from '../../offers/payDiamonds.ts';
import { effects } from '../../ui/scene/effects.ts';
import { PANEL_STYLE } from '../../ui/Layer.ts';
import { leaveFor } from '../../ui/curtain/leaveFor.ts';
import { mgrFairy } from '../../people/fairy/mgrFairy.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import type { Panels } from '../../ui/Panels.ts';
import { PanelWarpWithAnim } from '../../ui/curtain/PanelWarpWithAnim.ts';
import { PanelWarpWithoutAnim } from '../../ui/curtain/PanelWarpWithoutAnim.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { Loader } from '../../uikit/Loader.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { showPiece } from './showPiece.ts';
import { drawFairy } from './collections.ts';
import { FairyCard } from './FairyCard.ts';
import { isFirstFairy } from './isFirstFairy.ts';
import { tellLate } from './tellLate.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelNatalFairyAd: Test;
  }
}

const WONDER = 'wonderMore';
const GLOW = 'glow';
const PRICE = 400;
/** Remote lists have one place for each screen that sells for diamonds. */
const DIAMONDS = 1;
/** The card lies in front of the whole interface. */
const IN_FRONT = 1000;
const SIZE = 1.9;
const FLOAT = { height: 0.05, seconds: 3, pause: 0.1 };

/** Seconds in which the card turns, and for which one sees its face. */
const TURN = 0.7;
const REVEAL = 1.4;

interface Test {
  colorIds: number[];
  backSceneName?: keyof Panels;
}

/** A card floats face down. The player pays to turn it, and sees which fairy has heard her colours. */
export class PanelNatalFairyAd extends withNodes(VideoOffer, {
  CC_buttonSure: Button,
  CC_imageYellowAd: Loader,
  CC_buttonBigDiamond: Button,
  CC_buttonBack: ScaleButton,
  CC_buttonClose: ScaleButton,
}) {
  static override readonly sourceName = 'ui://natal/PanelNatalFairyAd';
  override readonly PANEL_NAME = '本命花精灵查看';
  override panelStyle = PANEL_STYLE.FULL_SCREEN;
  override bShowMask = false;
  declare context: Panels['PanelNatalFairyAd'];
  private card!: FairyCard;
  private isTurned = false;
  /** The first fairy is a present, and nobody pays to see an old friend. */
  private readonly isGift = isFirstFairy() || mgrFairy.isEveryoneAwake();

  protected override get advName() {
    return 'check_fairy';
  }

  override getPreLoadModels() {
    return [FairyCard.modelId];
  }

  override buildUi() {
    mgrSound.play(WONDER);
    this.showCard();
    this.showButtons();
    mgrGuide.registerGuideNode('PanelNatalAd.buttonSure', this.buttonSure);
  }

  /** Only the buttons move. */
  override onUncover() {}

  on_click_buttonSure() {
    if (this.isTurned) return;
    if (!this.isGift) return this.watch();
    this.turn();
    mgrGuide.sendGuideMsg('PanelNatalAd.clickButtonSure');
  }

  on_click_buttonBigDiamond() {
    if (this.isTurned) return;
    if (payDiamonds(PRICE, '大额钻石抽衣服')) this.turn();
  }

  on_click_buttonBack() {
    this.goWithout(() => PanelWarpWithoutAnim.warp(this.context.backSceneName ?? 'PanelMain'));
  }
  on_click_buttonClose() {
    this.on_click_buttonBack();
  }

  protected override getReward() {
    if (this.isTurned) return false;
    this.turn();
    return true;
  }

  private get buttons() {
    const { buttonSure, buttonBigDiamond, buttonBack, buttonClose } = this;
    return [buttonSure, buttonBigDiamond, buttonBack, buttonClose];
  }

  private showCard() {
    this.createScene3DBack(IN_FRONT);
    this.cameraFollow.jumpTo({
      distance: 3.3,
      fov: 30,
      rotation: [-1, 0, 0],
      offset: [0, 0, 0],
      speed: 1,
    });

    const card = (this.card = new FairyCard());
    this.linkModelAtBack(card);
    card.scale.setScalar(SIZE);
    card.rotation.y = Math.PI;
    // Behind it, or its colours would pale.
    effects.play('e_tlp', card, { z: 0.05 });
    const { height, seconds, pause } = FLOAT;
    Tweens.tween(card.position)
      .to(seconds, { y: height }, Tweens.OPTION.SINE_IN_OUT)
      .delay(pause)
      .to(seconds, { y: 0 }, Tweens.OPTION.SINE_IN_OUT)
      .delay(pause)
      .union()
      .repeatForever()
      .start();
  }

  private showButtons() {
    const { buttonSure, imageYellowAd, buttonBigDiamond, buttonBack, buttonClose } = this;
    const { isGift } = this;
    const hasVideo = mgrAdv.checkActive(this.advName);
    const isPlain = hasVideo && cop_db.video_ad_close_button === 2;
    dressAdTag(imageYellowAd, this.advName);
    imageYellowAd.visible = !isGift;
    buttonSure.visible = isGift || hasVideo;
    const isSold = !hasVideo || cop_db.big_diamond_switchs[DIAMONDS] === 1;
    buttonBigDiamond.visible = isSold && !isGift && !isPlain;
    buttonClose.visible = isPlain;
    buttonBack.visible = !isPlain;
    if (hasVideo && !isGift) this.offer();
    for (const button of this.buttons) {
      button.scale.set(0);
      Tweens.tween(button).delay(0.3).to(0.5, Tweens.PROP.SCALE1, Tweens.OPTION.BACK_OUT).start();
    }
  }

  /** The card is paid for, once. Some fairies come in pieces, and each test brings one of them. */
  private turn() {
    if (this.isTurned) return;
    this.isTurned = true;
    const { colorIds, backSceneName } = this.context;
    const { fairyId, pieceId } = drawFairy(colorIds);
    if (!isNodeVaild(this)) return tellLate(pieceId, '花苞里');
    if (!pieceId) {
      const context = { colorIds, backSceneName, fairyId };
      const goOn = () => PanelWarpWithoutAnim.warp('PanelNatalFairyShow', context);
      this.reveal(fairyId);
      return this.scheduleOnce(REVEAL, () => leaveFor(this, goOn));
    }
    showPiece({ bRole: false, roleId: fairyId, itemId: pieceId }, () =>
      leaveFor(this, () => PanelWarpWithAnim.warp('PanelNatalFairy')),
    );
  }

  /** The card shows its face, and it is too late to go back. */
  private reveal(fairyId: number) {
    const { card, buttons, resNode } = this;
    resNode.eventMode = 'none';
    mgrSound.play(GLOW);
    card.show(fairyId);
    effects.play('e_tlp_glow', this.scene3DBack.scene, { z: -0.3 });
    Tweens.tween(card.rotation)
      .to(TURN, { y: 2 * Math.PI }, Tweens.OPTION.BACK_OUT)
      .start();
    for (const button of buttons) Tweens.tween(button).to(0.2, Tweens.PROP.SCALE0).start();
  }
}
