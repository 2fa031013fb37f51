import type { Needs } from '../core/Needs.ts';

/** What heroines, fairies and pupils are made of. */
export const needs: Needs = {
  models: `
    role_db.moZhangModelId, eff_ui_switch_glow, fairy_shenti/Bip001, fairy_shenti/Bip001 Pelvis,
    fairy_shenti/Bip001 Spine, fairy_shenti/Bip001 Spine1, fairy_shenti/Bip001 Neck,
    fairy_shenti/Bip001 Head, fairy_shenti/Bip001 L Clavicle, fairy_shenti/Bip001 R Clavicle,
    fairy_shenti/Bip001 L UpperArm, fairy_shenti/Bip001 R UpperArm, fairy_shenti/Bip001 L Hand,
    fairy_shenti/Bip001 R Hand, fairy_shenti/Bip001 L Finger1, fairy_shenti/Bip001 L Foot,
    fairy_shenti/Bip001 R Foot, fairy_shenti/Bip001 L Toe0, fairy_shenti/Bip001 R Toe0,
    fairy_shenti/Guadian_Head, fairy_shenti/Guadian_RHand, fairy_shenti/Guadian_LHand,
    fairy_shenti/Head_top, fairy_shenti/FoodLeft, fairy_shenti/FoodRight, fairy_shenti/Click_head,
    fairy_shenti/Click_body, fairy_shenti/Click_leftFoot, fairy_shenti/Click_rightFoot`,
  clips: `
    role_db.switchOutAnim, role_db.switchInAnim1, role_db.switchInAnim2, role_db.switchIdleAnim`,
  figures: `
    course_role_db.spineId, q_pobbin/idle, q_pobbin/happy, q_pobbin/hit, q_pobbin/walk,
    q_pobbin/move, q_pobbin/walk2, q_pobbin/clean, q_pobbin/idle2, q_pobbin/laugh, q_pobbin/sleep,
    q_pobbin/angry, ui_lingdang/idle`,
  sounds: `
    1, 126, 127, 135..138, 301, 312..320, 364, 365, 370..377, role_db.inSoundId,
    role_db.outSoundId`,
  pictures: `
    role_db.roleSelectIcon, role_db.cardIcon, role_db.headIcon, res/course_icon/yingzi.png,
    ui:main, ui:course`,
  rows: {
    part_db: '11011',
    part_type_db: '1..9 100',
    part_tag_db: '1..10',
    role_db: '1..5 9..11',
    fairy_tale_db: '1 9',
    coloring_colors_db: '1..5',
    interaction_config_db: 'magic purify date ball',
  },
  otherNames: {
    PanelInteractionTip: 'PanelInteractionTipDialog',
  },
};
