import { BASE_ACTION_ID } from '../../core/BASE_ACTION_ID.ts';
import type { Id, ItemChangeEvent } from '../../core/BASE_MSG.ts';
import { db, type Row } from '../../core/db.ts';
import { Global } from '../../core/Global.ts';
import { Logger } from '../../core/Logger.ts';
import { Manager } from '../../core/Manager.ts';
import { Mathf } from '../../core/Mathf.ts';
import { mgrGameResVersion } from '../../core/mgrGameResVersion.ts';
import { PartType } from './PartType.ts';
import { ResLoader } from '../../core/ResLoader.ts';
import { Tools } from '../../core/Tools.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { isOwnClothing, ownClothes } from './ownClothes.ts';
import { Model } from '../../render/Model.ts';

declare module '../../core/Services.ts' {
  interface Services {
    mgrPart: typeof mgrPart;
  }
}

type Part = Row<'part_db'>;

/** How a part is counted for a style. */
interface Tag {
  index: number;
  id: number;
  score: number;
  icon: string;
}

const STYLES = 10;
/** For a goal that takes the number as it is, instead of adding it. */
const SET = 1;
/** Types that rivals always wear, even if they must be loaded. */
const NEEDED: number[] = [PartType.dress, PartType.shoe];
/** The types that a rival changes: all but face and hair. */
const WORN = Array.from({ length: PartType.backDec - 1 }, (_, i) => PartType.dress + i);
/** In percent, how many ornaments of a rival come from another suit. */
const BORROWED = 45;

/** Knows clothes: those that the player has, and those that her heroine wore last. */
export class mgrPart extends Manager {
  /** Where the pictures of flat clothes lie, in pixels from the middle of a flat girl. */
  static __2d_part_layout?: Record<string, { x: number; y: number }>;
  protected static override saved = this.fresh();

  static override fresh() {
    return { mainPartIds: [] as number[], gainedPartIds: [] as number[] };
  }

  static override onLoad() {
    Global.registerListeners(this, {
      ITEM_CHANGE: (change) => {
        this.noteGain(change);
        this.onMsgItemAmountChanged();
      },
    });
    ResLoader.loadJson<typeof this.__2d_part_layout>('res/cfg/2dpart.json', (layout) => {
      this.__2d_part_layout = layout;
      super.onLoad();
    });
  }

  /** What the heroine wore last, also if she only tried it on. Clothes that have left the game are left out. */
  static getLastClothes(bOnlyHaved = false): number[] {
    const parts = db.get_part_db_map();
    return this.saved.mainPartIds.filter(
      (partId) => parts[partId] && (!bOnlyHaved || BaseFacade.mItem.isOwned(partId)),
    );
  }

  static setLastClothes(partIds: number[]) {
    this.saved.mainPartIds = [...partIds];
    this.saveRecord();
  }

  /** The two styles that a part has most of. */
  static getRecommendTagsByPartId(partId: Id): Tag[] {
    const scores = Object.entries(db.get_part_db(partId) ?? {});
    const tags = Array.from({ length: STYLES }, (_, index) => {
      const { id = index + 1, icon = '' } = db.get_part_tag_db(index + 1) ?? {};
      const [, score = 0] = scores.find(([column]) => column === `score${index + 1}`) ?? [];
      return { index, id, score: Number(score), icon };
    });
    return tags.sort((a, b) => b.score - a.score).slice(0, 2);
  }

  /** Where the wardrobe keeps a part that has no tab of its own there. */
  static getPlaceNote(partId: Id) {
    return db.get_part_db(partId)?.type === PartType.hair ? '衣柜里，它和帽子挂在一起' : '';
  }

  static isPartResOpened(partId: number) {
    return isOpen(db.get_part_db(partId));
  }

  /** @public */
  static isSuitResOpened(suitId: number) {
    return isOpen(db.get_suit_db(suitId));
  }

  static getAllUnlockedPartNum() {
    return allParts().filter(({ id }) => BaseFacade.mItem.isOwned(id)).length;
  }

  /** How many parts of a suit the player has, and how many there are. */
  static getSuitProgress(suitId: number): [owned: number, all: number] {
    const partIds = db.get_suit_db(suitId)?.partIds ?? [];
    return [partIds.filter((partId) => BaseFacade.mItem.isOwned(partId)).length, partIds.length];
  }

