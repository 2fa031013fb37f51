import { mgrAdv } from '../../host/mgrAdv.ts';
import { OFFER, VideoOffer } from '../../offers/VideoOffer.ts';
import { cop_db } from '../../core/cop_db.ts';
import { db } from '../../core/db.ts';
import { Global } from '../../core/Global.ts';
import { Timer } from '../../core/Timer.ts';
import { Tweens } from '../../core/Tweens.ts';
import { ease } from '../../engine/ease.ts';
import { Tween } from '../../engine/Tween.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { PANEL_STYLE } from '../../ui/Layer.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import { motions } from '../../ui/motion/motions.ts';
import { runLight } from '../../ui/motion/runLight.ts';
import { UiHelper } from '../../ui/UiHelper.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { Group } from '../../uikit/Group.ts';
import { Label } from '../../uikit/Label.ts';
import { Loader } from '../../uikit/Loader.ts';
import { Picture } from '../../uikit/Picture.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { buyPart, DRAW_PRICE, drawPart } from './drawPart.ts';
import { mgrSuit } from '../../people/heroine/mgrSuit.ts';
import { presentGirl } from '../../people/heroine/presentGirl.ts';
import type { RoleAvatar } from '../../people/heroine/RoleAvatar.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelDrawSuit: void;
  }
}

const VIEW = { fov: 30, distance: 5.25, height: 0.7 };
/** Where remote lists keep what is for this screen. */
const TAG = 3;
const RANGE = 3;
const QUESTION = 2;

const STEP = 'tick';
/** The light goes on at least so often. */
const STEPS = 15;

const RULES = '每次转动转盘必定获得一个未获得的部件，每个部件获得概率均等。';

