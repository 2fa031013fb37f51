import type { BASE_ACTION_ID } from '../../../src/core/BASE_ACTION_ID.ts';
import type { Activity } from './games.ts';
import { GEM, type Player } from './Player.ts';
import { rows } from './rows.ts';

const CARD_PRICE = 400;
const CONTRACT_PRICE = 400;

/** She follows a recipe that she knows by now. */
function meetFairy(player: Player) {
  const drawn = rows('fairy_tale_db').filter(({ randomWeight }) => randomWeight > 0);
  const strangers = drawn.filter(({ id }) => !player.fairies.has(id));
  if (!strangers.length || !player.pay(GEM, CARD_PRICE + CONTRACT_PRICE)) return false;
  player.fairies.add(player.pick(strangers).id);
  return true;
}

function meetHeroine(player: Player) {
  const strangers = [1, 2, 3, 4, 5].filter((id) => !player.roles.has(id));
  if (!strangers.length || !player.pay(GEM, CARD_PRICE + CONTRACT_PRICE)) return false;
  player.roles.add(player.pick(strangers));
  return true;
}

function drawClothes(player: Player) {
  const wheels = rows('suit_lotto_db').map(({ partIds }) =>
    partIds.filter((id) => !player.has(id)),
  );
  const missing = wheels.find(({ length }) => length);
  if (!missing || !player.pay(GEM, CARD_PRICE)) return false;
  player.gain(player.pick(missing));
  return true;
}

/** A quest asks her to draw a card. Whether she likes the friend on it is another matter. */
export const drawCard =
  (deed: BASE_ACTION_ID): Activity =>
  (player) => {
    if (!player.pay(GEM, CARD_PRICE)) return undefined;
    player.did(deed);
    return 45;
  };

/** What diamonds are saved for, in turn. */
const TREATS = [meetFairy, drawClothes, meetFairy, meetHeroine];

export const treat: Activity = (player) => {
  if (!player.has(GEM, CARD_PRICE + CONTRACT_PRICE)) return undefined;
  for (let tries = 0; tries < TREATS.length; tries++) {
    if (TREATS[player.again('treat') % TREATS.length](player)) return 45;
  }
  return undefined;
};
