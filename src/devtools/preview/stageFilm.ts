import type { SceneView } from '../../engine/SceneView.ts';
import { CutScene } from '../../people/story/CutScene.ts';
import { RoleAvatar } from '../../people/heroine/RoleAvatar.ts';
import { mgrMaterial } from '../../render/materials/mgrMaterial.ts';
import { Model } from '../../render/Model.ts';

/** The road of the runner, which films do not bring along. */
const ROAD = ['land_and_sky', 'levelLand', 'map_1001'];
/** Metres before its gate, where a run ends. */
const BEFORE_END = 5;

/** A cut-scene with a heroine, where the game will play it: in its own land, or at one end of the road. */
export function stageFilm({ scene }: SceneView, name: string, roleId: number) {
  const file = `res/_unity/res/Conventional/${name}.json`;
  const film = new CutScene(scene, file, new RoleAvatar(roleId));
  if (name === 'timeline_01') return film;
  for (const modelId of ROAD) {
    const model = new Model(modelId);
    scene.add(model);
    model.create();
    model.safeCall(() => {
      mgrMaterial.setCartonShader(model.resNode, modelId);
      const end = name.startsWith('tan') && model.getObjectByName('End');
      if (end) model.position.z = -end.position.z - BEFORE_END;
    });
  }
  return film;
}
