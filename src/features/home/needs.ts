import type { Needs } from '../../core/Needs.ts';

export const needs: Needs = {
  models: `
    map01/qianjing_1..5, map01/point1..7, map01/map01_7, e_map01, map07_fangjian, map07_wangzuo,
    e_map_07_fx, sxj_huanren01_start/camera, sxj_huanren01/camera, sxj_huanren02/camera,
    sxj_huanren03/camera, e_zhujiemian_huanren00, e_zhujiemian_huanren01, e_zhujiemian_huanren02,
    e_zhujiemian_huanren_shouchi, e_chuansongmen_jin_fen, eff_ui_zjm_anniu, eff_ui_zjm_tubiao,
    item04, item_pingguo, map01_cjdj`,
  clips: `
    idle_01_idle_01, idle_01_idle_02, idle02_idle02, move02_move03, come02_come02, chi02_chi02,
    zjm_jinchang01_zjm_jinchang01, zjm_jinchang02_zjm_jinchang02, zjm_huanren01_zjm_huanren01,
    zjm_huanren02_come01, zjm_huanren02_come02, zjm_huanren02_idle01, sxj_huanren02_come01,
    dianji_tou01_dianji_tou01, dianji_tou02_dianji_tou02, dianji_body01_dianji_body01,
    dianji_body02_dianji_body02, dianji_body03_dianji_body03, dianji_jiao01_dianji_jiao01,
    dianji_jiao02_dianji_jiao02, dianji_jiao03_dianji_jiao03, myxj_huanrenpao_huanrenpao,
    myxj_dxl_dxl, zj_chun_01_idle01, zj_chun_01_move, zj_chun_01_talk01, zj_chun_01_talk02,
    zj_chun_01_talk03, zj_chun_02_open, zj_chun_02_process01, zj_chun_02_process02,
    zj_chun_02_talk01, zj_chun_02_talk02, zj_chun_02_talk03, spirit_show01_spirit_show01,
    spirit_gold_gold_idle, spirit_happy01_spirit_happy01, spirit_happy01_spirit_jusang01`,
  sounds: '339..342, 352..354',
  pictures: `
    fairy_tale_db.headIcon, role_db.mainIcon, fairy_tale_db.mainIcon,
    activity_db.mainActivityNamePic, activity_db.mainActivityIcon, activity_db.bannerSource`,
  otherNames: {
    PanelMian: 'PanelMain',
  },
};