/** The lantern feast: a light runs round, and where it stops the player gets a part of the suit. */
export class PanelDrawSuit extends withNodes(VideoOffer, {
  ...OFFER,
  CC_labelTitle: Label,
  CC_nodeNotGetAll: UiNode,
  CC_nodeGetAll: UiNode,
  CC_nodeCur: Picture,
  CC_nodePart01: UiNode,
  CC_nodePart02: UiNode,
  CC_nodePart03: UiNode,
  CC_nodePart04: UiNode,
  CC_nodePart05: UiNode,
  CC_nodePart06: UiNode,
  CC_nodeGroupAd: Group,
  CC_buttonSure: Button,
  CC_imageYellowAd: Loader,
  CC_buttonBigDiamond: Button,
  CC_labelPinkAmount: Label,
  CC_buttonBack: ScaleButton,
  CC_buttonClose: ScaleButton,
  CC_buttonGailvgongshi: ScaleButton,
}) {
  static override readonly sourceName = 'ui://periphery/PanelDrawSuit';
  override readonly PANEL_NAME = '抽衣服界面';
  override panelStyle = PANEL_STYLE.FULL_SCREEN;
  override bShowMask = false;
  /** Videos are offered, too. Luck has decided that for the whole visit. */
  private bTriggerAd = false;
  private lottoId = 0;
  /** The lantern that shines. */
  private curIndex = -1;
  /** The part that the light is running to. The player has it already. */
  private partId?: number;
  private avatar?: RoleAvatar;

  protected override get advName() {
    return 'extract_part';
  }

  override buildUi() {
    this.bTriggerAd = mgrSuit.getCouldGetLottoId() !== 0 && mgrAdv.checkActive(this.advName);
    this.adaptClose(this.buttonBack, this.buttonClose, this.bTriggerAd ? undefined : 0);
    this.adaptAdTag(this.imageYellowAd, TAG);
    this.adaptAdRange(this.bTriggerAd ? cop_db.video_touch_range_modes[RANGE] : 0);
    this.offer();
    this.labelPinkAmount.text = DRAW_PRICE;
    this.addEffect('eff_ui_cfz_star', this);
    if (!this.bTriggerAd) this.buttonBigDiamond.y = this.buttonSure.y;
    Global.registerListeners(this, { DAILY_SWITCH_ACTIVE: () => this.partId || this.refresh() });
    this.refresh();
  }

  override dispose() {
    // The player shall know what she has won, also if she did not wait for it.
    if (this.partId) mgrTip.addGotItemTip(this.partId, 1);
    super.dispose();
  }

  on_click_buttonSure() {
    this.watch();
  }

  on_click_buttonBigDiamond() {
    if (this.partId) return;
    const partId = buyPart();
    if (partId) this.play(partId);
  }

  on_click_buttonBack() {
    if (this.lottoId) this.decline(QUESTION, () => this.close());
    else this.close();
  }
  on_click_buttonTextClose() {
    this.on_click_buttonBack();
  }
  on_click_buttonClose() {
    this.on_click_buttonBack();
  }

  on_click_buttonGailvgongshi() {
    mgrTip.alertPrompt({ desc: RULES, title: '提示', confirmText: '确定' });
  }

  protected override watch() {
    if (this.partId) return;
    if (this.hasVideos) super.watch();
    else mgrTip.showMsgTip('今日次数已用完');
  }

  protected override getReward() {
    const partId = drawPart();
    if (partId) this.play(partId);
  }

  private get hasVideos() {
    return mgrAdv.getLeftCount(this.advName) > 0;
  }

  private get lanterns() {
    const { nodePart01, nodePart02, nodePart03, nodePart04, nodePart05, nodePart06 } = this;
    return [nodePart01, nodePart02, nodePart03, nodePart04, nodePart05, nodePart06];
  }

  /** Whatever could begin another draw, or end this one. */
  private get buttons() {
    const { buttonSure, imageYellowAd, buttonBigDiamond, buttonClose, buttonTextClose } = this;
    return [buttonSure, imageYellowAd, buttonBigDiamond, buttonClose, buttonTextClose];
  }

  private refresh() {
    const lottoId = mgrSuit.getCouldGetLottoId();
    const isNew = lottoId !== this.lottoId;
    this.lottoId = lottoId;
    this.nodeCur.alpha = 0;
    this.nodeNotGetAll.visible = lottoId !== 0;
    this.nodeGetAll.visible = lottoId === 0;
    this.nodeGroupAd.visible = lottoId !== 0 && this.bTriggerAd;
    this.buttonBigDiamond.visible =
      lottoId !== 0 &&
      cop_db.big_diamond_switchs[0] === 1 &&
      cop_db.video_ad_close_button !== 2 &&
      !mgrGuide.isGuiding();
    if (!lottoId) return this.sayGoodbye();

    this.buttonSure.title = this.hasVideos ? '免费抽取' : '今日已抽完';
    if (!this.hasVideos) this.imageYellowAd.visible = false;
    this.showLanterns();
    if (isNew) this.presentSuit();
  }

  private showLanterns() {
    const partIds = mgrSuit.getLottoPartIds(this.lottoId);
    this.lanterns.forEach((lantern, i) => {
      const partId = partIds[i];
      lantern.visible = partId !== undefined;
      if (!partId) return;
      inside<Loader>(lantern, 'spritePart').src = db.get_item_db(partId)?.icon ?? '';
      inside(lantern, 'spriteHad').visible = BaseFacade.mItem.isOwned(partId);
    });
  }

  private presentSuit() {
    const { suitId = 0, partIds = [] } = db.get_suit_lotto_db(this.lottoId) ?? {};
    const { name = '', showAnimationId = '' } = db.get_suit_db(suitId) ?? {};
    const promise = this.bTriggerAd ? '看视频免费获得' : '灯笼里藏着';
    this.labelTitle.text = `${promise}[color=#f5fc40]${name}[/color]套装`;
    this.curIndex = -1;
    this.lanterns.forEach((lantern, i) => void motions.pop(lantern, 0.3 + 0.1 * i));

    if (this.avatar) this.avatar.clear().fillByPartIds(partIds);
    else this.avatar = presentGirl(this, partIds, VIEW);
    this.avatar.playAnimation(showAnimationId);
  }

  /** All lanterns are empty. */
  private sayGoodbye() {
    this.labelTitle.text = '灯会的衣裳都到家啦';
    this.adaptAdRange(0);
    for (const button of [this.buttonTextClose, this.buttonClose, this.buttonGailvgongshi]) {
      button.visible = false;
    }
    this.buttonBack.visible = true;
    this.removeEffectByOwner(this);
    this.unLinkModelAtBack(this.avatar);
    this.avatar = undefined;
  }

  private play(partId: number) {
    const partIds = mgrSuit.getLottoPartIds(this.lottoId);
    const end = partIds.indexOf(partId);
    // A video may come late, when the light is on its way for another part, or the screen has gone.
    if (this.partId || this.destroyed || end < 0) return mgrTip.addGotItemTip(partId, 1);

    this.partId = partId;
    void motions.leave(this.buttonBack);
    for (const button of this.buttons) grow(button, 0);
    let steps = STEPS;
    while ((this.curIndex + steps) % partIds.length !== end) steps++;
    const shine = () => {
      this.curIndex = (this.curIndex + 1) % partIds.length;
      this.shine(this.lanterns[this.curIndex]);
    };
    runLight(this, { steps, shine, stop: () => this.open() });
  }

  private shine(lantern: UiNode) {
    const { nodeCur } = this;
    mgrSound.play(STEP);
    Tweens.tween(lantern)
      .to(0.06, { scale: 0.88 })
      .to(0.15, { scale: 1 }, Tweens.OPTION.BACK_OUT)
      .start();
    nodeCur.position.copyFrom(lantern.position);
    nodeCur.alpha = 0.5;
    Tweens.tween(nodeCur).to(0.1, Tweens.PROP.ALPHA1).start();
  }

  /** The light has stopped: the heroine is glad, and the part gets its stamp. */
  private open() {
    const lantern = this.lanterns[this.curIndex];
    const { suitId = 0 } = db.get_suit_lotto_db(this.lottoId) ?? {};
    this.avatar?.playAnimation(db.get_suit_db(suitId)?.showAnimationId ?? '');
    this.addEffect('eff_ui_card_star', lantern, 2);
    UiHelper.playStampEffect(inside<Picture>(lantern, 'spriteHad'), undefined, 0.5);
    Timer.callLater(1.5, () => this.finish(), this);
  }

  private finish() {
    const { partId } = this;
    this.partId = undefined;
    if (partId) mgrTip.addGotItemTip(partId, 1);
    void motions.enter(this.buttonBack, 0.3);
    for (const button of this.buttons) grow(button, 1);
    this.refresh();
  }
}

/** Lanterns name what is in them plainly. */
const inside = <Node extends UiNode>(lantern: UiNode, name: string) =>
  lantern.getChildByLabel(name, true) as Node;

/** Only its size: a button may still be on its way into the screen. */
function grow(button: UiNode, scale: number) {
  void Tween.to(button, { scale }, { seconds: 0.3, ease: ease.backOut });
}
