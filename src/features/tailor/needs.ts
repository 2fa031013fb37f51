import type { Needs } from '../../core/Needs.ts';

export const needs: Needs = {
  models: `
    make_clothes_model_db.modelId, paint_hangings_db.modelId, yijia/yijia, penguan/guadian_eff,
    penguan/pt_c, guntong/guadian_eff, guntong/sz_st, e_penwu, e_wangguan, eff_ui_bg_hua,
    eff_ui_tishi_icon, eff_ui_sure_icon, eff_ui_choose_sj, eff_ui_bujian_star, eff_ui_peishi_glow`,
  clips: 'zzyf_show_zzyg_show, shengli_shengli02, zzyf_shengqi_zzyf_shengqi',
  figures: 'cj_lianzi/idle',
  sounds: 'make_cloth_config_db.preSoundId',
  pictures: `
    paint_color_db.paint, paint_print_db.paint, paint_print_db.brush,
    res/paint/paint_brush/brush01.png, res/paint/paint_brush/brush02.png, res/record/diy.jpg,
    paint_color_db.icon, paint_print_db.icon, paint_hangings_db.icon, make_clothes_model_db.icon,
    make_clothes_customer_db.titlePath, make_clothes_customer_db.customerPath, ui:makeCloth`,
  rows: {
    make_cloth_config_db: '1',
    make_clothes_style_db: '1',
  },
};
