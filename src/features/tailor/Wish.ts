import { db } from '../../core/db.ts';
import type { Fields } from '../../ui/withNodes.ts';
import { motions } from '../../ui/motion/motions.ts';
import { Label } from '../../uikit/Label.ts';
import { Loader } from '../../uikit/Loader.ts';
import { Picture } from '../../uikit/Picture.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { GarmentView } from './GarmentView.ts';
import { createPreviewDIYPartModel } from '../../people/heroine/garments.ts';
import type { Style } from './mgrMakeClothMain.ts';
import type { Used } from './Work.ts';

/** What a screen binds for it: the nodes of `Wish` in its layout. */
export const WISH = {
  CC_comDiyPreview: UiNode,
  CC_labelWish: Label,
  CC_pointPreview: UiNode,
  CC_loaderColor: Loader,
  CC_loaderPrint: Loader,
  CC_loaderHanging: Loader,
  CC_imageGou1: Picture,
  CC_imageGou2: Picture,
  CC_imageGou3: Picture,
};

/** What the customer asked for, on a card. Whatever the player has used gets a tick. */
export class Wish {
  private readonly signs: { id: number; used: keyof Used; tick: Picture }[];

  constructor(nodes: Fields<typeof WISH>, style: Style) {
    const { loaderColor, loaderPrint, loaderHanging, pointPreview } = nodes;
    const { colorId, printingId, decorativeId } = style;
    loaderColor.src = db.get_paint_color_db_map()[colorId]?.icon ?? '';
    loaderPrint.src = db.get_paint_print_db_map()[printingId]?.icon ?? '';
    loaderHanging.src = db.get_paint_hangings_db_map()[decorativeId]?.icon ?? '';
    this.signs = [
      { id: colorId, used: 'usedColors', tick: nodes.imageGou1 },
      { id: printingId, used: 'usedPrints', tick: nodes.imageGou2 },
      { id: decorativeId, used: 'usedHangings', tick: nodes.imageGou3 },
    ];
    for (const { tick } of this.signs) tick.visible = false;
    GarmentView.on(pointPreview, pointPreview.width).show(createPreviewDIYPartModel(style.id));
  }

  compare(work: Used) {
    for (const { id, used, tick } of this.signs) {
      if (!id || tick.visible || !work[used].includes(id)) continue;
      tick.visible = true;
      void motions.pop(tick);
    }
  }
}
