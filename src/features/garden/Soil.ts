import { db } from '../../core/db.ts';
import { Global } from '../../core/Global.ts';
import { Mathf } from '../../core/Mathf.ts';
import { Timer } from '../../core/Timer.ts';
import { Tweens } from '../../core/Tweens.ts';
import { Group, Vector3, type Ray } from '../../engine/nodes.ts';
import { Scripts } from '../../engine/Scripts.ts';
import { Sound } from '../../engine/Sound.ts';
import { Model } from '../../render/Model.ts';
import { Breeze } from '../../render/Breeze.ts';
import { effects } from '../../ui/scene/effects.ts';
import { Director } from '../../ui/Director.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { mgrSound, type AnySound } from '../../ui/sound/mgrSound.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import { PanelWarpWithAnim } from '../../ui/curtain/PanelWarpWithAnim.ts';
import { E_PLANT_STATE, mgrPlant } from './mgrPlant.ts';
import { SoilStateUI } from './SoilStateUI.ts';

declare module '../../core/BASE_MSG.ts' {
  interface Messages {
    /** The same seed once more, on the plot where it was harvested. */
    MSG_GARDEN_SEED: { soil: Soil; seedId: number };
    /** During lessons, in each frame: where the bubble of a plot is. */
    MSG_PLANT_OPERATE_POS: { pos: Vector3; soilId: number };
  }
}

interface Tool {
  model: string;
  sound?: AnySound;
  /** It reaches far to one side, and must not leave the picture. */
  isLong?: true;
}

const SOW: Tool = { model: 'bozhong', sound: 'sow' };
/** What each stage needs. */
const CARE: Partial<Record<E_PLANT_STATE, Tool>> = {
  [E_PLANT_STATE.seed]: { model: 'jiaoshui', sound: 'water', isLong: true },
  [E_PLANT_STATE.seedling]: { model: 'shifei', sound: 'sow' },
  [E_PLANT_STATE.bud]: { model: 'e_hy_sun' },
};
const HARVEST_SOUND = 'harvest';
const SPARKLE = 'e_grow_star';
const NOTHING = { state: E_PLANT_STATE.empty, seedId: 0, plantId: 0, bOperate: false };
/** Seconds between two looks at what the manager knows, and for which a tool is there. */
const LOOK = 0.1;
const USE = 1;
/** Metres above the top of the plant, or above the bare plot. */
const ABOVE = 0.5;
/** Seconds in which plants grow in, and bubbles come and go. */
const GROW = 0.3;
const BLINK = 0.15;
/** How much larger than in its file a plant is, for one sees it from afar. */
const SIZE = 1.15;
/** Above the bare plot. */
const BARE = new Vector3(0, 0.2, 0);

const middle = new Vector3();
const tip = new Vector3();

/** One of the eight plots, with whatever grows there, and the bubble that says what it would like. */
export class Soil extends Group {
  static readonly models = [SOW, ...Object.values(CARE)].map(({ model }) => model);
  readonly stateUI = new SoilStateUI();
  private plant?: Model;
  /** The row of the stage that one sees. */
  private plantId = 0;
  /** Where the plant ends, seen from the plot. */
  private readonly top = new Vector3();
  private sign?: Model;
  private tool?: Model;
  private endUse?: Timer;

  /** The sign of the flower's level stands at its corner, and the bubble beside the flower. */
  constructor(
    readonly soilId: number,
    private readonly corner: Vector3,
    private readonly side: Vector3,
  ) {
    super();
    this.stateUI.visible = false;
    this.stateUI.position.copy(BARE);
    this.add(this.stateUI);
    Global.registerListeners(this, {
      MSG_SHOW_SOIL_UPDATE_UI: () => this.showUI(),
      MSG_GARDEN_CLICK_SOIL: (tappedId) => this.onClick(tappedId),
    });
    this.refresh();
    Timer.callLoop(LOOK, () => this.refresh(), this);
    Timer.callLoopFrame(1, () => this.tellLesson(), this);
  }

