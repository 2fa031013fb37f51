import { RES_TYPE } from '../../core/RES_TYPE.ts';
import { ResLoader } from '../../core/ResLoader.ts';
import { copyModel } from '../../engine/copyModel.ts';
import type { ModelFile } from '../../engine/ModelFile.ts';
import { mgrMaterial } from '../materials/mgrMaterial.ts';

/** `res/clips/dream_jump.glb` is called `dream_jump`, and an expression of a face as the face knows it. */
export function nameOf(file: string) {
  const [path, part] = file.split('#');
  return part ?? path.slice(path.lastIndexOf('/') + 1).split('.')[0];
}

/** A model that stands in one cut-scene and ends with it, if its file is there. */
export function makeProp(file: string) {
  const model = ResLoader.getRes<ModelFile>(file, RES_TYPE.PREFAB3D);
  if (!model) return undefined;
  const prop = copyModel(model);
  const materials = mgrMaterial.setCartonShader(prop, nameOf(file));
  prop.once('destroyed', () => materials.forEach((material) => material.dispose()));
  return prop;
}
