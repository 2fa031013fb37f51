import { resolve } from 'node:path';
import { globSync } from 'tinyglobby';
import type { Part } from '../../../content/models/doll/base/glb.ts';
import { theHeroine, type Recipes } from '../../../content/models/doll/recipe.ts';

/** Whatever can be worn, by its name, in whichever file it is sewn. */
export async function makePart(id: string): Promise<Part> {
  for (const file of globSync('content/models/doll/recipes/**/*.ts')) {
    const { recipes }: { recipes: Recipes } = await import(resolve(file));
    if (recipes[id]) return recipes[id](theHeroine(), id);
  }
  throw new Error(`there is no ${id} to draw`);
}
