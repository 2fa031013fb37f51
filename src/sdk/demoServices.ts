import giftCodes from '../../content/channel/giftCodes.json';
import { camera } from './camera.ts';
import { CVConst } from './CVConst.ts';
import type { Payload } from './CVEvent.ts';
import { CVStorageManager } from './CVStorageManager.ts';
import { ask, type DemoService, NO_TEXT, sent, userData } from './DemoService.ts';
import { shareGame } from './friends.ts';
import { desktop } from './desktop.ts';
import { pocketMoney } from './pocketMoney.ts';
import { readRecord, toText, writeRecord } from './records.ts';
import { theSdk } from './theSdk.ts';

const SAVED = 'CVModuleCvsdkDemo.userData';
/** Each code brings its presents once: pairs of item and count. */
const PRESENTS: Record<string, number[][] | undefined> = giftCodes;
const REDEEMED = 'redeemedCodes';
const RECORDING: Record<string, number> = { start: 1, pause: 2, resume: 3, stop: 4 };

/** Players' accounts, money, recordings and data. */
export const demoServices: Record<string, DemoService> = {
  [CVConst.CMD_USER_LOGIN]: { prompt: ask('用户登录'), msg: NO_TEXT, always: userData },
  [CVConst.CMD_USER_LOGIN_REPORT]: { prompt: ask('用户数据上报'), msg: NO_TEXT, always: userData },
  [CVConst.CMD_USER_IS_LOGIN]: { prompt: ask('用户登录状态', '已登录', '未登录'), msg: NO_TEXT },
  [CVConst.CMD_LOGIN_OUT]: { prompt: ask('用户登出', '已登录', '未登录'), msg: NO_TEXT },

  [CVConst.CMD_OPEN_PAY]: {
    answer: CVConst.CMD_PAY_RESULT,
    refuse(data) {
      const goods = goodsOf(data);
      if (!goods) return '计费点未找到';
      return !pocketMoney.canPay(parseInt(goods.price)) && '今天的零花钱不够啦，明天再来吧';
    },
    prompt: ask('支付'),
    failureCode: '0',
    always: (data) => ({ payId: data.payId, ...userData(data) }),
    success: (data) => pay(data, 'reportPaySuccess'),
    after: (data) => pocketMoney.pay(parseInt(goodsOf(data)?.price ?? '0')),
    failure: (data) => pay(data, 'reportPayFail'),
  },
  [CVConst.CMD_OPEN_SHARE]: {
    answer: CVConst.CMD_SHARE_RESULT,
    prompt: ask('分享'),
    act: shareGame,
    always: userData,
  },
  [CVConst.CMD_USE_CDKEY]: {
    answer: CVConst.CMD_USE_CDKEY_RESULT,
    prompt: ask('使用cdk'),
    msg: NO_TEXT,
    refuse: (data) => whyNot(data),
    success: (data) => ({
      data: PRESENTS[codeOf(data)]?.map(([goodsid, count]) => ({ goodsid, count })),
      message: '模拟成功',
    }),
    failure(data) {
      const reason = whyNot(data);
      return reason ? { code: -1, data: reason, message: reason } : { message: '模拟失败' };
    },
    after: (data) => writeRecord(REDEEMED, { ...readRecord(REDEEMED), [codeOf(data)]: 1 }),
  },

  [CVConst.CMD_RECORDER_GAME_VIDEO]: {
    prompt: ask('录屏行为'),
    always: sent('action', 'type'),
    success: (data) => ({ code: RECORDING[String(data.action)] ?? 0 }),
    after: (data) => camera.act(data),
  },
  [CVConst.CMD_SHARE_GAME_VIDEO]: {
    prompt: ask('分享视频'),
    act: () => camera.share(),
    always: sent('userData'),
  },
  [CVConst.CMD_JUMP_TO_VIDEO_VIEW]: {
    prompt: ask('跳转视频'),
    msg: ['跳转视频成功', '跳转视频失败'],
    always: userData,
  },

  [CVConst.CMD_SAVE_USER_DATA]: {
    prompt: ask('用户存档'),
    after: (data) => CVStorageManager.getInstance().setStorage(SAVED, toText(data.userData)),
  },
  [CVConst.CMD_GET_USER_DATA]: {
    prompt: ask('获取用户存档'),
    success: () => ({ userData: CVStorageManager.getInstance().getStorage(SAVED) ?? '' }),
    failure: () => ({ userData: '' }),
  },

  [CVConst.CMD_ADD_GAME_TO_MY_FAVORITE]: { prompt: ask('添加到收藏'), always: sent('userData') },
  [CVConst.CMD_INSTALL_SHORTCUT]: {
    prompt: ask('添加快捷键图标'),
    act: () => desktop.install(),
    always: sent('userData'),
  },
  [CVConst.CMD_GET_SHORTCUT_STATE]: {
    priority: CVConst.PRIORITY_NONE,
    msg: NO_TEXT,
    success: () => ({ code: undefined, ...desktop.state }),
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
    after(data, channel) {
      channel.clipboardData = toText(data.clipboardData);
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
};

function follower(data: Payload) {
  return { type: data.type ?? 1, userData: data.userData };
}

const codeOf = ({ cdkStr }: Payload) => String(cdkStr).trim().toUpperCase();

function whyNot(data: Payload) {
  const code = codeOf(data);
  if (!Object.hasOwn(PRESENTS, code)) return '没有这个兑换码，再看看有没有写错';
  return code in readRecord(REDEEMED) && '这个兑换码已经用过啦';
}

function goodsOf(data: Payload) {
  return theSdk.manager.channelInfo.payInfo[String(data.payId)];
}

function pay(data: Payload, outcome: 'reportPaySuccess' | 'reportPayFail') {
  const goods = goodsOf(data);
  if (!goods) return {};

  const { statisManager } = theSdk.manager;
  statisManager.reportPayRequest();
  statisManager[outcome]('模拟', parseInt(goods.price));
  return {};
}
