import { CVConst } from './CVConst.ts';
import type { Payload } from './CVEvent.ts';
import { CVTools } from './CVTools.ts';
import { ask, type DemoService, userData } from './DemoService.ts';
import { samples } from './samples.ts';

/** Lists of the best players: the host's own one, and the publisher's. */
export const demoRanks: Record<string, DemoService> = {
  [CVConst.CMD_SAVE_RANK_DATA]: { prompt: ask('上传排行榜数据') },
  [CVConst.CMD_GET_RANK_DATA]: {
    prompt: ask('获取排行榜'),
    msg: ['模拟成功', '模拟空白'],
    success: (data) => ({ rankType: data.rankType, list: rankList() }),
    failure: () => ({ list: {} }),
  },
  [CVConst.CMD_GET_USER_NUM_IN_RANK]: {
    prompt: ask('获取自有排行榜'),
    always: (data) => ({ ...userData(data), rankIds: CVTools.toArray(data.rankIds) }),
    success: (data) => ({ info: byId(data.rankIds, () => CVTools.random(10, 100)) }),
    failure: () => ({ info: {} }),
  },
  [CVConst.CMD_GET_USER_INFO_BY_ID_IN_RANK]: {
    refuse: (data) => !data.uid && 'uid 为空',
    prompt: ask('获取自有排行榜'),
    always: (data) => ({ ...ranked(data), uid: data.uid || '', isLast: data.isLast ?? false }),
    success: (data) => ({ userInfo: { uid: data.uid, score: '100', rank: 1 } }),
    failure: () => ({ userInfo: {} }),
  },
  [CVConst.CMD_GET_USER_INFO_LIST_BY_RANK_ID]: {
    prompt: ask('获取自有排行榜'),
    always: (data) => ({
      ...ranked(data),
      rangeIds: CVTools.toArray(data.rangeIds),
      isLast: data.isLast ?? false,
    }),
    success: (data) => ({
      userInfoList: byId(data.rangeIds, (rank) => ({
        uid: `模拟id${rank}`,
        score: CVTools.random(10, 100),
        rank,
      })),
    }),
    failure: () => ({ userInfoList: {} }),
  },
  [CVConst.CMD_REPORT_USER_INFO_IN_RANK]: {
    refuse: ({ userInfo }) => !has(userInfo, 'uid', 'score') && 'userInfo uid 或 score 为空',
    prompt: ask('获取自有排行榜'),
    always: (data) => ({ ...ranked(data), userInfo: data.userInfo }),
  },
  [CVConst.CMD_MODIFY_SCORE_BY_ARRAY]: {
    refuse: ({ info }) =>
      !has(info, 'uids', 'scores', 'rankid') && 'info uids 或 scores 为空 或 rankid 未配置',
    prompt: ask('自有排行榜'),
    msg: ['上报成功', '模拟失败'],
    always: (data) => ({ ...userData(data), info: data.info }),
  },
};

function ranked(data: Payload) {
  return { ...userData(data), rankId: data.rankId || '' };
}

function byId(ids: unknown, draw: (id: unknown) => unknown) {
  return Object.fromEntries(CVTools.toArray(ids).map((id) => [String(id), draw(id)]));
}

function has(value: unknown, ...names: string[]) {
  const fields = new Map(Object.entries(value ?? {}));
  return names.every((name) => fields.get(name));
}

/** Each entry is a text of its own: that is how the game reads them. */
function rankList() {
  return Object.fromEntries(
    samples.rank.map((player, index) => [index + 1, JSON.stringify(player)]),
  );
}
