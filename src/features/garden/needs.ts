/*
 * Names the models, clips, sounds, pictures and table rows that the garden uses, as lists in plain
 * text. An entry may be a single name, a range such as pz1..5, or a column such as seed_db.icon,
 * whose values differ from row to row.
 */
import type { Needs } from '../../core/Needs.ts';

/**
 * The compiler does not look inside these strings, so a renamed model or picture must be changed
 * here by hand. The eight plots appear both in the map02 ranges and under rows.
 */
export const needs: Needs = {
  models: `
    map02/soil1..8, map02/pz1..8, map02/rPos1..8, map02/rOutPos1..8, map02/noalpha, map02/map02_4,
    map02/tiankong, map02/men_l, map02/men_r, map02_cjdj, e_map02, sxj_huayuan02/Guadian, bozhong,
    jiaoshui, shifei, e_hy_sun, pz1..5, plant_db.model1Id, plant_db.model2Id, plant_db.model3Id,
    plant_db.model4Id, plant_db.model5Id, fairy_tale_db.modelId, qisehua, e_hua_open,
    e_spirit_glow, eff_ui_baoxiang_star, eff_ui_sjcg_glow, eff_ui_cfz_star, eff_ui_choose`,
  clips: `
    sxj_huayuan02_sxj_hy, zj_chun_01_fly, spirit_idle_idle01, spirit_idle_idle02,
    spirit_chusheng_spirit_chusheng, spirit_xiexie01_spirit_xiexie01, qisehua_open, qisehua_idle`,
  sounds: '2, 103, 110..113, 130',
  pictures: `
    res/icon/ope_probg.png, res/icon/ope_profg.png, res/icon/ope_seed.png,
    res/icon/ope_watering.png, res/icon/ope_ferlizer.png, res/icon/ope_sun.png,
    res/icon/ope_harvest.png, res/icon/ope_one_key_harverst.png, res/icon/ope_unlock.png,
    res/icon/ope_unlock_ad.png, res/icon/ope_unlock_ad_headline.png, res/icon/ope_up.png,
    res/texture/map02_9.png, res/texture/map02_10.png, seed_db.icon, seed_level_up_db.flowerIcon,
    ui:garden`,
  rows: {
    soil_block_db: '1..8',
  },
  otherNames: {
    PanelGardenExtract: 'PanelGardenPartExtract',
    'PanelMain.buttonBack': 'PanelGarden',
    'PanelMain.clickButtonBack': 'PanelGarden',
  },
};
