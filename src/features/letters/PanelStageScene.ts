import { db } from '../../core/db.ts';
import { Director } from '../../ui/Director.ts';
import { PANEL_STYLE } from '../../ui/Layer.ts';
import { mgrAlertRouter, MOMENT } from '../../ui/news/mgrAlertRouter.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import { PanelWarpWithAnim } from '../../ui/curtain/PanelWarpWithAnim.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { List } from '../../uikit/List.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import type { CustomStageMap } from './CustomStageMap.ts';
import { EStageType, mgrStage } from '../../people/story/mgrStage.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelStageScene: void;
  }
}

const WELCOME = 'helloAgain';
/** Pixels: how high a page is, and how far below its upper end its boxes stand. */
const PAGE = 1280;
const HEIGHTS = [1211, 1099, 936, 777, 576, 479, 318, 119];
/** The first two places of the way have no letter box: there is the gate. */
const GATE = [-1, -1];
const FIRST_LETTER = 1;
/** The part of its lesson that begins on the map. */
const LESSON = 601;

/** The way through the valley: from letter to letter, and only the next one can be delivered. */
export class PanelStageScene extends withNodes(PanelBase3D, {
  CC_listStage: List,
  CC_buttonBack: ScaleButton,
}) {
  static override readonly sourceName = 'ui://stage/PanelStageScene';
  override readonly PANEL_NAME = '关卡场景';
  override panelStyle = PANEL_STYLE.FULL_SCREEN;
  override bShowMask = false;

  override buildUi() {
    if (!mgrGuide.isGuiding()) mgrSound.play(WELCOME);
    this.fillData();
    if (mgrStage.getCurrentStageId() === FIRST_LETTER) mgrGuide.startLesson(LESSON);
    mgrTip.alertItems(mgrStage.catchUp().map((itemId) => ({ itemId, count: 1 })));
    mgrAlertRouter.tryAlertView(MOMENT.feature);
  }

  on_click_buttonBack() {
    PanelWarpWithAnim.warp('PanelMain');
  }

  /** One climbs it from the lower end, so the last page comes first. */
  private fillData() {
    const pages = pagesOfTheWay().reverse();
    this.listStage.fill(pages, {
      draw: (cell: CustomStageMap, stageIds) =>
        cell.fillData(stageIds, (stageId) => this.onClickStage(stageId)),
    });
    const current = mgrStage.getCurrentStageId();
    const page = pages.findIndex((stageIds) => stageIds.includes(current));
    if (page < 0) return this.listStage.scrollTo(PAGE * pages.length);
    const y = PAGE * page + HEIGHTS[pages[page].indexOf(current)];
    this.listStage.scrollTo(y - this.listStage.height / 2);
  }

  private onClickStage(stageId: number) {
    mgrGuide.sendGuideMsg(`PanelStageScen.clickButtonStage${stageId}`);
    if (stageId === mgrStage.getCurrentStageId()) {
      Director.openPanelWithSingleton('PanelStagePreviewDialog', { stageId });
    } else if (mgrStage.isDelivered(stageId)) mgrTip.showMsgTip('已完成');
    else mgrTip.showMsgTip('需要先通过上一关哟!');
  }
}

/** From the gate on. */
function pagesOfTheWay() {
  const chapters = Object.values(db.get_stage_chapter_db_map());
  const way = chapters.filter(({ type }) => type === EStageType.normal);
  const boxes = [...GATE, ...way.flatMap(({ stageIds }) => stageIds)];
  const size = HEIGHTS.length;
  const count = Math.ceil(boxes.length / size);
  return Array.from({ length: count }, (_, i) => boxes.slice(i * size, (i + 1) * size));
}
