import type { Needs } from '../../core/Needs.ts';

/** Signs of other games, as the simulated channel sends them. */
const SIGNS = '01, 02, 03, 04, 05, 06, 07, 08, 09, 10';

export const needs: Needs = {
  pictures: SIGNS.replace(/\d+/g, 'res/h5_games_res/common/jump_games/$&.png'),
  rows: {
    douyin_follow_config: '1',
  },
};
