/*
 * Shows one fairy with her pictures and one of three states: the learned colours with the progress
 * of her pieces, a button for a video, or a button for diamonds. `fillData` chooses the state, and
 * the buttons only pass the fairy's id to the callbacks that came with the data. Nothing is paid
 * or unlocked here, so a change shows when the owner fills the item again.
 */
import { mgrAdv } from '../channel/mgrAdv.ts';
import { dressAdTag } from '../channel/VideoOffer.ts';
import { db } from '../core/db.ts';
import { BaseFacade } from '../data/BaseFacade.ts';
import { CustomComponent } from '../ui/CustomComponent.ts';
import { withNodes } from '../ui/withNodes.ts';
import { Button } from '../uikit/Button.ts';
import { Group } from '../uikit/Group.ts';
import { Label } from '../uikit/Label.ts';
import { List } from '../uikit/List.ts';
import { Loader } from '../uikit/Loader.ts';
import { Progress } from '../uikit/Progress.ts';
import type { CustomFairyFormulaItem } from './CustomFairyFormulaItem.ts';
import { FORMULA_PRICE, FORMULA_VIDEO, isFormulaKnown, type FormulaSale } from './fairyFormulas.ts';

type Data = FormulaSale & { fairyId: number };

/** A fairy who comes to her own five colours, and the colours once the player has learned them. */
export class CustomVersionFairyItem extends withNodes(CustomComponent, {
  CC_loaderBgSenior: Loader,
  CC_loaderTitileSenior: Loader,
  CC_labelSeniorDesc: Label,
  CC_labelProgressCollect: Label,
  CC_listSeniorFormula: List,
  CC_progressCollect: Progress,
  CC_groupCollectProgress: Group,
  CC_buttonBigDiamond: Button,
  CC_labelPinkAmount: Label,
  CC_buttonAdv: Button,
  CC_imageAdYellowTag: Loader,
}) {
  static readonly sourceName = 'ui://natal/CustomVersionFairyItem';
  private data?: Data;

  override onCreate() {
    super.onCreate();
    dressAdTag(this.imageAdYellowTag);
    this.labelPinkAmount.text = FORMULA_PRICE;
    this.buttonBigDiamond.title = '解锁';
  }

  /**
   * The data is kept before the row is looked up; without a row the item keeps the look it had.
   */
  fillData(data: Data) {
    this.data = data;
    const row = db.get_fairy_tale_db(data.fairyId);
    if (!row) return;
    this.loaderBgSenior.src = row.natalBg;
    this.loaderTitileSenior.src = row.natalTitle;
    this.showPieces(row.fragments);

    const isKnown = isFormulaKnown(data.fairyId);
    // Luck is not asked for a known formula, and otherwise anew on each fill.
    const hasVideo = !isKnown && mgrAdv.checkActive(FORMULA_VIDEO);
    this.labelSeniorDesc.visible = !isKnown;
    this.listSeniorFormula.visible = this.groupCollectProgress.visible = isKnown;
    this.buttonAdv.visible = hasVideo;
    // Exactly one of the two buttons shows while the formula is unknown, and neither afterwards.
    this.buttonBigDiamond.visible = !isKnown && !hasVideo;
    // An empty list clears the colours of an earlier fill.
    this.listSeniorFormula.fill(isKnown ? row.passWord : [], {
      draw: (cell: CustomFairyFormulaItem, colorId) => cell.fillData(colorId),
    });
  }

  on_click_buttonAdv() {
    this.data?.advCallBack(this.data.fairyId);
  }

  on_click_buttonBigDiamond() {
    this.data?.buyCallBack(this.data.fairyId);
  }

  private showPieces(pieces: number[]) {
    // Counts kinds and not copies: three of the same piece still count as one.
    const owned = pieces.filter((id) => BaseFacade.mItem.getItemAmount(id) > 0).length;
    this.labelProgressCollect.text = `${owned}/${pieces.length}`;
    // Rounded down, so that the bar is full only with the last piece: 2 of 3 gives 66. Without
    // pieces the bar is full, where 0 / 0 would give NaN.
    this.progressCollect.value = pieces.length
      ? Math.floor((owned / pieces.length) * 100)
      : this.progressCollect.max;
  }
}
