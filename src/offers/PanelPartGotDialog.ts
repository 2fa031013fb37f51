import { CustomCheck1 } from './CustomCheck1.ts';
import { mgrAdv } from '../host/mgrAdv.ts';
import { OFFER, VideoOffer } from './VideoOffer.ts';
import type { Id } from '../core/BASE_MSG.ts';
import { cop_db } from '../core/cop_db.ts';
import { db } from '../core/db.ts';
import { Mathf } from '../core/Mathf.ts';
import { BASE_ITEM_ID } from '../economy/BASE_ITEM_ID.ts';
import { BaseFacade } from '../economy/BaseFacade.ts';
import { Button } from '../uikit/Button.ts';
import { Label } from '../uikit/Label.ts';
import { List } from '../uikit/List.ts';
import { Loader } from '../uikit/Loader.ts';
import { Picture } from '../uikit/Picture.ts';
import { Stars } from '../uikit/Stars.ts';
import { UiNode } from '../uikit/UiNode.ts';
import { celebrate } from '../ui/tips/celebrate.ts';
import type { CustomStyleIcon } from '../ui/CustomStyleIcon.ts';
import { mgrAlertRouter, MOMENT } from '../ui/news/mgrAlertRouter.ts';
import { mgrGuide } from '../ui/lessons/mgrGuide.ts';
import { mgrSound } from '../ui/sound/mgrSound.ts';
import { mgrTip } from '../ui/tips/mgrTip.ts';
import { service } from '../core/Services.ts';
import type { Panels } from '../ui/Panels.ts';
import { UiHelper } from '../ui/UiHelper.ts';
import { ViewTipItem } from '../ui/tips/ViewTipItem.ts';
import { withNodes } from '../ui/withNodes.ts';

declare module '../ui/Panels.ts' {
  interface Panels {
    PanelPartGotDialog: { itemId: Id; amount: number; orderOfQueue?: number; bFromAd?: boolean };
  }
}

/** Where remote lists keep what is for this dialog. */
const TAG = 4;
const RANGE = 4;
const QUESTION = 3;
const GOT = 'gotItem';

const MONEY: number[] = [BASE_ITEM_ID.DIAMOND, BASE_ITEM_ID.GOLD];

/** What the box beside the button says, and whether it is ticked at first. In mode 0 there is none. */
const CHECKS = [
  undefined,
  { text: '需要视频奖励', isTicked: true },
  { text: '需要视频奖励', isTicked: false },
  { text: '不需要视频奖励', isTicked: true },
  { text: '不需要视频奖励', isTicked: false },
];

