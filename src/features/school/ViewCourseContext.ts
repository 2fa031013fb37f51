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

/** Pixels: of a long line, of the paper beside the words, and of the smallest paper. */
const LINE = 172;
const RIM = 44;
const LEAST = 112;

/** What a pupil says. */
export class ViewCourseContext extends withNodes(ViewBase, {
  CC_imageBubble: Picture,
  CC_labelContext: Label,
  CC_imageError: Picture,
}) {
  static override readonly sourceName = 'ui://course/ViewCourseContext';

  showWords({ text, isWrong = false, letters = 20 }: Words) {
    this.callIfLoaded(() => {
      const { labelContext, imageBubble, imageError } = this;
      labelContext.size = letters;
      labelContext.width = 0;
      labelContext.text = text;
      if (labelContext.width > LINE) labelContext.width = LINE;
      // A small word must not hide the classmate behind it.
      imageBubble.width = Math.max(LEAST, labelContext.width + RIM);
      imageError.visible = isWrong;
      imageError.x = imageBubble.x + imageBubble.width / 2;
    });
  }
}
