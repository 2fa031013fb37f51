import { BASE_ACTION_ID } from '../../../src/core/BASE_ACTION_ID.ts';
import { GOLD, type Player } from './Player.ts';
import { row, rows } from './rows.ts';

/** Does one thing and says how many seconds it took, or does nothing when it is not possible now. */
export type Activity = (player: Player) => number | undefined;

type Game = ReturnType<typeof rows<'interaction_config_db'>>[number]['gameName'];

/** Seconds that a small game takes, its rewards, and the steps that a child usually reaches. */
const GAMES = {
  magic: { deed: BASE_ACTION_ID.INTERACTION_PRACTICE, seconds: 70, steps: [3, 4, 5] },
  purify: { deed: BASE_ACTION_ID.INTERACTION_PURIFY, seconds: 90, steps: [3, 4, 5] },
  ball: { deed: BASE_ACTION_ID.INTERACTION_BALL, seconds: 45, steps: [2, 3, 4] },
  date: { deed: BASE_ACTION_ID.INTERACTION_DATE, seconds: 75, steps: [2, 3, 4, 5] },
};

const DOUBLE = 'double_reward';
/** Gold that she keeps for seeds and plots. */
const SAVINGS = 3000;

const REWARDS = {
  magic: 'link_start_reward_db',
  purify: 'purify_reward_db',
  ball: 'ball_reward_db',
  date: 'invite_reward_db',
} as const;

export function rewardOf(game: Game, step: number) {
  return rows(REWARDS[game])[0][`stage${step}Reward`];
}

/** Stored plays come back one by one, as in the game. Who cannot wait buys another one. */
const play =
  (game: Game): Activity =>
  (player) => {
    const { maxCount, cd } = row('interaction_config_db', game);
    const full = player.time - maxCount * cd;
    const since = Math.max(player.plays.get(game) ?? full, full);
    if (player.time - since >= cd) player.plays.set(game, since + cd);
    else if (!buyTry(player, game)) return undefined;
    const { deed, seconds, steps } = GAMES[game];
    const isDoubled = player.videos && player.random() < row('adv_db', DOUBLE).defaultRate / 100;
    player.gain(GOLD, rewardOf(game, player.pick(steps)) * (isDoubled ? 2 : 1));
    player.did(deed);
    return seconds;
  };

function buyTry(player: Player, game: Game) {
  const { daiyBuyCount, ...price } = row('interaction_config_db', game);
  const { buyConsumeItemId, buyConsumeItemAmount } = price;
  const today = `${game} bought on day ${player.signDay}`;
  if ((player.plays.get(today) ?? 0) >= daiyBuyCount) return false;
  if (!player.has(buyConsumeItemId, SAVINGS + buyConsumeItemAmount)) return false;
  player.again(today);
  return player.pay(buyConsumeItemId, buyConsumeItemAmount);
}

export const games = {
  magic: play('magic'),
  purify: play('purify'),
  ball: play('ball'),
  date: play('date'),
};
