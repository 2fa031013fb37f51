import { mgrAdv } from '../../host/mgrAdv.ts';
import { BASE_ACTION_ID } from '../../core/BASE_ACTION_ID.ts';
import type { Id } from '../../core/BASE_MSG.ts';
import { cop_db } from '../../core/cop_db.ts';
import { db } from '../../core/db.ts';
import { Logger } from '../../core/Logger.ts';
import { Manager } from '../../core/Manager.ts';
import { Mathf } from '../../core/Mathf.ts';
import { mgrGameResVersion } from '../../core/mgrGameResVersion.ts';
import { Timer } from '../../core/Timer.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';

export enum E_PLANT_STATE {
  empty,
  seed,
  seedling,
  bud,
  /** In flower. It waits until the player harvests it. */
  mature,
  /** Before a stage begins, a video may bring the flower at once. */
  wait_one_key_harvest,
}

/** As the console calls the stages, from the seed on. */
const STAGES = ['种子', '苗', '花骨朵'];
/** Seconds that the player has to ask for a video that brings the flower at once. */
const WAIT_ONKEY_HARVEST_DURATION = 3;
/** Seconds for which the same seeds are given for a video, and how many. */
const OFFER = 120;
const OFFERED = 3;
/** Seconds after which a look at the garden is saved again. */
const WHILE = 10;

const emptyPlot = () => ({
  state: E_PLANT_STATE.empty,
  /** When the stage began. Care moves it back. */
  startTime: 0,
  seedId: 0,
  /** It had its care in this stage. */
  bOperate: false,
  /** The row of this stage. */
  plantId: 0,
  /** The stage lasts so many seconds. */
  duration: 0,
  /** The stage itself, also while a video is offered before it. */
  backState: { state: -1, duration: 0 },
});
export type PlantState = ReturnType<typeof emptyPlot>;

/** What grows in the garden. No timer runs here: a plant catches up when the player looks at it. */
export class mgrPlant extends Manager {
  protected static override saved = this.fresh();
  private static curAdSeedIds: number[] = [];
  private static lastAdSeedTime = 0;

  static override fresh() {
    return {
      unlockedSoilIds: [] as number[],
      plantState: {} as Record<Id, PlantState>,
      seedLevels: {} as Record<Id, number>,
      /** One for each harvest. */
      unlockedSeedFlowers: [] as number[],
      /** For these the player has watched a video. */
      unlockedSeedIds: [] as number[],
      /** When the player last looked at a plant. */
      lookedAt: 0,
    };
  }

  static override loadRecord() {
    super.loadRecord();
    const { plantState } = this.saved;
    for (const soilId of Object.keys(db.get_soil_block_db_map())) {
      plantState[soilId] = { ...emptyPlot(), ...plantState[soilId] };
    }
  }

  static isSoilUnlocked(soilId: Id): boolean {
    const row = db.get_soil_block_db(soilId);
    if (!row) return false;
    return row.unlockItemAmount === 0 || this.saved.unlockedSoilIds.includes(row.id);
  }

  /** Pays for a plot, unless it is free. From the callback on the player has it. */
  static unlockSoil(soilId: Id, callback?: (isUnlocked: boolean) => void, free = false) {
    const row = db.get_soil_block_db(soilId);
    if (!row) return callback?.(false);
    const { unlockItemId, unlockItemAmount } = row;
    if (!free && BaseFacade.mItem.getItemAmount(unlockItemId) < unlockItemAmount) {
      mgrTip.alertNotEnough(unlockItemId, true);
      return callback?.(false);
    }
    if (!this.isSoilUnlocked(soilId)) {
      if (!free) BaseFacade.mItem.subItem(unlockItemId, unlockItemAmount, '解锁地块');
      this.saved.unlockedSoilIds.push(row.id);
      this.saveRecord();
    }
    callback?.(true);
  }

