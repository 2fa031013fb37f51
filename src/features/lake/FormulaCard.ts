import { mgrAdv } from '../../host/mgrAdv.ts';
import { dressAdTag } from '../../offers/VideoOffer.ts';
import { CustomComponent } from '../../ui/CustomComponent.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { Group } from '../../uikit/Group.ts';
import { Label } from '../../uikit/Label.ts';
import { List } from '../../uikit/List.ts';
import { Loader } from '../../uikit/Loader.ts';
import { Progress } from '../../uikit/Progress.ts';
import type { UiNode } from '../../uikit/UiNode.ts';
import { isPieceFound } from './collections.ts';
import { FORMULA_PRICE, isFormulaKnown, type Formulas, type FormulaSale } from './formulas.ts';

/** A heroine or a fairy, as her table has her. */
interface Comer {
  id: number;
  natalBg: string;
  natalTitle: string;
  fragments: number[];
}

/** A heroine or a fairy whom five colours call, and these colours once the player has learned them. */
export class FormulaCard<Colour> extends withNodes(CustomComponent, {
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
  private id = 0;
  private sale?: FormulaSale;

  override onCreate() {
    super.onCreate();
    dressAdTag(this.imageAdYellowTag);
    this.labelPinkAmount.text = FORMULA_PRICE;
    this.buttonBigDiamond.title = '解锁';
  }

  on_click_buttonAdv() {
    this.sale?.advCallBack(this.id);
  }

  on_click_buttonBigDiamond() {
    this.sale?.buyCallBack(this.id);
  }

  /** True if it offers a video. */
  protected show(formulas: Formulas, sale: FormulaSale, comer: Comer, colours: Colour[]): boolean {
    this.sale = sale;
    this.id = comer.id;
    this.loaderBgSenior.src = comer.natalBg;
    this.loaderTitileSenior.src = comer.natalTitle;
    this.showPieces(comer.fragments);

    const isKnown = isFormulaKnown(formulas, comer.id);
    const hasVideo = !isKnown && mgrAdv.checkActive(formulas.video);
    this.labelSeniorDesc.visible = !isKnown;
    this.listSeniorFormula.visible = this.groupCollectProgress.visible = isKnown;
    this.buttonAdv.visible = hasVideo;
    this.buttonBigDiamond.visible = !isKnown && !hasVideo;
    this.listSeniorFormula.fill(isKnown ? colours : [], {
      draw: (cell: UiNode & { fillData(colour: Colour): void }, colour) => cell.fillData(colour),
    });
    return hasVideo;
  }

  private showPieces(pieces: number[]) {
    const owned = pieces.filter(isPieceFound).length;
    this.labelProgressCollect.text = `${owned}/${pieces.length}`;
    this.progressCollect.value = pieces.length
      ? Math.floor((owned / pieces.length) * 100)
      : this.progressCollect.max;
  }
}
