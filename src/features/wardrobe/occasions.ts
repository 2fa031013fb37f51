import { mgrAdv } from '../../host/mgrAdv.ts';
import { mgrSdk } from '../../host/mgrSdk.ts';
import { offerRecording, startRecording } from '../../offers/offerRecording.ts';
import { ANIMATION_DB_ID } from '../../core/ids/ANIMATION_DB_ID.ts';
import { BASE_ACTION_ID } from '../../core/BASE_ACTION_ID.ts';
import { db } from '../../core/db.ts';
import { isNodeVaild } from '../../core/isNodeVaild.ts';
import { PartType } from '../../people/heroine/PartType.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { GameStatistics } from '../../economy/GameStatistics.ts';
import { Director } from '../../ui/Director.ts';
import { leaveFor } from '../../ui/curtain/leaveFor.ts';
import { mgrAlertRouter, MOMENT } from '../../ui/news/mgrAlertRouter.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import { PanelWarpWithAnim } from '../../ui/curtain/PanelWarpWithAnim.ts';
import { PanelWarpWithoutAnim } from '../../ui/curtain/PanelWarpWithoutAnim.ts';
import { mgrPart } from '../../people/heroine/mgrPart.ts';
import { mgrStage } from '../../people/story/mgrStage.ts';
import type { PanelChangeCloth } from './PanelChangeCloth.ts';

/** What the heroine dresses for: how she comes in, what counts, and where she goes when she is ready. */
export interface Occasion {
  /** What the heroine wears when she comes in. */
  getClothes(): number[];
  /** The types of clothes that count, one tab for each. */
  types: number[];
  begin(room: PanelChangeCloth): void;
  submit(room: PanelChangeCloth, partIds: number[]): void;
  leave(room: PanelChangeCloth): void;
}

const WELCOME = 'hello';
/** Seconds for which the heroine shows herself before she goes: until she has turned around once. */
const SHOW = 1.8;
const FAREWELL = 1.5;
const LEAVING = '是否退出关卡？';
const ALL_TYPES = Array.from({ length: PartType.backDec - 1 }, (_, i) => PartType.dress + i);

export function occasionOf({
  stageId,
  isFree,
  bfromComptition,
  fCompete,
}: PanelChangeCloth['context']): Occasion {
  if (stageId) return letter(stageId, isFree);
  return bfromComptition ? contest(fCompete) : pleasure;
}

/** For her own pleasure: she goes on wearing it at home. */
const pleasure: Occasion = {
  getClothes: () => mgrPart.getLastClothes(),
  types: ALL_TYPES,
  begin() {
    mgrSound.play(WELCOME);
    startRecording();
    mgrAlertRouter.tryAlertView(MOMENT.feature);
  },
  submit(room, partIds) {
    mgrPart.setLastClothes(partIds);
    BaseFacade.mGoal.commit(BASE_ACTION_ID.FREE_WEAR);
    room.clear();
    room.scheduleOnce(0.1, () => room.act(ANIMATION_DB_ID.dianji_body01_dianji_body01));
    const goHome = () => leaveFor(room, () => PanelWarpWithoutAnim.warp('PanelMain'));
    room.scheduleOnce(0.1 + SHOW, () => offerRecording(room, goHome));
  },
  leave(room) {
    mgrSdk.stopRecordVideo();
    room.clear();
    room.act(ANIMATION_DB_ID.dianji_body02_dianji_body02);
    room.scheduleOnce(FAREWELL, () => leaveFor(room, () => PanelWarpWithAnim.warp('PanelMain')));
  },
};

/** For the readers of the weekly paper, who choose the best. */
const contest = (compete?: (themeId?: number) => void): Occasion => ({
  getClothes: () => mgrPart.getLastClothes(true),
  types: ALL_TYPES,
  begin() {},
  submit(room, partIds) {
    mgrStage.setSummitCloths(partIds);
    room.clear();
    const enter = (themeId?: number) => {
      compete?.(themeId);
      room.act(ANIMATION_DB_ID.dianji_body01_dianji_body01);
      const goBack = () => PanelWarpWithoutAnim.warp('PanelWeeklyCompetition');
      room.scheduleOnce(SHOW, () => leaveFor(room, goBack));
    };
    Director.openPanel('PanelWeeklyTextSelect', { fSelectFinish: enter }, (isOpen) => {
      if (!isOpen) enter();
    });
  },
  leave(room) {
    leaveFor(room, () => PanelWarpWithAnim.warp('PanelWeeklyCompetition'));
  },
});

/** To deliver a letter, whose reader likes some styles more than others. */
const letter = (stageId: number, isFree = false): Occasion => ({
  getClothes: () => mgrPart.getLastClothes(true),
  types: ALL_TYPES.filter((type) => (db.get_stage_db(stageId)?.typeWeights[type - 1] ?? 0) > 0),
  begin: startRecording,
  submit(room, partIds) {
    mgrStage.setSummitCloths(partIds);
    const show = (bNormal: boolean) => {
      const go = () => PanelWarpWithAnim.warp('PanelStageBiansheng', { bNormal });
      // On a bad line she keeps what she wears and has paid, and may try again.
      const stay = () => {
        Director.findPanelByName('PanelBianshenSelectDialog')?.close();
        room.stay();
        if (!bNormal) room.rememberShow();
      };
      leaveFor(room, go, { stay });
    };
    // Lessons promise the choice, and then it costs nothing.
    if (!mgrGuide.isGuiding() && !mgrAdv.mayAsk('ad_settlement')) return show(!room.hasShow);
    if (room.hasShow) return show(false);
    const choice = {
      fNormal: () => show(true),
      // The video may end when the player has closed the question and goes on dressing.
      fLuxury() {
        if (!isNodeVaild(room)) return false;
        if (room.isDone) show(false);
        else room.rememberShow();
        return true;
      },
      fOnClose: () => room.stay(),
    };
    Director.openPanel('PanelBianshenSelectDialog', choice, (isOpen) => {
      if (!isOpen) show(true);
    });
  },
  leave(room) {
    const go = () => {
      const { statisPoint } = db.get_stage_db(stageId) ?? {};
      if (statisPoint) GameStatistics.statisOnStageEnd(statisPoint);
      mgrSdk.stopRecordVideo();
      leaveFor(room, () => PanelWarpWithAnim.warp('PanelStageScene'));
    };
    mgrTip.alertPrompt({
      desc: isFree ? LEAVING : `体力已经扣除了喔，${LEAVING}`,
      title: '提示',
      confirmText: '取消',
      confirm: () => room.stay(),
      cancelText: '确定',
      cancel: go,
    });
  },
});
