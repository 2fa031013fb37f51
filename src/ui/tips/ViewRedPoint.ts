/*
 * Starts the motion of a small dot in `onCreate`; `makeBadge` builds one, calls `create()` and
 * hangs it on a node.
 */
import { Loader } from '../../uikit/Loader.ts';
import { UiHelper } from '../UiHelper.ts';
import { ViewBase } from '../ViewBase.ts';
import { withNodes } from '../withNodes.ts';

/** A red dot that breathes. */
export class ViewRedPoint extends withNodes(ViewBase, { CC_imageRedPoint: Loader }) {
  static override readonly sourceName = 'ui://base/ViewRedPoint';

  override onCreate() {
    UiHelper.playBreathe(this.imageRedPoint, 1, 1.25, 0.5);
  }
}
