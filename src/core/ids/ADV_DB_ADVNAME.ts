import { catalogue } from './catalogue.ts';

/** Every offer with an advertisement, the keys of `adv_db`. */
// prettier-ignore
export const ADV_DB_ADVNAME = catalogue(
  'free_gold', 'online_reward', 'onekey_sign', 'extract_part', 'extra_reward', 'free_stage',
  'ad_part_try', 'ad_settlement', 'ad_like_count', 'double_reward', 'check_fairy', 'unlock_fairy',
  'check_role', 'unlock_role', 'unlock_student', 'unlock_flower', 'free_seed', 'unlock_seed',
  'upgrade_seed', 'unlick_soil', 'free_interaction', 'unlock_class', 'add_class_count',
  'delay_class', 'unlock_role_formula', 'unlock_fairy_formula', 'add_guess_count', 'ad_seed_turn',
  'term_begin_unlock_student', 'term_begin_unlock_checker', 'term_begin_ad_option',
  'term_begin_force_check', 'term_begin_raise_student', 'course_music_unlock_course',
  'course_music_unlock_song', 'course_music_raise_student', 'course_music_superShow',
  'course_music_unlockStudent', 'flower_celebration_start', 'flower_celebration_double',
  'flower_celebration_dance_peifang', 'one_key_harvest', 'one_key_finish_game', 'free_diamond',
  'unlock_travel_check', 'travel_check_unlock_student', 'travel_check_unlock_checker',
  'travel_check_ad_option', 'travel_check_super_check', 'travel_check_reward',
  'make_cloth_special_customer', 'diy_unlockPart', 'make_cloth_put_same', 'wonderland_try_role',
  'wonderland_get_reward', 'wonderland_get_play_count', 'wonderland_get_special_prop', 'cv_adv',
);
