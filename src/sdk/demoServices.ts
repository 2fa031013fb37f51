import { CVConst } from './CVConst.ts';
import type { Payload } from './CVEvent.ts';
import type { CVModuleCvsdkDemo } from './CVModuleCvsdkDemo.ts';
import { CVSdkManager } from './CVSdkManager.ts';
import { CVStorageManager } from './CVStorageManager.ts';
import { CVTools } from './CVTools.ts';
import { hideMark, showMark } from './DemoMarks.ts';
import { toText } from './records.ts';
import { samples } from './samples.ts';

/** Part of an answer. Whoever gives it may also do here what the answer promises. */
type Fields = (data: Payload, channel: CVModuleCvsdkDemo) => object;

/** How the simulated channel answers one request: `code` 1 or 0, a text, and these fields. */
export interface DemoService {
  /** A channel module that comes later may take over what stands lower. */
  priority?: number;
  /** Others hear of the request too. */
  letsPass?: boolean;
  /** If it isn't the request's name with `Result`. */
  answer?: string;
  /** A reason to fail before anybody is asked. */
  refuse?: (data: Payload) => string | false;
  /** What the tester decides. Without it all goes well. */
  prompt?: string;
  /** For success and for failure. */
  msg?: readonly string[];
  failureCode?: string;
  always?: Fields;
  success?: Fields;
  failure?: Fields;
  /** When the answer to a success is out. */
  after?: (data: Payload, channel: CVModuleCvsdkDemo) => void;
}

const NO_TEXT: string[] = [];
const SAVED = 'CVModuleCvsdkDemo.userData';
const RECORDING: Record<string, number> = { start: 1, pause: 2, resume: 3, stop: 4 };

