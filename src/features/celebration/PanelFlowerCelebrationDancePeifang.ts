/*
 * Shows the name of one dance and a recipe for it, taken from the action table by the danceId in
 * the context.
 */
import { db } from '../../core/db.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Label } from '../../uikit/Label.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { CustomCelebrationOptioon } from './CustomCelebrationOptioon.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelFlowerCelebrationDancePeifang: { danceId: number };
  }
}

/** Which three decorations bring a dance. */
export class PanelFlowerCelebrationDancePeifang extends withNodes(PanelBase3D, {
  CC_buttonClose: ScaleButton,
  CC_option1: CustomCelebrationOptioon,
  CC_option2: CustomCelebrationOptioon,
  CC_option3: CustomCelebrationOptioon,
  CC_labelDanceName: Label,
}) {
  static override readonly sourceName = 'ui://flowerCelebration/PanelFlowerCelebrationDancePeifang';
  override readonly PANEL_NAME = '花之庆典舞蹈配方';
  override bOpenAndCloseAnim = true;
  declare context: { danceId: number };

  override buildUi() {
    const dance = db.get_flower_celebration_action_db(this.context.danceId);
    this.labelDanceName.text = dance?.name ?? '';
    // A dance can have several recipes, and only the first is shown. A text such as '101,201,301'
    // becomes the numbers 101, 201 and 301, one for each option. An unknown dance or one without
    // recipes gives an empty list.
    const recipe = dance?.optionIds[0]?.split(',').map(Number) ?? [];
    const options = [this.option1, this.option2, this.option3];
    // Runs over the three options and not over the recipe, so an option without an id is still
    // filled, with undefined.
    options.forEach((option, i) => option.fillData(recipe[i]));
  }

  on_click_buttonClose() {
    this.close();
  }
}
