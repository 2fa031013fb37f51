import { mgrAdv } from '../../host/mgrAdv.ts';
import { VideoOffer } from '../../offers/VideoOffer.ts';
import { cop_db } from '../../core/cop_db.ts';
import { db } from '../../core/db.ts';
import { Tools } from '../../core/Tools.ts';
import { BASE_ITEM_ID } from '../../economy/BASE_ITEM_ID.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import type { Panels } from '../../ui/Panels.ts';
import { PanelWarpWithAnim } from '../../ui/curtain/PanelWarpWithAnim.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { Label } from '../../uikit/Label.ts';
import { Loader } from '../../uikit/Loader.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { mgrStage } from '../../people/story/mgrStage.ts';
import { showPair } from '../../people/showPair.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelStagePreviewDialog: { stageId?: number; fOnClickBack?(): void };
  }
}

const { ENERGY } = BASE_ITEM_ID;
/** Where remote lists keep what is for this dialog. */
const TAG = 5;
const RANGE = 5;

/** The next letter: whom it is for, what it costs to go there, and what one gets for it. */
export class PanelStagePreviewDialog extends withNodes(VideoOffer, {
  CC_loaderTitleEnergy: Loader,
  CC_labelTitleEnergy: Label,
  CC_labelCd: Label,
  CC_labelStageName: Label,
  CC_loaderRewardIcon: Loader,
  CC_labelRewardAmount: Label,
  CC_labelDesc: Label,
  CC_loaderEnergyIcon: Loader,
  CC_labelEnergyConsume: Label,
  CC_loaderRoleIcon: Loader,
  CC_loaderFairyIcon: Loader,
  CC_imageAdYellowTag: Loader,
  CC_buttonBack: Button,
  CC_buttonStart: Button,
  CC_buttonAdBodyRange: ScaleButton,
  CC_buttonAdFullScreenRange: ScaleButton,
}) {
  static override readonly sourceName = 'ui://stage/PanelStagePreviewDialog';
  override readonly PANEL_NAME = '关卡预览界面';
  override bOpenAndCloseAnim = true;
  declare context: Panels['PanelStagePreviewDialog'];
  private readonly stageId = mgrStage.getCurrentStageId();
  /** The player has too little energy, but a video pays the way. */
  private bTriggerAd = false;
  /** The way is paid, and will not be paid again if it leads nowhere. */
  private hasBegun = false;
  /** A video has paid the way, and no energy. */
  private isFree = false;

  protected override get advName() {
    return 'free_stage';
  }

  override buildUi() {
    this.fillData();
    this.adaptAd();
    mgrGuide.registerGuideNode('PanelStagePreviewDialog.buttonStart', this.buttonStart);
    this.refreshCd();
    this.schedule(1, () => this.refreshCd());
  }

  on_click_buttonStart() {
    if (this.hasBegun) return this.enter();
    if (this.isTired) {
      if (this.bTriggerAd) this.watch();
      else mgrTip.alertNotEnough(ENERGY);
      return;
    }
    this.hasBegun = mgrStage.beginStage(this.stageId);
    if (!this.hasBegun) return;
    this.enter();
    mgrGuide.sendGuideMsg('PanelStagePreviewDialog.clickButtonStart');
  }

  override on_click_buttonAdBodyRange() {
    this.on_click_buttonStart();
  }

  override on_click_buttonAdFullScreenRange() {
    this.on_click_buttonStart();
  }

  on_click_buttonBack() {
    if (this.isClosing) return;
    // The next screen did not come, and the player gives up.
    if (this.hasBegun && !PanelWarpWithAnim.isUnderWay) {
      mgrStage.giveEnergy(this.stageId, '关卡没有打开');
    }
    this.close();
    this.context.fOnClickBack?.();
  }

  /** The player goes for free: now, or another time if she has left, or gone with new energy, before it came. */
  protected override getReward() {
    if (this.hasBegun || this.isClosing) return mgrStage.giveEnergy(this.stageId, '免费关卡');
    this.hasBegun = this.isFree = true;
    this.enter();
  }

  private get stage() {
    return db.get_stage_db(this.stageId);
  }

  /** Energy comes back with time: asked at each tap. */
  private get isTired() {
    return BaseFacade.mItem.getItemAmount(ENERGY) < (this.stage?.costs ?? 0);
  }

  /** Some letters begin with a story. */
  private enter() {
    const { stageId, stage, isFree } = this;
    const { storyId } = stage ?? {};
    if (storyId) PanelWarpWithAnim.warp('PanelStoryScene', { storyId, isFree });
    else PanelWarpWithAnim.warp('PanelChangeCloth', { stageId, isFree });
  }

  private fillData() {
    const { name = '', desc = '', costs = 0 } = this.stage ?? {};
    const [itemId, amount] = mgrStage.getPrize(this.stageId);
    const energy = db.get_item_db(ENERGY)?.icon ?? '';
    for (const icon of [this.loaderTitleEnergy, this.loaderEnergyIcon]) icon.src = energy;
    this.labelEnergyConsume.text = costs;
    this.labelStageName.text = name;
    this.labelDesc.text = desc;
    this.loaderRewardIcon.src = (itemId && db.get_item_db(itemId)?.icon) || '';
    this.labelRewardAmount.text = amount ? `x${amount}` : '';
    showPair(this);
  }

  private refreshCd() {
    const { mItem, mAutoIncreaseItem } = BaseFacade;
    this.labelTitleEnergy.text = mItem.getItemAmount(ENERGY);
    const seconds = mAutoIncreaseItem.isMax(ENERGY) ? 0 : mAutoIncreaseItem.getCd(ENERGY);
    this.labelCd.text = seconds ? Tools.formatTime(seconds) : '';
  }

  private adaptAd() {
    this.buttonStart.title = '挑 战';
    this.bTriggerAd = this.isTired && mgrAdv.checkActive(this.advName, true);
    if (this.bTriggerAd) mgrAdv.statisVideoShow(this.advName);
    this.adaptAdTag(this.imageAdYellowTag, TAG);
    this.imageAdYellowTag.visible &&= this.bTriggerAd;
    this.adaptAdRange(this.bTriggerAd ? cop_db.video_touch_range_modes[RANGE] : 0);
  }
}
