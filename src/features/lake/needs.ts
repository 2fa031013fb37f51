import type { Needs } from '../../core/Needs.ts';

export const needs: Needs = {
  models: `
    kp/kamian, kp/kabei, kabao, e_tlp, e_tlp_glow, e_map_06_FX, e_map06_jl_genhuan,
    e_map06_jl_genhuan_glow, e_map06_jl_zhaohuan, e_orcs_tuowei, eff_ui_kabao_idle,
    eff_ui_kabao_open, eff_ui_cardsp_glow, eff_ui_card_choose, eff_ui_jinghua_flare,
    eff_ui_ct_star, eff_ui_ct_hit, eff_ui_ct_water, eff_ui_ct_shuiwen, eff_ui_ct_diaosu,
    eff_ui_bmor_glow, eff_ui_bmor_switch_glow, eff_ui_benmingorlenne`,
  clips: 'kabao_open, spirit_dengchang_spirit_genghuan, spirit_dengchang_spirit_dengchang',
  figures: `
    ui_orcs/cheng_idle, ui_orcs/cheng_water, ui_orcs/fen_idle, ui_orcs/fen_water,
    ui_orcs/huang_idle, ui_orcs/huang_water, ui_orcs/lan_idle, ui_orcs/lan_water, ui_orcs/lv_idle,
    ui_orcs/lv_water, cj_pubu/idle`,
  sounds: '3, 4, 104..109, 132',
  pictures: `
    res/natal_role/cheng.png, res/natal_role/fen.png, res/natal_role/huang.png,
    res/natal_role/lan.png, res/natal_role/lv.png, res/natal_role/mask.png,
    res/natal_role/angle.png, res/natal_role/water_yellow.jpg, res/natal_role/water_purple.jpg,
    res/natal_role/water_gold.jpg, res/natal_role/water_blue.jpg, res/natal_role/water_green.jpg,
    res/fairy_icon/p_n.png, res/sf_noise_clouds_01.png, res/mask.png, fragment_db.pic,
    fragment_db.icon, coloring_colors_db.buttonIcon, fairy_tale_db.cardIcon, ui:natal`,
  otherNames: {
    PanelNatalAd: 'PanelNatalFairyAd',
    PanelNatalShow: 'PanelNatalFairyShow',
  },
};
