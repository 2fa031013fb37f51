import { db } from '../../core/db.ts';
import { CustomButton } from '../../ui/CustomButton.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Label } from '../../uikit/Label.ts';
import { Loader } from '../../uikit/Loader.ts';

/** A decoration with its name: to choose it, or as a part of a recipe. */
export class CustomCelebrationOptioon extends withNodes(CustomButton, {
  CC_loaderIcon: Loader,
  CC_labelName: Label,
}) {
  static readonly sourceName = 'ui://flowerCelebration/CustomCelebrationOptioon';

  fillData(optionId: number) {
    const row = db.get_flower_celebration_option_db(optionId);
    this.loaderIcon.src = row?.icon ?? '';
    this.labelName.text = row?.name ?? '';
  }
}
