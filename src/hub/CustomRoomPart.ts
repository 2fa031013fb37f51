import type { Row } from '../core/db.ts';
import { CustomButton } from '../ui/CustomButton.ts';
import { withNodes } from '../ui/withNodes.ts';
import { Loader } from '../uikit/Loader.ts';
import { Picture } from '../uikit/Picture.ts';
import { Stars } from '../uikit/Stars.ts';

/** A tile of the wardrobe: a picture of the part, its quality, and whether she wears it. */
export class CustomRoomPart extends withNodes(CustomButton, {
  CC_spriteBg: Picture,
  CC_spriteSelected: Picture,
  CC_imageIcon: Loader,
  CC_listStar: Stars,
}) {
  static readonly sourceName = 'ui://change_cloth/CustomRoomPart';

  fillData({ icon, level }: Row<'part_db'>, isWorn: boolean) {
    this.spriteBg.src = `tile-${level}`;
    this.spriteSelected.visible = isWorn;
    this.imageIcon.src = icon;
    this.listStar.count = level;
  }
}
