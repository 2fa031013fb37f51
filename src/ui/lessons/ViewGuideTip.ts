import { Label } from '../../uikit/Label.ts';
import { ViewBase } from '../ViewBase.ts';
import { withNodes } from '../withNodes.ts';

/** What the fairy says in lessons, for a screen that wants it without the rest. */
export class ViewGuideTip extends withNodes(ViewBase, { CC_labelContent: Label }) {
  static override readonly sourceName = 'ui://base/ViewGuideTip';
}
