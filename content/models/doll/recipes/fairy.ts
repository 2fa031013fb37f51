// The clips that all fairies share.

import { FAIRY as MEASURES, Skeleton } from '../body/skeleton.ts';
import { bake } from '../../../clips/heroine/bake.ts';
import { FLIGHT } from '../../../clips/heroine/flight.ts';
import type { Recipes } from '../recipe.ts';

export const recipes: Recipes = {};

for (const clip of FLIGHT) {
  recipes[`clip_${clip.name}`] = () => {
    const skeleton = new Skeleton(MEASURES);
    return {
      id: clip.name,
      skeleton,
      scale: 0.42,
      allBones: true,
      pieces: [],
      motions: [bake(skeleton, clip)],
    };
  };
}
