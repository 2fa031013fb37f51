/*
 * Shows one garment and lets a developer put any colour, print or hanging from the tables on it.
 * Three lists are filled through offer, which remembers the chosen row of its own list and tells
 * the handler whether the same row was tapped again. Colours and prints are drawn on the garment's
 * cloth material, while hangings act on the model itself. Before the panel goes, the garment is
 * passed to recoverPreviewDiyModel.
 */
import { db } from '../core/db.ts';
import { Global } from '../core/Global.ts';
import { cover, trim, recoverPreviewDiyModel } from '../people/heroine/garments.ts';
import type { BagMaterial } from '../render/materials/BagMaterial.ts';
import { mgrMaterial } from '../render/materials/mgrMaterial.ts';
import { Model } from '../render/Model.ts';
import { PanelBase3D } from '../ui/PanelBase3D.ts';
import { withNodes } from '../ui/withNodes.ts';
import { List } from '../uikit/List.ts';
import { ScaleButton } from '../uikit/ScaleButton.ts';
import { CustomEntry, GREEN, WHITE } from './CustomEntry.ts';

declare module '../ui/Panels.ts' {
  interface Panels {
    EditorDiy: void;
  }
}

/** Any colour, print and trimming on a garment. */
export class EditorDiy extends withNodes(PanelBase3D, {
  CC_btnClose: ScaleButton,
  CC_listColor: List,
  CC_listPrint: List,
  CC_listHanging: List,
}) {
  static override readonly sourceName = 'ui://debug/EditorDiy';
  override readonly PANEL_NAME = 'diy策划界面';
  override panelMaskAlpha = 1;
  private garment?: Model;

  override buildUi() {
    const { modelId = '' } = db.get_make_clothes_style_db(1) ?? {};
    this.garment = this.linkModelAtBack(Global.poolManager.get(Model, modelId)) as Model;
    this.cameraFollow.jumpTo({ fov: 52, distance: 1.3, offset: [0, 0.6, 0] });

    // Colours and prints share this path. It draws on the first material that setCartonShader
    // returns, and does nothing if there is none.
    const paint = (draw: (cloth: BagMaterial) => void) =>
      this.garment?.safeCall(() => {
        const [cloth] = mgrMaterial.setCartonShader(this.garment?.resNode, modelId);
        if (cloth) draw(cloth);
      });
    this.offer(this.listColor, Object.values(db.get_paint_color_db_map()), (row) =>
      paint((cloth) => cover(cloth, 1, row.paint, row.tillingOffset)),
    );
    this.offer(this.listPrint, Object.values(db.get_paint_print_db_map()), (row) =>
      paint((cloth) => cover(cloth, 2, row.paint, row.tillingOffset2)),
    );
    this.offer(this.listHanging, Object.values(db.get_paint_hangings_db_map()), (row, isAgain) => {
      if (!this.garment) return;
      // A tap on the hanging that was chosen last goes here and not to trim. The colours and
      // prints above do not look at isAgain.
      if (isAgain) recoverPreviewDiyModel(this.garment);
      else trim(this.garment, row.id);
    });
  }

  on_click_btnClose() {
    this.close();
  }

  override dispose() {
    // This comes before the base class disposes, while the garment is still in use here.
    if (this.garment) recoverPreviewDiyModel(this.garment);
    super.dispose();
  }

  private offer<Row extends { id: number }>(
    list: List,
    rows: Row[],
    choose: (row: Row, isAgain: boolean) => void,
  ) {
    // Kept by the closure, so each list has a choice of its own.
    let chosen: Row | undefined;
    CustomEntry.fill(list, rows, {
      title: ({ id }) => String(id),
      color: (row) => (row === chosen ? GREEN : WHITE),
      tap(row) {
        // The order matters: choose must compare with the choice before this one. Tapping row 5
        // twice gives false, then true. The list is refreshed last, so that its colours follow the
        // new choice.
        choose(row, row === chosen);
        chosen = row;
        list.refresh();
      },
    });
  }
}
