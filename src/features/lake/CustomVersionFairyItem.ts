import { db } from '../../core/db.ts';
import { FAIRY_FORMULAS, type FormulaSale } from './formulas.ts';
import { FormulaCard } from './FormulaCard.ts';

/** The card of a fairy whom five colours call. */
export class CustomVersionFairyItem extends FormulaCard<number> {
  static readonly sourceName = 'ui://natal/CustomVersionFairyItem';

  fillData({ fairyId, ...sale }: FormulaSale & { fairyId: number }) {
    const row = db.get_fairy_tale_db(fairyId);
    if (row) this.show(FAIRY_FORMULAS, sale, row, row.passWord);
  }
}
