import { registerClass } from '../../core/requireModule.ts';
import { CustomButton } from '../../ui/CustomButton.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Picture } from '../../uikit/Picture.ts';

const TYPES = ['Dress', 'Sock', 'Shoe', 'HeadDec', 'Eardec', 'Neckdec', 'Handdec', 'Wing'];

/** A tab of the wardrobe. Each type of clothes has one with a picture of its own. */
export class CustomRoomPartType extends withNodes(CustomButton, { CC_spriteSelect: Picture }) {
  select(isSelected: boolean) {
    this.spriteSelect.visible = isSelected;
  }
}

for (const type of TYPES) {
  const name = `CustomRoomPartType${type}`;
  class TabOfOneType extends CustomRoomPartType {
    static readonly sourceName = `ui://change_cloth/${name}`;
  }
  registerClass(name, TabOfOneType);
}
