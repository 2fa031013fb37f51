import { Logger } from './Logger.ts';

/** Remote texts may leave a place empty, and readers may ask past the end. */
type List = (number | undefined)[];

const list = (...numbers: number[]): List => numbers;
const times = (count: number, number: number): List => Array(count).fill(number);

/**
 * Everything that can be tuned from afar, with what holds until then. Read it at the moment of each
 * decision and never keep a copy: new values may arrive at any time. Shares are in percent, times in
 * seconds, and what has no word here is reached through rows of `adv_db` and `sub_cop`.
 */
export const cop_db = {
  // Which advertisements show, how often, and how long they rest: one entry for each point
  ad_interstitial_switchs: list(),
  ad_interstitial_ratios: times(81, 0),
  ad_banner_switchs: list(),
  ad_banner_ratios: times(81, 0),
  ad_embedded_ratios: list(),
  ad_video_ratios: times(21, 0),
  ad_video_cds: times(21, 0),
  /** 0 sets no limit. */
  ad_video_counts: times(21, 0),
  ad_inst_cd: 0.5,
  ad_banner_refresh_cd: 10,
  ad_btn_mode: 0,
  b_inst_or_banner: 0,
  native_insert_mode: 1,
  b_banner_in_guide: 0,
  b_inst_in_guide: 0,

  // Functions of the main screen, notices, gold rain, sharing
  some_function: times(10, 0),
  b_open_statics_item: 0,
  pop_review_ratio: 0,
  url_notice: '',
  b_open_follow: 0,
  gold_rain_ratios: list(0, 0),
  gold_rain_count: 10,
  gold_rain_cd: 10,
  share_mode: times(9, 0),
  share_close_delta_time: 0,
  isItemGetShareFirst: 0,

  /** Whatever belongs to another version is not there yet. */
  game_res_version: list(0, 1),
  activity_list: list(),
  activity_list_version2: list(),
  new_year: 0,

  // How pop-ups are drawn: on the main screen, when items come, between screens
  alert_weights_main: times(10, 100),
  alert_cds_main: times(10, 60),
  alert_orders_main: list(1, 2, 3, 4, 5, 6, 7, 8, 9, 10),
  alert_weights_item: list(0),
  alert_cds_item: list(60),
  alert_orders_item: list(1),
  alert_weights_warp: list(100),
  alert_cds_warp: list(60),
  alert_orders_warp: list(1),

  /** Videos that open a class. 0 leaves it to the class. */
  class_adv_count: list(0, 0, 0),
  class_unlock_dialog_ratio: 100,
  big_diamond_switchs: list(1, 1, 1),

  // The form of video offers, some of it for each panel
  video_share_mode: 0,
  video_share_delay_time: 0,
  /** How one declines: 0 with the usual button, 1 with a text, 2 with a second button. */
  video_ad_close_button: 0,
  video_ad_close_delay: 0,
  check_mode: 0,
  video_tag_switchs: times(9, 100),
  /** What else starts the video: 0 nothing, 1 the dialog, 2 the whole screen. */
  video_touch_range_modes: times(8, 0),
  video_close_alerp_switchs: times(6, 0),
  /** After a video that failed: 0 nothing, 1 another try with it, 2 one without. */
  video_failed_retry_mode: 0,

  // Other games: places of `jump_point_event_db`
  jump_single_switchs: list(0),
  jump_banner_switchs: list(0),
  jump_left_switchs: list(0),
  douyin_follow_switch: 0,
  ad_flag_style: 0,

  /** For tests: everything is unlocked. */
  b_defaultUnlock: 0,
  s_kefu_text: '',
  ad_h5: list(0),

  // What this channel can do
  isThirdExit: false,
  isAbout: false,
  isShareEnabled: false,
  isPayEnabled: true,
  isCVMoreGame: false,
  isUseSdkRank: false,
  isWebView: false,
  isShowUrlAdIcon: false,
  isSupportRecordShare: false,
  isSupportInstallShortcut: false,
  isSupportFindMinigames: false,
  isSupportRecommendationBtn: false,
  is4399Watermark: false,
  isJumpLeisureEnabled: false,
  isSupportFollowOfficialAccount: false,
  isSupportFavoriteGuide: false,

  no_grey_easy_mode: 0,
  no_grey_easy_mode_switchs: list(0),
  random_style: 0,
  random_style_cd: 0,
  termCheckVersion: list(2),
  b_advanced_setting: 0,
};

/**
 * Takes over the values of a remote text, each in the type of the one it replaces, and gives what the
 * text said. A text that cannot be read changes nothing and gives nothing.
 */
export function hotfixCop(text: string): Record<string, unknown> | undefined {
  let remote: Record<string, unknown>;
  try {
    remote = JSON.parse(text);
    if (typeof remote !== 'object' || !remote) throw new TypeError('no values');
  } catch (error) {
    Logger.error(`hot fix cop [${text}] error:`, error);
    return undefined;
  }

  const values: Record<string, unknown> = cop_db;
  for (const [key, held] of Object.entries(values)) {
    const value = remote[key] ?? undefined;
    if (value === undefined) continue;
    if (Array.isArray(held) && held.length === 0) {
      Logger.warn(`mgrSdk.hotfixCop_V6: cop_db中[${key}]值为空，默认当成数值型数组进行解析.`);
    }
    values[key] = convert(String(value), held);
  }
  return remote;
}

function convert(text: string, held: unknown) {
  if (typeof held === 'number') return toNumber(text) ?? 0;
  if (typeof held === 'boolean') return !/^(0|false)?$/i.test(text);
  if (Array.isArray(held)) return text ? text.split(';').map(toNumber) : [];
  return text;
}

function toNumber(text: string) {
  const number = text.trim() ? Number(text) : NaN;
  return Number.isNaN(number) ? undefined : number;
}
