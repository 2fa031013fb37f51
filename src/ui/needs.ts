import type { Needs } from '../core/Needs.ts';

/** What every screen asks for. */
export const needs: Needs = {
  models: 'eff_ui_card_star, eff_ui_gongxihuode_star, eff_ui_xsyd, eff_ui_xsyd_static',
  figures: 'ui_loading/idle',
  sounds: '101, 102, guide_db.soundId',
  pictures: 'res/redpoint.png, item_db.icon, pay_db.icon, ui:base, ui:loading, ui:preview',
  files: `
    res/cfg/3dConfig.txt, res/cfg/dynamicBone.json, res/cfg/shaderCompile.json,
    res/cfg/coloring_pos.json, res/cfg/2dpart.json, res/cfg/mergeEngineConfig.json`,
  rows: {
    item_db: '1..4 101..104 111..114 800 900 994..997 1003',
    switch_db: '1 2',
    pay_db: '201 202',
    guide_db:
      '100 200 300 400 500 501 504 600 700 802 900 1000 1100 1200 1300 1400 1500 1501 1600 1700 1800 1900..1904',
    sub_cop:
      'b_jump_other_game b_jump_other_game_banner b_jump_other_game_left b_share b_more_game b_reward_more_game b_cdk',
    activity_db: '9',
  },
};
