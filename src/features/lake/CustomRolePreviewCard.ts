import { db } from '../../core/db.ts';
import { CustomComponent } from '../../ui/CustomComponent.ts';
import { UITools } from '../../ui/UITools.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Label } from '../../uikit/Label.ts';
import { Loader } from '../../uikit/Loader.ts';
import { Picture } from '../../uikit/Picture.ts';
import { mgrRole } from '../../people/heroine/mgrRole.ts';

/** The portrait of a heroine or fairy, without colours as long as the player has not met her. */
export class CustomRolePreviewCard extends withNodes(CustomComponent, {
  CC_spriteNotHaved: Picture,
  CC_imageIcon: Loader,
  CC_labelName: Label,
}) {
  static readonly sourceName = 'ui://natal/CustomRolePreviewCard';

  fillData(roleId: number) {
    const { spriteNotHaved, imageIcon, labelName } = this;
    const row = db.get_role_db(roleId);
    const isHere = mgrRole.isRoleUnlocked(roleId);
    imageIcon.src = row?.cardIcon ?? '';
    labelName.text = row?.name ?? '';
    for (const node of [imageIcon, labelName]) {
      if (isHere) UITools.setNormal(node);
      else UITools.setGray(node);
    }
    spriteNotHaved.visible = !isHere;
  }
}
