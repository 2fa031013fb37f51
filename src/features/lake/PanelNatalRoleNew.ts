import { mgrAdv } from '../../host/mgrAdv.ts';
import { startRecording } from '../../offers/offerRecording.ts';
import { mgrSdk } from '../../host/mgrSdk.ts';
import { dressAdTag, VideoOffer } from '../../offers/VideoOffer.ts';
import { cop_db } from '../../core/cop_db.ts';
import { isNodeVaild } from '../../core/isNodeVaild.ts';
import { Tweens } from '../../core/Tweens.ts';
import { BASE_ITEM_ID } from '../../economy/BASE_ITEM_ID.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { payDiamonds } from '../../offers/payDiamonds.ts';
import { Director } from '../../ui/Director.ts';
import { PANEL_STYLE } from '../../ui/Layer.ts';
import { leaveFor } from '../../ui/curtain/leaveFor.ts';
import { mgrAlertRouter, MOMENT } from '../../ui/news/mgrAlertRouter.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import { motions } from '../../ui/motion/motions.ts';
import { PanelWarpWithAnim } from '../../ui/curtain/PanelWarpWithAnim.ts';
import { Story } from '../../ui/Story.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { Loader } from '../../uikit/Loader.ts';
import { Picture } from '../../uikit/Picture.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { drawRole } from './collections.ts';
import { CustomVersionItem } from './CustomVersionItem.ts';
import { findAir } from './findAir.ts';
import { guests } from './guests.ts';
import { LAKE, Lake } from './Lake.ts';
import { iconOf, LAKE_COLOURS } from './lakeColours.ts';
import { LakeLayer } from './LakeLayer.ts';
import { LakeStatue } from './LakeStatue.ts';
import { mgrRole } from '../../people/heroine/mgrRole.ts';
import { NatalRoleFairy } from './NatalRoleFairy.ts';
import { raiseHeroine } from './raiseHeroine.ts';
import { showPiece } from './showPiece.ts';
import { tellLate } from './tellLate.ts';
import { ROLE_FORMULAS, sellFormulas, type FormulaSale } from './formulas.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelNatalRoleNew: void;
  }
}

const SOUNDS = {
  music: 'choice',
  welcome: 'hello',
  tap: 'tap',
  water: 'water',
  rise: 'statue',
  risen: 'letsGo',
} as const;
const GUIDE = 700;
const PRICE = 400;
const GIFT = 420;
/** Remote lists have one place for each screen that sells for diamonds. */
const DIAMONDS = 2;

