import { db } from './db.ts';
import { Logger } from './Logger.ts';
import type { ItemRow } from './tables/economy.ts';

/** Whatever has a table of its own and still goes into the bag. */
interface Thing {
  id: number;
  name: string;
}

/** What a thing says of itself as an item; for the rest `ITEM` holds. */
type AsItem<Row> = (row: Row) => Partial<ItemRow> & Pick<ItemRow, 'icon' | 'initCount'>;

const ITEM = { type: 2, quality: 0, switch: 0, autoSell: false, sellItemId: 0, sellPrice: 0 };

/** What a second copy of a heroine's or a fairy's piece is worth in diamonds. */
const SPARE_PIECE = 20;

/** A second pot of the same paint is worth a diamond. */
const paint = ({ icon, defaultAmount }: { icon: string; defaultAmount: number }) => ({
  icon: `ui://makeCloth/${icon}`,
  initCount: defaultAmount,
  autoSell: true,
  sellItemId: 1,
  sellPrice: 1,
});

/**
 * Makes items of seeds, pieces, clothes and paints, and offers of the interstitials and banners. Rows
 * that are there already stay. One may get them anywhere, so their pictures say where they are at home.
 */
export function mergeItems() {
  merge(db.get_seed_db_map(), '种子表与物品表Id冲突', ({ icon, initCount, quality }) => ({
    icon: `ui://garden/${icon}`,
    initCount,
    quality,
  }));
  merge(db.get_fragment_db_map(), '碎片表与物品表Id冲突', ({ pic, icon }) => ({
    icon: icon ?? `ui://natal/${pic}`,
    initCount: 0,
    quality: 1,
    autoSell: true,
    sellItemId: 1,
    sellPrice: SPARE_PIECE,
  }));
  merge(db.get_part_db_map(), '部件表与物品表Id冲突', (part) => ({
    icon: part.icon,
    initCount: part.bDefaultHave ? 1 : 0,
    quality: part.level,
    autoSell: true,
    sellItemId: part.sellItemId,
    sellPrice: part.sellItemAmount,
  }));
  merge(db.get_paint_color_db_map(), '喷绘颜色与物品表Id冲突', paint);
  merge(db.get_paint_print_db_map(), '喷绘印花与物品表Id冲突', paint);
  merge(db.get_paint_hangings_db_map(), '喷绘挂件与物品表Id冲突', paint);

  const offers = db.get_adv_db_map();
  for (const row of Object.values(db.get_adv_banner_int_db_map())) offers[row.advName] = row;
}

function merge<Row extends Thing>(
  rows: Record<string, Row | null>,
  clash: string,
  asItem: AsItem<Row>,
) {
  const items = db.get_item_db_map();
  for (const row of Object.values(rows)) {
    if (!row) continue;
    if (items[row.id]) Logger.error(`${clash}: ${row.id}`);
    else items[row.id] = { ...ITEM, id: row.id, name: row.name, ...asItem(row) };
  }
}
