import type { Id } from '../core/BASE_MSG.ts';
import { cop_db } from '../core/cop_db.ts';
import { FileRecord } from '../core/FileRecord.ts';
import { Global } from '../core/Global.ts';
import { Logger } from '../core/Logger.ts';
import { BASE_ITEM_ID } from '../economy/BASE_ITEM_ID.ts';
import { GameStatistics } from '../economy/GameStatistics.ts';
import { choosePatches } from './choosePatches.ts';
import { type ChannelInfo, readBaseChannelInfo } from './channelInfo.ts';
import type { mgrSdk } from './mgrSdk.ts';
import { service } from '../core/Services.ts';
import { send } from './send.ts';

/** What most answers hold. The code may come as a text. */
export interface Answer {
  code?: number | string;
  msg?: string;
  /** What the request came with. */
  userData?: unknown;
  /** The SDK before this one calls it so. */
  userInfo?: unknown;
  /** What the player should know. */
  notice?: string;
}

/** Diamonds for finding the game's official account, once. */
const BONUS = { itemId: BASE_ITEM_ID.DIAMOND, count: 40, reason: 'GZH' };

export const isFine = ({ code }: Answer) => Number(code) === 1;

const tip = (text: string) => Global.sendMsg('UI_SHOW_TIP', text);
const nothing = () => {};

