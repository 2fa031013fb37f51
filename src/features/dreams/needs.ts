import type { Needs } from '../../core/Needs.ts';

export const needs: Needs = {
  models: `
    land_and_sky, levelLand, huanghua, fenhua, lanhua, lvhua, zihua, chenghua, map_1001/End,
    map_1001..1008, map_2001..2008, map_3001..3008, e_myxj_bao_huanghua, e_myxj_bao_fen,
    e_myxj_bao_lanhua, e_myxj_bao_lvhua, e_myxj_bao_zihua, e_myxj_bao_chenghua,
    e_myxj_bao_caisehua`,
  clips: 'move02_move02',
  pictures: `
    res/suipian_icon/qnb1..6.png, res/title_icon/wonderlandLevel1..3.png, res/icon/num_1..3.png,
    res/course_icon/yingzi.png, wonderlande_level_db.levelIconUrl, wonderlande_role_db.cardIcon, ui:sleepwalkingWonderland`,
  files: `
    res/_unity/res/Conventional/timeline_01.json,
    res/_unity/res/Conventional/myxj_2_timeline.json,
    res/_unity/res/Conventional/tanfei_timeline.json,
    res/_unity/res/Conventional/tanbudong_timeline.json`,
  rows: {
    wonderlande_role_config_db: '1',
  },
};
