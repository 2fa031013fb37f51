import { db } from '../../core/db.ts';
import { Tweens } from '../../core/Tweens.ts';
import { PANEL_STYLE } from '../../ui/Layer.ts';
import { leaveFor } from '../../ui/curtain/leaveFor.ts';
import { flyIntoPlace } from '../../ui/motion/flyIntoPlace.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import { PanelWarpWithAnim } from '../../ui/curtain/PanelWarpWithAnim.ts';
import { UITools } from '../../ui/UITools.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { Label } from '../../uikit/Label.ts';
import type { Loader } from '../../uikit/Loader.ts';
import { Picture } from '../../uikit/Picture.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { completeCollection, isPieceFound, rowOf, type Collected } from './collections.ts';
import { mgrFairy } from '../../people/fairy/mgrFairy.ts';
import { natalRoleId } from '../../people/natalPair.ts';

/** What collections of any size show beside their pieces. */
export const COLLECTION = {
  CC_buttonBack: ScaleButton,
  CC_titleRole: Picture,
  CC_tiltleFariry: Picture,
  CC_comCenter: UiNode,
  CC_buttonSure: Button,
  CC_comCount: UiNode,
  CC_labelCount: Label,
  CC_labelTip: Label,
};

/** The new piece flies over the others. */
const IN_FRONT = 95;

/** The picture of a heroine or a fairy, in pieces. With the last one she comes to the player. */
export class PieceCollection extends withNodes(PanelBase3D, COLLECTION) {
  override panelStyle = PANEL_STYLE.FULL_SCREEN;
  override bShowMask = false;
  declare context: Collected & { itemId?: number; richText?: string; backCallback?(): void };
  private bFinish = false;
  private isLeaving = false;

  /** What a heroine's collection promises. */
  protected get promise() {
    return '集齐所有碎片, 获得:';
  }

  override buildUi() {
    const { context, pieces } = this;
    // With the last piece she is the player's at once, whatever is tapped while it still flies.
    this.bFinish = completeCollection(context);
    this.titleRole.visible = context.bRole;
    this.tiltleFariry.visible = !context.bRole;
    const promise = context.bRole ? this.promise : '集齐所有碎片, 获得精灵王:';
    this.labelTip.text = promise + (rowOf(context)?.name ?? '');
    for (const button of [this.buttonBack, this.buttonSure]) button.scale.set(0);

    const isSeen = (id: number) => isPieceFound(id) && id !== context.itemId;
    pieces.forEach((id, i) => {
      const loader = this.loaderOf(i);
      if (!loader) return;
      loader.src = db.get_fragment_db(id)?.pic ?? '';
      if (!isSeen(id)) UITools.setGray(loader);
    });
    this.showCount(pieces.filter(isSeen).length);
    this.scheduleOnce(0.3, () => this.welcome());
  }

  /** The screen moves its nodes itself. */
  override onUncover() {}

  on_click_buttonSure() {
    if (!this.bFinish || this.isChosen) return this.on_click_buttonBack();
    if (this.isLeaving) return;
    this.isLeaving = true;
    const { bRole, roleId } = this.context;
    leaveFor(this, () => {
      if (bRole) PanelWarpWithAnim.warp('PanelMain', { bRoleSwitch: true, newRoleId: roleId });
      else {
        const contract = { oldFairyId: mgrFairy.getNatalFairy(), newFairyId: roleId };
        PanelWarpWithAnim.warp('PanelNatalFairySwitch', contract);
      }
    });
  }

  on_click_buttonBack() {
    if (this.isLeaving) return;
    this.isLeaving = true;
    this.close();
    this.context.backCallback?.();
  }

  /** She lives with the player already, and would only take her own place. */
  private get isChosen() {
    const { bRole, roleId } = this.context;
    return roleId === (bRole ? natalRoleId() : mgrFairy.getNatalFairy());
  }

  private get pieces() {
    return rowOf(this.context)?.fragments ?? [];
  }

  private loaderOf(index: number) {
    return this.resNode.getChildByLabel(`CC_loader${index + 1}`, true) as Loader | null;
  }

  private showCount(count: number) {
    this.labelCount.text = `${count}/${this.pieces.length}`;
  }

  private welcome() {
    const { itemId } = this.context;
    const piece = itemId ? this.loaderOf(this.pieces.indexOf(itemId)) : undefined;
    if (piece) this.flyIn(piece);
    else this.finish();
  }

  private flyIn(piece: Loader) {
    const { parent } = piece;
    if (parent) parent.sortableChildren = true;
    piece.zIndex = IN_FRONT;
    UITools.setNormal(piece);
    flyIntoPlace(piece, this.comCenter, () => {
      piece.zIndex = 0;
      this.finish(piece);
    });
  }

  private finish(piece?: Loader) {
    const { bFinish, buttonBack, buttonSure, comCount, comCenter, context } = this;
    this.showCount(this.pieces.filter(isPieceFound).length);
    Tweens.tween(comCount).to(0.3, { scale: 1.3 }).to(0.2, { scale: 1 }).start();
    for (const button of [buttonBack, buttonSure]) {
      Tweens.tween(button).delay(0.2).to(0.3, Tweens.PROP.SCALE1, Tweens.OPTION.BACK_OUT).start();
    }
    if (bFinish) {
      const invitation = context.bRole ? '结为伙伴' : '契约精灵';
      buttonSure.title = this.isChosen ? '好的' : invitation;
      this.addEffect('eff_ui_cardsp_glow', comCenter, 2, 2.5);
      this.addEffect('eff_ui_jinghua_flare', comCenter);
    } else if (piece) {
      this.addEffect('eff_ui_cardsp_glow', piece, 2, 1.5);
    }
  }
}
