/*
 * Fills one cell of the dance list from the dance's row and from whether it is unlocked, and
 * passes taps on to the callbacks that came with the cell. Until fillData has run there is no
 * cell, and taps do nothing.
 */
import { db } from '../../core/db.ts';
import { dressAdTag } from '../../offers/VideoOffer.ts';
import { CustomComponent } from '../../ui/CustomComponent.ts';
import { UITools } from '../../ui/UITools.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { Label } from '../../uikit/Label.ts';
import { Loader } from '../../uikit/Loader.ts';
import { Picture } from '../../uikit/Picture.ts';
import { mgrFlowerCelebration } from './mgrFlowerCelebration.ts';

interface Cell {
  danceId: number;
  hasVideo: boolean;
  /** Shows which decorations bring the dance. */
  onShow(): void;
  /** Learns that for a video. */
  onAd(): void;
}

/** A dance in the list, grey until the heroine has learned it. */
export class CustomDancePartIcon extends withNodes(CustomComponent, {
  CC_imageLock: Picture,
  CC_loaderDanceIcon: Loader,
  CC_labelName: Label,
  CC_buttonSwho: Button,
  CC_buttonAd: Button,
  CC_loaderImageAdTag: Loader,
}) {
  static readonly sourceName = 'ui://flowerCelebration/CustomDancePartIcon';
  private cell?: Cell;

  fillData(cell: Cell) {
    this.cell = cell;
    const row = db.get_flower_celebration_action_db(cell.danceId);
    const isKnown = mgrFlowerCelebration.isDanceUnlocked(cell.danceId);
    this.loaderDanceIcon.src = row?.icon ?? '';
    this.labelName.text = row?.name ?? '';
    // Everything is set for both outcomes, so an icon can be filled again with another dance. A
    // known dance shows only buttonSwho, an unknown one with a video only buttonAd, and an unknown
    // one without a video neither.
    this.imageLock.visible = !isKnown;
    this.buttonSwho.visible = isKnown;
    this.buttonAd.visible = !isKnown && cell.hasVideo;
    dressAdTag(this.loaderImageAdTag);
    // Needed as well as the grey, to undo it when the same icon showed an unknown dance before.
    if (isKnown) UITools.setNormal(this.loaderDanceIcon);
    else UITools.setGray(this.loaderDanceIcon);
  }

  on_click_buttonSwho() {
    this.cell?.onShow();
  }

  on_click_buttonAd() {
    this.cell?.onAd();
  }
}
