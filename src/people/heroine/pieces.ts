import { db } from '../../core/db.ts';
import { Logger } from '../../core/Logger.ts';
import { ResLoader } from '../../core/ResLoader.ts';
import { mgrDIY } from '../../render/paint/mgrDIY.ts';
import { Model } from '../../render/Model.ts';

/** What a part is made of. Painted clothes begin with a cut of their own, and something may hang on it. */
export function piecesOf(partId: number, isUnsaved = false) {
  const painted = mgrDIY.getPartModelId(partId, isUnsaved);
  const hanging = mgrDIY.getPartDec(partId, isUnsaved);
  const own = db.get_part_db(partId)?.modelId ?? [];
  return {
    modelIds: painted ? [painted, ...own.slice(1)] : own,
    ornament: hanging ? db.get_paint_hangings_db(hanging) : undefined,
  };
}

/** Has a part ready to be put on. False if a file of it does not come. */
export async function fetchPart(partId: number, isUnsaved = false) {
  const { modelIds, ornament } = piecesOf(partId, isUnsaved);
  const all = ornament ? [...modelIds, ornament.modelId] : modelIds;
  return (await Promise.all(all.map(fetchModel))).every(Boolean);
}

async function fetchModel(modelId: string) {
  const file = Model.fileOf(modelId);
  if (file) return ResLoader.fetch(file, 'model');
  Logger.error(`there is no model ${modelId}`);
  return undefined;
}
