import { db } from '../../core/db.ts';
import { CustomButton } from '../../ui/CustomButton.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Label } from '../../uikit/Label.ts';
import { Loader } from '../../uikit/Loader.ts';
import { Picture } from '../../uikit/Picture.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { mgrPlant } from './mgrPlant.ts';
import { showLevel } from './showLevel.ts';

/** A flower as it looks at its level, or under tissue paper until the player has harvested one. */
export class CustomFlowerIlluItem extends withNodes(CustomButton, {
  CC_labelName: Label,
  CC_labelLevel: Label,
  CC_loaderFlowerIcon: Loader,
  CC_imageLock1: UiNode,
  CC_imageLock2: Picture,
  CC_levelbg1: Picture,
  CC_levelbg2: Picture,
  CC_levelbg3: Picture,
  CC_levelbg4: Picture,
  CC_levelbg5: Picture,
}) {
  static readonly sourceName = 'ui://garden/CustomFlowerIlluItem';

  fillData({ seedId }: { seedId: number }) {
    const level = mgrPlant.getSeedLevel(seedId);
    const isKnown = mgrPlant.isSeedFlowerUnlocked(seedId);
    this.labelName.text = db.get_seed_db(seedId)?.name ?? '';
    this.labelLevel.text = `${level}级`;
    this.labelLevel.visible = isKnown;
    this.imageLock1.visible = this.imageLock2.visible = !isKnown;
    this.loaderFlowerIcon.src = mgrPlant.getLevelData(seedId, level)?.flowerIcon ?? '';
    const { levelbg1, levelbg2, levelbg3, levelbg4, levelbg5 } = this;
    showLevel([levelbg1, levelbg2, levelbg3, levelbg4, levelbg5], level);
  }
}
