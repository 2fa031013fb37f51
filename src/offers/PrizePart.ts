import { db } from '../core/db.ts';
import { BaseFacade } from '../economy/BaseFacade.ts';
import { CustomComponent } from '../ui/CustomComponent.ts';
import { withNodes } from '../ui/withNodes.ts';
import { Loader } from '../uikit/Loader.ts';
import { Picture } from '../uikit/Picture.ts';
import { Stars } from '../uikit/Stars.ts';

/** Clothes that a game gives away, with a tick once the player has them. Each game has a tile of its own. */
export class PrizePart extends withNodes(CustomComponent, {
  CC_loaderIcon: Loader,
  CC_listStar: Stars,
  CC_imageHavedTag: Picture,
}) {
  fillData(partId: number) {
    const { icon = '', level = 0 } = db.get_part_db(partId) ?? {};
    this.loaderIcon.src = icon;
    this.listStar.count = level;
    this.imageHavedTag.visible = BaseFacade.mItem.isOwned(partId);
  }
}
