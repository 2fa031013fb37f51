import { dressAdTag } from '../../offers/VideoOffer.ts';
import { registerClass } from '../../core/requireModule.ts';
import { CustomButton } from '../../ui/CustomButton.ts';
import { effects } from '../../ui/scene/effects.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Loader } from '../../uikit/Loader.ts';
import { Picture } from '../../uikit/Picture.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { isLocked, type Supply } from './supplies.ts';

/** A tile of the workshop's shelves: a pattern, a colour, a print or a trimming. */
export class CustomDIYPart extends withNodes(CustomButton, {
  CC_imageSelect: Picture,
  CC_loaderIcon: Loader,
  CC_comAd: UiNode,
  CC_imageAd: Loader,
  CC_comFree: UiNode,
}) {
  static readonly sourceName = 'ui://makeCloth/CustomDIYPart';

  override onCreate() {
    dressAdTag(this.imageAd);
  }

  fillData(supply: Supply, isChosen: boolean, isFree: boolean) {
    this.loaderIcon.src = supply.icon;
    this.imageSelect.visible = isChosen;
    // The star goes with the sign below it.
    if (isFree && !this.comFree.visible) {
      this.comFree.visible = true;
      effects.play('eff_ui_bujian_star', this.comFree, { y: -50 });
    }
    this.comFree.visible = isFree;
    this.comAd.visible = !isFree && isLocked(supply);
  }
}

/** Each shelf calls its tiles by a name of its own. */
for (const shelf of ['Model', 'Color', 'Print', 'Hangings']) {
  registerClass(`CustomDIYPart${shelf}`, CustomDIYPart);
}
