import type { Needs } from '../../core/Needs.ts';

export const needs: Needs = {
  models: 'eff_ui_paihangbang_xx, eff_ui_zhoubisai_win, eff_ui_zhoubisai_show',
  clips: 'xihuan_xihuan01, buxihuan_buxihuan01, idle_fly_idle_fly',
  rows: {
    collect_rank_offline_db: '1',
    like_rank_offline_db: '1',
    sprite_rank_offline_db: '1',
    pvp_progress_db: '1',
  },
  drawn: ['pvp_conversation_db'],
  otherNames: {
    PanelMatch: 'PanelWeeklyCompetition',
  },
};
