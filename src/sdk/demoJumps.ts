import deployment from '../../content/channel/jumpInfo.json';
import type { JumpEntry } from './CVChannelInfo.ts';
import { CVConfig } from './CVConfig.ts';
import { CVConst } from './CVConst.ts';
import type { Payload } from './CVEvent.ts';
import type { CVModuleCvsdkDemo } from './CVModuleCvsdkDemo.ts';
import { CVTools } from './CVTools.ts';
import { ask, type DemoService, sent } from './DemoService.ts';
import { theSdk } from './theSdk.ts';
import { readToday, writeToday } from './today.ts';

/** The games that have given their presents, by number. */
const VISITED = 'visitedGames';

/** The ways to the publisher's other games, and a gift for having a look at one. */
export const demoJumps: Record<string, DemoService> = {
  [CVConst.CMD_OPEN_JUMP]: {
    refuse: () => !theSdk.manager.channelInfo.isSupportJumpList && 'isSupportJumpList false',
    prompt: ask('打开互推成功'),
    always: sent('type', 'userData'),
    success: ({ type, count }) => ({ jumpInfo: choose(type === 'single', Number(count)) }),
    failure: () => ({ jumpInfo: [] }),
  },
  [CVConst.CMD_JUMP_OTHER_GAME]: {
    refuse: (data) => !gameOf(data) && 'gameIndex错误，互推游戏未找到',
    prompt: ask('跳转游戏'),
    always: sent('userData'),
    after(data, channel) {
      if (data.type === 'reward') reward(data, channel);
    },
  },
};

export function otherGames(): JumpEntry[] {
  const mayDiffer = CVConfig.get('i_sdk_jump_game_resource_mode') === 1;
  const folder = mayDiffer && CVTools.random(0, 1) === 1 ? 'jump_games2' : 'jump_games';
  return deployment.games.map(({ index, appName }) => ({
    index,
    id: `game${index}_id`,
    url: `${deployment.resources}h5_games_res/common/${folder}/${index}.png`,
    get bReceived() {
      return index in readToday(VISITED);
    },
    rewards: deployment.rewards,
    appName,
  }));
}

/** Some games at random, in the order of the list. A single one is always among the first. */
function choose(isSingle: boolean, wanted: number) {
  const games = theSdk.manager.channelInfo.jumpInfo;
  const first = CVConfig.getNumber('i_sdk_jump_single_random_length') || games.length;
  const rest = isSingle ? games.slice(0, Math.max(1, first)) : [...games];
  const count = isSingle ? 1 : wanted > 0 ? wanted : games.length;
  const chosen = new Set<JumpEntry>();
  while (chosen.size < count && rest.length > 0) {
    for (const game of rest.splice(CVTools.random(rest.length) - 1, 1)) chosen.add(game);
  }
  // Copies: the answer may wait, and must not learn what becomes of them meanwhile.
  return CVTools.clone(games.filter((game) => chosen.has(game)));
}

function gameOf({ gameIndex }: Payload) {
  const { jumpInfo } = theSdk.manager.channelInfo;
  return jumpInfo.find(({ index }) => index === gameIndex);
}

/** Once a day for each game, unless the configuration is more generous. */
function reward(data: Payload, channel: CVModuleCvsdkDemo) {
  const { userData } = data;
  const answer = (code: number, msg: string, rewards: number[][] = [], notice?: string) =>
    theSdk.manager.response(CVConst.CMD_JUMP_OTHER_GAME_REWARD_RESULT, {
      code,
      msg,
      userData,
      rewards,
      notice,
    });

  const game = gameOf(data);
  if (!game || !channel._confirm(ask('跳转成功', '发奖', '不发奖'))) {
    answer(0, '模拟：跳转未完成，不能发奖');
  } else if (game.bReceived && !CVConfig.isOn('i_sdk_weixin_jump_game_reward_type')) {
    answer(0, '已领取', [], '今天串过门啦，明天再来吧');
  } else {
    writeToday(VISITED, { [String(game.index)]: 1 });
    answer(1, '模拟成功', game.rewards);
  }
}
