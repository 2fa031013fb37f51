import { db } from '../../core/db.ts';
import { Logger } from '../../core/Logger.ts';
import { Tools } from '../../core/Tools.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { mgrAdv } from '../../host/mgrAdv.ts';

/** The video that opens a locked thing. */
export const UNLOCK = 'diy_unlockPart';

/** The four shelves of the workshop, in the order in which the player uses them. */
export const KINDS = ['model', 'color', 'print', 'hanging'] as const;
export type Kind = (typeof KINDS)[number];

/** Something to sew with. */
export interface Supply {
  kind: Kind;
  id: number;
  icon: string;
  /** What the player has to have for it; 0 for what everybody may use. */
  itemId: number;
}

const TABLES = {
  model: db.get_make_clothes_model_db_map,
  color: db.get_paint_color_db_map,
  print: db.get_paint_print_db_map,
  hanging: db.get_paint_hangings_db_map,
};

export const isLocked = ({ itemId }: Supply) => itemId > 0 && !BaseFacade.mItem.isOwned(itemId);

/** What lies on a shelf today: all that can be opened, too, while there are videos for it. */
export function suppliesOf(kind: Kind): Supply[] {
  const isAllShown = kind === 'hanging' || mgrAdv.checkActive(UNLOCK);
  return allOf(kind).filter((supply) => isAllShown || !isLocked(supply));
}

/** One locked thing that costs nothing today. Which kind it is changes from visit to visit. */
export function drawFreeTry(): Supply | undefined {
  const locked = KINDS.map((kind) => suppliesOf(kind).filter(isLocked));
  const supply = Tools.randomOne(Tools.randomOne(locked.filter(({ length }) => length)));
  if (supply) Logger.log('当前随机到的喷绘部件类型：', supply.kind);
  return supply;
}

function allOf(kind: Kind): Supply[] {
  return Object.values(TABLES[kind]()).map((row) => {
    const { id, icon } = row;
    if (!('unlockItemId' in row)) return { kind, id, icon, itemId: id };
    return { kind, id, icon, itemId: row.unlockItemAmount ? row.unlockItemId : 0 };
  });
}
