import { BASE_ACTION_ID } from '../../../src/core/BASE_ACTION_ID.ts';
import type { Row } from '../../../src/core/db.ts';
import { BaseFacade } from '../../../src/economy/BaseFacade.ts';
import { sum } from '../bestScore.ts';
import type { Activity } from './games.ts';
import { GOLD, WHEEL_TICKET } from './Player.ts';
import { row, rows } from './rows.ts';

const HIGHEST_LEVEL = 5;
/** The seeds that the wheel gives, by sector. */
const WHEEL = [5, 1, 3, 1, 1, 3];

/** A flower brings clothes, and now and then its fairy offers a new level instead. */
export const harvest: Activity = (player) => {
  const plot = player.plots.find(({ seed, ready }) => seed && ready <= player.time);
  if (!plot) return undefined;
  const { id, dropPartIds, ratioForFairy } = row('seed_db', plot.seed);
  plot.seed = 0;
  player.did(BASE_ACTION_ID.PLANT_COUNT);
  player.did(BASE_ACTION_ID.PLANT_FLOWER_COUNT, id);

  const level = player.flowerLevels.get(id) ?? 1;
  if (level === HIGHEST_LEVEL || player.random() >= ratioForFairy) {
    player.gain(player.pick(dropPartIds));
    return 14;
  }
  const offers = rows('seed_level_up_db').filter(({ seedId }) => seedId === id);
  const price = offers.find((offer) => offer.level === level)?.consumeItemAmount ?? Infinity;
  if (player.pay(GOLD, price)) {
    player.flowerLevels.set(id, level + 1);
    BaseFacade.mGoal.commit(BASE_ACTION_ID.UPGRADE_ANY_FLOWER2LEVEL, level + 1, '', 2);
  }
  return 14;
};

/** She sows what the quest asks for, else what she has, else what may bring the most new clothes. */
export const sow: Activity = (player) => {
  const plot = player.plots.find(({ seed }) => !seed);
  if (!plot) return undefined;
  const price = ({ id }: Row<'seed_db'>) => row('pay_db', id).costCount;
  const hope = (seed: Row<'seed_db'>) =>
    seed.dropPartIds.filter((id) => !player.has(id)).length / price(seed);
  const owned = rows('seed_db').filter(({ id }) => player.has(id));
  const offered = rows('seed_db').filter((seed) => player.has(GOLD, price(seed)));
  const asked = [...owned, ...offered].find(({ id }) => id === player.wantedSeed());
  const seed = asked ?? owned[0] ?? offered.sort((a, b) => hope(b) - hope(a))[0];
  if (!seed) return undefined;

  if (!player.has(seed.id)) BaseFacade.mPay.buyGoods(seed.id);
  player.pay(seed.id, 1);
  const stages = rows('plant_db').filter(({ seedId }) => seedId === seed.id);
  const growth = sum(stages.map(({ originDuration }) => originDuration));
  // She waters it once, then plays elsewhere.
  plot.ready = player.time + growth - stages[0].operatinReduceTime;
  plot.seed = seed.id;
  return 10;
};

export const unlockPlot: Activity = (player) => {
  const mine = player.plots.map(({ id }) => id);
  const locked = rows('soil_block_db').filter(({ id }) => !mine.includes(id));
  const next = locked.sort((a, b) => a.unlockItemAmount - b.unlockItemAmount)[0];
  // She keeps enough for seeds.
  if (!next || !player.has(GOLD, next.unlockItemAmount + 500)) return undefined;
  player.pay(GOLD, next.unlockItemAmount);
  player.plots.push({ id: next.id, ready: 0, seed: 0 });
  return 8;
};

export const turnWheel: Activity = (player) => {
  if (!player.pay(WHEEL_TICKET, 1)) return undefined;
  for (let left = player.pick(WHEEL); left; left--) player.gain(player.pick(rows('seed_db')).id);
  return 8;
};