  /** The plant as it is by now. It stays the same object, and only this class changes it. */
  static getPlantStateBySoilId(soilId: Id): PlantState | undefined {
    this.keepPace();
    const plant = this.saved.plantState[soilId];
    while (plant && isGrowing(plant) && Timer.time - plant.startTime >= plant.duration) {
      // Not from now on: the player may have been away for days.
      const startTime = plant.startTime + plant.duration;
      if (plant.state === E_PLANT_STATE.wait_one_key_harvest) {
        Object.assign(plant, plant.backState, { startTime });
        Logger.log(`从一键收获切换到：${STAGES[plant.state - 1]}`);
      } else {
        this.enterStage(plant, plant.state + 1, startTime);
        this.offerFlower(plant, soilId);
      }
      this.saveRecord();
    }
    return plant;
  }

  /** The caller has made sure that there is a seed in the bag. */
  static sow(seedId: number, soilId: Id): boolean {
    const plant = this.getPlantStateBySoilId(soilId);
    if (plant?.state !== E_PLANT_STATE.empty || !this.isSoilUnlocked(soilId)) return false;
    if (!db.get_seed_db(seedId)) return false;

    BaseFacade.mItem.subItem(seedId, 1, '种花');
    plant.seedId = seedId;
    // In the lesson nobody has to wait for her first flower.
    const { seed, mature } = E_PLANT_STATE;
    this.enterStage(plant, mgrGuide.isGuiding() ? mature : seed, Timer.time);
    this.offerFlower(plant, soilId);
    this.saveRecord();
    return true;
  }

  /**
   * Water, food or sun, once a stage: it is over sooner, but never before now. False if there is nothing
   * to care for.
   */
  static operate(soilId: Id): boolean | undefined {
    const plant = this.getPlantStateBySoilId(soilId);
    if (!plant || plant.bOperate) return undefined;
    if (!isGrowing(plant) || plant.state === E_PLANT_STATE.wait_one_key_harvest) return false;

    const saved = db.get_plant_db(plant.plantId)?.operatinReduceTime ?? 0;
    const remaining = plant.startTime + plant.duration - Timer.time;
    plant.bOperate = true;
    plant.startTime -= Mathf.clamp(saved, 0, remaining);
    this.saveRecord();
    return true;
  }

  /** Empties the plot. What the flower brings is up to the caller. */
  static harvert(soilId: Id) {
    const plant = this.getPlantStateBySoilId(soilId);
    if (plant?.state !== E_PLANT_STATE.mature) return;

    const { seedId, backState } = plant;
    this.saved.unlockedSeedFlowers.push(seedId);
    Object.assign(plant, emptyPlot(), { backState });
    this.saveRecord();
    BaseFacade.mGoal.commit(BASE_ACTION_ID.PLANT_COUNT);
    BaseFacade.mGoal.commit(BASE_ACTION_ID.PLANT_FLOWER_COUNT, 1, seedId);
  }

  /** Brings the flower at once. The plot may have been emptied while the video ran. */
  static oneKeyHarvest(soilId: Id) {
    const plant = this.getPlantStateBySoilId(soilId);
    if (!plant || !isGrowing(plant)) return;
    this.enterStage(plant, E_PLANT_STATE.mature, plant.startTime);
    Logger.log('从一键收获切换到：成熟');
    this.saveRecord();
  }

  static isSeedUnlocked(seedId: Id): boolean {
    if (cop_db.b_defaultUnlock === 1) return true;
    const row = db.get_seed_db(seedId);
    if (!row?.bNeedAdUnlock) return row !== undefined;
    // Where no videos are shown, nobody could ever open it.
    return mgrAdv.isNeverOffered('unlock_seed') || this.isInUnlockedSeeds(seedId);
  }

  static unlockSeed(seedId: number) {
    if (this.isSeedUnlocked(seedId)) return;
    this.saved.unlockedSeedIds.push(seedId);
    this.saveRecord();
  }

  static isSeedResOpened(seedId: Id): boolean {
    const row = db.get_seed_db(seedId);
    return row !== undefined && mgrGameResVersion.isGameResOpened(row.gameResVersion);
  }

  /** Three seeds that the player may have for a video. After two minutes it is the turn of others. */
  static getAdSeedIds(): number[] {
    if (!mgrAdv.checkActive('free_seed', true)) return [];
    // The player may also have set the clock back.
    if (Math.abs(Timer.time - this.lastAdSeedTime) > OFFER) {
      const seeds = Object.values(db.get_seed_db_map()).map(({ id }) => id);
      const unlocked = seeds.filter((id) => this.isSeedUnlocked(id));
      const count = Math.min(OFFERED, unlocked.length);
      const draw = () => unlocked.splice(Mathf.random(0, unlocked.length - 1), 1);
      this.curAdSeedIds = Array.from({ length: count }, draw).flat();
      this.lastAdSeedTime = Timer.time;
    }
    return this.curAdSeedIds;
  }

