import { mgrAdv } from '../../host/mgrAdv.ts';
import { VideoOffer } from '../../offers/VideoOffer.ts';
import { cop_db } from '../../core/cop_db.ts';
import { Logger } from '../../core/Logger.ts';
import { Mathf } from '../../core/Mathf.ts';
import { SignState } from './SignState.ts';
import { Timer } from '../../core/Timer.ts';
import { Tools } from '../../core/Tools.ts';
import type { Object3D } from '../../engine/nodes.ts';
import { PANEL_STYLE } from '../../ui/Layer.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import { motions } from '../../ui/motion/motions.ts';
import { UiHelper } from '../../ui/UiHelper.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { Label } from '../../uikit/Label.ts';
import { List } from '../../uikit/List.ts';
import { Loader } from '../../uikit/Loader.ts';
import { Picture } from '../../uikit/Picture.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import type { CustomSignItem } from './CustomSignItem.ts';
import { mgrGoldRain } from './mgrGoldRain.ts';
import { mgrSign } from './mgrSign.ts';
import { showWhole } from './showWhole.ts';
import type { SignResult } from './signCalendar.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelSignEx: void;
  }
}

/** Where remote lists keep what is for this screen. */
const PLACE = 2;
const GOLD_RAIN = 0;
const GIFTS = [1, 2, 3, 4];
const BADGE = { x: 30, y: 10 };
const POP = 0.3;
/** Seconds after which all buttons have come in. */
const SETTLED = 0.8;
/** Seconds until the button to sign in comes, where the publisher would rather show a video first. */
const THINK = 3;

