import { deliver } from '../../../content/models/doll/base/deliver.ts';
import { theHeroine, type Recipes } from '../../../content/models/doll/recipe.ts';
import { goods, type Kind } from '../Kind.ts';

/** The heroine's body and wardrobe, fairies and villagers. */
export const offer: Kind<{ recipes: Recipes }> = ({ recipes }) =>
  goods('models', recipes, async (make, id) => {
    const { bytes } = await deliver(make(theHeroine(), id));
    return { glb: bytes };
  });
