import { mgrAdv } from '../../host/mgrAdv.ts';
import type { Messages } from '../../core/BASE_MSG.ts';
import { cop_db } from '../../core/cop_db.ts';
import { Global } from '../../core/Global.ts';
import { isNodeVaild } from '../../core/isNodeVaild.ts';
import { Mathf } from '../../core/Mathf.ts';
import { BASE_ITEM_ID } from '../../economy/BASE_ITEM_ID.ts';
import { Vector3 } from '../../engine/nodes.ts';
import { Scripts } from '../../engine/Scripts.ts';
import { HomeCamera } from '../../people/place/HomeCamera.ts';
import { Bouquet } from '../../render/Bouquet.ts';
import { PlaceView } from '../../render/PlaceView.ts';
import { Breeze } from '../../render/Breeze.ts';
import { effects } from '../../ui/scene/effects.ts';
import { Birdsong } from '../../ui/sound/Birdsong.ts';
import { CustomSourceBar } from '../../ui/tips/CustomSourceBar.ts';
import { Director } from '../../ui/Director.ts';
import { PANEL_STYLE } from '../../ui/Layer.ts';
import { mgrAlertRouter, MOMENT } from '../../ui/news/mgrAlertRouter.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import { motions } from '../../ui/motion/motions.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import { PanelWarp } from '../../ui/curtain/PanelWarp.ts';
import { PanelWarpWithAnim } from '../../ui/curtain/PanelWarpWithAnim.ts';
import { PanelWarpWithWhite } from '../../ui/curtain/PanelWarpWithWhite.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import type { FairyGarden } from './FairyGarden.ts';
import { GardenEntrance } from './GardenEntrance.ts';
import { GardenFairies } from './GardenFairies.ts';
import { GardenFinger } from './GardenFinger.ts';
import { GardenLand } from './GardenLand.ts';
import { E_PLANT_STATE, mgrPlant } from './mgrPlant.ts';
import { Soil } from './Soil.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelGarden: void;
  }
}

const MAP = 'map02';
const LANTERNS = 'map02_cjdj';
const AIR = 'e_map02';
const MUSIC = 'garden';
const WELCOME = ['wonder', 'wonderMore'] as const;
const SOILS = [1, 2, 3, 4, 5, 6, 7, 8];

/** The first step of the first lesson here. */
const FIRST_VISIT = 501;
/** Metres, degrees. */
const VIEW = { fov: 60, distance: 7 };
const PITCH = -33;

