import type { FairyTaleRow } from '../../core/tables/garden.ts';
import type { Fields } from '../../ui/withNodes.ts';
import { Label } from '../../uikit/Label.ts';
import { UiNode } from '../../uikit/UiNode.ts';

/** The sheet that tells of a fairy. */
export const FAIRY_INFO = {
  CC_compFlowerInfo: UiNode,
  CC_labelFlowerName: Label,
  CC_labelFlowerPower: Label,
  CC_labelFlowerColor: Label,
  CC_labelFlowerLanguage: Label,
  CC_labelTemper: Label,
};

export function describeFairy(sheet: Fields<typeof FAIRY_INFO>, fairy: FairyTaleRow) {
  sheet.labelFlowerName.text = fairy.flowerName;
  sheet.labelFlowerPower.text = fairy.ability;
  sheet.labelFlowerColor.text = fairy.color;
  sheet.labelFlowerLanguage.text = fairy.flowerLanguage;
  sheet.labelTemper.text = fairy.temper;
}
