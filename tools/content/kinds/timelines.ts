import type * as timelines from '../../../content/timelines/index.ts';
import { writeThing } from '../../../content/models/props/writeThing.ts';
import { clipOf, scriptOf, setOf } from '../../../content/timelines/scene.ts';
import type { Goods, Kind } from '../Kind.ts';

/** A cut-scene is a set, a clip of all that moves there, and a script where the game looks for it. */
export const offer: Kind<typeof timelines> = ({ SCENES }) => {
  const scenes = Object.entries(SCENES).map(([id, scene]): Goods => {
    const clip = `${id}_scene`;
    return {
      [`models/${id}`]: async () => ({ glb: await writeThing(id, setOf(scene)) }),
      [`clips/${clip}`]: async () => ({ glb: await writeThing(clip, clipOf(scene, clip)) }),
      [`_unity/res/Conventional/${scene.script}`]: () => ({
        json: JSON.stringify(scriptOf(scene, id)),
      }),
    };
  });
  return Object.assign({}, ...scenes) as Goods;
};
