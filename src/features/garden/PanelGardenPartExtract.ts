import { db } from '../../core/db.ts';
import { Global } from '../../core/Global.ts';
import { Tweens } from '../../core/Tweens.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { mgrPart } from '../../people/heroine/mgrPart.ts';
import { mgrSuit } from '../../people/heroine/mgrSuit.ts';
import { presentGirl } from '../../people/heroine/presentGirl.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import { motions } from '../../ui/motion/motions.ts';
import type { Panels } from '../../ui/Panels.ts';
import { runLight } from '../../ui/motion/runLight.ts';
import { UiHelper } from '../../ui/UiHelper.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Label } from '../../uikit/Label.ts';
import { Picture } from '../../uikit/Picture.ts';
import { Progress } from '../../uikit/Progress.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { CustomGardenExtractPart } from './CustomGardenExtractPart.ts';
import { harvestPart, partsOfSeed } from './harvestPart.ts';
import { SOW, SowAgain } from './SowAgain.ts';
import { standOn } from '../../people/place/standOn.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelGardenPartExtract: { fairyId: number; seedId: number; fSow?(): void };
  }
}

const VIEW = { fov: 25, distance: 7.95, height: 1.35 };
/** Pixels from the middle of the picture down to the heroine's feet. */
const FEET = 186;
/** Seconds before the light begins to run and after it has stopped, and for each of its steps. */
const BREATH = 0.3;
const STEP = 0.2;

/** A flower brings a piece of clothing: a light runs around the heroine and stops on it. */
export class PanelGardenPartExtract extends withNodes(SowAgain, {
  ...SOW,
  CC_imageBg: Picture,
  CC_labelTitle: Label,
  CC_comPart1: CustomGardenExtractPart,
  CC_comPart2: CustomGardenExtractPart,
  CC_comPart3: CustomGardenExtractPart,
  CC_comPart4: CustomGardenExtractPart,
  CC_comPart5: CustomGardenExtractPart,
  CC_comPart6: CustomGardenExtractPart,
  CC_comPart7: CustomGardenExtractPart,
  CC_comPart8: CustomGardenExtractPart,
  CC_progressBar: Progress,
  CC_labelProgress: Label,
  CC_buttonReward: ScaleButton,
  CC_imageRewardGeted: Picture,
  CC_labelRewardAmount: Label,
  CC_comButtons: UiNode,
  CC_buttonBack: ScaleButton,
}) {
  static override readonly sourceName = 'ui://garden/PanelGardenPartExtract';
  override readonly PANEL_NAME = '花园收获抽部件';
  override bOpenAndCloseAnim = true;
  declare context: Panels['PanelGardenPartExtract'];
  /** The player has it as soon as the flower is cut, whatever becomes of the show. */
  private readonly harvest = this.reap();
  private isShown = false;

  override buildUi() {
    super.buildUi();
    const { suit } = this;
    this.labelTitle.text = suit?.name ?? '';
    this.labelRewardAmount.text = suit?.collectionRewards[0]?.[1] ?? 0;
    this.imageRewardGeted.visible = mgrSuit.checkIfRewardedBySuitId(this.suitId);
    this.showGirl();
    this.showParts();
    const [owned, all] = this.progress;
    const isNew = this.harvest?.isNew && suit?.partIds.includes(this.harvest.partId);
    const before = isNew ? owned - 1 : owned;
    this.labelProgress.text = `${before}/${all}`;
    this.progressBar.value = percent(before, all);

    mgrGuide.registerGuideNode('PanelGardenExtract.buttonPlant', this.buttonPlant);
    motions.hide(this.comButtons);
    this.scheduleOnce(BREATH, () => this.play());
  }

  override dispose() {
    // The player shall know what she has got, also if she did not wait for it.
    this.tell();
    super.dispose();
  }

  on_click_buttonBack() {
    this.close();
  }

  override on_click_buttonPlant() {
    super.on_click_buttonPlant();
    mgrGuide.sendGuideMsg('PanelGardenExtract.clickButtonPlant');
  }

  override on_click_buttonCoin() {
    super.on_click_buttonCoin();
    mgrGuide.sendGuideMsg('PanelGardenExtract.clickButtonPlant');
  }

  on_click_buttonReward() {
    if (!mgrSuit.getRewardBySuitId(this.suitId)) {
      return mgrTip.showMsgTip('收集齐套装可以获得奖励');
    }
    UiHelper.removeBreathe(this.buttonReward);
    this.imageRewardGeted.visible = true;
  }

  private reap() {
    return harvestPart(this.context.seedId);
  }

  private get suitId() {
    return db.get_fairy_tale_db(this.context.fairyId)?.suitId ?? 0;
  }

  private get suit() {
    return db.get_suit_db(this.suitId);
  }

  private get progress() {
    return mgrPart.getSuitProgress(this.suitId);
  }

  private get cells() {
    const { comPart1, comPart2, comPart3, comPart4, comPart5, comPart6, comPart7, comPart8 } = this;
    return [comPart1, comPart2, comPart3, comPart4, comPart5, comPart6, comPart7, comPart8];
  }

  private showGirl() {
    const { partIds = [], showAnimationId = '' } = this.suit ?? {};
    const girl = presentGirl(this, partIds, VIEW);
    girl.playAnimation(showAnimationId);
    standOn(this, girl, this.imageBg, FEET);
  }

  private showParts() {
    const { harvest } = this;
    const partIds = partsOfSeed(this.context.seedId);
    this.cells.forEach((cell, i) => {
      const partId = partIds[i];
      cell.visible = partId !== undefined;
      if (!partId) return;
      const isNew = harvest?.isNew && partId === harvest.partId;
      const isOwned = !isNew && BaseFacade.mItem.isOwned(partId);
      cell.fillData({ partId, isOwned, isExtra: !this.suit?.partIds.includes(partId) });
    });
  }

  /** Once round from the second place on, and further to the part that the flower has brought. */
  private play() {
    const { harvest } = this;
    if (!harvest) return this.finish();
    const partIds = partsOfSeed(this.context.seedId);
    const steps = partIds.length + harvest.place;
    let place = 0;
    runLight(this, {
      steps,
      seconds: steps * STEP,
      shine: () => {
        place = (place + 1) % partIds.length;
        Global.sendMsg('MSG_GARDEN_EXTRACT_TRUN', partIds[place]);
      },
      stop: () => {
        Global.sendMsg('MSG_GARDEN_EXTRACT_TRUN_END', harvest.partId);
        this.addEffect('eff_ui_card_star', this.cells[harvest.place], 2);
        this.scheduleOnce(BREATH, () => {
          this.tell();
          mgrTip.waitGotItemClear(this, () => this.finish());
        });
      },
    });
  }

  private tell() {
    if (this.harvest && !this.isShown) mgrTip.addGotItemTip(this.harvest.partId, 1);
    this.isShown = true;
  }

  private finish() {
    const [owned, all] = this.progress;
    this.labelProgress.text = `${owned}/${all}`;
    Tweens.tween(this.progressBar)
      .to(0.5, { value: percent(owned, all) })
      .call(() => {
        const isWaiting = owned === all && !mgrSuit.checkIfRewardedBySuitId(this.suitId);
        if (isWaiting) UiHelper.playBreathe(this.buttonReward);
        void motions.enter(this.comButtons);
      })
      .start();
  }
}

const percent = (owned: number, all: number) => Math.floor((100 * owned) / (all || 1));
