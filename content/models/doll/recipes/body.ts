// The heroine's bare body, and her clips.

import type { Part } from '../base/glb.ts';
import { makeBody, tapShapes } from '../body/body.ts';
import type { Figure } from '../body/figure.ts';
import { bake } from '../../../clips/heroine/bake.ts';
import { DAILY } from '../../../clips/heroine/daily.ts';
import { DANCES } from '../../../clips/heroine/dances.ts';
import { ENTRANCES } from '../../../clips/heroine/entrances.ts';
import { SHOWS } from '../../../clips/heroine/shows.ts';
import { ANSWERS } from '../../../clips/heroine/answers.ts';
import { SUIT_POSES } from '../../../clips/heroine/suitPoses.ts';
import { TAPS } from '../../../clips/heroine/taps.ts';
import { GREETING } from '../../../clips/heroine/greeting.ts';
import { WAITING } from '../../../clips/heroine/waiting.ts';
import { TRYING } from '../../../clips/heroine/trying.ts';
import type { Recipes } from '../recipe.ts';

const body = (figure: Figure): Part => ({
  id: 'fairy_shenti',
  skeleton: figure.skeleton,
  allBones: true,
  pieces: [{ name: 'body', mesh: makeBody(figure), surface: 'skin' }],
  hidden: tapShapes(figure),
});

export const recipes: Recipes = { fairy_shenti: body };

for (const clip of [
  ...DAILY,
  ...TAPS,
  ...TRYING,
  ...ANSWERS,
  ...ENTRANCES,
  ...SHOWS,
  ...SUIT_POSES,
  ...DANCES,
  ...WAITING,
  ...GREETING,
]) {
  recipes[`clip_${clip.name}`] = ({ skeleton }) => ({
    id: clip.name,
    skeleton,
    allBones: true,
    pieces: [],
    motions: [bake(skeleton, clip)],
  });
}
