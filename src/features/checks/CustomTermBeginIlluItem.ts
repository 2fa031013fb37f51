import type { CheckItemRow } from '../../core/tables/checks.ts';
import { CustomComponent } from '../../ui/CustomComponent.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Label } from '../../uikit/Label.ts';
import { Loader } from '../../uikit/Loader.ts';
import { setLook } from '../../uikit/looks.ts';
import { Picture } from '../../uikit/Picture.ts';

/** One thing in a book of finds. What was never found is a shadow. */
export class CustomTermBeginIlluItem extends withNodes(CustomComponent, {
  CC_imageHavedTag: Picture,
  CC_labelName: Label,
  CC_labelDesc: Label,
  CC_loaderIcon: Loader,
}) {
  static readonly sourceName: string = 'ui://termBeginCheck/CustomTermBeginIlluItem';

  fillData({ name, desc, icon }: CheckItemRow, isFound: boolean) {
    this.loaderIcon.src = icon;
    this.labelName.text = isFound ? name : '神秘物';
    this.labelDesc.text = isFound ? desc : '未检测到!';
    this.imageHavedTag.visible = !isFound;
    setLook(this.loaderIcon, isFound ? 'normal' : 'mystery');
  }
}
