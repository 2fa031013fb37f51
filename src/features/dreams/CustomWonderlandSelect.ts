import { db } from '../../core/db.ts';
import { Tween } from '../../engine/Tween.ts';
import { mgrAdv } from '../../host/mgrAdv.ts';
import { dressAdTag } from '../../offers/VideoOffer.ts';
import { CustomButton } from '../../ui/CustomButton.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Group } from '../../uikit/Group.ts';
import { Label } from '../../uikit/Label.ts';
import { Loader } from '../../uikit/Loader.ts';
import { Picture } from '../../uikit/Picture.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { mgrWonderland } from './mgrWonderland.ts';

interface Card {
  roleId: number;
  index: number;
  isSelected: boolean;
  /** Asks for the video for which this heroine comes along. */
  invite(): void;
}

/** Seconds between two cards that turn over. */
const PACE = 0.2;

/** A heroine on her card. */
export class CustomWonderlandSelect extends withNodes(CustomButton, {
  CC_imageRoot: UiNode,
  CC_loaderIcon: Loader,
  CC_labelName: Label,
  CC_imageSelect: Picture,
  CC_lockIcon: UiNode,
  CC_buttonUnlockRole: ScaleButton,
  CC_imageAdv: Loader,
  CC_groupBigDiamond: Group,
}) {
  static readonly sourceName = 'ui://sleepwalkingWonderland/CustomWonderlandSelect';
  private invite?: () => void;
  private isThere = false;

  fillData({ roleId, index, isSelected, invite }: Card) {
    const row = db.get_wonderlande_role_db(roleId);
    const isLocked = !mgrWonderland.getRoleState(roleId)?.unlock;
    this.invite = invite;
    this.loaderIcon.src = row?.cardIcon ?? '';
    this.labelName.text = row?.name ?? '';
    this.imageSelect.visible = isSelected;
    this.lockIcon.visible = this.buttonUnlockRole.visible = isLocked;
    const hasVideo = isLocked && mgrAdv.checkActive('wonderland_try_role');
    this.imageAdv.visible = hasVideo;
    this.groupBigDiamond.visible = !hasVideo;
    dressAdTag(this.imageAdv);
    this.turnOver(index);
  }

  on_click_buttonUnlockRole() {
    this.invite?.();
  }

  private turnOver(index: number) {
    if (this.isThere) return;
    this.isThere = true;
    this.imageRoot.scale.x = 0;
    void Tween.to(this.imageRoot.scale, { x: 1 }, { seconds: 0.3, delay: PACE * index });
  }
}