/** The garden: eight plots, and a fairy who does on them what the player wants. */
export class PanelGarden extends withNodes(PanelBase3D, {
  CC_compBottom: UiNode,
  CC_buttonFlowerIllu: ScaleButton,
  CC_buttonSuit: ScaleButton,
  CC_buttonBack: ScaleButton,
  CC_comGuideSow8: UiNode,
  CC_comGuideSow1: UiNode,
  CC_sourceGoldBar: CustomSourceBar,
  CC_sourceDiamondBar: CustomSourceBar,
}) {
  static override readonly sourceName = 'ui://garden/PanelGarden';
  override readonly PANEL_NAME = '花园主界面';
  override panelStyle = PANEL_STYLE.FULL_SCREEN;
  override bShowMask = false;
  readonly allSoils: Soil[] = [];
  declare place: PlaceView;
  /** The player's way in, as long as that lasts. */
  entrance?: GardenEntrance;
  private fairies!: GardenFairies;
  private finger!: GardenFinger;
  private isUiHere = false;

  override getPreLoadModels() {
    return [MAP, ...Soil.models, ...(this.isFirstVisit ? [] : [GardenEntrance.rig])];
  }

  override getPreloadAnimations() {
    return this.isFirstVisit ? [] : [GardenEntrance.flight];
  }

  /** The player's own fairy, if she has one. */
  get fairy(): FairyGarden | undefined {
    return this.fairies.natalFairy;
  }

  override buildUi() {
    this.sourceGoldBar.fillData(BASE_ITEM_ID.GOLD);
    this.sourceDiamondBar.fillData(BASE_ITEM_ID.DIAMOND);
    const { sourceGoldBar, sourceDiamondBar } = this;
    mgrTip.initCurrencyIconPosition(sourceGoldBar.spriteCoinIcon, sourceDiamondBar.spriteCoinIcon);
    for (const node of this.edges) motions.hide(node);
    this.createScene();
    mgrSound.play(MUSIC);
    mgrGuide.registerGuideNode('PanelMain.buttonBack', this.buttonBack);
    Global.registerListeners(this, {
      MSG_GUIDE_UI_FADE_IN: () => this.fadeInUi(),
      MSG_PLANT_OPERATE_POS: this.placeAnchor,
      MSG_GUIDE_MOVE_GARDEN_CAMERA: () => this.finger.target.position.set(0.5, 0, 0.5),
      MSG_GARDEN_SEED: ({ soil, seedId }) => this.celebrate(soil, soil.sow(seedId)),
      ADV_SHOW_FAIL: giveUp,
    });
    mgrAlertRouter.tryAlertView(MOMENT.feature);
    const isLocked = SOILS.some((id) => !mgrPlant.isSoilUnlocked(id));
    if (isLocked && mgrAdv.checkActive('unlick_soil')) mgrAdv.statisVideoShow('unlick_soil');
  }

  /** On her first visit the player only sees what the lesson shows her, unless there is none. */
  override onUncover() {
    if (!this.isFirstVisit) {
      mgrSound.play(WELCOME[Mathf.random(0, 1)]);
      this.fadeInUi();
      this.entrance = Scripts.add(this.place, new GardenEntrance(this));
      return;
    }
    this.begin();
    mgrGuide.registerGuideNode('PanelGarden.sowButton', this.comGuideSow8);
    mgrGuide.registerGuideNode('PanelGarden.harvestButton', this.comGuideSow8);
    mgrGuide.registerGuideNode('PanelGarden.sow2Button', this.comGuideSow1);
    this.schedule(1, () => mgrGuide.isGuiding() || this.fadeInUi());
  }

  override dispose() {
    // What they have borrowed goes back before the place goes.
    for (const soil of this.allSoils) soil.destroy();
    super.dispose();
  }

  /** From now on the player can do what she likes. */
  begin() {
    this.entrance = undefined;
    Global.sendMsg('MSG_SHOW_SOIL_UPDATE_UI');
  }

  on_click_buttonBack() {
    PanelWarpWithAnim.warp('PanelMain');
    mgrGuide.sendGuideMsg('PanelMain.clickButtonBack');
  }
  on_click_buttonFlowerIllu() {
    Director.openPanel('PanelFlowerIllu');
  }
  on_click_buttonSuit() {
    PanelWarpWithWhite.open('PanelSuit');
  }

  /** Does what the plot asks for. */
  operateSoil(soilId: number) {
    const soil = this.allSoils.find((one) => one.soilId === soilId);
    if (!soil) return;
    mgrGuide.sendGuideMsg('PanelGarden.clickSowButton');
    mgrGuide.sendGuideMsg('PanelGarden.clickHarvestButton');
    mgrGuide.sendGuideMsg('PanelGarden.clickSow2Button');
    Global.sendMsg('MSG_GARDEN_CLICK_SOIL', soilId);
    if (!mgrPlant.isSoilUnlocked(soilId)) return this.offer(soil);

    const { state, bOperate } = mgrPlant.getPlantStateBySoilId(soilId) ?? {};
    if (state === E_PLANT_STATE.empty) {
      const fSow = (seedId: number) => this.celebrate(soil, soil.sow(seedId));
      Director.openPanel('PanelSeedDialog', { fSow, fFailed: giveUp });
    } else if (state === E_PLANT_STATE.wait_one_key_harvest) {
      const ripen = () => this.ripen(soil);
      if (!mgrAdv.watch('one_key_harvest', { index: soilId }, ripen, false)) giveUp();
    } else if (state === E_PLANT_STATE.mature) {
      this.send(soil, () => this.harvest(soil));
    } else if (!bOperate) {
      this.send(soil, () => soil.operate());
    }
  }

  private get isFirstVisit() {
    return !mgrGuide.isFinished(FIRST_VISIT);
  }

  private get edges() {
    const { sourceGoldBar, sourceDiamondBar, compBottom, buttonBack } = this;
    return [sourceGoldBar, sourceDiamondBar, compBottom, buttonBack];
  }

  private createScene() {
    const place = (this.place = this.enterPlace(PlaceView.create(MAP)));
    this.finger = new GardenFinger(this);
    place.scene.add(this.finger.target);
    const follow = Scripts.add(place.camera, new HomeCamera());
    Object.assign(follow, { ...VIEW, target: this.finger.target });
    follow.endRotation.set(PITCH, 0, 0);
    follow.offset.set(0, -0.35, 0);
    follow.setToEnd();

    const { model } = place;
    Scripts.add(model, new Breeze());
    Scripts.add(place, new GardenLand());
    Scripts.add(place, new Birdsong());
    effects.play(AIR, model);
    if (cop_db.new_year === 1) this.linkModelAtBack(LANTERNS, model);
    const placeOf = (name: string) =>
      model.getObjectByName(name)?.getWorldPosition(new Vector3()) ?? new Vector3();
    for (const soilId of SOILS) {
      const at = placeOf(`soil${soilId}`);
      const soil = new Soil(soilId, placeOf(`pz${soilId}`).sub(at), placeOf(`qp${soilId}`).sub(at));
      soil.position.copy(at);
      place.scene.add(soil);
      this.allSoils.push(soil);
    }
    Scripts.add(place, new Bouquet(this.allSoils));
    this.fairies = Scripts.add(place, new GardenFairies());
  }

  private fadeInUi() {
    if (this.isUiHere) return;
    this.isUiHere = true;
    for (const node of this.edges) void motions.enter(node);
  }

  /** The lesson points at nodes that stay with their plots. */
  private placeAnchor({ pos, soilId }: Messages['MSG_PLANT_OPERATE_POS']) {
    const anchors: Record<number, UiNode> = { 1: this.comGuideSow1, 8: this.comGuideSow8 };
    anchors[soilId]?.position.copyFrom(this.resNode.toLocal(this.place.stagePoint(pos)));
  }

  /**
   * The fairy does it when she has come, unless the player leaves or looks at her suits by then. Without
   * a fairy it is done at once.
   */
  private send(soil: Soil, act: () => void) {
    const arrive = () => (PanelWarp.isCovering || !this.visible ? giveUp() : act());
    if (this.fairy) this.fairy.work(soil.position, arrive);
    else arrive();
  }

  /** Its prize must not cover a dialog that the player has opened while the fairy was on her way. */
  private harvest(soil: Soil) {
    if (this.isFocus || mgrGuide.isGuiding()) soil.harvest();
    else giveUp();
  }

  /** What the player has chosen or paid for is done already, and the fairy comes by to see it. */
  private celebrate(soil: Soil, isDone: boolean) {
    if (isDone) this.send(soil, () => soil.welcome());
    else giveUp();
  }

  private offer(soil: Soil) {
    const { soilId } = soil;
    const { isForVideo } = soil.stateUI;
    Director.openPanel(isForVideo ? 'PanelAdUnlockSoilDialog' : 'PanelUnlockSoilDialog', {
      soildId: soilId,
      unlockSuc: (isFree?: boolean) => this.celebrate(soil, soil.unlock(isFree)),
      fFailed: giveUp,
    });
  }

  /** For a video. Without the garden the flower waits until the player comes back. */
  private ripen(soil: Soil) {
    soil.oneKeyharvest();
    if (isNodeVaild(this)) this.send(soil, () => this.harvest(soil));
  }
}

/** Nothing comes of the tap: all plots show their bubbles again. */
const giveUp = () => Global.sendMsg('MSG_GARDEN_CLICK_SOIL', 0);
