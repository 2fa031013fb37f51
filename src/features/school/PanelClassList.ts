import { db, type Row } from '../../core/db.ts';
import { Global } from '../../core/Global.ts';
import { mgrGameResVersion } from '../../core/mgrGameResVersion.ts';
import { Tools } from '../../core/Tools.ts';
import { GameStatistics } from '../../economy/GameStatistics.ts';
import { mgrAdv } from '../../host/mgrAdv.ts';
import { mgrSchool } from '../../people/pupil/mgrSchool.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Label } from '../../uikit/Label.ts';
import { List } from '../../uikit/List.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { CustomClass, findOffer } from './CustomClass.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelClassList: void;
  }
}

/** Seconds for which a card rocks before its class begins. */
const ROCKING = 0.6;
/** The card that first lessons point at, and seconds until the list shows it. */
const FIRST_CARD = 2;
const ARRIVAL = 0.3;

/** The timetable: the player chooses what to teach. */
export class PanelClassList extends withNodes(PanelBase3D, {
  CC_buttonBack: ScaleButton,
  CC_listCards: List,
  CC_componentBanner: UiNode,
  CC_labelTip: Label,
  CC_comBannerClass: CustomClass,
}) {
  static override readonly sourceName = 'ui://course/PanelClassList';
  override readonly PANEL_NAME = '课程列表';
  override bOpenAndCloseAnim = true;
  /** A card has been tapped, and rocks. */
  private bShowButtonAnim = false;

  override buildUi() {
    this.comBannerClass.onClick(this, () => this.onClickItem(this.comBannerClass));
    Global.registerListeners(this, {
      ADV_SHOW_SUC: this.refresh,
      DAILY_SWITCH_ACTIVE: this.refresh,
    });
    this.refresh();
    if (!mgrGuide.isGuiding()) return;
    this.scheduleOnce(ARRIVAL, () => this.listCards.showItem(FIRST_CARD, true));
  }

  on_click_buttonBack() {
    this.close();
  }

  private refresh() {
    const rows = db.get_course_class_db_map();
    const classes = Tools.sortArrayByField(Object.values(rows), '-gameResVersion');
    const recommended = classes.find(isReady) ?? rows[mgrSchool.getCurSeniorClassId()];
    this.componentBanner.visible = recommended !== undefined;
    this.labelTip.text = recommended?.previewDesc ?? '';
    if (recommended) this.comBannerClass.fillByCardId(recommended.id);

    this.listCards.fill(classes, {
      draw: (card: CustomClass, { id }) => {
        card.fillByCardId(id);
        mgrGuide.registerGuideNode(`PanelClassList.class${id}`, card.buttonClick);
      },
      tap: (_row, _index, card) => this.onClickItem(card),
    });
  }

  private onClickItem(card: CustomClass) {
    if (this.bShowButtonAnim) return;
    card.playAnim();
    if (!card.isOpen) return mgrTip.showMsgTip('敬请期待。。');
    this.bShowButtonAnim = true;
    const { classId, offer } = card;
    this.scheduleOnce(ROCKING, () => this.choose(classId, offer));
  }

  /** The card may have changed since the tap: what it showed then counts. */
  private choose(classId: number, offer: CustomClass['offer']) {
    this.bShowButtonAnim = false;
    if (offer) {
      mgrAdv.watch(offer, { classId }, () => this.pay(offer, classId));
    } else if (mgrSchool.getClassState(classId)?.count) {
      const { statisPoint } = db.get_course_class_db(classId) ?? {};
      if (statisPoint) GameStatistics.statisCommonEvent(statisPoint);
      this.startClass(classId);
    } else {
      mgrTip.showMsgTip('今日次数已用完，明天再来！');
    }
  }

  private pay(offer: CustomClass['offer'], classId: number) {
    if (offer === 'add_class_count') mgrSchool.addClassCount(classId);
    else mgrSchool.addClassAdv(classId);
    // Some classes cost more than one video.
    const isStillShut = offer === 'unlock_class' && mgrSchool.canClassAdv(classId);
    if (!isStillShut) this.startClass(classId);
  }

  private startClass(classId: number) {
    this.closeWith(() => {
      mgrGuide.sendGuideMsg('PanelClassList.clickClass');
      Global.sendMsg('MSG_START_CLASS', classId);
    });
  }
}

/** It can be taught at once, without a video. */
const isReady = (row: Row<'course_class_db'>) =>
  mgrGameResVersion.isRowOpened(row) &&
  Boolean(mgrSchool.getClassState(row.id)?.count) &&
  !findOffer(row.id);
