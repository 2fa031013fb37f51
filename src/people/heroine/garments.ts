import { db } from '../../core/db.ts';
import { Global } from '../../core/Global.ts';
import { Tools } from '../../core/Tools.ts';
import type { BagMaterial } from '../../render/materials/BagMaterial.ts';
import { mgrDIY } from '../../render/paint/mgrDIY.ts';
import { mgrMaterial } from '../../render/materials/mgrMaterial.ts';
import { Model } from '../../render/Model.ts';
import { loadPrint } from '../../render/paint/patterns.ts';

/** What hangs on garments without anybody in them. */
const trimmings = new WeakMap<Model, Model>();

/** A garment as a customer dreams of it. The caller gives it back with `returnGarment`. */
export function createPreviewDIYPartModel(styleId: number): Model | undefined {
  const style = db.get_make_clothes_style_db(styleId);
  if (!style) return undefined;
  const color = db.get_paint_color_db_map()[style.colorId];
  const print = db.get_paint_print_db_map()[style.printingId];
  return borrow(style.modelId, style.decorativeId, (cloth) => {
    if (color) cover(cloth, 1, color.paint, color.tillingOffset);
    if (print) cover(cloth, 2, print.paint, print.tillingOffset2);
  });
}

/** A part as the player has painted it, or has just painted it and not saved it yet. */
export function createDrawedDIYPartModel(partId: number, isUnsaved = false): Model | undefined {
  const modelId = mgrDIY.getPartModelId(partId, isUnsaved);
  if (!modelId) return undefined;
  return borrow(modelId, mgrDIY.getPartDec(partId, isUnsaved), (cloth) =>
    wearPainting(cloth, partId, isUnsaved),
  );
}

/** Cloth shows what the player has painted for a part. */
export function wearPainting(cloth: BagMaterial, partId: number, isUnsaved: boolean) {
  const colors = mgrDIY.getPartTexture(partId, 1, isUnsaved);
  cloth.paintLayer1TilingOffset.set(1, 1, 0, 0);
  cloth.paintLayer2TilingOffset.set(1, 1, 0, 0);
  if (colors) cloth.paintLayer1Texture = colors;
  cloth.paintLayer2Texture = mgrDIY.getPartTexture(partId, 2, isUnsaved);
}

/** Hangs a trimming of the table on a garment, in the place of another one. */
export function trim(garment: Model, hangingId: number | string) {
  const row = db.get_paint_hangings_db(hangingId);
  recoverPreviewDiyModel(garment);
  if (!row) return undefined;
  const trimming = Global.poolManager.get(Model, row.modelId);
  trimmings.set(garment, trimming);
  Tools.link2Node(row.linkPoint, garment, trimming);
  trimming.callIfLoaded(() => mgrMaterial.setCartonShader(trimming.resNode, row.modelId), trimming);
  return trimming;
}

/** Takes off what hangs on a garment. The garment itself is the caller's. */
export function recoverPreviewDiyModel(garment: Model) {
  const trimming = trimmings.get(garment);
  trimmings.delete(garment);
  if (trimming) Global.poolManager.put(trimming);
}

export function returnGarment(garment?: Model) {
  if (!garment || garment.destroyed) return;
  recoverPreviewDiyModel(garment);
  Global.poolManager.put(garment);
}

function borrow(
  modelId: string,
  hangingId: number | string | undefined,
  paint: (cloth: BagMaterial) => void,
) {
  const garment = Global.poolManager.get(Model, modelId);
  garment.safeCall(() => {
    const [cloth] = mgrMaterial.setCartonShader(garment.resNode, modelId);
    paint(cloth);
    if (hangingId) trim(garment, hangingId);
  });
  return garment;
}

/** Colours are layer 1, prints layer 2. */
export function cover(cloth: BagMaterial, layer: 1 | 2, image: string, tiling: readonly number[]) {
  loadPrint(image, (print) => {
    // The garment may hang elsewhere by now.
    if (cloth.destroyed) return;
    cloth[`paintLayer${layer}Texture`] = print;
    cloth[`paintLayer${layer}TilingOffset`].fromArray([...tiling]);
  });
}
