import type { Id } from '../../core/BASE_MSG.ts';
import { db } from '../../core/db.ts';
import { CustomComponent } from '../../ui/CustomComponent.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Loader } from '../../uikit/Loader.ts';

/** One colour of a formula. */
export class CustomFairyFormulaItem extends withNodes(CustomComponent, { CC_loaderImage: Loader }) {
  static readonly sourceName = 'ui://natal/CustomFairyFormulaItem';

  fillData(colorId: Id) {
    this.loaderImage.src = db.get_coloring_colors_db(colorId)?.buttonIcon ?? '';
  }
}
