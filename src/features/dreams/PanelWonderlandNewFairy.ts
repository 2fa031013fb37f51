import { db } from '../../core/db.ts';
import { Tweens } from '../../core/Tweens.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { mgrRole } from '../../people/heroine/mgrRole.ts';
import { leaveFor } from '../../ui/curtain/leaveFor.ts';
import { flyIntoPlace } from '../../ui/motion/flyIntoPlace.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import { PanelWarpWithAnim } from '../../ui/curtain/PanelWarpWithAnim.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { Label } from '../../uikit/Label.ts';
import { Picture } from '../../uikit/Picture.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelWonderlandNewFairy: { roleId: number; itemId?: number };
  }
}

/** What has been picked up on the road, laid out on a pillow. A new piece comes flying. No door leads here. */
export class PanelWonderlandNewFairy extends withNodes(PanelBase3D, {
  CC_imageBg: Picture,
  CC_imageIcon1: Picture,
  CC_imageIcon2: Picture,
  CC_imageIcon3: Picture,
  CC_imageIcon4: Picture,
  CC_imageIcon5: Picture,
  CC_imageIcon6: Picture,
  CC_labelCount: Label,
  CC_buttonBack: ScaleButton,
  CC_buttonConfirm: Button,
}) {
  static override readonly sourceName = 'ui://sleepwalkingWonderland/PanelWonderlandNewFairy';
  override readonly PANEL_NAME = '梦游仙境碎片';
  override bOpenAndCloseAnim = true;
  declare context: { roleId: number; itemId?: number };

  override buildUi() {
    const { itemId } = this.context;
    this.pieces.forEach((id, i) => {
      this.places[i].visible = BaseFacade.mItem.isOwned(id) && id !== itemId;
    });
    for (const button of [this.buttonBack, this.buttonConfirm]) button.scale.set(0);
    this.showCount();
    const piece = itemId ? this.places[this.pieces.indexOf(itemId)] : undefined;
    this.scheduleOnce(0.3, () => (piece ? this.flyIn(piece) : this.finish()));
  }

  on_click_buttonBack() {
    this.close();
  }

  on_click_buttonConfirm() {
    if (!this.isWhole) return this.close();
    const context = { bRoleSwitch: true, newRoleId: this.context.roleId };
    leaveFor(this, () => PanelWarpWithAnim.warp('PanelMain', context));
  }

  private get pieces() {
    return db.get_role_db(this.context.roleId)?.fragments ?? [];
  }

  private get places() {
    const { imageIcon1, imageIcon2, imageIcon3, imageIcon4, imageIcon5, imageIcon6 } = this;
    return [imageIcon1, imageIcon2, imageIcon3, imageIcon4, imageIcon5, imageIcon6];
  }

  private get isWhole() {
    return this.places.every(({ visible }) => visible);
  }

  private showCount() {
    const { places } = this;
    this.labelCount.text = `${places.filter(({ visible }) => visible).length}/${places.length}`;
  }

  private flyIn(piece: Picture) {
    // Above all others.
    piece.parent?.addChild(piece);
    flyIntoPlace(piece, this.imageBg, () => this.finish(piece));
  }

  private finish(piece?: Picture) {
    const { labelCount, buttonBack, buttonConfirm, imageBg, isWhole } = this;
    this.showCount();
    Tweens.tween(labelCount).to(0.3, { scale: 1.3 }).to(0.2, { scale: 1 }).start();
    for (const button of [buttonBack, buttonConfirm]) {
      Tweens.tween(button).delay(0.2).to(0.3, Tweens.PROP.SCALE1, Tweens.OPTION.BACK_OUT).start();
    }
    if (isWhole) {
      mgrRole.unlockRoleById(this.context.roleId);
      buttonConfirm.title = '结为伙伴';
      this.addEffect('eff_ui_cardsp_glow', imageBg, 2, 2.5);
      this.addEffect('eff_ui_jinghua_flare', imageBg);
    } else if (piece) {
      this.addEffect('eff_ui_cardsp_glow', piece, 3, 1.5);
    }
  }
}
