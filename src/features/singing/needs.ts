/*
 * Names the figure clips, sounds, pictures and table rows of the singing class, some directly and
 * some through a table column.
 */
import type { Needs } from '../../core/Needs.ts';

export const needs: Needs = {
  figures: `
    q_pobbin/fly, q_pobbin/sing5, q_pobbin/dizzy, q_pobbin/paopao, q_pobbin/check2, q_pobbin/clap,
    biaoqing/best, biaoqing/angry, ui_sahua/idle`,
  sounds: 'course_music_record_db.soundId, course_music_role_feedback_db.soundIds',
  pictures: 'res/record/music.png, course_role_db.headIcon, course_music_song_db.icon',
  rows: { course_music_config_db: '1' },
};
