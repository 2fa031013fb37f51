/*
 * Lists as plain data the models, sounds, pictures, files and table rows that the school draws on,
 * where an entry is either a path or name, or a table with its column, such as
 * `course_class_db.previewSoundId`.
 */
import type { Needs } from '../../core/Needs.ts';

export const needs: Needs = {
  models: 'eff_ui_js_caidai3, eff_ui_smoke_loop',
  sounds: 'course_class_db.previewSoundId',
  pictures: `
    flower_part_db.resources, new_flower_part_db.icon, res/course_icon/raiseItem1.png,
    res/icon/shadow_01.png, res/icon/shadow_02.png, res/record/school.jpg,
    course_role_db.headIcon, course_role_db.cardIcon, course_role_db.superCheckIcon,
    course_class_db.cardIcon, course_class_db.lockIcon, course_class_db.previewTexture,
    ui:course`,
  files: 'res/cfg/fpart_pos.json, res/cfg/fpart_part_layout.txt, res/cfg/fpart_part_shadow.json',
  rows: {
    course_class_db: '1..4',
    course_role_db: '1..8',
    flower_part_type_db: '61..68',
    new_flower_part_type_db: '61..63',
  },
  drawn: ['course_role_db'],
};
