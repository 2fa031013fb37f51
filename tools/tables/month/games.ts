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

const REWARDS = {
  magic: 'link_start_reward_db',
  purify: 'purify_reward_db',
  ball: 'ball_reward_db',
  date: 'invite_reward_db',
} as const;

export function rewardOf(game: Game, step: number) {
  return rows(REWARDS[game])[0][`stage${step}Reward`];
}

/** Stored plays come back one by one, as in the game. */
const play =
  (game: Game): Activity =>
  (player) => {
    const { deed, seconds, steps } = GAMES[game];
    const { maxCount, cd } = row('interaction_config_db', game);
    const full = player.time - maxCount * cd;
    const since = Math.max(player.plays.get(game) ?? full, full);
    if (player.time - since < cd) return undefined;

    player.plays.set(game, since + cd);
    player.gain(GOLD, rewardOf(game, player.pick(steps)));
    player.did(deed);
    return seconds;
  };

export const games = {
  magic: play('magic'),
  purify: play('purify'),
  ball: play('ball'),
  date: play('date'),
};
