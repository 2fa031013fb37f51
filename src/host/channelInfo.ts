import { cop_db } from '../core/cop_db.ts';
import type { mgrSdk } from './mgrSdk.ts';
import { testChannel } from './testChannel.ts';

/** Another game of the publisher, and what a look at it pays: pairs of item and count. */
export interface JumpGame {
  index: string;
  url: string;
  appName?: string;
  bReceived?: boolean;
  rewards?: [itemId: number, count: number][];
}

/** What a channel can do. What it does not name, it cannot. */
const ABILITIES = [
  'isAbout',
  'isThirdExit',
  'isShareEnabled',
  'isPayEnabled',
  'isCVMoreGame',
  'isUseSdkRank',
  'isWebView',
  'isShowUrlAdIcon',
  'isSupportRecordShare',
  'isSupportInstallShortcut',
  'isSupportFindMinigames',
  'isSupportRecommendationBtn',
  'is4399Watermark',
  'isJumpLeisureEnabled',
  'isSupportFollowOfficialAccount',
  'isSupportFavoriteGuide',
] as const;

/** How the channel describes itself. Whatever it leaves out is empty. */
export type ChannelInfo = Partial<
  Record<(typeof ABILITIES)[number], unknown> & {
    pop_review_ratio: unknown;
    jumpInfo: JumpGame[];
    appName: string;
    findMinigamesImageUrl: string;
    payNotice: string;
    cvsdkVersion: string;
    packageVersion: string;
    uuid: string;
    copInfo: string;
  }
>;

/** What the loading screen shows of the channel, long before the rest is known. */
export type BaseChannelInfo = ReturnType<typeof readBaseChannelInfo>;

declare module '../core/BASE_MSG.ts' {
  interface Messages {
    MSG_SDK_BASE_CHANNEL_INFO_CHANGED: BaseChannelInfo | void;
  }
}

/** Takes over what the channel can do, and then its remote values, which may overrule that. */
export function applyChannelInfo(info: ChannelInfo, sdk: typeof mgrSdk) {
  for (const ability of ABILITIES) cop_db[ability] = Boolean(info[ability]);
  cop_db.pop_review_ratio = parseInt(String(info.pop_review_ratio)) || 0;
  testChannel.games = info.jumpInfo ?? [];
  if (info.appName) sdk.h5_channel = info.appName.toLowerCase();
  // This channel takes a game with errors in its log for a broken one.
  if (sdk.h5_channel === 'vivo') console.error = console.warn;
  sdk.findmeImageUrl = info.findMinigamesImageUrl ?? '';
  sdk.payNotice = info.payNotice ?? '';
  sdk.cvsdkVersion = info.cvsdkVersion ?? '0';
  sdk.packageVersion = info.packageVersion ?? '0';
  sdk.uuid = info.uuid ?? '0';
  sdk.hotfixCop_V6(info.copInfo ?? '');
}

/** The channel has other names for some values, and leaves out what it does not know. */
export function readBaseChannelInfo({
  gameName = 'unknown',
  gameLanguage = 'zhcn',
  channelName = 'unknown',
  appName = 'unknown',
  isShowLicenceInfo: bShowLicenceInfo = false,
  licenceInfo = '',
  isShowAgeLevelInfo: bShowAgeLevelInfo = false,
  ageLevelInfo = '',
  isStartGameByTouch: bStartGameByTouch = false,
}) {
  return {
    gameName,
    gameLanguage,
    channelName,
    appName,
    bShowLicenceInfo,
    licenceInfo: inLines(licenceInfo),
    bShowAgeLevelInfo,
    ageLevelInfo: inLines(ageLevelInfo),
    bStartGameByTouch,
  };
}

/** The channel writes a backslash and an n where a new line begins. */
const inLines = (text: string) => text.replaceAll('\\n', '\n');
