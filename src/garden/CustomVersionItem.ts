/*
 * Shows one heroine with her pictures and either her five colours and collected pieces or one way
 * to unlock them, by video or by diamonds. `fillData` reads her row, asks whether the formula is
 * known and sets what is visible from that answer. A tap goes to the callback in the data with her
 * id, and the owner has to fill the item again to show the result.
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
import type { CustomRoleFormulaItem } from './CustomRoleFormulaItem.ts';
import { FORMULA_PRICE } from './fairyFormulas.ts';
import { lakeColour } from './lakeColours.ts';
import { isRoleFormulaKnown, ROLE_FORMULA_VIDEO, type RoleFormulaSale } from './roleFormulas.ts';

type Data = RoleFormulaSale & { roleId: number };

/** A heroine who comes to her own five colours, and the colours once the player has learned them. */
export class CustomVersionItem extends withNodes(CustomComponent, {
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
  static readonly sourceName = 'ui://natal/CustomVersionItem';
  private data?: Data;

  override onCreate() {
    super.onCreate();
    dressAdTag(this.imageAdYellowTag);
    this.labelPinkAmount.text = FORMULA_PRICE;
    this.buttonBigDiamond.title = '解锁';
  }

  /**
   * May be called again for another heroine: with a row, each picture, text and visibility is set
   * anew. Without one it stops early, and only the data for the buttons has changed.
   */
  fillData(data: Data) {
    this.data = data;
    const row = db.get_role_db(data.roleId);
    if (!row) return;
    this.loaderBgSenior.src = row.natalBg;
    this.loaderTitileSenior.src = row.natalTitle;
    this.labelSeniorDesc.text = `测出3次Orlenne，\n即可查看【${row.name}】的专属配方`;
    this.showPieces(row.fragments);

    const isKnown = isRoleFormulaKnown(data.roleId);
    // The order matters: a known formula ends the check before luck is asked, so no offer is made
    // for it.
    const hasVideo = !isKnown && mgrAdv.checkActive(ROLE_FORMULA_VIDEO);
    // Reported on each fill that shows the video button, so filling again reports again.
    if (hasVideo) mgrAdv.statisVideoShow(ROLE_FORMULA_VIDEO);
    this.labelSeniorDesc.visible = !isKnown;
    this.listSeniorFormula.visible = this.groupCollectProgress.visible = isKnown;
    this.buttonAdv.visible = hasVideo;
    this.buttonBigDiamond.visible = !isKnown && !hasVideo;
    // The row holds ids of colours, and the cells want names, so each id goes through `lakeColour`
    // first. While the formula is unknown the list is emptied.
    this.listSeniorFormula.fill(isKnown ? row.passWord : [], {
      draw: (cell: CustomRoleFormulaItem, id) => cell.fillData(lakeColour(id).name),
    });
  }

  on_click_buttonAdv() {
    this.data?.advCallBack(this.data.roleId);
  }

  on_click_buttonBigDiamond() {
    this.data?.buyCallBack(this.data.roleId);
  }

  /**
   * A piece counts once, however many the player has. With 3 of 4 the label says 3/4 and the bar
   * stands at 75; a row without pieces says 0/0 and fills the bar.
   */
  private showPieces(pieces: number[]) {
    const owned = pieces.filter((id) => BaseFacade.mItem.getItemAmount(id) > 0).length;
    this.labelProgressCollect.text = `${owned}/${pieces.length}`;
    this.progressCollect.value = pieces.length
      ? Math.floor((owned / pieces.length) * 100)
      : this.progressCollect.max;
  }
}
