import { CustomCoursorBubble } from '../../people/pupil/CustomCoursorBubble.ts';
import { ViewBase } from '../../ui/ViewBase.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Picture } from '../../uikit/Picture.ts';

export interface Words {
  text: string;
  /** It was the wrong line, and gets a cross. */
  isWrong?: boolean;
  letters?: number;
}

/** What a pupil says, and whether it was right. */
export class ViewCourseContext extends withNodes(ViewBase, {
  CC_comBubble: CustomCoursorBubble,
  CC_imageError: Picture,
}) {
  static override readonly sourceName = 'ui://course/ViewCourseContext';

  showWords({ text, isWrong = false, letters }: Words) {
    this.callIfLoaded(() => {
      const { comBubble, imageError } = this;
      comBubble.say(text, letters);
      imageError.visible = isWrong;
      if (comBubble.corner) imageError.position.copyFrom(comBubble.corner);
    });
  }
}
