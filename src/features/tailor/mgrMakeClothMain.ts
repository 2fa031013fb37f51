import { db, type Row } from '../../core/db.ts';
import { Logger } from '../../core/Logger.ts';
import { Manager } from '../../core/Manager.ts';
import { Tools } from '../../core/Tools.ts';
import { BASE_ITEM_ID } from '../../economy/BASE_ITEM_ID.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { natalRoleId } from '../../people/natalPair.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import type { Pay } from './Work.ts';

/** What a customer offers. The last item is what she pays, and the first amount what that is worth in gold. */
export interface Reward {
  items: number[];
  amounts: number[];
  /** Gold for work that has nothing of what the customer asked for. */
  minReward: number;
}

export type Style = Row<'make_clothes_style_db'>;

const LESSON = 1900;
/** Gold of a special customer, if no table says how much, and what she pays at least. */
const GOLD = 1500;
const LEAST = 900;
/** Of `customerType`. */
const [NORMAL, VIP] = [1, 2];

/** Keeps the books of the tailor's shop: who comes in, what she asks for, and what she pays. */
export class mgrMakeClothMain extends Manager {
  protected static override saved = this.fresh();
  private static lastRandomedCustomerId?: number;
  private static lastStyleId?: number;

  /** The level that the player has reached, by its id in `make_clothes_level_db`. */
  static override fresh() {
    return { curLevelId: 0 };
  }

  /** The first one, too, if the record knows a level that the game does not have any more. */
  static getCurLevelId() {
    const { curLevelId } = this.saved;
    return db.get_make_clothes_level_db_map()[curLevelId] ? curLevelId : (levels(true)[0]?.id ?? 0);
  }

  /** The levels that have an order come first, and then any of the others. */
  static addCurLevel() {
    const ordered = levels(true).map(({ id }) => id);
    const place = ordered.indexOf(this.getCurLevelId());
    const next = place < 0 ? undefined : ordered[place + 1];
    this.saved.curLevelId = next ?? this.randomLevel();
    this.saveRecord();
  }

  /** A customer has paid, and the player gets on to the next level. */
  static takePay({ itemId, amount }: Pay) {
    this.addCurLevel();
    const reason = itemId === BASE_ITEM_ID.GOLD ? '自制衣服金币' : '自制衣服';
    if (amount > 0) BaseFacade.mItem.addItem(itemId, amount, reason);
  }

  static randomLevel() {
    return Tools.randomOne(levels(false))?.id ?? this.getCurLevelId();
  }

  /** Draws a customer of a kind, never the same one twice in a row. Nothing if the heroine knows none. */
  static randomCustomer(vip: boolean): number | undefined {
    const ids = customersOf(vip).filter((id) => id !== this.lastRandomedCustomerId);
    const roleId = Tools.randomOne(ids);
    if (roleId) this.lastRandomedCustomerId = roleId;
    return roleId;
  }

  /** Of the other kind, if there is none of this one, and the last one again before the shop stays empty. */
  static inviteCustomer(vip: boolean) {
    const roleId = this.randomCustomer(vip) ?? this.randomCustomer(!vip);
    return roleId ?? this.lastRandomedCustomerId;
  }

  /** Whether the heroine knows her. */
  static isCustomer(roleId: number) {
    return [true, false].some((vip) => customersOf(vip).includes(roleId));
  }

  static isVip(roleId: number) {
    return customersOf(true).includes(roleId);
  }

  /**
   * The first order is always the same, so that the lesson can speak of it. Afterwards customers dream of
   * what the player has in her shop, so that each new colour brings new wishes, and never of what the last
   * one has dreamt of.
   */
  static randomStyleData(): Style | undefined {
    const styles = Object.values(db.get_make_clothes_style_db_map());
    const possible = styles.filter(isPossible);
    const fresh = possible.filter(({ id }) => id !== this.lastStyleId);
    const style = mgrGuide.isFinished(LESSON)
      ? Tools.randomOne([fresh, possible, styles].find(({ length }) => length) ?? [])
      : styles.findLast(({ isFirst }) => isFirst);
    if (!style) Logger.error('make_clothes_style_db table error');
    this.lastStyleId = style?.id;
    Logger.log('当前样式id：', style?.id);
    return style;
  }

  /** A special customer leaves clothes that the player does not have yet. */
  static getCurLevelReward(vip: boolean): Reward {
    if (!vip) {
      const level = db.get_make_clothes_level_db(this.getCurLevelId());
      const { itemsId = [], amounts = [0], minReward = 0 } = level ?? {};
      // A gift that the player has already is none.
      const gifts = itemsId.slice(1).filter((itemId) => !BaseFacade.mItem.isOwned(itemId));
      return { items: [BASE_ITEM_ID.GOLD, ...gifts], amounts, minReward };
    }
    const all = Object.values(db.get_make_cloth_drop_items_db_map());
    const missing = all.filter(({ id }) => !BaseFacade.mItem.isOwned(id));
    const gift = Tools.RoundTableProbability(missing, 'randomWeight');
    const gold = (gift ?? all.at(-1))?.goldAmount ?? GOLD;
    const items = [BASE_ITEM_ID.GOLD, gift?.id ?? BASE_ITEM_ID.GOLD];
    return { items, amounts: [gold, gift ? 1 : gold], minReward: LEAST };
  }
}

/** The player has the pattern for it, and all that belongs on it. */
const isPossible = ({ partId, colorId, printingId, decorativeId }: Style) => {
  const patterns = Object.values(db.get_make_clothes_model_db_map());
  const pattern = patterns.find((row) => row.partId === partId)?.unlockItemId;
  const things = [pattern, colorId, printingId, decorativeId];
  return things.every((id) => !id || BaseFacade.mItem.isOwned(id));
};

const levels = (isOrdered: boolean) =>
  Object.values(db.get_make_clothes_level_db_map()).filter(
    ({ rounter }) => (rounter === 1) === isOrdered,
  );

function customersOf(vip: boolean) {
  const row = db.get_make_clothes_customer_db(natalRoleId());
  const { supportRoleIds = [], customerType = [] } = row ?? {};
  return supportRoleIds.filter((_, i) => customerType[i] === (vip ? VIP : NORMAL));
}
