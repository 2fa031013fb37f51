import { dressAdTag } from '../../offers/VideoOffer.ts';
import { CustomButton } from '../../ui/CustomButton.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Label } from '../../uikit/Label.ts';
import { Loader } from '../../uikit/Loader.ts';

/** One thing that can be done with what was found. */
export class CustomAnswer extends withNodes(CustomButton, {
  CC_labelTip: Label,
  CC_loaderShow: Loader,
  CC_loaderAdTag: Loader,
}) {
  static readonly sourceName = 'ui://termBeginCheck/Answer';

  fillData({ name, icon }: { name: string; icon: string }, costsVideo: boolean, advName: string) {
    this.labelTip.text = name;
    this.loaderShow.src = icon;
    this.loaderAdTag.visible = costsVideo;
    dressAdTag(this.loaderAdTag, advName);
  }
}
