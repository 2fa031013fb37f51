/** Everything that grows in the garden or comes to a plot. */
import { fertiliser, sowing, sun, wateringCan } from './care.ts';
import type { Model } from './glb.ts';
import { allPlants } from './plants.ts';
import { rainbowFlower } from './rainbowFlower.ts';
import { levelSign } from './sign.ts';

export const PLANTS: Record<string, () => Model> = {
  ...allPlants(),
  ...Object.fromEntries([1, 2, 3, 4, 5].map((level) => [`pz${level}`, () => levelSign(level)])),
  bozhong: sowing,
  jiaoshui: wateringCan,
  shifei: fertiliser,
  e_hy_sun: sun,
  qisehua: rainbowFlower,
};
