import type { Needs } from '../../core/Needs.ts';

export const needs: Needs = {
  models: 'npc_db.modelId',
  clips: 'pbn_manyi, pbn_bumanyi, pbn_yaoqing, move_move, npc_db.idleAnim, npc_db.moveAnim',
  rows: {
    invite_reward_db: '1',
  },
  otherNames: {
    PanelDateMain: 'PanelInteractionDateMain',
  },
};
