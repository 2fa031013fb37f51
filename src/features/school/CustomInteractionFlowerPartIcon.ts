import { db } from '../../core/db.ts';
import { CustomComponent } from '../../ui/CustomComponent.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Loader } from '../../uikit/Loader.ts';

/** Something on the shelf from which a bouquet is copied. */
export class CustomInteractionFlowerPartIcon extends withNodes(CustomComponent, {
  CC_loaderIcon: Loader,
}) {
  static readonly sourceName = 'ui://interaction/CustomInteractionFlowerPartIcon';

  fillData(partId: number) {
    const { icon } = db.get_new_flower_part_db(partId) ?? {};
    // The class has the pictures, and the player may not have been there yet.
    this.loaderIcon.src = icon ? `ui://course/${icon}` : '';
  }
}
