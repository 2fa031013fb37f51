import type { FairyTaleRow } from '../../core/tables/garden.ts';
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

type Sheet = Record<
  | 'labelFlowerName'
  | 'labelFlowerPower'
  | 'labelFlowerColor'
  | 'labelFlowerLanguage'
  | 'labelTemper',
  Label
>;

export function describeFairy(sheet: Sheet, fairy: FairyTaleRow) {
  sheet.labelFlowerName.text = fairy.flowerName;
  sheet.labelFlowerPower.text = fairy.ability;
  sheet.labelFlowerColor.text = fairy.color;
  sheet.labelFlowerLanguage.text = fairy.flowerLanguage;
  sheet.labelTemper.text = fairy.temper;
}
