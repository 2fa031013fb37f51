import { CustomButton } from '../../ui/CustomButton.ts';
import { motions } from '../../ui/motion/motions.ts';
import { UITools } from '../../ui/UITools.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Label } from '../../uikit/Label.ts';
import { Loader } from '../../uikit/Loader.ts';
import type { Level } from './mgrWonderland.ts';

/** Seconds between two signs that pop up, and how many signs a road has. */
const PACE = 0.1;
const LENGTH = 8;

/** A stretch of road with its sign, grey until the heroine has come so far. */
export class CustomWonderlandLevelItem extends withNodes(CustomButton, {
  CC_loaderIcon: Loader,
  CC_loaderNumIcon: Loader,
  CC_labelLeveId: Label,
}) {
  static readonly sourceName = 'ui://sleepwalkingWonderland/CustomWonderlandLevelItem';
  private isThere = false;

  fillData({ type, index, level }: { type: number; index: number; level: Level }) {
    this.loaderIcon.src = level.levelIconUrl;
    this.loaderNumIcon.src = `res/icon/num_${type}.png`;
    this.labelLeveId.text = String(index + 1);
    if (level.unlock) UITools.setNormal(this.loaderIcon);
    else UITools.setGray(this.loaderIcon);
    if (this.isThere) return;
    this.isThere = true;
    void motions.pop(this, PACE * (LENGTH * (type - 1) + index));
  }
}