/** Celebrates one thing that the player got. The first of several may offer more for a video. */
export class PanelPartGotDialog extends withNodes(VideoOffer, {
  ...OFFER,
  CC_comBg: UiNode,
  CC_spriteRole: Loader,
  CC_spriteTitle: Loader,
  CC_comCenter: UiNode,
  CC_imageListBg: Picture,
  CC_labelName: Label,
  CC_comIconBg: UiNode,
  CC_imageGeted: Picture,
  CC_imageIcon: Loader,
  CC_startList: Stars,
  CC_labelAmount: Label,
  CC_listStyle: List,
  CC_labelPlace: Label,
  CC_comCheckAd: UiNode,
  CC_checkAd: CustomCheck1,
  CC_labelCheckAdDesc: Label,
  CC_comExtra: UiNode,
  CC_buttonExtraGiveUp: Button,
  CC_comExtraReward: UiNode,
  CC_labelExtraAmount: Label,
  CC_loaderExtraCoinIcon: Loader,
  CC_buttonExtraAd: Button,
  CC_imageYellowAd: Loader,
  CC_buttonOk: Button,
}) {
  static override readonly sourceName = 'ui://base/PanelPartGotDialog';
  override readonly PANEL_NAME = '物品获得';
  /** Dark: the panel may lie above another dialog, whose buttons would shine through between its own. */
  override panelMaskAlpha = 0.86;
  declare context: Panels['PanelPartGotDialog'];
  /** There is more for a video. */
  private bTriggerAd = false;
  private curCheckMode = 0;
  private shownId: Id = 0;

  protected override get advName() {
    return 'extra_reward';
  }

  override buildUi() {
    mgrSound.play(GOT);
    this.fillData();
    this.addEffect('eff_ui_card_star', this.imageIcon);
    mgrGuide.registerGuideNode('PanelGotDialog.buttonSure', this.buttonOk);
    this.adaptOffer();
    this.adaptCheckAd();
    this.adaptAdTag(this.imageYellowAd, TAG);
    this.adaptAdRange(this.bTriggerAd ? cop_db.video_touch_range_modes[RANGE] : 0);
    mgrAlertRouter.tryAlertView(MOMENT.reward);
    this.addEffect('eff_ui_gongxihuode_star', this);
    ViewTipItem.keepClearOf(this);
    if (this.isMoney && !this.bTriggerAd) this.panelMask?.onClick(this, this.tapAnywhere);
    if (cop_db.new_year) this.spriteTitle.src = 'ui://base/new_item_got02';
  }

  /** What the player got flies into her purse. */
  override close(isAtOnce = false) {
    if (!this.isClosing) mgrTip.alertItemFromNode({ itemId: this.shownId }, this.imageIcon);
    super.close(isAtOnce);
  }

  on_click_buttonOk() {
    const { bTriggerAd, curCheckMode, checkAd } = this;
    const isYes = curCheckMode === 1 || curCheckMode === 2;
    if (bTriggerAd && checkAd.state === isYes) return this.watch();
    this.on_click_buttonExtraGiveUp();
    if (!bTriggerAd) mgrGuide.sendGuideMsg('PanelGotDialog.clickButtonSure');
  }

  on_click_buttonExtraGiveUp() {
    if (this.bTriggerAd) this.decline(QUESTION, () => this.close());
    else this.close();
  }

  on_click_buttonTextClose() {
    this.on_click_buttonExtraGiveUp();
  }

  on_click_buttonExtraAd() {
    this.watch();
  }

  protected override getReward() {
    const { itemId, amount } = mgrAdv.getAdvReward(this.advName);
    this.comExtra.visible = false;
    this.close();
    BaseFacade.mItem.addItem(itemId, amount, '额外奖励');
    mgrTip.addGotItemTip(itemId, amount, undefined, { bFromAd: true });
  }

  private get isMoney() {
    return MONEY.includes(Number(this.context.itemId));
  }

  /** Not before the button is there: a quick finger may still mean what lies behind the dialog. */
  private tapAnywhere() {
    if (this.buttonOk.scaleX > 0.5 && !this.isClosing) this.on_click_buttonOk();
  }

  private fillData() {
    const { itemId, amount } = this.context;
    const heroineId = service('mgrRole')?.getNatalRoleId() || 1;
    this.spriteRole.src = db.get_role_db(heroineId)?.headIcon ?? '';
    const isPart = mgrTip.isPart(itemId);
    this.showItem(itemId, amount);
    for (const node of [this.imageListBg, this.listStyle, this.startList]) node.visible = isPart;
    this.labelAmount.visible = !isPart;
    this.labelPlace.text = isPart ? (service('mgrPart')?.getPlaceNote(itemId) ?? '') : '';
    if (isPart) {
      this.startList.count = db.get_item_db(itemId)?.quality ?? 0;
      const tags = service('mgrPart')?.getRecommendTagsByPartId(itemId) ?? [];
      this.listStyle.fill(tags, { draw: (cell: CustomStyleIcon, { id }) => cell.fillData(id) });
    }
    const isSold = BaseFacade.mItem.isItemRepeated(itemId);
    celebrate(this, isSold ? () => this.showSoldFor(itemId) : undefined);
  }

  private showItem(itemId: Id, amount: number) {
    this.shownId = itemId;
    const { name = '', icon = '' } = db.get_item_db(itemId) ?? {};
    this.labelName.text = name;
    this.imageIcon.src = icon;
    this.labelAmount.text = `x${amount}`;
  }

  /** The player had it already, and gets this instead. */
  private showSoldFor(itemId: Id) {
    const { sellItemId = 0, sellPrice = 0 } = db.get_item_db(itemId) ?? {};
    this.showItem(sellItemId, sellPrice);
    const { imageGeted, imageListBg, listStyle, startList, labelPlace } = this;
    for (const node of [imageGeted, imageListBg, listStyle, startList, labelPlace]) {
      node.visible = false;
    }
    this.labelAmount.visible = true;
  }

  private adaptOffer() {
    const { context, advName, comExtra, buttonOk, buttonTextClose, buttonExtraGiveUp } = this;
    const isFirst = context.orderOfQueue === 0 && !context.bFromAd;
    this.bTriggerAd = isFirst && mgrAdv.mayAsk(advName);
    comExtra.visible = this.bTriggerAd;
    buttonOk.visible = !this.bTriggerAd;
    buttonTextClose.visible = this.bTriggerAd && cop_db.video_ad_close_button === 1;
    if (!this.bTriggerAd) return;

    this.offer();
    this.loaderExtraCoinIcon.src = db.get_item_db(BASE_ITEM_ID.GOLD)?.icon ?? '';
    this.labelExtraAmount.text = mgrAdv.getAdvReward(advName).amount;
    buttonExtraGiveUp.visible = !buttonTextClose.visible;
    this.delayClose(buttonExtraGiveUp, buttonTextClose);
    mgrAdv.resetCD(advName);
    if (cop_db.random_style === 1) this.emphasize();
  }

  /** Lets the reward or the refusal breathe, as luck will have it. */
  private emphasize() {
    const { buttonExtraGiveUp, comExtraReward } = this;
    UiHelper.playBreathe(Mathf.random(0, 100) > 50 ? comExtraReward : buttonExtraGiveUp);
  }

  /** With a box to tick, the button alone leads on. */
  private adaptCheckAd() {
    const { bTriggerAd, buttonOk, buttonTextClose } = this;
    this.curCheckMode = bTriggerAd && cop_db.check_mode ? Mathf.random(1, 4) : 0;
    const check = CHECKS[this.curCheckMode];
    this.comCheckAd.visible = check !== undefined;
    if (!check) return;
    this.labelCheckAdDesc.text = check.text;
    this.checkAd.state = check.isTicked;
    buttonTextClose.visible = this.buttonExtraGiveUp.visible = false;
    buttonOk.visible = true;
    buttonOk.y = buttonTextClose.y;
  }
}
