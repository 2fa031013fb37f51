// The heroine's bare body.

import type { Part } from '../base/glb.ts';
import { makeBody, tapShapes } from '../body/body.ts';
import type { Figure } from '../body/figure.ts';
import type { Recipes } from '../recipe.ts';

const body = (figure: Figure): Part => ({
  id: 'fairy_shenti',
  skeleton: figure.skeleton,
  allBones: true,
  pieces: [{ name: 'body', mesh: makeBody(figure), surface: 'skin' }],
  hidden: tapShapes(figure),
});

export const recipes: Recipes = { fairy_shenti: body };
