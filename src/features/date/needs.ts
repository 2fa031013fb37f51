import type { Needs } from '../../core/Needs.ts';

export const needs: Needs = {
  models: 'npc_db.modelId, map_hudong, e_huanzhuang_star_glow',
  clips: `
    pbn_manyi, pbn_bumanyi, pbn_yaoqing, move_move, npc_db.idleAnim, npc_db.moveAnim, sikao_sikao,
    shengli_shengli01, shibai_shibai01`,
  pictures: 'movie_pic_db.pic, ui:interaction',
  rows: {
    invite_reward_db: '1',
  },
  otherNames: {
    PanelDateMain: 'PanelInteractionDate',
  },
};
