import deployment from '../../content/channel/sdk.json';
import { defaultCop } from './defaultCop.ts';
import { reservedKeys } from './reservedKeys.ts';

const NOT_NOW = '暂时无法播放广告，请稍等一会儿再试吧！';
const BAD_LINE = '您的网络好像不够流畅，请更换到良好的网络环境再播放广告。';

/**
 * What the SDK goes by. The first letter tells the kind: `i_` number, `s_` text, `t_` table. Times
 * are milliseconds.
 */
const settings = {
  s_game_name: '',
  s_sdk_version: 'unknown',
  i_net_timeout: 5000,
  /** How long the game may have to wait for the channel. */
  i_channel_info_timeout: 3000,
  i_game_start_ready_timeout: 10000,
  /** The console prints 0 nothing, 1 warnings and errors, 2 everything, 3 also each event. */
  i_sdk_debug_mode: 3,
  s_sdk_lan_debug_address: '',

  i_sdk_licence_info_mode: 1,
  s_sdk_licence_info: '',
  i_sdk_age_level_info_mode: 1,
  s_sdk_age_level_info: '适龄提示\n适龄提示2\n适龄提示3',
  i_sdk_start_game_by_touch: 1,
  t_customer_service_info: [] as string[],
  /** In pixels. Null leaves it to the channel. */
  i_sdk_adv_reference_banner_height: null,

  /** What the game may offer if the channel can do it. */
  i_sdk_moregame_mode: 1,
  i_sdk_installShortcut_mode: 1,
  i_sdk_jumplist_mode: 1,
  i_sdk_moreWonderful_mode: 1,
  i_sdk_phone_vibrate: 0,
  i_sdk_support_open_url: 0,
  i_sdk_support_record_share: 1,

  /** The publisher's remote values. Services without an address are off. */
  s_sdk_cop_addr: '',
  s_sdk_cop_game_id: '1',
  s_sdk_cop_channel_id: '0',
  s_sdk_cop_version: '101',
  t_sdk_cop_default_cop: defaultCop,
  t_sdk_cop_simulate_city_data: {
    0: '未知城市',
    101: '北京',
    201: '上海',
    301: '天津',
    401: '重庆',
    501: '宁波',
    502: '金华',
    3113: '泰州',
  },

  /** Statistics. */
  s_sdk_tallyhub_server_type_id: '61',
  i_sdk_tallyhub_mode: 0,
  s_sdk_tallyhub_game_id: '1',
  s_sdk_tallyhub_close_table_type_ids: '5',
  i_sdk_tallyhub_encrypt: 0,
  s_sdk_tallyhub_url: '',
  s_sdk_tallyhub_test_url: '',
  s_sdk_tallyhub_legacy_host: '',
  s_sdk_tallyhub_v7_host: '',
  i_sdk_tallyhub_upload_span: 5000,
  s_sdk_tallyhub_point_event_open_category_ids: '0;1;2;3;4;5;6;7;8;9;10',
  s_sdk_tallyhub_server_jump_game_type_id: 'jumpabtest',
  s_sdk_jump_game_statis_game_indexes: '',
  t_sdk_common_event_ids: {
    open_share: '100',
    click_share: '101',
    add_subscrible: '102',
    click_subscrible: '103',
    click_more_game_icon_single: '104',
    click_more_game_icon_reward: '105',
    click_more_game_icon_list: '106',
    open_cdk: '107',
    click_more_game_channel_system_button: '108',
  },
  s_sdk_miniplay_user_play_game_time_event_id: '81011',
  s_sdk_miniplay_game_click_video_event_id: '81017',
  s_sdk_miniplay_game_adv_point_first_click_event_id: '81020',
  /** In seconds. */
  t_sdk_miniplay_game_adv_point_first_click_event_report_time_limit: 600,

  /** Which ad ids are of which type. */
  s_sdk_adv_info: {
    1: { type: 'interstitial', group: ['1'] },
    2: { type: 'banner', group: ['2'] },
    3: { type: 'embedded', group: ['3'] },
    4: { type: 'video', group: ['4'] },
    5: { type: 'url', group: ['5'] },
    6: { type: 'paster', group: ['6'] },
    7: { type: 'icon', group: ['7'] },
  },
  i_sdk_adv_video_timeout: 30000,
  i_sdk_adv_banner_timeout: 30000,
  i_sdk_adv_inter_timeout: 30000,
  i_sdk_adv_embedded_timeout: 30000,
  i_sdk_adv_url_timeout: 30000,
  i_sdk_adv_paster_timeout: 30000,
  /** No ads so soon after the start. */
  i_sdk_adv_all_launch_cd: 0,
  i_sdk_adv_inter_launch_cd: 0,
  i_sdk_adv_banner_launch_cd: 0,
  i_sdk_adv_embed_launch_cd: 0,
  i_sdk_adv_video_launch_cd: 0,
  i_sdk_adv_url_launch_cd: 0,
  i_sdk_adv_paster_launch_cd: 0,
  /** Nor so soon after the last one. */
  i_sdk_adv_type_interstitial_cd: 0,
  i_sdk_adv_type_banner_cd: 0,
  i_sdk_adv_type_embedded_cd: 0,
  i_sdk_adv_type_video_cd: 0,
  i_sdk_adv_type_url_cd: 0,
  i_sdk_adv_type_paster_cd: 0,
  /** Nor more than this in a day. */
  i_sdk_adv_type_interstitial_daily_limit: 0,
  i_sdk_adv_type_banner_daily_limit: 0,
  i_sdk_adv_type_embedded_daily_limit: 0,
  i_sdk_adv_type_video_daily_limit: 0,
  i_sdk_adv_type_url_daily_limit: 0,
  i_sdk_adv_type_paster_daily_limit: 0,

  /** What the player is told when an ad fails: by channel, by field of its error, by value. */
  i_sdk_trim_adv_err_switch: 0,
  t_sdk_trim_adv_err_object: {
    oppoqg: {
      '(this.code == 1001 || this.code == 1004) && suCode': {
        10405: '您的操作系统版本太低，不能播放广告。',
        11002: '这个广告只能在OPPO手机上播放，请确认您的机型。',
        11003: NOT_NOW,
        '10001||10101||10403||10406': BAD_LINE,
      },
    },
    vivo: {
      'code||errCode': {
        30007: NOT_NOW,
        30010: '广告播放失败了，可能是是由于您经常关闭广告造成的，稍等一会儿再试吧。',
        '-100||101||500': BAD_LINE,
        '-3||108||30005': NOT_NOW,
      },
    },
    'headline||weixin||qq': {
      'code||errCode': { 1004: '暂时没有适合您观看的广告，请稍等一会儿再试吧！' },
    },
    baidu: {
      'code||errCode': {
        3010003: BAD_LINE,
        '3010005||3010006': '正在为您播放广告，请稍等一会儿，不要重复点击。',
      },
    },
    '*': '广告播放失败了，重新试试看吧！',
  },

  /** The simulated channel: what a player can buy there a day, in yuan, and how many seconds a video takes. */
  i_sdk_demo_pay_daily_limit: 0,
  i_sdk_demo_video_seconds: 0,

  /** Other games, policies, redeem codes, data in the cloud, recordings. */
  i_sdk_jump_single_random_length: 5,
  i_sdk_jump_game_resource_mode: 0,
  i_sdk_weixin_jump_game_reward_type: 0,
  s_sdk_weixin_find_me_url: '',
  s_sdk_baidu_find_me_url: '',
  s_sdk_headline_toutiao_find_me_url: '',
  s_sdk_headline_douyin_find_me_url: '',
  t_sdk_privacyPolicy_dataArray: [] as { name: string; url: string }[],
  /** What follows the names of the policies. A deployment that collects less says so. */
  s_sdk_privacy_summary: `中的所有条款，包括
        1.为了您有良好的游戏体验，我们会基于具体的场景收集您的个人信息
        2.我们会基于先进的技术和管理措施保证您的个人信息安全
        3.基于您的授权，我们会收集以下权限
设备信息：包括设备标识符、MAC、机型、品牌、App包名、App版本号、IP地址、设备分辨率及像素密度。
网络信息：网络连接状态、接入网络的方式和类型、IP地址。
使用信息：包括广告内容的展现、点击、下载。`,
  s_sdk_cdk_url: '',
  s_sdk_cdk_app_id: '0',
  s_sdk_user_data_save_url: '',
  s_sdk_user_data_get_url: '',
  /** In seconds, by type of recording. */
  t_sdk_record_duration_limit_object: { '*': { min: 3, max: 300 }, 2: { min: 15, max: 300 } },
};

export type ConfigKey = keyof typeof settings;

/** The whole table: what is built in, and what this deployment says over it. */
export const cConfig: Record<string, unknown> = {
  ...Object.fromEntries(reservedKeys.map((key) => [key, emptyValue(key)])),
  ...settings,
  ...deployment,
  // Developers want to read what players don't.
  ...(import.meta.env.DEV && { i_sdk_debug_mode: 2 }),
  // The deployment only names the remote values that it wants otherwise.
  t_sdk_cop_default_cop: { ...defaultCop, ...deployment.t_sdk_cop_default_cop },
};

function emptyValue(key: string) {
  if (/_(jump_games|share_list)$/.test(key)) return [];
  if (/^t_|^s_.*_(ids|msg)$/.test(key)) return {};
  return key.startsWith('i_') ? 0 : '';
}
