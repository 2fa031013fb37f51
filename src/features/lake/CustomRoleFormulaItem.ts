import { CustomComponent } from '../../ui/CustomComponent.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Loader } from '../../uikit/Loader.ts';

/** One colour of a formula, by its name. */
export class CustomRoleFormulaItem extends withNodes(CustomComponent, { CC_loaderImage: Loader }) {
  static readonly sourceName = 'ui://natal/CustomRoleFormulaItem';

  fillData(name: string) {
    this.loaderImage.src = `res/natal_role/${name}.png`;
  }
}
