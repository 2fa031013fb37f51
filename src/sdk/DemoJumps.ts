/*
 * Simulates cross-promotion: it builds a list of other games from the deployment data, hands out a
 * selection on request, and pretends to jump to one of them. The list lives in the SDK's
 * channelInfo, where init puts it and both handlers read it. A jump can bring two answers, one for
 * the jump itself and one for its reward. Whether a gift was already taken is noted on the shared
 * list.
 */
import deployment from '../../content/channel/jumpInfo.json';
import { CVConfig } from './CVConfig.ts';
import { CVConst } from './CVConst.ts';
import type { Payload } from './CVEvent.ts';
import type { CVModuleCvsdkDemo } from './CVModuleCvsdkDemo.ts';
import { CVSDK } from './CVSDK.ts';
import { CVSdkManager } from './CVSdkManager.ts';
import { CVTools } from './CVTools.ts';

/** The simulated channel's other games: which ones it recommends, and a gift for having a look. */
export class DemoJumps {
  constructor(private readonly channel: CVModuleCvsdkDemo) {}

  init() {
    // The list is filled before the listeners exist, since both of them read it.
    CVSdkManager.getInstance().channelInfo.jumpInfo = otherGames();
    this.channel.listen(CVConst.CMD_OPEN_JUMP, 2, (data) => this.recommend(data));
    this.channel.listen(CVConst.CMD_JUMP_OTHER_GAME, 2, (data) => this.jump(data));
  }

  private recommend({ type, count, userData }: Payload) {
    const { channelInfo } = CVSdkManager.getInstance();
    if (!channelInfo.isSupportJumpList) {
      answer(CVConst.CMD_OPEN_JUMP_RESULT, 0, 'isSupportJumpList false', {});
      return;
    }
    // The answer gets a clone, because jump later marks bReceived on the shared entries.
    const jumpInfo = CVTools.clone(choose(channelInfo.jumpInfo, type === 'single', Number(count)));
    if (this.channel._confirm('模拟打开互推成功 确定（成功） 取消（失败）')) {
      answer(CVConst.CMD_OPEN_JUMP_RESULT, 1, '模拟成功', { type, userData, jumpInfo });
    } else {
      answer(CVConst.CMD_OPEN_JUMP_RESULT, 0, '模拟失败', { type, userData, jumpInfo: [] });
    }
  }

  private jump({ gameIndex, type, userData }: Payload) {
    const { jumpInfo } = CVSdkManager.getInstance().channelInfo;
    CVSDK.console.log('CVModuleCvsdkDemo.onCmdJumpOtherGame', gameIndex, type, userData, jumpInfo);
    // The comparison is strict, so an index sent as a text does not find a game whose index is a
    // number.
    const game = jumpInfo.find(({ index }) => index === gameIndex);
    const reply = (code: number, msg: string) =>
      answer(CVConst.CMD_JUMP_OTHER_GAME_RESULT, code, msg, { userData });

    if (!game) return reply(0, 'gameIndex错误，互推游戏未找到');
    if (!this.channel._confirm('模拟跳转游戏 确定（成功） 取消（失败）'))
      return reply(0, '模拟失败');
    reply(1, '模拟成功');
    // Other types end with the answer about the jump. Only 'reward' goes on to a second one.
    if (type !== 'reward') return;

    const reward = (code: number, msg: string, rewards: unknown = []) =>
      answer(CVConst.CMD_JUMP_OTHER_GAME_REWARD_RESULT, code, msg, { userData, rewards });
    // Read before bReceived is set below. With the config value set, the gift can be had again on
    // every jump.
    const isAgain = game.bReceived && !CVConfig.getConfig().i_sdk_weixin_jump_game_reward_type;
    if (!this.channel._confirm('模拟跳转成功 确定（发奖） 取消（不发奖）')) {
      reward(0, '模拟：跳转未完成，不能发奖');
    } else if (isAgain) {
      reward(0, '已领取');
    } else {
      game.bReceived = true;
      reward(1, '模拟成功', game.rewards);
    }
  }
}

function otherGames() {
  const mayDiffer = CVConfig.getConfig().i_sdk_jump_game_resource_mode === 1;
  // Only in mode 1 is there a draw, made once for the whole list, so all pictures come from the
  // same folder.
  const folder = mayDiffer && CVTools.random(0, 1) ? 'jump_games2' : 'jump_games';
  return deployment.games.map(({ index, appName }) => ({
    index,
    id: `game${index}_id`,
    url: `${deployment.resources}h5_games_res/common/${folder}/${index}.png`,
    bReceived: false,
    rewards: deployment.rewards,
    appName,
  }));
}

/** Some games at random, in the order of the list. A single one is always among the first. */
function choose<Game>(games: Game[], isSingle: boolean, wanted: number) {
  // Of 8 games, a wish for 5 gives 5 and one for 20 gives 8. A missing count arrives as NaN, is
  // not above 0, and gives all 8.
  const count = isSingle ? 1 : wanted > 0 ? Math.min(wanted, games.length) : games.length;
  // With 3 configured, a single game is drawn from the first three. Zero or no number means the
  // whole list.
  const first = Number(CVConfig.getConfig().i_sdk_jump_single_random_length) || games.length;
  const rest = isSingle ? games.slice(0, Math.max(1, first)) : [...games];
  const chosen = new Set<Game>();
  while (chosen.size < count && rest.length > 0) {
    // splice takes the drawn game out of rest, so none is drawn twice and the loop ends. rest is a
    // copy, so games stays whole.
    for (const game of rest.splice(CVTools.random(rest.length) - 1, 1)) chosen.add(game);
  }
  // The set holds the games as they were drawn. Filtering the list brings back its order.
  return games.filter((game) => chosen.has(game));
}

function answer(command: string, code: number, msg: string, more: object) {
  CVSdkManager.getInstance().response(command, { code, msg, ...more });
}
