import { mgrChannel } from '../../host/mgrChannel.ts';
import { mgrSdk } from '../../host/mgrSdk.ts';
import { db } from '../../core/db.ts';
import { Global } from '../../core/Global.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { Group } from '../../uikit/Group.ts';
import { Label } from '../../uikit/Label.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { E_PLANT_STATE, mgrPlant } from './mgrPlant.ts';
import { SOW, SowAgain } from './SowAgain.ts';
import { standOn } from '../../people/place/standOn.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelFlowerLevelUp: SowAgain['context'];
  }
}

const LEVEL_UP = 'levelUp';
const DISTANCE = 2.55;
/** Degrees from which one looks down on the flower. */
const PITCH = -23;
const SIZE = 1.1;
/** Pixels from the middle of its place down to the light on the ground. */
const FOOT = 124;

/** Celebrates that a flower has risen to its next level, and shows it in the light. */
export class PanelFlowerLevelUp extends withNodes(SowAgain, {
  ...SOW,
  CC_labelLevelLeft: Label,
  CC_labelLevelRight: Label,
  CC_labelCurLevel: Label,
  CC_labelName: Label,
  CC_compModelPos: UiNode,
  CC_comShare: UiNode,
  CC_buttonShare: Button,
  CC_groupShareReward: Group,
  CC_labelShareRewardAmount: Label,
  CC_buttonClose: ScaleButton,
}) {
  static override readonly sourceName = 'ui://garden/PanelFlowerLevelUp';
  override readonly PANEL_NAME = '花朵升级成功';
  override bOpenAndCloseAnim = true;

  override buildUi() {
    super.buildUi();
    mgrSound.play(LEVEL_UP);
    const { seedId } = this.context;
    const level = mgrPlant.getSeedLevel(seedId);
    this.labelName.text = db.get_seed_db(seedId)?.name ?? '';
    this.labelLevelLeft.text = `等级${level - 1}`;
    this.labelLevelRight.text = `等级${level}`;
    this.labelCurLevel.text = level;
    this.showFlower(seedId, level);
    this.offerShare();
    this.addEffect('eff_ui_sjcg_glow', this);
  }

  on_click_buttonShare() {
    mgrSdk.share();
  }

  on_click_buttonClose() {
    this.close();
  }

  private showFlower(seedId: number, level: number) {
    this.createScene3DBack(1);
    this.cameraFollow.glideTo({ distance: DISTANCE, rotation: [PITCH, 0, 0] });
    const row = mgrPlant.getPlantData(seedId, E_PLANT_STATE.mature);
    const flower = this.linkModelAtBack(row?.[`model${level as 1 | 2 | 3 | 4 | 5}Id`]);
    if (!flower) return;
    flower.scale.setScalar(SIZE);
    standOn(this, flower, this.compModelPos, FOOT);
  }

  private offerShare() {
    const amount = mgrChannel.getShareRewardAmount();
    this.comShare.visible = mgrChannel.canShare();
    this.groupShareReward.visible = amount > 0;
    this.labelShareRewardAmount.text = `+${amount}`;
    Global.registerListeners(this, { SDK_SHARE_SUC: () => (this.comShare.visible = false) });
  }
}
