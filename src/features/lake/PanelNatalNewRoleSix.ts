import { withNodes } from '../../ui/withNodes.ts';
import { Label } from '../../uikit/Label.ts';
import { COLLECTION, PieceCollection } from './PieceCollection.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelNatalNewRoleSix: PieceCollection['context'];
  }
}

/** A heroine in six pieces. The caller may say where the next one is to be found. */
export class PanelNatalNewRoleSix extends withNodes(PieceCollection, {
  ...COLLECTION,
  CC_labelRichText: Label,
}) {
  static override readonly sourceName = 'ui://natal/PanelNatalNewRoleSix';
  override readonly PANEL_NAME = '六碎片的角色收集';

  override buildUi() {
    super.buildUi();
    const { richText } = this.context;
    this.labelRichText.text = richText ?? '';
    this.labelTip.visible = !richText;
  }
}
