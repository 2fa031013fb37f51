import { db } from '../../core/db.ts';
import { dressAdTag } from '../../offers/VideoOffer.ts';
import { CustomButton } from '../../ui/CustomButton.ts';
import { motions } from '../../ui/motion/motions.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Loader } from '../../uikit/Loader.ts';
import { Picture } from '../../uikit/Picture.ts';

/** One of the answers, and whether it was right. */
export class CustomGuessPart extends withNodes(CustomButton, {
  CC_loaderPartIcon: Loader,
  CC_imageRight: Picture,
  CC_imageWrong: Picture,
  CC_imageAdIcon: Loader,
}) {
  static readonly sourceName = 'ui://guesspart/CustomGuessPart';

  partId = 0;

  fillData(partId: number) {
    this.partId = partId;
    this.loaderPartIcon.src = db.get_part_2d_db(partId)?.icon ?? '';
    this.imageRight.visible = this.imageWrong.visible = false;
  }

  mark(isRight?: boolean) {
    this.imageRight.visible = isRight === true;
    this.imageWrong.visible = isRight === false;
    if (isRight !== undefined) void motions.pop(isRight ? this.imageRight : this.imageWrong);
  }

  showAdIcon(isShown: boolean) {
    this.imageAdIcon.visible = isShown;
    dressAdTag(this.imageAdIcon);
  }
}
