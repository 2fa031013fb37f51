import { deliver } from '../../../content/models/doll/base/deliver.ts';
import { rgb } from '../../../content/models/doll/base/mesh.ts';
import { theHeroine, type Recipes } from '../../../content/models/doll/recipe.ts';
import { DYED } from '../../../content/models/doll/dyed.ts';
import { goods, type Kind, type Made } from '../Kind.ts';
import { portrait } from '../portraits/portrait.ts';

/** People, and the body that all clothes are made for. */
const NOT_WORN = /^(fairy|npc|hanging)_/;

/** The heroine's body and wardrobe, fairies and villagers. Whatever can be worn has its picture beside it. */
export const offer: Kind<{ recipes: Recipes }> = ({ recipes }) => {
  const dyed = Object.entries(DYED).filter(([, { file }]) => recipes[file]);
  return {
    ...goods('models', recipes, async (make, id): Promise<Made> => {
      const part = make(theHeroine(), id);
      // Before the part loses its finest details.
      const picture: Made = NOT_WORN.test(id) ? {} : { webp: await portrait(part) };
      const { bytes: glb } = await deliver(part);
      return { ...picture, glb };
    }),
    ...goods('models', dyed, async ({ file, tint }) => {
      const part = recipes[file](theHeroine(), file);
      return { webp: await portrait(part, rgb(tint)) };
    }),
  };
};
