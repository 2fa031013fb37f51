import { db } from '../../core/db.ts';
import { Logger } from '../../core/Logger.ts';
import { Mathf } from '../../core/Mathf.ts';
import { Tools } from '../../core/Tools.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { CFlowerType } from '../../people/pupil/CFlowerType.ts';
import * as text from './bouquetText.ts';
import type { Slot } from './bouquetText.ts';

interface Place {
  partType: number;
  index?: number;
}
interface Spot {
  x?: number;
  y?: number;
}

/** What can be done to a bouquet, and what each of these wants to know. */
interface Commands {
  CMD_AVATAR_FLOWER_PART_REPLACE: Place & Spot & { partId: number };
  CMD_AVATAR_FLOWER_PART_REMOVE: Place & { bIgnoreDefault?: boolean };
  CMD_AVATAR_FLOWER_PART_ADD: { partType: number; partId: number; x: number; y: number };
  CMD_AVATAR_FLOWER_PART_MOVE: Place & { x: number; y: number };
}

const { BAO_ZHUANG, ZHU_HUA } = CFlowerType;
/** What a bouquet may also go without. */
const EXTRAS = [63, 64, 65, 66, 67, 68];

const types = () => Object.values(db.get_flower_part_type_db_map());
const fixedCount = (type: number) => db.get_flower_part_type_db(type)?.fixedPartCount ?? 0;
const defaultOf = (type: number) => db.get_flower_part_type_db(type)?.defaultId ?? 0;
const typeOf = (partId: number) => db.get_flower_part_db(partId)?.type ?? 0;

/**
 * What a bouquet is made of. Each type of parts has its places: so many fixed ones, or, if there are
 * none, as many as are added. Types that may not be missing fill up with their default part.
 */
export class sAvatarFlower {
  readonly SERIALIZE_VERSION = text.VERSION;
  readonly SERIALIZE_FORMAT_TYPES = text.TYPES;
  /** The places by their types. */
  allParts: Record<number, (Slot | undefined)[]> = {};

  readonly cmdHanders: { [Name in keyof Commands]: (given: Commands[Name]) => void } = {
    CMD_AVATAR_FLOWER_PART_REPLACE: (given) => this.replace(given),
    CMD_AVATAR_FLOWER_PART_REMOVE: (given) => this.remove(given),
    CMD_AVATAR_FLOWER_PART_ADD: ({ partType, partId, x, y }) => {
      const isFree = this.allParts[partType] && !fixedCount(partType);
      if (isFree && db.get_flower_part_db(partId)) this.allParts[partType].push({ partId, x, y });
    },
    CMD_AVATAR_FLOWER_PART_MOVE: ({ partType, index = 0, x, y }) => {
      const slot = this.allParts[partType]?.[index];
      if (slot) Object.assign(slot, { x, y });
    },
  };

  constructor() {
    this.setToDefault();
  }

  onCmd<Name extends keyof Commands>(name: Name, given: Commands[Name]) {
    this.cmdHanders[name]?.(given);
  }

  setToDefault() {
    this.allParts = Object.fromEntries(types().map(({ id }) => [id, []]));
    this._checkDefaultPartAndBasePart();
  }

  /** Each part fills all fixed places of its type. Without `keep` everything else goes. */
  fillByPartIds(partIds: readonly number[], keep = true) {
    if (!keep) this.setToDefault();
    for (const partId of partIds) {
      const partType = typeOf(partId);
      for (let index = 0; index < fixedCount(partType); index++) {
        this.replace({ partType, index, partId });
      }
    }
  }

  /** Takes out what is not in the player's bag. @public */
  removeUnownPart() {
    const owned = this.getUsedPartIds().filter((id) => BaseFacade.mItem.getItemAmount(id) > 0);
    this.fillByPartIds(owned, false);
  }

  getPartId(type: number, index = 0): number | null {
    return this.allParts[type]?.[index]?.partId ?? null;
  }

  isEmptyPartType(type: number) {
    if (!db.get_flower_part_type_db(type)) Logger.log(`-no--partType=${type}`);
    return !this.fixedParts(type).some((partId) => partId > 0);
  }

  removePartsByType(partType: number, bIgnoreDefault = false) {
    for (let index = 0; index < fixedCount(partType); index++) {
      this.remove({ partType, index, bIgnoreDefault });
    }
  }

  /** The part that fills all places of a type. @public */
  getFinishedPartId(type: number): number | null {
    const [first, ...others] = this.fixedParts(type);
    return first > 0 && others.every((partId) => partId === first) ? first : null;
  }

  /** Each part once, what it is wrapped in first. Without `all`, those that do not count are left out. */
  getUsedPartIds(all = false): number[] {
    const used = new Set<number>();
    let packing = 0;
    for (const { partId } of Object.values(this.allParts).flat().filter(isSlot)) {
      const row = partId ? db.get_flower_part_db(partId) : undefined;
      if (!row || (row.bIgnoreInGrade && !all)) continue;
      if (row.type === Number(BAO_ZHUANG)) packing = row.id;
      else used.add(row.id);
    }
    // Without a rule of ours they are sorted as texts, and so is what others have stored.
    const others = [...used].sort();
    return packing ? [packing, ...others] : others;
  }

