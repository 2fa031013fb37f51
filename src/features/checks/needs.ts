/*
 * Lists the models, figures, sounds, pictures and table rows that the inspections use. Names are
 * parted by commas, and an entry such as `travelcheck_item_db.icon` points to a column of a table
 * instead of a single file.
 */
import type { Needs } from '../../core/Needs.ts';

/**
 * Both inspections read their config with id 1, so `rows` asks for just that row.
 */
export const needs: Needs = {
  models: 'eff_ui_ajt_red, eff_ui_ajt_green',
  figures: `
    q_pobbin/idle6, q_pobbin/look, q_pobbin/afraid, q_pobbin/check1, q_pobbin/check2,
    q_pobbin/xiubiao, q_pobbin/shouchiwu, anjianmen/idle1_1, anjianmen/idle2_1, anjianmen/idle3_1,
    maomi/idle, maomi/walk`,
  sounds: `
    check_role_action_db.soundIds,
    check_main_role_action_db.soundIds, travelcheck_role_action_db.soundIds`,
  pictures: `
    res/icon/bizhang.png, res/icon/bizhang2.png, res/icon/ticket.png, res/record/check.jpg,
    res/record/check2.jpg, _2d_role_item_db.icon, check_item_feedback_option_db.icon,
    travelcheck_item_db.icon, travelcheck_item_feedback_option_db.icon,
    travelcheck_fake_ticket_db.icon, travelcheck_part_game_db.icon, ui:termBeginCheck`,
  rows: {
    term_check_config_db: '1',
    travelcheck_config_db: '1',
  },
  otherNames: {
    PanelCheckerSelect: 'PanelTermBeginCheckerSelect',
  },
};
