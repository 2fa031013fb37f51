/*
 * Lists as plain data the resources and table rows for the letter screens, some one by one and
 * others through a table column, as movie_db.sfxSoundId beside the sound ids.
 */
import type { Needs } from '../../core/Needs.ts';

export const needs: Needs = {
  models: `
    map_hudong, map05, map_biansheng, sxj_ptjs, sxj_gjjs, e_jiesuan_ptbs, e_jiesuan_gjbs,
    e_jiesuan_gjbs_spirit, eff_ui_chenggong, eff_ui_qingdian_glow`,
  clips: `
    ptjs_ptjs, gjjs_gjjs, spirit_gjjs_spirit_gjjs, sxj_ptjs_sxj_ptjs, sxj_gjjs_sxj_gjjs,
    movie_db.bodyAnim`,
  figures: 'mifeng/idle2, hudie/idle',
  sounds: '6, 124, 125, 332, 335, movie_db.sfxSoundId',
  pictures: 'movie_pic_db.pic, ui:stage',
  rows: {
    stage_chapter_db: '1..5 999',
  },
  otherNames: {
    PanelStageScen: 'PanelStageScene',
  },
};