export const demoServices: Record<string, DemoService> = {
  [CVConst.CMD_USER_LOGIN]: { prompt: ask('用户登录'), msg: NO_TEXT, always: userData },
  [CVConst.CMD_USER_LOGIN_REPORT]: { prompt: ask('用户数据上报'), msg: NO_TEXT, always: userData },
  [CVConst.CMD_USER_IS_LOGIN]: { prompt: ask('用户登录状态', '已登录', '未登录'), msg: NO_TEXT },
  [CVConst.CMD_LOGIN_OUT]: { prompt: ask('用户登出', '已登录', '未登录'), msg: NO_TEXT },

  [CVConst.CMD_OPEN_PAY]: {
    answer: CVConst.CMD_PAY_RESULT,
    refuse: (data) => !goodsOf(data) && '计费点未找到',
    prompt: ask('支付'),
    failureCode: '0',
    always: (data) => ({ payId: data.payId, ...userData(data) }),
    success: (data) => pay(data, 'reportPaySuccess'),
    failure: (data) => pay(data, 'reportPayFail'),
  },
  [CVConst.CMD_OPEN_SHARE]: {
    answer: CVConst.CMD_SHARE_RESULT,
    prompt: ask('分享'),
    always: userData,
  },
  [CVConst.CMD_USE_CDKEY]: {
    answer: CVConst.CMD_USE_CDKEY_RESULT,
    prompt: ask('使用cdk'),
    msg: NO_TEXT,
    success: () => ({ data: [{ goodsid: 2, count: 100 }], message: '模拟成功' }),
    failure: () => ({ message: '模拟失败' }),
  },

  [CVConst.CMD_RECORDER_GAME_VIDEO]: {
    prompt: ask('录屏行为'),
    always: sent('action', 'type'),
    success: (data) => ({ code: RECORDING[String(data.action)] ?? 0 }),
  },
  [CVConst.CMD_SHARE_GAME_VIDEO]: { prompt: ask('分享视频'), always: sent('userData') },
  [CVConst.CMD_JUMP_TO_VIDEO_VIEW]: {
    prompt: ask('跳转视频'),
    msg: ['跳转视频成功', '跳转视频失败'],
    always: userData,
  },

  [CVConst.CMD_SAVE_USER_DATA]: {
    prompt: ask('用户存档'),
    success(data) {
      CVStorageManager.getInstance().setStorage(SAVED, toText(data.userData));
      return {};
    },
  },
  [CVConst.CMD_GET_USER_DATA]: {
    prompt: ask('获取用户存档'),
    success: () => ({ userData: CVStorageManager.getInstance().getStorage(SAVED) ?? '' }),
    failure: () => ({ userData: '' }),
  },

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
    success(data) {
      showMark('AccreditButton', data.style, 100, 100);
      return {};
    },
    after: (data) =>
      CVSdkManager.getInstance().response(CVConst.CMD_GET_USER_INFO_MSG_RESULT, {
        code: 1,
        msg: '模拟成功',
        ...userData(data),
        userInfo: samples.user,
      }),
  },
  [CVConst.CMD_CLOSE_USER_INFO_ACCREDIT_BUTTON]: {
    priority: 1,
    letsPass: true,
    msg: ['关闭用户信息授权按钮成功'],
    success() {
      hideMark('AccreditButton');
      return {};
    },
  },

  [CVConst.CMD_ADD_GAME_TO_MY_FAVORITE]: { prompt: ask('添加到收藏'), always: sent('userData') },
  [CVConst.CMD_INSTALL_SHORTCUT]: { prompt: ask('添加快捷键图标'), always: sent('userData') },
  [CVConst.CMD_GET_SHORTCUT_STATE]: {
    priority: CVConst.PRIORITY_NONE,
    msg: NO_TEXT,
    success: () => ({ code: undefined, state: 1, bHasPrompt: true }),
  },
  [CVConst.CMD_FOLLOW_OFFICIAL_ACCOUNT]: { prompt: ask('关注抖音号'), always: follower },
  [CVConst.CMD_GET_FOLLOW_OFFICIAL_ACCOUNT_STATE]: {
    msg: ['成功'],
    always: follower,
    success: () => ({ state: 2 }),
  },

  [CVConst.CMD_SET_CLIPBOARD_DATA]: {
    prompt: ask('设置剪切板内容'),
    always: sent('clipboardData', 'userData'),
    success(data, channel) {
      channel.clipboardData = String(data.clipboardData ?? '');
      return {};
    },
  },
  [CVConst.CMD_GET_CLIPBOARD_DATA]: {
    prompt: ask('获取剪切板内容'),
    always: sent('userData'),
    success: (_data, channel) => ({ clipboardData: channel.clipboardData }),
    failure: () => ({ clipboardData: '' }),
  },

  [CVConst.CMD_JUMP_LEISURE_SUBJECT]: {
    priority: 1,
    prompt: ask('更多精彩打开'),
    msg: ['打开盒子广告成功', '打开盒子广告失败'],
    always: sent('userData'),
  },
  [CVConst.CMD_PHONE_VIBRATE]: {
    priority: 1,
    letsPass: true,
    prompt: ask('手机振动功能打开'),
    msg: ['success', 'fail'],
    always: sent('userData', 'type', 'intensity'),
  },
  [CVConst.CMD_OPEN_URL]: {
    priority: 1,
    letsPass: true,
    prompt: ask('跳转页面下载应用功能打开'),
    msg: ['success', 'fail'],
    always: sent('userData', 'url'),
  },

  [CVConst.CMD_SAVE_RANK_DATA]: { prompt: ask('上传排行榜数据') },
  [CVConst.CMD_GET_RANK_DATA]: {
    prompt: ask('获取排行榜'),
    msg: ['模拟成功', '模拟空白'],
    success: (data) => ({ rankType: data.rankType, list: rankList() }),
    failure: () => ({ list: {} }),
  },
  [CVConst.CMD_GET_USER_NUM_IN_RANK]: {
    prompt: ask('获取自有排行榜'),
    always: (data) => ({ ...userData(data), rankIds: list(data.rankIds) }),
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
      rangeIds: list(data.rangeIds),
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

function ask(what: string, yes = '成功', no = '失败') {
  return `模拟${what} 确定（${yes}） 取消（${no}）`;
}

/** These come back just as they were sent. */
function sent(...names: string[]): Fields {
  return (data) => Object.fromEntries(names.map((name) => [name, data[name]]));
}

function userData(data: Payload) {
  return { userData: data.userData || '' };
}

function follower(data: Payload) {
  return { type: data.type ?? 1, userData: data.userData };
}

function ranked(data: Payload) {
  return { ...userData(data), rankId: data.rankId || '' };
}

function list(value: unknown): unknown[] {
  return Array.isArray(value) ? value : [];
}

function byId(ids: unknown, draw: (id: unknown) => unknown) {
  return Object.fromEntries(list(ids).map((id) => [String(id), draw(id)]));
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

function goodsOf(data: Payload) {
  return CVSdkManager.getInstance().channelInfo.payInfo[String(data.payId)];
}

function pay(data: Payload, outcome: 'reportPaySuccess' | 'reportPayFail') {
  const goods = goodsOf(data);
  if (!goods) return {};

  const { statisManager } = CVSdkManager.getInstance();
  statisManager.reportPayRequest();
  statisManager[outcome]('模拟', parseInt(goods.price));
  return {};
}
