import type { Id } from '../../core/BASE_MSG.ts';
import { db } from '../../core/db.ts';
import { Global } from '../../core/Global.ts';
import { Tweens } from '../../core/Tweens.ts';
import { CustomComponent } from '../../ui/CustomComponent.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { UiHelper } from '../../ui/UiHelper.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Loader } from '../../uikit/Loader.ts';
import { Picture } from '../../uikit/Picture.ts';
import { UiNode } from '../../uikit/UiNode.ts';

interface Found {
  partId: Id;
  isOwned: boolean;
  /** It does not belong to the suit of the flower. */
  isExtra: boolean;
}

const TICK = 'tick';

/** A part that the flower may have brought. The light runs over it, or stays there. */
export class CustomGardenExtractPart extends withNodes(CustomComponent, {
  CC_loaderPart: Loader,
  CC_loaderSelected: Picture,
  CC_loaderGeted: Picture,
  CC_comExtra: UiNode,
}) {
  static readonly sourceName = 'ui://garden/CustomGardenExtractPart';
  private partId: Id = 0;

  override onCreate() {
    Global.registerListeners(this, {
      MSG_GARDEN_EXTRACT_TRUN: (partId) => this.shine(partId === this.partId),
      MSG_GARDEN_EXTRACT_TRUN_END: (partId) => {
        // The stamp says that the player has it now.
        if (partId === this.partId) UiHelper.playStampEffect(this.loaderGeted);
      },
    });
  }

  fillData({ partId, isOwned, isExtra }: Found) {
    this.partId = partId;
    this.loaderPart.src = db.get_part_db(partId)?.icon ?? '';
    this.loaderGeted.visible = isOwned;
    this.loaderSelected.visible = false;
    this.comExtra.visible = isExtra;
  }

  private shine(isLit: boolean) {
    this.loaderSelected.visible = isLit;
    if (!isLit) return;
    mgrSound.play(TICK);
    Tweens.tween(this.loaderPart)
      .to(0.06, { scale: 0.86 })
      .to(0.15, { scale: 1 }, Tweens.OPTION.BACK_OUT)
      .start();
  }
}
