/** Places in the game without a banner. */
const NO_BANNERS =
  '2 6-7 9-24 27-28 30-39 41-48 50-52 55-57 59 63-65 68 70-78 82-83 85-99 ' +
  '111 116 127 132-133 139-140 142 144-145';

/**
 * What the publisher's server can tune in the game, as it is until the server answers. All of it is
 * text, and lists are parted by `;`.
 */
export const defaultCop = {
  ad_banner_switchs: upTo(1, 154),
  ad_banner_ratios: ratios(154, { 0: NO_BANNERS }),
  // The empty last entry belongs to it.
  ad_interstitial_ratios: '100;'.repeat(81),
  ad_video_ratios: ratios(95, { 10000: '27' }),
  ad_video_cds: times(26, '0'),
  ad_video_counts: ratios(28, { 2: '21' }),
  game_res_version: upTo(0, 14),
  new_year: '0',
  video_ad_close_button: '0',
  video_ad_close_delay: '0',
  check_mode: '0',
  video_tag_switchs: times(11, '100'),
  video_touch_range_modes: times(11, '1'),
  video_close_alerp_switchs: times(6, '0'),
  video_failed_retry_mode: '0',
  some_function: times(10, '1'),
  native_insert_mode: '1',
  alert_weights_main: ratios(10, { 0: '1-9' }),
  alert_weights_warp: '0',
  alert_weights_item: '100',
  douyin_follow_switch: '1',
  ad_h5: '100',
  ad_flag_style: '1',
  no_grey_easy_mode: '0',
  random_style: '1',
  random_style_cd: '0',
  activity_list_version2: '9',
};

function upTo(first: number, last: number) {
  return Array.from({ length: last - first + 1 }, (_, index) => first + index).join(';');
}

function times(count: number, value: string) {
  return Array<string>(count).fill(value).join(';');
}

/** 100 everywhere but at the positions named, which count from 1. */
function ratios(count: number, others: Record<string, string>) {
  const list = Array<string>(count).fill('100');
  for (const [value, positions] of Object.entries(others)) {
    for (const span of positions.split(' ')) {
      const [first = 0, last = first] = span.split('-').map(Number);
      list.fill(value, first - 1, last);
    }
  }
  return list.join(';');
}
