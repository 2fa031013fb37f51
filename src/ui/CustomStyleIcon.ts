import type { Id } from '../core/BASE_MSG.ts';
import { db } from '../core/db.ts';
import { Loader } from '../uikit/Loader.ts';
import { CustomComponent } from './CustomComponent.ts';
import { withNodes } from './withNodes.ts';

/** One of the ten styles that clothes have and letters ask for. */
export class CustomStyleIcon extends withNodes(CustomComponent, { CC_spriteIcon: Loader }) {
  static readonly sourceName = 'ui://base/CustomStyleIcon';

  fillData(tagId: Id) {
    this.spriteIcon.src = db.get_part_tag_db(tagId)?.icon ?? '';
  }
}