/** Four gifts a day: one after the other, or all at once for a video. */
export class PanelSignEx extends withNodes(VideoOffer, {
  CC_imgRole: Picture,
  CC_listSignItmes: List,
  CC_buttonAdBodyRange: ScaleButton,
  CC_buttonAdFullScreenRange: ScaleButton,
  CC_comLeftButtons: UiNode,
  CC_buttonSign: Button,
  CC_boxCountDown: UiNode,
  CC_labelCountDown: Label,
  CC_buttonAdSignAll: Button,
  CC_imageAdYellowTag: Loader,
  CC_buttonClose: ScaleButton,
  CC_labelDesc: Label,
  CC_labelComfort: Label,
}) {
  static override readonly sourceName = 'ui://periphery/PanelSignEx';
  override readonly PANEL_NAME = '签到界面';
  override panelStyle = PANEL_STYLE.ALWAYS;
  override bOpenAndCloseAnim = true;
  private isOffered = false;
  /** Where the sign-in has its place beside the offer. */
  private aside = 0;
  /** Shows which gift comes next. */
  private frame?: { effect: Object3D; cell?: UiNode };

  protected override get advName() {
    return 'onekey_sign';
  }

  override buildUi() {
    this.isOffered = mgrAdv.checkActive(this.advName);
    this.aside = this.comLeftButtons.centerX;
    this.adaptAdTag(this.imageAdYellowTag, PLACE);
    this.refresh();
    this.schedule(1, () => this.refresh());
    this.addEffect('eff_ui_qiandaoxx', this.imgRole);
    if (this.isOffered) this.offer();
    this.appear();
  }

  /** While a video for all four gifts is under way, that comes first, and brings this one, too. */
  on_click_buttonSign() {
    mgrAdv.goWithout(() => {
      if (mgrSign.getState(mgrSign.getSignDay()) === SignState.signed) {
        mgrTip.showMsgTip('今日已签到');
      }
      this.celebrate(mgrSign.sign());
    });
  }

  on_click_buttonAdSignAll() {
    this.watch();
  }

  on_click_buttonClose() {
    if (this.isClosing) return;
    this.close();
    mgrGoldRain.openGoldRain(GOLD_RAIN);
  }

  protected override getReward() {
    const gifts = mgrSign.signAll();
    this.isOffered = false;
    this.celebrate(gifts, true);
    return gifts.bSuccessd;
  }

  private celebrate({ rewardItemIds, rewardAmounts }: SignResult, bFromAd = false) {
    rewardItemIds.forEach((id, i) => {
      const fOnClose = () => showWhole(id);
      mgrTip.addGotItemTip(id, rewardAmounts[i], undefined, { bFromAd, fOnClose });
    });
    this.refresh();
  }

  /** Also at midnight, when another day begins. */
  private refresh() {
    if (this.destroyed) return;
    const day = mgrSign.getSignDay();
    const state = mgrSign.getState(day);
    const next = mgrSign.getSignIndex(day);
    const isSigned = state === SignState.signed;
    this.listSignItmes.fill(GIFTS, {
      draw: (cell: CustomSignItem, index) =>
        cell.fillData({ day, index, isSigned: isSigned || index < next }),
    });
    this.markNext(isSigned ? undefined : this.listSignItmes.cellAt(next - 1));

    this.labelDesc.text = `[color=#ecbaff]签到第[/color][color=#fff798]${day + 1}[/color][color=#ecbaff]天[/color]`;
    const comfort = next < GIFTS.length ? '过一会儿，还有一份礼物' : '这是今天的最后一份礼物';
    this.labelComfort.text = isSigned ? '今天的都到齐了，明天风还会来' : comfort;
    this.buttonSign.title = isSigned ? '已签到' : '签到';
    this.buttonSign.kind = isSigned ? 'mist-l' : 'rose-l';
    mgrTip.showBadgeWithNumber(this.buttonSign, Number(state === SignState.canSign), BADGE);
    const isOffered = this.isOffered && !isSigned;
    this.buttonAdSignAll.visible = isOffered;
    const { comLeftButtons, listSignItmes } = this;
    comLeftButtons.centerAt(isOffered ? this.aside : listSignItmes.centerX, comLeftButtons.centerY);
    this.adaptAdRange(isOffered ? cop_db.video_touch_range_modes[PLACE] : 0);
    this.countDown();
  }

  private countDown() {
    const left = mgrSign.getRemainTime();
    const isEasy = cop_db.no_grey_easy_mode === 1;
    this.buttonSign.visible = left <= 0;
    this.boxCountDown.visible = left > 0 && !isEasy;
    this.comLeftButtons.visible = left <= 0 || !isEasy;
    this.labelCountDown.text = Tools.formatTime(left);
  }

  private markNext(cell?: UiNode) {
    if (this.frame && this.frame.cell === cell) return;
    if (this.frame) this.removeEffect(this.frame.effect);
    this.frame = cell && { effect: this.addEffect('eff_ui_qiandaokuang', cell), cell };
  }

  private appear() {
    const { labelDesc, buttonClose, boxCountDown, buttonAdSignAll, buttonSign } = this;
    for (const node of [labelDesc, buttonClose, boxCountDown, buttonAdSignAll]) {
      void motions.pop(node, POP);
    }
    void motions.pop(buttonSign, cop_db.no_grey_easy_mode === 1 ? THINK : POP);
    this.scheduleOnce(SETTLED, () => this.emphasize());
  }

  /** One of both ways to sign in breathes, and it is not always the same. */
  private emphasize() {
    const { comLeftButtons, buttonAdSignAll } = this;
    const isSigned = mgrSign.getState(mgrSign.getSignDay()) === SignState.signed;
    if (isSigned || cop_db.random_style !== 1) return;
    const rested = Timer.time - mgrSign.lastOpenRandomStyle;
    Logger.log('当前cd:', rested);
    if (rested >= 0 && rested <= cop_db.random_style_cd) return;

    mgrSign.lastOpenRandomStyle = Timer.time;
    if (Mathf.random(0, 1)) comLeftButtons.parent?.addChild(comLeftButtons);
    UiHelper.playBreathe(Mathf.random(0, 100) > 50 ? comLeftButtons : buttonAdSignAll);
  }
}
