/*
 * Lists the assets that dressing up needs, as comma-separated names by kind; some entries name a
 * table and its column instead.
 */
import type { Needs } from '../../core/Needs.ts';

export const needs: Needs = {
  models: 'part_db.modelId, map04, e_lianxing_xiaobao, eff_ui_tz_huaban, eff_ui_tujian',
  clips: `
    idle_01_idle_02, hd_shifa_hd_shifa01, hz_ershi01_hz_ershi01, hz_shoushi01_look_shoushi,
    hz_chibang01_hz_chibang01, hz_jingshi01_hz_jingshi01, suit_db.showAnimationId`,
  sounds: '123, 331, 333, 334, 338',
  pictures: 'part_db.icon, part_tag_db.icon, ui:change_cloth',
};