/** What the game makes of each answer of its channel. */
export const answersFor = (sdk: typeof mgrSdk): Record<string, (answer: never) => void> => ({
  '/c/channelInfoResult': (info?: ChannelInfo) => sdk.onChannelInfoResult_V6(info),
  '/c/getBaseChannelInfoResult'(told: Parameters<typeof readBaseChannelInfo>[0]) {
    sdk.baseChannelInfo = readBaseChannelInfo(told);
    Global.sendMsg('MSG_SDK_BASE_CHANNEL_INFO_CHANGED', sdk.baseChannelInfo);
  },
  '/c/copInfoResult': ({ copInfo }: { copInfo: string }) => sdk.hotfixCop_V6(copInfo),

  '/c/payResult': (answer: Answer) => sdk.settlePayment(answer),
  /** Something was bought while the game did not listen. */
  '/c/prePayResult'(answer: Answer) {
    const { payId } = unpack(answer.userData) as { payId?: Id };
    if (!isFine(answer) || !payId) return;
    Logger.log('mgrSdk: restored purchase', payId);
    sdk.whenLoaded(() => Global.sendMsg('SDK_PRE_PAY', payId));
  },
  '/c/shareResult': (answer: Answer) => sdk.settleShare(answer),
  '/c/appShareResult': nothing,
  '/c/useCdkey': (answer: Redeemed) => redeem(answer, sdk),
  // The SDK before this one calls it so.
  '/cdk/useCdkey': (answer: Redeemed) => redeem(answer, sdk),
  '/c/extraBonus'(answer: Answer) {
    if (!isFine(answer)) return;
    sdk.whenLoaded(() => {
      if (FileRecord.getData('extraBonusReward')) return;
      FileRecord.setData('extraBonusReward', true);
      Global.sendMsg('SDK_ADD_ITEM', BONUS);
    });
  },

  '/c/exitGame': () => Global.sendMsg('SDK_EXIT_GAME'),
  '/c/lifeCycle'({ lifeCycle }: { lifeCycle: string }) {
    if (lifeCycle === 'onBackPressed') sdk.exitGame();
  },

  '/c/openJumpResult'(answer: Answer & { type: string; jumpInfo: unknown }) {
    const { type, jumpInfo } = answer;
    if (isFine(answer)) Global.sendMsg('SDK_OPEN_JUMP_RESULT', { jumpInfo, type });
    else Logger.warn('互推列表获取失败：', type, answer.msg);
  },
  '/c/jumpOtherGameResult'(answer: Answer) {
    if (isFine(answer)) Global.sendMsg('SDK_JUMP_GAME_SUC', answer.userData);
    else Logger.log(answer.msg);
  },
  '/c/jumpOtherGameRewardResult'(answer: Answer & { rewards?: [Id, number][] }) {
    if (!isFine(answer)) {
      Logger.warn('/c/jumpOtherGameRewardResult', answer.msg);
      return;
    }
    const [reward] = answer.rewards ?? [];
    if (reward) sdk.tryAddItem(...reward, 'JUMP_OTHER_GAME');
    Global.sendMsg('SDK_JUMP_GAME_REWARD', answer.userData);
  },

  // Some channels call it a failure when the game was there already.
  '/c/addGameToMyFavoriteResult': () => FileRecord.setData('RecordAddGame', true),
  '/c/installShortcutResult'(answer: Answer) {
    if (!isFine(answer)) {
      Logger.warn('/c/installShortcutResult', answer.msg);
      return;
    }
    FileRecord.setData('RecordShortcut', true);
    Global.sendMsg('SDK_INSTALL_SHORTCUT_SUC', answer.userData);
  },
  '/c/getShortcutStateResult'({
    state,
    bHasPrompt,
    userData,
  }: Answer & { state: number; bHasPrompt: boolean }) {
    cop_db.isSupportInstallShortcut = Number(state) === 1;
    sdk.isInstallShortcutHasPrompt = bHasPrompt;
    Global.sendMsg('SDK_GET_SHORTCUT_STATE_SUC', { state, bHasPrompt, userData });
  },
  '/c/getClipboardDataResult': nothing,
  '/c/getUserDataResult': nothing,

  '/c/recorderGameVideoResult'({ code }: Answer) {
    // There is no film, so the player must not be asked to share it.
    if (!Number(code)) sdk.loseRecording();
  },
  '/c/shareGameVideoResult': (answer: Answer) =>
    Global.sendMsg(isFine(answer) ? 'SDK_VIDEO_SHARE_SUC' : 'SDK_VIDEO_SHARE_FAIL'),

  '/c/userIsLoginResult'(answer: Answer) {
    sdk.isUserLogin = isFine(answer);
    Global.sendMsg('SDK_LOGIN_STATE', sdk.isUserLogin);
  },
  '/c/userLoginResult'(answer: Answer) {
    sdk.isUserLogin = isFine(answer);
    Global.sendMsg('SDK_LOGIN_RESULT', sdk.isUserLogin);
  },
  '/c/followOfficialAccountResult'(answer: Answer) {
    sdk.followState = isFine(answer) ? 1 : 2;
    if (isFine(answer)) Global.sendMsg('SDK_FOLLOW_OFFICIAL_ACCOUNT_SUC', answer);
    else tip('暂时无法跳转，请重试');
  },
  '/c/getFollowOfficialAccountStateResult'(answer: Answer & { state: number }) {
    if (!isFine(answer)) return;
    sdk.followState = answer.state;
    Global.sendMsg('SDK_GET_FOLLOW_OFFICIAL_ACCOUNT_STATE_SUC', answer);
  },

  // Testers ask for these on the SDK's own panel.
  '/c/cleanUpGameArchive'() {
    FileRecord.deletAllData(false);
    tip('存档已清理，重启后生效');
  },
  '/c/showPointDebugInfo'({ state }: { state: number }) {
    GameStatistics.shown = Number(state) === 1;
  },
  '/c/jumpNewGuide': () => service('mgrGuide')?._debugCancelDebug(),
  '/c/changePatchInfo'({ bTest }: { bTest: boolean }) {
    choosePatches(bTest);
    tip(bTest ? '切换到测试补丁' : '切换到正式补丁');
    send('/c/changePatchInfoResult', { code: 1 });
  },
});

/** Reads the user data of a request, which the channel repeats as a text. */
export function unpack(userData: unknown): object {
  try {
    return Object(JSON.parse(String(userData)));
  } catch {
    Logger.warn('channel: unreadable user data', userData);
    return {};
  }
}

type Gift = { goodsid: Id; count: number };

interface Redeemed {
  code: number | string;
  data?: string | Gift[];
}

function redeem({ code, data }: Redeemed, sdk: typeof mgrSdk) {
  if (Number(code) === 1) {
    tip('兑换码兑换成功！');
    for (const { goodsid, count } of Object.values(data ?? []) as Gift[]) {
      sdk.tryAddItem(goodsid, count, 'CDKEY');
    }
    return;
  }
  const reason = Number(code) === -1 && data !== '兑换码不在有效使用期' && data;
  tip(String(reason || '兑换码兑换失败'));
}