  /**
   * Something to wear for a rival with taste: a suit, in which here and there an ornament comes from another
   * one that goes with it, or what the rival wears every day.
   */
  static getRandomSuitFromAllPart(roleId: number): number[] {
    const suits = Object.values(db.get_suit_db_map()).map(({ partIds }) => partIds);
    const look = Tools.randomOne([...suits, ownClothes(roleId)]) ?? [];
    Logger.log('查看partType', look);
    const isOf = (type: number) => (partId: number) => db.get_part_db(partId)?.type === type;
    const dress = look.find(isOf(PartType.dress)) ?? 0;
    const matching = suits.flat().filter(goesWith(dress));
    return WORN.flatMap((type) => {
      const isBorrowed = type >= PartType.headDec && Mathf.randomEnable(BORROWED);
      const others = isBorrowed ? matching.filter(isOf(type)) : [];
      return Tools.randomOne(others.length ? others : look.filter(isOf(type))) ?? [];
    });
  }

  /**
   * The player shall not wait for a rival: at most one part, and what every rival needs, still have to be
   * loaded. In the place of other parts the rival wears what is there and goes with the rest, or nothing.
   */
  static randomMatchHavedParts(partIds: number[]): number[] {
    const wanted = partIds.flatMap((partId) => db.get_part_db(partId) ?? []);
    const look = Tools.sortArrayByField(wanted, ['type', 'id']);
    const isMatching = goesWith(look[0]?.id ?? 0);
    let hasToLoad = false;
    return look.flatMap((part) => {
      if (isThere(part)) return part.id;
      if (!hasToLoad) {
        hasToLoad = true;
        return part.id;
      }
      const others = allParts().filter(
        (other) =>
          other.type === part.type &&
          isThere(other) &&
          !isOwnClothing(other.id) &&
          isMatching(other.id),
      );
      return Tools.randomOne(others)?.id ?? (NEEDED.includes(part.type) ? part.id : []);
    });
  }

  /** Parts that the player has got, the newest last. Those from before there was this list are missing. */
  static getGainedParts(): readonly number[] {
    return this.saved.gainedPartIds;
  }

  /** Tells goals how many parts and whole suits the player has now. */
  static onMsgItemAmountChanged() {
    const { mGoal, mItem } = BaseFacade;
    const owned = allParts().filter((part) => isOpen(part) && mItem.isOwned(part.id));
    mGoal.commit(BASE_ACTION_ID.COURSE_COLLECT_PART, owned.length, '', SET);
    for (const { id, partIds } of Object.values(db.get_suit_db_map())) {
      if (!partIds.every((partId) => mItem.isOwned(partId))) continue;
      mGoal.commit(BASE_ACTION_ID.COURSE_COLLECT_SUIT, 1, '', SET);
      mGoal.commit(BASE_ACTION_ID.COLLECT_SPECIAL_SUIT, 1, id, SET);
    }
  }

  private static noteGain({ itemId, changeCount }: ItemChangeEvent) {
    const { gainedPartIds } = this.saved;
    const partId = Number(itemId);
    if (changeCount <= 0 || !(partId in db.get_part_db_map())) return;
    if (gainedPartIds.includes(partId)) return;
    gainedPartIds.push(partId);
    this.saveRecord();
  }
}

const allParts = () => Object.values(db.get_part_db_map());
const isThere = ({ modelId }: Part) =>
  modelId.every(
    (id) => Model.allLoadedModelIds[id] || ResLoader.getRes(Model.fileOf(id) ?? '', 'model'),
  );
const isOpen = (row?: { gameResVersion: number }) =>
  !row?.gameResVersion || mgrGameResVersion.isGameResOpened(row.gameResVersion);

/** Finds what has a colour and a style in common with a part. */
function goesWith(partId: number) {
  const suits = Object.values(db.get_suit_db_map());
  const colors = new Map(suits.flatMap(({ partIds, color }) => partIds.map((id) => [id, color])));
  const stylesOf = (id: number) => mgrPart.getRecommendTagsByPartId(id).map((tag) => tag.id);
  const styles = stylesOf(partId);
  return (otherId: number) =>
    colors.get(otherId) === colors.get(partId) &&
    stylesOf(otherId).some((style) => styles.includes(style));
}
