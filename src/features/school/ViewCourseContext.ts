import { ViewBase } from '../../ui/ViewBase.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Label } from '../../uikit/Label.ts';
import { Picture } from '../../uikit/Picture.ts';

export interface Words {
  text: string;
  /** She got it wrong. */
  isWrong?: boolean;
  letters?: number;
}

/** What a pupil says. */
export class ViewCourseContext extends withNodes(ViewBase, {
  CC_labelContext: Label,
  CC_imageError: Picture,
}) {
  static override readonly sourceName = 'ui://course/ViewCourseContext';

  showWords({ text, isWrong = false, letters = 20 }: Words) {
    this.callIfLoaded(() => {
      this.labelContext.size = letters;
      this.labelContext.text = text;
      this.imageError.visible = isWrong;
    });
  }
}
