import type { Needs } from '../../core/Needs.ts';

export const needs: Needs = {
  models: `
    item_qiu, e_ball_star_blue, eff_ui_jinghua_du, eff_ui_jinghua_trail, eff_ui_jinghua_hit,
    eff_ui_jinghua_glow2`,
  clips: `
    idle_yundong_idle_qiuqiu, qiuqiu_play_qq_play01, qiuqiu_play_qq_play02, shibai_shibai01,
    shibai_shibai02, spirit_heihua01_spirit_heihua01, spirit_heihua02_spirit_heihua02,
    spirit_body01_spirit_body01, spirit_shouji01_spirit_shouji03`,
  pictures: `
    res/brush.png, res/mask_04.png, purify_shape_db.shapeIcon, purify_shape_db.showIcon`,
  rows: {
    purify_shape_db: '1..11',
    purify_reward_db: '1',
    ball_config_db: '1',
    ball_reward_db: '5',
  },
  drawn: ['purify_shape_db'],
  otherNames: {
    PanelBall: 'PanelInteractionBall',
    PanelPurify: 'PanelInteractionPurify',
  },
};