/** The player lets five fairies water a lake. Their colours decide which heroine rises from it. */
export class PanelNatalRoleNew extends withNodes(VideoOffer, {
  ...LAKE,
  CC_buttonRolePreview: ScaleButton,
  CC_buttonOldVerison: ScaleButton,
  CC_imageFlareEffectBg: Picture,
  CC_imageFlareEffect: Picture,
  CC_imageWillShowTip: Picture,
  CC_imageNewRole: Picture,
  CC_compTitle: UiNode,
  CC_comFairy: UiNode,
  CC_comLakeTop: UiNode,
  CC_comEff1: UiNode,
  CC_buttonSure: Button,
  CC_imageYellowAd: Loader,
  CC_buttonBigDiamond: Button,
  CC_comBottomVersion: CustomVersionItem,
  CC_buttonBack: ScaleButton,
  CC_buttonHeadAdvSure: Button,
  CC_loaderHead: Loader,
}) {
  static override readonly sourceName = 'ui://natal/PanelNatalRoleNew';
  override readonly PANEL_NAME = '本命Orlenne';
  override panelStyle = PANEL_STYLE.FULL_SCREEN;
  override bShowMask = false;
  private readonly selectNames: string[] = [];
  private readonly story = new Story(this);
  private fairys: NatalRoleFairy[] = [];
  lake!: Lake;
  private sale!: FormulaSale;
  private isRisen = false;
  /** The player has paid to see who rises. */
  private hasPaid = guests.at('lake') > 0;
  /** The heroine who rises is an old friend: to see her costs nothing. */
  private readonly isFree = mgrRole.isLakeEmpty();

  protected override get advName() {
    return 'check_role';
  }

  override getPreLoadImages() {
    const colours = LAKE_COLOURS.flatMap(({ water }, i) => [water, iconOf(i + 1)]);
    return [...LakeLayer.files, ...LakeStatue.files, ...colours];
  }

  override buildUi() {
    const { paying } = this;
    mgrSound.play(SOUNDS.welcome);
    this.lake = new Lake(this);
    this.addEffect('eff_ui_ct_star', this.comEff1);
    if (!this.hasPaid) this.beginTest();
    // The lake itself listens for a video of its own.
    this.sale = sellFormulas(ROLE_FORMULAS, this.comBottomVersion, () => this.showSenior());
    this.showSenior();

    this.imageWillShowTip.visible = false;
    for (const button of paying) button.scale.set(0);
    for (const tag of [this.imageYellowAd, this.loaderHead]) {
      dressAdTag(tag);
      tag.visible = !this.isFree;
    }
    const isWanted = cop_db.big_diamond_switchs[DIAMONDS] === 1 && !mgrGuide.isGuiding();
    const isSold = isWanted || !mgrAdv.checkActive(this.advName);
    this.buttonBigDiamond.visible = isSold && !this.isPlain && !this.isFree;
    this.buttonSure.visible = !this.isPlain;
    this.buttonHeadAdvSure.visible = this.isPlain;
    for (const node of this.frame) void motions.enter(node, 0.5);
    if (this.hasPaid) this.makeWay();
    mgrSound.play(SOUNDS.music);
    startRecording();
  }

  /** The screen moves its nodes itself. A heroine who waits since an earlier visit rises at once. */
  override onUncover() {
    if (this.hasPaid) void raiseHeroine(this, guests.at('lake'));
  }

  on_click_buttonSure() {
    if (!this.isRisen || this.hasPaid) return;
    if (this.isFree) this.showRole();
    else this.watch();
  }
  on_click_buttonHeadAdvSure() {
    this.on_click_buttonSure();
  }

  on_click_buttonBigDiamond() {
    if (!this.isRisen || this.hasPaid) return;
    if (payDiamonds(PRICE, '大额钻石抽衣服')) this.showRole();
  }

  on_click_buttonRolePreview() {
    Director.openPanel('PanelNatalRolePreview');
  }

  on_click_buttonOldVerison() {
    // The list sells the formula of this screen, too, and the player may have learned it there.
    Director.openPanel('PanelNatalRoleVersionList', { fOnClose: () => this.showSenior() });
  }

  on_click_buttonBack() {
    this.goWithout(() => {
      mgrSdk.stopRecordVideo();
      PanelWarpWithAnim.warp('PanelMain');
    });
  }

  /** A player who leaves in the middle of the lesson is free, and gets all of it another time. */
  override dispose() {
    if (this.shown) mgrGuide.resetGuide(GUIDE);
    super.dispose();
  }

  /** The gold is for the video, also if the player has paid with diamonds before it came. */
  protected override getReward() {
    BaseFacade.mItem.addItem(BASE_ITEM_ID.GOLD, GIFT, '查看Orlenne视频');
    mgrTip.addGotItemTip(BASE_ITEM_ID.GOLD, GIFT);
    if (!this.hasPaid) this.showRole();
  }

  /** The publisher wants one large button, and no other way to pay. */
  private get isPlain() {
    return cop_db.video_ad_close_button === 2;
  }

  /** The number of the fairy whom the lesson is about, or 0. */
  private get shown() {
    const place = (mgrGuide.curExecutingGuideId ?? 0) - GUIDE;
    return this.fairys[place] ? place + 1 : 0;
  }

  private get paying() {
    return [this.buttonSure, this.buttonHeadAdvSure, this.buttonBigDiamond];
  }

  /** What stands around the lake. */
  private get frame() {
    const { buttonRolePreview, buttonBack, compTitle, comBottomVersion } = this;
    // Both lists stand in one column.
    return [buttonRolePreview.parent as UiNode, buttonBack, compTitle, comBottomVersion];
  }

  private beginTest() {
    mgrGuide.startLesson(GUIDE);
    mgrAlertRouter.tryAlertView(MOMENT.feature);
    this.fairys = LAKE_COLOURS.map(({ name }, i) => this.callFairy(name, i + 1));
  }

  private callFairy(name: string, colourId: number) {
    const { comFairy, comLakeTop } = this;
    const anywhere = () => findAir(comFairy, this.fairys);
    const lake = () => comFairy.toLocal(comLakeTop.getGlobalPosition());
    const tap = () => this.tapFairy(colourId);
    // Until then the hand would point at a button, or beside the lake.
    const show = ({ body }: NatalRoleFairy) =>
      mgrGuide.registerGuideNode(`PanelNatalRoleNew.fairy${colourId}`, body);
    const fairy = comFairy.addChild(new NatalRoleFairy(name, anywhere, lake, tap, show));
    if (fairy.figure) this.addEffect('e_orcs_tuowei', fairy.figure);
    return fairy;
  }

  /** The newest heroine whom the player does not have. */
  private showSenior() {
    if (this.destroyed) return;
    const roleId = mgrRole.getCurSeniorRoleIdAndUnlock();
    this.comBottomVersion.visible = roleId !== 0;
    this.imageNewRole.visible = !roleId && !this.hasPaid;
    if (roleId) this.comBottomVersion.fillData({ ...this.sale, roleId });
  }

  /** While the hand of a lesson shows a fairy she is meant, also if another one flies in front of her. */
  private tapFairy(tapped: number) {
    const colourId = (mgrGuide.isGuiding() && this.shown) || tapped;
    const fairy = this.fairys[colourId - 1];
    if (fairy.isWatering() || this.selectNames.length === Lake.layers) return;
    mgrGuide.sendGuideMsg(`PanelNatalRoleNew.clickFairy${colourId}`);
    const place = this.selectNames.push(fairy.colour);
    this.addEffect('eff_ui_ct_hit', fairy, 2, 1, 0, -30);
    mgrSound.play(SOUNDS.tap);
    fairy.water(() => void this.pour(place, colourId));
  }

  /** The fairy's colour shows in its place above, and spreads over the lake. */
  private async pour(place: number, colourId: number) {
    const slot = this.resNode.getChildByLabel(`CC_loaderTarget${place}`, true) as Loader;
    mgrSound.play(SOUNDS.water);
    Tweens.tween(slot)
      .to(0.3, Tweens.PROP.SCALE0)
      .call(() => (slot.src = iconOf(colourId)))
      .to(0.3, Tweens.PROP.SCALE1, Tweens.OPTION.BACK_OUT)
      .start();
    this.addEffect('eff_ui_ct_water', this.comLakeCenter, 2);
    await this.story.wait(0.5);
    this.addEffect('eff_ui_ct_shuiwen', this.comLakeCenter, 2);
    this.lake.pour(colourId, place);
    await this.story.wait(Lake.seconds);
    if (place === Lake.layers) await this.rise();
  }

  private async rise() {
    for (const fairy of this.fairys) fairy.flyOut();
    this.addEffect('eff_ui_ct_diaosu', this.comLakeCenter, 10);
    mgrSound.play(SOUNDS.rise);
    this.lake.statue.rise();
    await this.story.wait(LakeStatue.seconds);
    this.addEffect('eff_ui_bmor_glow', this.lake.statue.heart);
    void motions.leave(this.compTitle);
    this.imageWillShowTip.visible = true;
    void motions.enter(this.imageWillShowTip);
    this.isRisen = true;
    if (!this.isFree) this.offer();
    for (const button of this.paying) {
      Tweens.tween(button).to(0.3, Tweens.PROP.SCALE1, Tweens.OPTION.BACK_OUT).start();
    }
    mgrSound.play(SOUNDS.risen);
  }

  /** It is paid for, once. Some heroines come in pieces, and each test brings one of them. */
  private showRole() {
    this.hasPaid = true;
    const order = this.selectNames.map(
      (name) => LAKE_COLOURS.findIndex((colour) => colour.name === name) + 1,
    );
    const { roleId, pieceId } = drawRole(order);
    if (!isNodeVaild(this)) return tellLate(pieceId, '湖边');
    this.showSenior();
    this.makeWay();
    mgrTip.waitGotItemClear(this, () => {
      if (!pieceId) return void raiseHeroine(this, roleId);
      showPiece({ bRole: true, roleId, itemId: pieceId }, () =>
        leaveFor(this, () => PanelWarpWithAnim.warp('PanelNatalRoleNew')),
      );
    });
  }

  /** All but the lake goes, and it is too late to go back. */
  private makeWay() {
    this.resNode.eventMode = 'none';
    for (const button of this.paying) button.visible = false;
    for (const node of this.frame) void motions.leave(node);
    this.imageWillShowTip.visible = false;
  }
}