  /** Of the bubble. All plots share the vector, so it holds until the next one is asked. */
  get middle() {
    return middle.copy(this.position).add(this.stateUI.position);
  }

  /** How far from the plot, in metres, a tap has met it; nothing if that was too far. */
  checkOperate(ray: Ray): number | undefined {
    const { stateUI, position, top } = this;
    if (!stateUI.visible || stateUI.scale.x < 0.5) return undefined;
    const plant = ray.distanceSqToSegment(position, tip.copy(position).add(top));
    const distance = Math.sqrt(Math.min(plant, ray.distanceSqToPoint(this.middle)));
    return distance < stateUI.size / 2 ? distance : undefined;
  }

  /** Pays for the plot, unless it is free. The player has it at once, and her fairy comes later. */
  unlock(free = false): boolean {
    const { soilId } = this;
    if (mgrPlant.isSoilUnlocked(soilId)) mgrTip.showMsgTip('已解锁');
    else mgrPlant.unlockSoil(soilId, undefined, free);
    return mgrPlant.isSoilUnlocked(soilId);
  }

  /** The fairy has come to see what is new here. */
  welcome() {
    effects.play(SPARKLE, this);
    this.growUI();
  }

  /** It grows from now on, while one still sees how it is sown. False if it cannot. */
  sow(seedId: number): boolean {
    if (!mgrPlant.sow(seedId, this.soilId)) return false;
    this.use(SOW);
    // The lesson goes on once there is something to see.
    Timer.callLater(USE + GROW, () => mgrGuide.sendGuideMsg('Soil.sowSuccessful'), this);
    return true;
  }

  /** Whatever the plant needs in this stage. */
  operate() {
    const tool = CARE[this.state.state];
    if (mgrPlant.operate(this.soilId) && tool) this.use(tool);
    else this.growUI();
  }

  /** Cuts the flower, which brings a piece of clothing, or its fairy. */
  harvest() {
    const { state, seedId } = this.state;
    const row = db.get_seed_db(seedId);
    if (state !== E_PLANT_STATE.mature || !row) return this.growUI();
    this.putToolAway();
    mgrSound.play(HARVEST_SOUND);
    effects.play(SPARKLE, this);

    const fairyId = row.fairyID;
    const fSow = () => Global.sendMsg('MSG_GARDEN_SEED', { soil: this, seedId });
    const fCut = () => mgrPlant.harvert(this.soilId);
    const canRise = mgrPlant.getSeedLevel(seedId) < mgrPlant.getMaxLevel(seedId);
    if (canRise && !mgrGuide.isGuiding() && Mathf.random() < row.ratioForFairy) {
      // The flower stands until the player has answered: she may close the game instead.
      const ask = { fairyId, fSow, fCut };
      // On a bad line the player may have turned back.
      PanelWarpWithAnim.open('PanelFairyGotDialog', ask, (isOpen) => isOpen || this.growUI());
    } else {
      fCut();
      this.refresh();
      Director.openPanel('PanelGardenPartExtract', { fairyId, seedId, fSow });
    }
  }

  /** For a video it is in flower at once, also if the garden has closed. The next look shows it. */
  oneKeyharvest() {
    mgrPlant.oneKeyHarvest(this.soilId);
  }

  growUI() {
    if (!this.tool) this.scaleUI(1, Tweens.OPTION.BACK_OUT);
  }

  /** What it has borrowed goes back. */
  override destroy() {
    if (this.destroyed) return;
    this.putToolAway();
    for (const model of [this.plant, this.sign]) if (model) Global.poolManager.put(model);
    super.destroy();
  }

  private get state() {
    return mgrPlant.getPlantStateBySoilId(this.soilId) ?? NOTHING;
  }

