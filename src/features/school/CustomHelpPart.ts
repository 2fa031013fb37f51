import { CustomButton } from '../../ui/CustomButton.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Picture } from '../../uikit/Picture.ts';

/** A tab of the flower class, for one kind of parts. */
export class CustomHelpPart extends withNodes(CustomButton, { CC_imageSelected: Picture }) {
  static readonly sourceName = 'ui://course/CustomHelpPart';

  select(isSelected: boolean) {
    this.imageSelected.visible = isSelected;
  }
}