  static getSeedLevel(seedId: Id): number {
    return (this.saved.seedLevels[seedId] ||= 1);
  }

  static getMaxLevel(seedId: Id): number {
    const rows = Object.values(db.get_seed_level_up_db_map());
    const levels = rows.filter((row) => row.seedId === Number(seedId)).map(({ level }) => level);
    return Math.max(0, ...levels);
  }

  static getNextLevel(seedId: Id): number {
    return Math.min(this.getSeedLevel(seedId) + 1, this.getMaxLevel(seedId));
  }

  /** Pays for the next level, unless it is free. False if there is none, or the player cannot pay. */
  static levelUpSeed(seedId: Id, free = false): boolean {
    const level = this.getSeedLevel(seedId);
    const row = this.getLevelData(seedId, level);
    // The player may have tapped twice.
    if (!row || level >= this.getMaxLevel(seedId)) return false;
    const { consumeItemId, consumeItemAmount } = row;
    if (!free && !BaseFacade.mItem.subItem(consumeItemId, consumeItemAmount, '升级花')) {
      mgrTip.alertNotEnough(consumeItemId, true);
      return false;
    }
    const next = (this.saved.seedLevels[seedId] = level + 1);
    this.saveRecord();
    BaseFacade.mGoal.commit(BASE_ACTION_ID.UPGRADE_ANY_FLOWER2LEVEL, next, '', 2);
    BaseFacade.mGoal.commit(BASE_ACTION_ID.UPGRADE_SPECIAL_FLOWER2LEVEL, next, seedId, 2);
    return true;
  }

  /** What a flower of this level looks like, and what the next level costs. */
  static getLevelData(seedId: Id, level: number) {
    const rows = Object.values(db.get_seed_level_up_db_map());
    return rows.find((row) => row.seedId === Number(seedId) && row.level === level);
  }

  static getPlantData(seedId: Id, stageIndex: number) {
    const rows = Object.values(db.get_plant_db_map());
    return rows.find((row) => row.seedId === Number(seedId) && row.stageIndex === stageIndex);
  }

  /** Whether the player has ever harvested it. */
  static isSeedFlowerUnlocked(seedId: Id): boolean {
    return this.saved.unlockedSeedFlowers.includes(Number(seedId));
  }

  private static isInUnlockedSeeds(seedId: Id) {
    return this.saved.unlockedSeedIds.includes(Number(seedId));
  }

  /** If the device's clock was set back, plants go on where they were when the player last saw them. */
  private static keepPace() {
    const { saved } = this;
    const passed = Timer.time - saved.lookedAt;
    saved.lookedAt = Timer.time;
    if (passed >= 0 && passed < WHILE) return;
    for (const plant of Object.values(saved.plantState)) {
      if (passed < 0 && isGrowing(plant)) plant.startTime += passed;
    }
    this.saveRecord();
  }

  private static enterStage(plant: PlantState, state: E_PLANT_STATE, startTime: number) {
    const row = this.getPlantData(plant.seedId, state);
    const duration = row?.originDuration ?? 0;
    const backState = { state, duration };
    const stage = { state, startTime, duration, backState, plantId: row?.id ?? 0, bOperate: false };
    Object.assign(plant, stage);
  }

  /** Before a stage begins, luck may offer the flower for a video. The stage then begins later. */
  private static offerFlower(plant: PlantState, soilId: Id) {
    if (plant.state === E_PLANT_STATE.mature || mgrGuide.isGuiding()) return;
    // Each stage has luck of its own.
    if (!mgrAdv.checkActive('one_key_harvest', false, `${soilId} ${plant.startTime}`)) return;
    plant.state = E_PLANT_STATE.wait_one_key_harvest;
    plant.duration = WAIT_ONKEY_HARVEST_DURATION;
  }
}

const isGrowing = ({ state }: PlantState) =>
  state !== E_PLANT_STATE.empty && state !== E_PLANT_STATE.mature;
