/** Every prop by the name under which the game asks for it. */
import type { Thing } from '../Thing.ts';
import { card, pack } from './cards.ts';
import { crystalBall } from './crystalBall.ts';
import { festival } from './festival.ts';
import { apple, ball, purse } from './presents.ts';
import { rigs } from './rigs.ts';
import { rack, roller, sprayGun } from './tailor.ts';
import { wands } from './wands.ts';

/**
 * The values are builders, so a wand or a rig is made only when its entry is called. Where names
 * are equal the later entry wins: a key in `festival` would replace one above it.
 */
export const THINGS: Record<string, () => Thing> = {
  ...wands,
  ...rigs,
  item04: purse,
  item_pingguo: apple,
  item_qiu: ball,
  kp: card,
  kabao: pack,
  e_zhanbuqiu: crystalBall,
  yijia: rack,
  penguan: sprayGun,
  guntong: roller,
  ...festival,
};
