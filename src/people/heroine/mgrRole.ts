import { BASE_ACTION_ID } from '../../core/BASE_ACTION_ID.ts';
import type { Id } from '../../core/BASE_MSG.ts';
import { cop_db } from '../../core/cop_db.ts';
import { db } from '../../core/db.ts';
import { Global } from '../../core/Global.ts';
import { Manager } from '../../core/Manager.ts';
import { mgrGameResVersion } from '../../core/mgrGameResVersion.ts';
import { Tools } from '../../core/Tools.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { FormulaBook } from '../FormulaBook.ts';
import { mgrPart } from './mgrPart.ts';
import { isOwnClothing, ownClothes } from './ownClothes.ts';

declare module '../../core/Services.ts' {
  interface Services {
    mgrRole: typeof mgrRole;
  }
}

/** Where one finds the heroines who come when their lake is watered. */
const LAKE = 9;
/** The heroine who comes whenever no other one can. */
const FIRST = 1;
/** The version of clothes that no heroine may wear. */
const NEVER = 999;

/** Which heroines the player has, which of them is hers now, and who comes out of the lake. */
export class mgrRole extends Manager {
  protected static override saved = this.fresh();
  private static readonly formulas = new FormulaBook(
    () => this.lakeRows(),
    () => ({ ids: this.saved.seniorNatalRoleIds, formulas: this.saved.seniorFormulas }),
    (roleId) => this.seniorRoleIsHave(roleId),
  );

  static override fresh() {
    return {
      unlockedRoleIds: [] as number[],
      /** The player's heroine; 0 until she has chosen one. */
      natalRoleId: 0,
      seniorNatalRoleIds: [] as number[],
      /** How many parts of each heroine's formula the player has learnt. Records have always had `colorIds`. */
      seniorFormulas: {} as Record<Id, { unlockCount: number; colorIds: number[] }>,
    };
  }

  static override onLoad() {
    super.onLoad();
    Global.registerListeners(this, {
      ITEM_CHANGE({ itemId }) {
        if (itemId in db.get_fragment_db_map()) mgrRole.welcomeWhole();
      },
    });
  }

  /** An older record may hold all pieces of a heroine who has not come yet. */
  static override onStart() {
    this.welcomeWhole();
  }

  static getNatalRoleId() {
    return this.saved.natalRoleId;
  }

  /** Makes a heroine the player's own. She begins in her own clothes. */
  static setNatalRoleId(roleId: number) {
    this.saved.natalRoleId = roleId;
    this.unlockRoleById(roleId);
    BaseFacade.mGoal.commit(BASE_ACTION_ID.SWITCH_ROLE);
    mgrPart.setLastClothes([]);
    this.saveRecord();
  }

  /** Adds a heroine, who brings her clothes along. */
  static unlockRoleById(roleId: number) {
    if (!this.seniorRoleIsHave(roleId)) {
      this.saved.unlockedRoleIds.push(roleId);
      for (const partId of db.get_role_db(roleId)?.partIds ?? []) {
        BaseFacade.mItem.addItem(partId, 1, '解锁角色');
      }
    }
    this.saveRecord();
  }

  static isRoleUnlocked(roleId: number) {
    if (cop_db.b_defaultUnlock === 1) return true;
    // The first choice is free.
    if (!this.saved.natalRoleId && this.isBaseRole(roleId)) return true;
    return this.isGameResVersionOpened(roleId) && this.seniorRoleIsHave(roleId);
  }

  static isBaseRole(roleId: number) {
    return Boolean(db.get_role_db(roleId)?.bPrimary);
  }

  static isGameResVersionOpened(roleId: number) {
    const row = db.get_role_db(roleId);
    return row !== undefined && mgrGameResVersion.isGameResOpened(row.gameResVersion);
  }

  static getRandomRoleId(): number {
    const roles = Object.values(db.get_role_db_map());
    const open = roles.map(({ id }) => id).filter((id) => this.isGameResVersionOpened(id));
    return Tools.randomOne(open) ?? FIRST;
  }

  static getRoleDefaultPartIds(roleId: Id): number[] {
    return ownClothes(roleId);
  }

  static isRoleDefaultPartIds(roleId: Id, partId: number) {
    return this.getRoleDefaultPartIds(roleId).includes(partId);
  }

  static isDefaultPartIds(partId: number) {
    return isOwnClothing(partId);
  }

  /** Whether a heroine may wear a part: no other one may wear her own clothes. */
  static isPartCanUse(roleId: Id, partId: number) {
    if (this.isRoleDefaultPartIds(roleId, partId)) return true;
    return !this.isDefaultPartIds(partId) && db.get_part_db(partId)?.gameResVersion !== NEVER;
  }

  /**
   * The heroine who comes out of the lake, after the player has watered it in this order of colours. A formula may
   * be shorter than the order. If the order is no heroine's formula, one comes who has always been there.
   */
  static randomNatalRole(order: number[]): number {
    const isHers = (roleId: number) =>
      this.getSeniorRoleFormula(roleId).every((color, i) => color === order[i]);
    const others = Object.values(db.get_role_db_map()).filter(
      ({ gameResVersion, routerId }) => gameResVersion === 0 && routerId === LAKE,
    );
    const roleId = this.getAllRoleIds().find(isHers) ?? Tools.randomOne(others)?.id ?? FIRST;
    BaseFacade.mGoal.commit(BASE_ACTION_ID.ROLE_TEST_SPECIAL_ROLE, 1, roleId, 1);
    BaseFacade.mGoal.commit(BASE_ACTION_ID.ROLE_TEST);
    return roleId;
  }

  /** All heroines who may come out of the lake. */
  static getAllRoleIds(): number[] {
    return this.lakeRows().map(({ id }) => id);
  }

  /** Whether the player has all heroines who may come out of the lake. */
  static isLakeEmpty(): boolean {
    return this.getAllRoleIds().every((roleId) => this.seniorRoleIsHave(roleId));
  }

  /** @public The newest heroine of the lake; 0 if all have always been there. */
  static getCurSeniorRoleId(): number {
    return this.formulas.newest;
  }

  /** The newest heroine of the lake whom the player does not have, or 0. */
  static getCurSeniorRoleIdAndUnlock(): number {
    return this.formulas.newestMissing;
  }

  static seniorRoleIsHave(roleId: number) {
    return this.saved.unlockedRoleIds.includes(roleId);
  }

  /** Without a role it is the newest one's. */
  static addSeniorProgress(roleId = 0) {
    this.formulas.learn(roleId);
    this.saveRecord();
  }

  /** From 3 on one sees the formula. */
  static getSeniorRoleProgress(roleId: number): number {
    return this.formulas.progressOf(roleId);
  }

  static getSeniorRoleFormula(roleId: number): number[] {
    return db.get_role_db(roleId)?.passWord ?? [];
  }

  /** From the newest to the oldest, without those who have always been there. */
  static getSeniorRoleIds() {
    return this.formulas.ids;
  }

  /** A heroine of whom the player has all pieces is hers, wherever the last one came from. */
  private static welcomeWhole() {
    for (const { id, fragments } of Object.values(db.get_role_db_map())) {
      if (!fragments.length || this.seniorRoleIsHave(id)) continue;
      if (fragments.every((piece) => BaseFacade.mItem.isOwned(piece))) this.unlockRoleById(id);
    }
  }

  private static lakeRows() {
    return Object.values(db.get_role_db_map()).filter(
      ({ id, routerId }) => routerId === LAKE && this.isGameResVersionOpened(id),
    );
  }
}
