import { BASE_ACTION_ID } from '../../core/BASE_ACTION_ID.ts';
import type { Id } from '../../core/BASE_MSG.ts';
import { cop_db } from '../../core/cop_db.ts';
import { db } from '../../core/db.ts';
import { Manager } from '../../core/Manager.ts';
import { Mathf } from '../../core/Mathf.ts';
import { mgrGameResVersion } from '../../core/mgrGameResVersion.ts';
import { Tools } from '../../core/Tools.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { FormulaBook } from '../FormulaBook.ts';

/** Where one finds the fairies who come when they hear their colours. */
const TEST = 10;
/** The fairy who comes to a player's first test, and whenever no other one can. */
const FIRST = 1;

/** Which fairies the player has, which of them is her companion, and who comes to five colours. */
export class mgrFairy extends Manager {
  protected static override saved = this.fresh();
  private static readonly formulas = new FormulaBook(
    () => testFairies(),
    () => ({ ids: this.saved.seniorNatalFairyIds, formulas: this.saved.seniorFormulas }),
    (fairyId) => this.isFairyUnlocked(fairyId),
  );

  static override fresh() {
    return {
      unlockedFairyIds: [] as number[],
      /** The player's companion; 0 until there is one. */
      natalFairyId: 0,
      seniorNatalFairyIds: [] as number[],
      /** The fairy whom the last test has shown. */
      candidateFairyId: 0,
      allExtractedFairyIds: [] as number[],
      allNatalFairyIds: [] as number[],
      /** The fairy whom the player helps to purify; 0 or null until the game asks for one. */
      curPurifyFairyId: 0 as number | null,
      /** How many parts of each fairy's formula the player has learnt. Records have always had `colorIds`. */
      seniorFormulas: {} as Record<Id, { unlockCount: number; colorIds: number[] }>,
    };
  }

  /** The player's companion, or 0. */
  static getNatalFairy(): number {
    return this.saved.natalFairyId || (cop_db.b_defaultUnlock === 1 ? FIRST : 0);
  }

  static setNatalFairy(fairyId: number) {
    const { allNatalFairyIds } = this.saved;
    this.saved.natalFairyId = fairyId;
    addOnce(allNatalFairyIds, fairyId);
    BaseFacade.mGoal.commit(BASE_ACTION_ID.NATAL_FAIRY_COUNT, allNatalFairyIds.length, '', 1);
    this.saveRecord();
  }

  static unlockFairyById(fairyId?: number | null) {
    if (!fairyId || fairyId < 0) return;
    BaseFacade.mGoal.commit(BASE_ACTION_ID.UNLOCK_FAIRY, 1, fairyId, 1);
    if (this.isFairyUnlocked(fairyId)) return;
    this.saved.unlockedFairyIds.push(fairyId);
    this.saveRecord();
  }

  static isFairyUnlocked(fairyId: Id) {
    return cop_db.b_defaultUnlock === 1 || this.saved.unlockedFairyIds.includes(Number(fairyId));
  }

  static getUnlockedFairyNum() {
    return this.saved.unlockedFairyIds.length;
  }

  static getMaxUnlockedFairyNum() {
    return allFairies().length;
  }

  /** The fairy who comes when the player names these five colours. If they belong to none, luck decides. */
  static randomNatalFairy(colorIds: number[]): number {
    if (!this.getNatalFairy()) return FIRST;
    const called = testFairies().find(({ passWord }) => isSame(passWord, colorIds));
    const fairyId = called?.id ?? drawByWeight();
    BaseFacade.mGoal.commit(BASE_ACTION_ID.FAIRY_TEST);
    BaseFacade.mGoal.commit(BASE_ACTION_ID.FAIRY_TEST_SPECIAL_FAIRY, 1, fairyId, 1);
    return fairyId;
  }

  /** Whether the player has all fairies who may answer five colours. */
  static isEveryoneAwake(): boolean {
    const drawn = luckyFairies().filter(({ randomWeight }) => randomWeight > 0);
    return [...drawn, ...testFairies()].every(({ id }) => this.isFairyUnlocked(id));
  }

  static setCandidateNatalFairy(fairyId: number) {
    this.saved.candidateFairyId = fairyId;
    addOnce(this.saved.allExtractedFairyIds, fairyId);
    this.saveRecord();
  }

  /** Up to two fairies who help in the garden. One always stays at home, beside the companion. */
  static random2OtherFairy(): number[] {
    const { unlockedFairyIds, natalFairyId } = this.saved;
    const others = unlockedFairyIds.filter((id) => id > 0 && id !== natalFairyId);
    const count = Mathf.clamp(unlockedFairyIds.length - 2, 0, 2);
    const draw = () => others.splice(Mathf.random(0, others.length - 1), 1);
    return Array.from({ length: count }, draw).flat();
  }

  /** All who come to five colours of their own, from the newest to the oldest. */
  static getSeniorFairyIds(): number[] {
    return this.formulas.ids;
  }

  /** @public The newest fairy of the test; 0 if all have always been there. */
  static getCurSeniorFairyId(): number {
    return this.formulas.newest;
  }

  /** The newest whom the player does not have. */
  static getCurSeniorFairyIdAndUnLock(): number {
    return this.formulas.newestMissing;
  }

  /** Without a fairy it is the newest one's. */
  static addSeniorProgress(fairyId = 0) {
    this.formulas.learn(fairyId);
    this.saveRecord();
  }

  /** From 3 on one sees the formula. */
  static getSeniorFairyProgress(fairyId: number): number {
    return this.formulas.progressOf(fairyId);
  }

  /** @public */
  static getSeniorFairyFormula(fairyId: number): number[] {
    return db.get_fairy_tale_db(fairyId)?.passWord ?? [];
  }

  static isGameResVersionOpened(fairyId: number) {
    const row = db.get_fairy_tale_db(fairyId);
    return row !== undefined && mgrGameResVersion.isGameResOpened(row.gameResVersion);
  }

  /** The fairy of the purifying game. She is the same until a round is won. */
  static getPurifyFairyId(): number {
    const { saved } = this;
    if (!saved.curPurifyFairyId) {
      saved.curPurifyFairyId = Tools.randomOne(allFairies().filter(isOpen))?.id ?? FIRST;
      this.saveRecord();
    }
    return saved.curPurifyFairyId;
  }

  static maskPurify() {
    this.saved.curPurifyFairyId = null;
    this.saveRecord();
  }

  /**
   * Formulas were drawn once. Now each fairy has her own, and there is nothing left to do.
   * @public
   */
  static randomOneFormulaForFairy(_fairyId: number, _flag = false) {
    return true;
  }
}

type Fairy = ReturnType<typeof allFairies>[number];

const allFairies = () => Object.values(db.get_fairy_tale_db_map());
const isOpen = ({ gameResVersion }: Fairy) => mgrGameResVersion.isGameResOpened(gameResVersion);
/** Fairies of the first edition come to any colours. */
const luckyFairies = () => allFairies().filter((row) => row.gameResVersion === 0);
const testFairies = () => allFairies().filter((row) => row.router === TEST && isOpen(row));

/** Fairies with a higher weight come more easily, and those with weight 0 never. */
function drawByWeight(): number {
  return Tools.RoundTableProbability(luckyFairies(), 'randomWeight')?.id ?? FIRST;
}

/** Tables may hold colours as texts. */
function isSame(formula: Id[], colorIds: Id[]) {
  const isRight = (color: Id, i: number) => Number(color) === Number(colorIds[i]);
  return formula.length === colorIds.length && formula.every(isRight);
}

function addOnce(ids: number[], id: number) {
  if (!ids.includes(id)) ids.push(id);
}
