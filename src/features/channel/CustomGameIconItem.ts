/*
 * Draws one game of a list as its picture, the size of its first reward and a mark for a reward
 * already received.
 */
import type { JumpGame } from '../../host/channelInfo.ts';
import { CustomButton } from '../../ui/CustomButton.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Label } from '../../uikit/Label.ts';
import { Loader } from '../../uikit/Loader.ts';
import { Picture } from '../../uikit/Picture.ts';

/** Another game, and what a look at it brings. */
export class CustomGameIconItem extends withNodes(CustomButton, {
  CC_loaderIcon: Loader,
  CC_imageGeted: Picture,
  cc_awardCount: Label,
}) {
  static readonly sourceName = 'ui://channel/CustomGameIconItem';

  /**
   * Only the second entry of the first reward is shown, so `[[1, 20], [2, 5]]` gives 20; with no
   * rewards the label shows 0.
   */
  setGameInfo(url: string, rewards: JumpGame['rewards'] = [], bReceived = false) {
    this.loaderIcon.src = url;
    this.awardCount.text = rewards[0]?.[1] ?? 0;
    this.imageGeted.visible = bReceived;
  }
}
