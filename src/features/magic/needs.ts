/*
 * Lists the assets and table rows that the magic game draws on, as comma-separated names; the star
 * pictures match STAR_PICTURES.
 */
import type { Needs } from '../../core/Needs.ts';

/**
 * chooseFigure looks for the lesson at index 20, so it needs 21 rows.
 */
export const needs: Needs = {
  models: `
    e_zhanbuqiu, e_lianxing_tuowei01, e_lianxing_tuowei02, e_lianxing_dabao, e_lianxing_dabao_hei,
    eff_ui_baoxiang_glow, eff_ui_box_flare, eff_ui_jinghua_bk`,
  clips: 'hd_shifa02_hd_shifa02, hd_shifa_hd_shifa03, hd_shifa_hd_shifa04, shengli_shengli01',
  figures: 'ui_lihe/idle1, ui_lihe/idle2',
  pictures: `
    res/magic_practice/flowerNormal.png, res/magic_practice/flowerSelected1.png,
    res/magic_practice/flowerSelected2.png, res/magic_practice/lineNormal.png,
    res/magic_practice/lineLink.png, res/magic_practice/linkEff.png, ui:interaction`,
  rows: {
    link_start_db: '1..21',
    link_start_reward_db: '1',
  },
};
