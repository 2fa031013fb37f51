import { mgrAdv } from '../../host/mgrAdv.ts';
import { db } from '../../core/db.ts';
import { FormulaCard } from './FormulaCard.ts';
import { ROLE_FORMULAS, type FormulaSale } from './formulas.ts';
import { lakeColour } from './lakeColours.ts';

/** The card of a heroine whom five colours call, each by its name. */
export class CustomVersionItem extends FormulaCard<string> {
  static readonly sourceName = 'ui://natal/CustomVersionItem';

  fillData({ roleId, ...sale }: FormulaSale & { roleId: number }) {
    const row = db.get_role_db(roleId);
    if (!row) return;
    this.labelSeniorDesc.text = `按对颜色，就有她一块碎片。\n集齐四块，${row.name}就会来！`;
    const colours = row.passWord.map((id) => lakeColour(id).name);
    const hasVideo = this.show(ROLE_FORMULAS, sale, row, colours);
    if (hasVideo) mgrAdv.statisVideoShow(ROLE_FORMULAS.video);
  }
}
