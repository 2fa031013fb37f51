/*
 * Describes a made-up channel whose support flags are all on. Its `jumpInfo` is built once, when
 * the module loads: each game gets the same rewards, and a picture named after its index.
 * `copInfo` is a single JSON text, and lists inside it are strings joined by semicolons.
 */
import deployment from '../../content/channel/jumpInfo.json';

/**
 * `hundreds(3)` gives `100;100;100`, with no semicolon at the end.
 */
const hundreds = (count: number) => Array(count).fill(100).join(';');

/** A channel that can do everything, for test builds that have none. */
export const CHN_DATA = {
  appName: 'toutiao',
  isShareEnabled: true,
  isPayEnabled: true,
  isSupportRecordShare: true,
  isSupportFindMinigames: true,
  isSupportInstallShortcut: true,
  findMinigamesImageUrl: 'res/fairy_icon/p_n.png',
  jumpInfo: deployment.games.map(({ index, appName }) => ({
    index,
    appName,
    bReceived: false,
    rewards: deployment.rewards as [itemId: number, count: number][],
    url: `${deployment.resources}h5_games_res/common/jump_games/${index}.png`,
  })),
  copInfo: JSON.stringify({
    ad_interstitial_ratios: hundreds(28),
    ad_banner_ratios: hundreds(22),
    ad_embedded_ratios: hundreds(3),
    ad_video_ratios: hundreds(21),
    ad_video_cds: '',
    ad_inst_cd: '10',
    native_insert_mode: 1,
    some_function: '1;1;1;1;1',
    b_open_statics_item: 1,
    url_notice: 'TEST',
    share_mode: Array(9).fill(2).join(';'),
    share_close_delta_time: 1,
    gold_rain_ratios: '100;100',
    gold_rain_count: 10,
    gold_rain_cd: 10,
    game_res_version: 10,
    ad_h5: '0',
  }),
};
