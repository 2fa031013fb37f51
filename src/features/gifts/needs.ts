import type { Needs } from '../../core/Needs.ts';

export const needs: Needs = {
  models: `
    eff_ui_qiandaokuang, eff_ui_qiandaoxx, eff_ui_lixian_xx, eff_ui_lixian_lizi, eff_ui_light`,
  figures: 'ui_yaoqianshu/idle1, ui_yaoqianshu/idle2',
  sounds: '129, 336, 337',
  pictures: 'res/icon/iconGold.png, ui:periphery, ui:mall',
  rows: {
    money_tree_config: '1',
  },
};
