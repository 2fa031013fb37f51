/** Pictures that the game loads one by one, by their path below `res/`. */
import type { Picture } from './kit/svg.ts';
import { bouquet } from './bouquet.ts';
import { cloth } from './cloth.ts';
import { covers } from './covers.ts';
import { dancers } from './dancers.ts';
import { ground } from './ground.ts';
import { lake } from './lake.ts';
import { light } from './light.ts';
import { magic } from './magic.ts';
import { neighbours } from './neighbours.ts';
import { plots } from './plots.ts';
import { sdk } from './sdk.ts';
import { shared } from './shared.ts';

export const art: Record<string, Picture> = {
  ...plots,
  ...lake,
  ...magic,
  ...light,
  ...shared,
  ...ground,
  ...bouquet,
  ...cloth,
  ...covers,
  ...neighbours,
  ...dancers,
  ...sdk,
};
export { bouquetPlaces } from './bouquet.ts';
export { bouquetLayouts, bouquetShadows } from './bouquetWraps.ts';
