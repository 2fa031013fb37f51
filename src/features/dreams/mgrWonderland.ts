import type { Id } from '../../core/BASE_MSG.ts';
import { cop_db } from '../../core/cop_db.ts';
import { db } from '../../core/db.ts';
import { Logger } from '../../core/Logger.ts';
import { Manager } from '../../core/Manager.ts';
import type { WonderlandeLevelRow } from '../../core/tables/play.ts';
import { Timer } from '../../core/Timer.ts';
import { Tools } from '../../core/Tools.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { mgrRole } from '../../people/heroine/mgrRole.ts';

/** The heroine whose pieces lie on the road. */
export const SLEEPWALKER = 11;
/** Walks of each day, and those that a video brings when they are used up. */
const WALKS = 4;
const WALKS_FOR_VIDEO = 3;

interface RoleState {
  roleId: number;
  unlock: boolean;
  /** The colour of the flowers that do the heroine good, from 1 to 6. */
  color: number;
}

export interface Level {
  levelId: number;
  levelName: string;
  unlock: boolean;
  levelIconUrl: string;
  rewardCoinCount: number;
  /** How tall the heroine must be at its end. */
  needScale: number;
}

/** What the player has reached on the road of dreams: stretches, heroines, and the walks of a day. */
export class mgrWonderland extends Manager {
  protected static override saved = this.fresh();
  static lastSelectLevelType = 1;
  static lastSelectLevelIndex = 0;
  /** The heroine who stands at the foot of the road. */
  static playRoleId = 0;
  private static bInit = false;

  static override fresh() {
    return {
      roleStates: {} as Record<Id, RoleState>,
      /** By the road, from 1 to 3. */
      levelMap: {} as Record<Id, Level[]>,
      levelProgress: { 1: { index: 0 }, 2: { index: 0 }, 3: { index: 0 } },
      curlevelMapData: {} as Partial<Level>,
      levelTimeData: { lastPlayTime: 0, playCount: WALKS },
    };
  }

  static override loadRecord() {
    super.loadRecord();
    this.playRoleId = mgrRole.getNatalRoleId();
    this.bInit = false;
    if (cop_db.b_defaultUnlock === 1) this.unlockAllLevel();
  }

  /** Rows that came after the record was made join it, and what is unlocked stays so. */
  static init() {
    if (this.bInit) return;
    this.bInit = true;
    this.checkRole();
    this.checkLevel();
    this.saveRecord();
  }

  /** All heroines may walk. The roads open stretch by stretch as ever. */
  static unlockAllLevel() {
    for (const { id, roleColor } of roles()) {
      this.saved.roleStates[id] = { roleId: id, unlock: true, color: roleColor };
    }
  }

  static getRoleState(roleId: number = this.playRoleId): RoleState | undefined {
    this.init();
    return this.saved.roleStates[roleId];
  }

  static unlockRole(roleId: number) {
    const state = this.getRoleState(roleId);
    if (!state) return;
    state.unlock = true;
    this.saveRecord();
  }

  static getLevelMapData(type: number): Level[] | undefined {
    this.init();
    const levels = this.saved.levelMap[type];
    if (!levels) Logger.error('获取关卡数据为空');
    return levels;
  }

  static getLevelData(type: number, index: number): Level | undefined {
    const level = this.getLevelMapData(type)?.[index];
    if (!level) Logger.log('获取关卡数据为空');
    return level;
  }

  /** @public */
  static isUnlockLevle(type: number, index: number) {
    return this.getLevelData(type, index)?.unlock ?? false;
  }

  /** A heroine who has come to the end of a stretch, tall or small, may go on to the next one. */
  static unLockLevel() {
    const next = this.getLevelMapData(this.lastSelectLevelType)?.[this.lastSelectLevelIndex + 1];
    if (!next) return Logger.log('该类型关卡通关完成');
    next.unlock = true;
    Logger.log(`解锁当前关卡id为：${next.levelId}`);
    this.saveRecord();
  }

  static setCurLevelMapData(level: Level) {
    this.saved.curlevelMapData = { ...level };
    this.saveRecord();
  }

  /** The stretch that was chosen last, or the first of all. */
  static getCurLevelMapData(): Level | undefined {
    const { curlevelMapData: chosen } = this.saved;
    return chosen.levelId ? (chosen as Level) : this.getLevelData(1, 0);
  }

  /** How many walks are left today. */
  static getPlayGameCount(): number {
    if (Tools.hasDayBegun(this.saved.levelTimeData.lastPlayTime)) {
      this.saved.levelTimeData = { lastPlayTime: 0, playCount: WALKS };
    }
    this.saveRecord();
    return this.saved.levelTimeData.playCount;
  }

  static playWonderlandGame() {
    this.setWalks(this.getPlayGameCount() - 1);
  }

  /** The road has not opened. */
  static giveWalkBack() {
    this.setWalks(this.getPlayGameCount() + 1);
  }

  /** The player has watched a video for more. */
  static setPlayGameCount() {
    this.setWalks(this.getPlayGameCount() + WALKS_FOR_VIDEO);
  }

  /** Pieces of the sleepwalker that the player has, and how many there are. */
  static getCurRewardProgerss(): [owned: number, all: number] {
    return countOwned(db.get_role_db(SLEEPWALKER)?.fragments);
  }

  /** The same for the clothes that one finds on the road afterwards. */
  static getCurSuidRewardProgerss(): [owned: number, all: number] {
    return countOwned(db.get_wonderlande_role_config_db(1)?.rewardItems);
  }

  static getAllWonderlandRoleIds(): number[] {
    return roles().map(({ id }) => id);
  }

  private static setWalks(playCount: number) {
    this.saved.levelTimeData = { lastPlayTime: Timer.time, playCount };
    this.saveRecord();
  }

  private static checkRole() {
    for (const { id, defaultUnlock, roleColor } of roles()) {
      this.saved.roleStates[id] ??= { roleId: id, unlock: defaultUnlock === 1, color: roleColor };
    }
  }

  private static checkLevel() {
    const known = Object.values(this.saved.levelMap).flat();
    const unlocked = new Set(known.flatMap(({ levelId, unlock }) => (unlock ? levelId : [])));
    this.saved.levelMap = {};
    for (const row of Object.values(db.get_wonderlande_level_db_map())) {
      (this.saved.levelMap[row.type] ??= []).push(levelOf(row, unlocked.has(row.levelId)));
    }
    Logger.log('初始化梦游仙境关卡数据');
  }
}

const roles = () => Object.values(db.get_wonderlande_role_db_map());

function countOwned(itemIds: number[] = []): [number, number] {
  return [itemIds.filter((id) => BaseFacade.mItem.isOwned(id)).length, itemIds.length];
}

function levelOf(row: WonderlandeLevelRow, isReached: boolean): Level {
  const { levelId, levelName, levelIconUrl, rewardCoinCount, needScale, defaultUnlock } = row;
  const unlock = isReached || defaultUnlock === 1;
  return { levelId, levelName, unlock, levelIconUrl, rewardCoinCount, needScale };
}
