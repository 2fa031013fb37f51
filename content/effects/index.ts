/** Every effect by its name. */
import { ceremonies } from './ceremonies.ts';
import { festival } from './festival.ts';
import { glows } from './glows.ts';
import { places } from './places.ts';
import { rewards } from './rewards.ts';
import { trails } from './trails.ts';
import { world } from './world.ts';

export const EFFECTS = {
  ...rewards,
  ...glows,
  ...trails,
  ...places,
  ...ceremonies,
  ...world,
  ...festival,
};
export type EffectName = keyof typeof EFFECTS;
