import { CVConst } from './CVConst.ts';
import type { Payload } from './CVEvent.ts';
import { ask, type DemoService, userData } from './DemoService.ts';
import { hideMark, showMark } from './marks.ts';
import { samples } from './samples.ts';
import { theSdk } from './theSdk.ts';

/** Width and height of a grid of ads, by its type. */
const GRIDS: Record<string, [number, number]> = {
  table: [3000, 240],
  list: [80, 240],
  list_roll: [80, 240],
};
const SINGLE_GRID: [number, number] = [80, 120];

/** The buttons that have recommended other games so far. */
const recommendations = new Set<string>();

/** What a real channel would lay over the game when it is asked to: here it is only marked. */
export const demoButtons: Record<string, DemoService> = {
  [CVConst.CMD_GET_USER_INFO_MSG]: {
    prompt: ask('微信授权？'),
    always(data) {
      showMark('getUserInfoMsg', data.style, 100, 100);
      return userData(data);
    },
    success: () => ({ userInfo: samples.user }),
  },
  [CVConst.CMD_OPEN_USER_INFO_ACCREDIT_BUTTON]: {
    priority: 1,
    prompt: ask('创建微信用户信息授权按钮？'),
    msg: ['创建用户信息授权按钮成功', '用户已授权'],
    always: userData,
    after(data) {
      showMark('AccreditButton', data.style, 100, 100);
      const answer = { code: 1, msg: '模拟成功', ...userData(data), userInfo: samples.user };
      theSdk.manager.response(CVConst.CMD_GET_USER_INFO_MSG_RESULT, answer);
    },
  },
  [CVConst.CMD_CLOSE_USER_INFO_ACCREDIT_BUTTON]: {
    priority: 1,
    letsPass: true,
    msg: ['关闭用户信息授权按钮成功'],
    after: () => hideMark('AccreditButton'),
  },

  [CVConst.CMD_OPEN_RECOMMENDATION]: {
    refuse: () => !theSdk.manager.channelInfo.isSupportRecommendationBtn && '交叉推荐不支持',
    prompt: ask('开启交叉推荐'),
    after: recommend,
  },
  [CVConst.CMD_CLOSE_RECOMMENDATION]: {
    prompt: ask('关闭交叉推荐'),
    after: () => recommendations.forEach(hideMark),
  },

  [CVConst.CMD_OPEN_GRID_AD]: {
    priority: 1,
    prompt: ask('打开格子广告'),
    always: grid,
    after: (data) =>
      showMark(gridName(data), data.style, ...(GRIDS[grid(data).type] ?? SINGLE_GRID)),
  },
  [CVConst.CMD_CLOSE_GRID_AD]: {
    priority: 1,
    prompt: ask('关闭格子广告'),
    always: grid,
    after: (data) => hideMark(gridName(data)),
  },
};

function recommend({ typeId, style }: Payload) {
  if (!style) return;
  const { left = 0, top = 0 } = style as { left?: number; top?: number };
  const name = `R${typeId || 0}`;
  const { moduleCheckerManager } = theSdk.manager;
  moduleCheckerManager.showReferenceRectFromViewPoint(name, left + 28, top + 28, 80, 80);
  recommendations.add(name);
}

function grid({ userData, type }: Payload) {
  return { userData, type: String(type || '') };
}

function gridName(data: Payload) {
  return `G${grid(data).type}`;
}