  isPartUsed(partId: number) {
    return this.getUsedPartIds(true).includes(partId);
  }

  /** @public */
  isAllUsedPartIsDefault() {
    return this.getUsedPartIds(true).every(isDefault);
  }

  /** All parts but the default ones. @public */
  getPartDatas() {
    return this.getUsedPartIds().filter((partId) => !isDefault(partId));
  }

  /** What flies into it, the main flower first, and what it flies into. @public */
  getFlyPartData() {
    const partIdBaoZhuang = this.getPartId(BAO_ZHUANG) ?? 0;
    const flower = this.getPartId(ZHU_HUA);
    const others = this.getUsedPartIds().filter((id) => id !== partIdBaoZhuang && id !== flower);
    return { flyPartIds: flower ? [flower, ...others] : others, partIdBaoZhuang };
  }

  /** @public */
  calcWeight() {
    const levels = this.getUsedPartIds(true).map((id) => db.get_flower_part_db(id)?.level ?? 0);
    return levels.reduce((sum, level) => sum + level, 0);
  }

  /** @public */
  _debugFillRandom() {
    this._specialTypeFillRandom(EXTRAS);
  }

  /** Each of these types comes one time in two. */
  _specialTypeFillRandom(wanted: readonly number[]) {
    const extras = EXTRAS.filter((type) => wanted.includes(type) && Mathf.randomEnable(50));
    this.fillRandom([BAO_ZHUANG, ZHU_HUA, ...extras].map((type) => ({ type })));
  }

  /** Chooses parts by chance: the higher the level of a type, the rarer are its parts. @public */
  _specialTypeLevelFillRandom(levels?: Record<number, number>) {
    if (!levels) return;
    const wanted = [BAO_ZHUANG, ZHU_HUA, ...EXTRAS.filter((type) => levels[type])];
    this.fillRandom(wanted.map((type) => ({ type, level: levels[type] || 1 })));
  }

  _getRandomPartIdByPartType(type: number, lowest = 0, highest = lowest): number {
    const parts = Object.values(db.get_flower_part_db_map()).filter(
      ({ type: own, bIgnoreInGrade, level = 0 }) =>
        own === type && !bIgnoreInGrade && (!lowest || (level >= lowest && level <= highest)),
    );
    return Tools.randomOne(parts)?.id ?? 0;
  }

  /** As one line. @public */
  serializeToText() {
    return text.write(this.allParts);
  }

  /** A line that cannot be read gives the default bouquet. @public */
  fillBySerializeText(line?: string) {
    if (!line) return;
    this.setToDefault();
    for (const part of text.read(line)) this.replace(part);
  }

  private replace({
    partType,
    index = 0,
    partId,
    x = 0,
    y = 0,
  }: Place & Spot & { partId: number }) {
    const slots = this.allParts[partType];
    const row = slots && db.get_flower_part_db(partId);
    if (!row) return;
    // These types cannot stand beside it. Their default parts come back once it is in its place.
    for (const type of db.get_flower_part_type_db(row.type)?.beforeAddRemoveTypes ?? []) {
      if (!this.isEmptyPartType(type)) this.removePartsByType(type, true);
    }
    slots[index] = Object.assign(slots[index] ?? {}, { partId, x, y });
    this._checkDefaultPartAndBasePart();
  }

  private remove({ partType, index = 0, bIgnoreDefault }: Place & { bIgnoreDefault?: boolean }) {
    if (!this.allParts[partType] || index >= fixedCount(partType)) return;
    this.allParts[partType][index] = {};
    if (!bIgnoreDefault) this._checkDefaultPartAndBasePart();
  }

  private _checkDefaultPartAndBasePart() {
    for (const { id, fixedPartCount, defaultId } of types()) {
      if (!defaultId || !this.isEmptyPartType(id)) continue;
      for (let index = 0; index < fixedPartCount; index++) {
        this.allParts[id][index] = { partId: defaultId, x: 0, y: 0 };
      }
    }
  }

  /** 0 for an empty place. */
  private fixedParts(type: number) {
    return Array.from({ length: fixedCount(type) }, (_, i) => this.getPartId(type, i) ?? 0);
  }

  private fillRandom(wanted: { type: number; level?: number }[]) {
    this.setToDefault();
    for (const { type, level } of wanted) {
      const isNear = level && Mathf.randomEnable(90);
      const partId = isNear
        ? this._getRandomPartIdByPartType(type, Math.max(level - 1, 1), level)
        : this._getRandomPartIdByPartType(type);
      for (let index = 0; partId && index < Math.max(1, fixedCount(type)); index++) {
        this.replace({ partType: type, index, partId });
      }
    }
  }
}

const isSlot = (slot?: Slot): slot is Slot => slot !== undefined;
const isDefault = (partId: number) => defaultOf(typeOf(partId)) === partId;
