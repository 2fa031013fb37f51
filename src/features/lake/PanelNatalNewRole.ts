/*
 * Adds a heading picture to the piece collection of the base class, and picks it by the bRole flag
 * of the context that the opener passes in.
 */
import { withNodes } from '../../ui/withNodes.ts';
import { Picture } from '../../uikit/Picture.ts';
import { COLLECTION, PieceCollection } from './PieceCollection.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelNatalNewRole: PieceCollection['context'];
  }
}

/** A heroine or a fairy in four pieces. */
export class PanelNatalNewRole extends withNodes(PieceCollection, {
  ...COLLECTION,
  CC_imageRoleTop: Picture,
  CC_imageFairyTop: Picture,
}) {
  static override readonly sourceName = 'ui://natal/PanelNatalNewRole';
  override readonly PANEL_NAME = '精灵/Orlenne碎片';

  protected override get promise() {
    return '集齐所有碎片, 获得伙伴:';
  }

  override buildUi() {
    super.buildUi();
    // The two lines are opposites, so exactly one heading shows: the role's for bRole true, else
    // the fairy's.
    this.imageRoleTop.visible = this.context.bRole;
    this.imageFairyTop.visible = !this.context.bRole;
  }
}
