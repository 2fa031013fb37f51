import { Global } from '../core/Global.ts';
import { send } from './send.ts';

/** All that the game asks of its channel with no more than a command. Answers come as messages. */
export class ChannelRequests {
  static readonly getBaseChannelInfo = command('/c/getBaseChannelInfo');
  /** The privacy settings. */
  static readonly openAdvancedSetting = command('/c/openAdvancedSetting');
  /** The page of the store where one rates the game. */
  static readonly openReview = command('/c/openInviteComment');
  static readonly callPhone = command('/c/callPhone', (phoneNum: string) => ({ phoneNum }));
  static readonly openWebView = command('/c/cvWebView', (url: string) => ({ url }));
  static readonly openJf = command('/c/openJf');

  // Other games. A jump has the type `single`, `list` or `reward`.
  static readonly openMoreGame = command('/c/openMoreGame');
  static readonly openCvMoreGame = command('/c/openCvMoreGame');
  static readonly openMoreWonderful = command('/c/jumpLeisureSubject');
  static readonly opentChannelMoreGameBox = command('/c/openChannelMoreGameBox');
  static readonly openJump = command('/c/openJump', (type: string, count = 0) => ({
    gameIndex: Global.GAME_ID,
    type,
    count,
  }));
  static readonly jumpOtherGame = command(
    '/c/jumpOtherGame',
    (gameIndex: string, type: string, userData: unknown = '') => ({ gameIndex, type, userData }),
  );
  static readonly closeCrossRecommend = command('/c/closeRecommendation');

  // Ways back to this game
  static readonly installShortcut = command('/c/installShortcut', withUserData);
  static readonly getShortcutState = command('/c/getShortcutState', withUserData);
  static readonly addGameToMyFavorite = command(
    '/c/addGameToMyFavorite',
    (typeId = 0, content = '一键添加到我的小程序', userData: unknown = '') => ({
      typeId,
      content,
      userData,
    }),
  );
  static readonly followOfficialAccount = command('/c/followOfficialAccount');
  static readonly getFollowOfficialAccountState = command('/c/getFollowOfficialAccountState');

  // A recording that runs
  static readonly pauseRecordVideo = command('/c/recorderGameVideo', () => recording('pause'));
  static readonly resumeRecordVideo = command('/c/recorderGameVideo', () => recording('resume'));

  // The player's account and data
  static readonly checkLoginState = command('/c/userIsLogin');
  static readonly login = command('/c/userLogin', withUserData);
  static readonly saveUserData = command('/c/saveUserData', (userData: unknown) => ({ userData }));
  static readonly getUserData = command('/c/getUserData');
  static readonly setClipboardData = command(
    '/c/setClipboardData',
    (clipboardData: string, userData: unknown = '') => ({ clipboardData, userData }),
  );
  static readonly getClipboardData = command('/c/getClipboardData', withUserData);
}

/** An operation that sends a command. `pack` gives names to what it is called with. */
function command<Given extends unknown[]>(
  cmd: string,
  pack: (...given: Given) => Record<string, unknown> = () => ({}),
) {
  return (...given: Given) => send(cmd, pack(...given));
}

function withUserData(userData: unknown = '') {
  return { userData };
}

/** The channel ends it by itself after so many seconds. */
export function recording(action: 'start' | 'pause' | 'resume' | 'stop') {
  return { action, durationTime: 120 };
}
