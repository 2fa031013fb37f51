import { addCheckerSection } from './addCheckerSection.ts';
import { label, newLine, type CheckerItem } from './CheckerItem.ts';
import { CVConfig } from './CVConfig.ts';
import { CVConst } from './CVConst.ts';
import type { Payload } from './CVEvent.ts';
import { CVSDK } from './CVSDK.ts';

export interface JumpEntry {
  index?: string;
  url?: string;
  rewards?: number[][];
  bReceived?: boolean;
  appName?: string;
}

/** The channel can only do what the configuration lets it. */
const SWITCHES = [
  ['isJumpLeisureEnabled', 'i_sdk_moreWonderful_mode'],
  ['isSupportInstallShortcut', 'i_sdk_installShortcut_mode'],
  ['isSupportRecommendationBtn', 'i_sdk_moregame_mode'],
  ['isSupportJumpList', 'i_sdk_jumplist_mode'],
  ['isSupportVibrate', 'i_sdk_phone_vibrate'],
  ['isSupportOpenUrl', 'i_sdk_support_open_url'],
  ['isSupportRecordShare', 'i_sdk_support_record_share'],
] as const;

/** What only the SDK itself reads. */
const UNTOLD = new Set([
  'channelName',
  'equipmentModel',
  'platformVersionMessage',
  'osVersionMessage',
  'isSupportColorSign',
  '_sdkUserId',
  'preparationFlags',
]);

/** Who the channel is and what it can do. Its module fills this in, and the game is told. */
export class CVChannelInfo {
  copInfo = '{}';
  cardType = 0;
  isThirdExit = false;
  isAbout = false;
  payInfo: Record<string, { proName: string; price: string; payCode: number }> = {};
  /** What players must know before they buy anything. */
  payNotice = '';
  isMoreGame = false;
  isCVMoreGame = false;
  uuid = '';
  sdcardPath = '';
  packageVersion = '';
  copChannelId = '';
  cvsdkVersion = '';
  isShowUrlAdIcon = false;
  cdkChannelId = '';
  isPayEnabled = false;
  isShareEnabled = false;
  isUseSdkRank = false;
  isSupportRecordShare = false;
  isSupportInstallShortcut = false;
  isSupportClipboardData = false;
  isSupportFindMinigames = false;
  findMinigamesImageUrl = '';
  isSupportRecommendationBtn = false;
  isSupportJumpList = false;
  is4399Watermark = false;
  appName = '';
  jumpInfo: JumpEntry[] = [];
  channelUserId = '';
  /** In pixels. */
  referenceBannerHeight = CVConst.DEFAULT_REFERANCE_BANNER_HEIGHT;
  isNewUser = true;
  loginDays = 0;
  isSupportPasterAdv = false;
  gameLanguage = '';
  isSupportChannelMoreGameBox = false;
  isSupportChannelBlockAd = false;
  isSupportSubscribe = false;
  isSupportGridAd = false;
  isSupportVideoRank = false;
  isSupportFavoriteGuide = false;
  isSupportFollowOfficialAccount = false;
  customerServiceInfo: unknown[] = [];
  appIdOrPkgName = '';
  isSupportContentSecurityCheck = false;
  isJumpLeisureEnabled = false;
  isSupportVibrate = true;
  isSupportOpenUrl = false;
  isSupportJumpInfoVideoType = false;

  channelName = 'default';
  equipmentModel = '';
  platformVersionMessage = '';
  osVersionMessage = '';
  isSupportColorSign = false;
  _sdkUserId = '';

  /** What must be done before the game may hear of the channel. */
  private readonly preparationFlags = new Set<string>();

  constructor() {
    addCheckerSection(CVConst.PRIORITY_NONE, () => this.section());
  }

  isReady() {
    return this.preparationFlags.size === 0;
  }

  getPreparationFlags() {
    return [...this.preparationFlags];
  }

  addPreparationFlag(name: string) {
    this.preparationFlags.add(name);
  }

  removePreparationFlag(name: string) {
    this.preparationFlags.delete(name);
  }

  /** What the loading screen shows, long before the rest is known. */
  toBaseChannelInfoData() {
    const ageLevelInfo = CVConfig.getText('s_sdk_age_level_info');
    return {
      gameName: CVConfig.getText('s_game_name'),
      gameLanguage: this.gameLanguage,
      channelName: this.channelName,
      appName: this.appName,
      isShowLicenceInfo: CVConfig.get('i_sdk_licence_info_mode') === 1,
      // The two characters, not a line break: that is how the loading screen knows it.
      licenceInfo: CVConfig.getText('s_sdk_licence_info').replaceAll('/n', '\\n'),
      isShowAgeLevelInfo: CVConfig.isOn('i_sdk_age_level_info_mode'),
      ...(ageLevelInfo && { ageLevelInfo }),
      isStartGameByTouch: CVConfig.get('i_sdk_start_game_by_touch') === 1,
    };
  }

  toResponseData(): Payload {
    this.applyConfig();
    const told = {
      ...this,
      appName: this.appName.toLowerCase(),
      jumpInfo: this.jumpInfo.flatMap(toldJump),
    };
    return Object.fromEntries(Object.entries(told).filter(([name]) => !UNTOLD.has(name)));
  }

  /** What is switched off stays off for this run: the game has laid out its screens by then. */
  private applyConfig() {
    const height = CVConfig.get('i_sdk_adv_reference_banner_height');
    if (typeof height === 'number') this.referenceBannerHeight = height;
    this.customerServiceInfo = CVConfig.getList('t_customer_service_info');
    for (const [flag, key] of SWITCHES) this[flag] &&= CVConfig.isOn(key);
  }

  private section(): CheckerItem[] {
    const lines = Object.entries(this.toResponseData())
      .map(([name, value]) => `[${name}] = [${JSON.stringify(value)}]\n`)
      .sort();
    return [
      newLine,
      label('渠道信息:'),
      newLine,
      { type: 'labelArea', text: lines.join('') },
      newLine,
    ];
  }
}

/** Another game needs a number and an address, or there is no way to it. */
function toldJump(entry: JumpEntry) {
  const { index, url, rewards = [], bReceived = false, appName = '' } = entry;
  if (index && url) return [{ index, url, rewards, bReceived, appName }];
  CVSDK.console.warn('CVChannelInfo.toResponseData jump data error!', entry);
  return [];
}