  /** The hand of a lesson may point here. */
  private tellLesson() {
    const { soilId, middle: pos } = this;
    if (mgrGuide.isGuiding()) Global.sendMsg('MSG_PLANT_OPERATE_POS', { pos, soilId });
  }

  /** The bubble of the tapped plot goes, and all others come back. */
  private onClick(tappedId: number) {
    if (tappedId !== this.soilId) this.growUI();
    else if (this.state.bOperate) this.nod();
    else this.scaleUI(0);
  }

  /** The plant has had its care, and can only say that it has noticed the tap. */
  private nod() {
    const tween = Tweens.tween(this.stateUI.scale).to(BLINK, { x: 1.3, y: 1.3, z: 1.3 });
    tween.to(GROW, { x: 1, y: 1, z: 1 }, Tweens.OPTION.BACK_OUT).start();
  }

  /** The bubbles of all plots appear one after the other, as they lie. */
  private showUI() {
    if (this.stateUI.visible) return;
    this.stateUI.visible = true;
    this.stateUI.scale.setScalar(0);
    Timer.callLater(this.soilId * BLINK * 0.3, () => this.growUI(), this);
  }

  private scaleUI(size: number, option?: object) {
    const { scale } = this.stateUI;
    Tweens.tween(scale).to(BLINK, { x: size, y: size, z: size }, option).start();
  }

  private refresh() {
    const { state, plantId, seedId } = this.state;
    const isWaiting = state === E_PLANT_STATE.wait_one_key_harvest && this.plant;
    // A tool works on the plant that one sees, and that stays until the next stage really begins.
    if (plantId !== this.plantId && !this.tool && !isWaiting) this.show(plantId, seedId);
    this.stateUI.update(this.soilId);
  }

  private show(plantId: number, seedId: number) {
    const { plant, sign, stateUI } = this;
    if (plant) Global.poolManager.put(plant);
    this.plant = undefined;
    this.plantId = plantId;
    // What has just been sown is heard already.
    if (plant && plantId) void Sound.play('grow');
    if (plantId) return this.growPlant(plantId, mgrPlant.getSeedLevel(seedId));

    if (sign) Global.poolManager.put(sign);
    this.sign = undefined;
    stateUI.position.copy(BARE);
    this.top.set(0, 0, 0);
    this.growUI();
  }

  private growPlant(plantId: number, level: number) {
    const modelId = db.get_plant_db(plantId)?.[`model${level as 1}Id`];
    const plant = (this.plant = Global.poolManager.get(Model, modelId));
    this.add(plant);
    plant.safeCall(() => {
      const top = plant.getObjectByName('operate_pos');
      if (top) this.worldToLocal(top.getWorldPosition(this.top)).multiplyScalar(SIZE);
      this.stateUI.position.copy(this.side);
      this.scaleUI(0);
      if (!Scripts.find(plant, Breeze)) Scripts.add(plant, new Breeze());
      plant.scale.setScalar(0);
      Tweens.tween(plant.scale)
        .to(GROW, { x: SIZE, y: SIZE, z: SIZE }, Tweens.OPTION.BACK_OUT)
        .call(() => this.growUI())
        .start();
    });
    if (this.sign) return;
    this.sign = Global.poolManager.get(Model, `pz${level}`);
    this.add(this.sign);
    this.sign.position.copy(this.corner);
  }

  private use({ model, sound, isLong }: Tool) {
    this.putToolAway();
    this.scaleUI(0);
    const tool = (this.tool = Global.poolManager.get(Model, model));
    tool.position.copy(this.top).y += ABOVE;
    if (isLong && this.position.x > 0) tool.angles.y = 180;
    this.add(tool);
    if (sound) mgrSound.play(sound);
    this.endUse = Timer.callLater(USE, () => this.finish(), this);
  }

  private finish() {
    this.putToolAway();
    this.refresh();
    this.growUI();
  }

  private putToolAway() {
    this.endUse?.stop();
    if (this.tool) Global.poolManager.put(this.tool);
    this.tool = undefined;
  }
}
