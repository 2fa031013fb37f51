/** Every effect by its name. */
import type { EffectData } from '../../src/engine/effects/EffectData.ts';
import { ceremonies } from './ceremonies.ts';
import { festival } from './festival.ts';
import { glows } from './glows.ts';
import { places } from './places.ts';
import { rewards } from './rewards.ts';
import { trails } from './trails.ts';
import { world } from './world.ts';

export const GROUPS: Record<string, Record<string, EffectData>> = {
  rewards,
  glows,
  trails,
  places,
  ceremonies,
  world,
  festival,
};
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
