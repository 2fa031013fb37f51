import type { Needs } from '../../core/Needs.ts';

export const needs: Needs = {
  models: `
    eff_ui_js_caidai3, eff_ui_smoke_loop, eff_ui_yykt_glow, eff_ui_yykt_yinfu, eff_ui_yykt_caidai,
    eff_ui_yykt_lb, eff_ui_yykt_flare`,
  figures: `
    q_pobbin/fly, q_pobbin/sing5, q_pobbin/dizzy, q_pobbin/paopao, biaoqing/best, biaoqing/angry,
    ui_sahua/idle`,
  sounds: `
    5, 126, 128, 133, 134, 142, 330, 362, 363, 366, 367, course_class_db.previewSoundId,
    course_music_record_db.soundId, course_music_role_feedback_db.soundIds`,
  pictures: `
    flower_part_db.resources, new_flower_part_db.icon, res/course_icon/raiseItem1.png,
    res/icon/shadow_01.png, res/icon/shadow_02.png, res/record/school.jpg, res/record/music.png,
    course_role_db.headIcon, course_role_db.cardIcon, course_role_db.superCheckIcon,
    course_class_db.cardIcon, course_class_db.lockIcon, course_class_db.previewTexture,
    course_music_song_db.icon, ui:course`,
  files: 'res/cfg/fpart_pos.json, res/cfg/fpart_part_layout.txt, res/cfg/fpart_part_shadow.json',
  rows: {
    course_class_db: '1..4',
    course_role_db: '1..8',
    course_music_config_db: '1',
    flower_part_type_db: '61..68',
    new_flower_part_type_db: '61..63',
  },
  drawn: ['course_role_db'],
};
