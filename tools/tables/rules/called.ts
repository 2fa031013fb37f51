import { ADV_DB_ADVNAME } from '../../../src/core/ids/ADV_DB_ADVNAME.ts';
import { keyOf, type Complaint, type Tables } from '../Tables.ts';

/** Rows that code calls by name. Without its row, a lesson that has begun would never end. */
const CALLED = `
  item_db: 1..4 101..104 111..114 800 900 994..997 1003
  switch_db: 1 2
  pay_db: 201 202
  guide_db: 100 200 300 400 500 501 504 600 700 802 900 1000 1100 1200 1300 1400 1500 1501 1600
  guide_db: 1700 1800 1900..1904
  sub_cop: b_jump_other_game b_jump_other_game_banner b_jump_other_game_left b_share b_more_game
  sub_cop: b_reward_more_game b_cdk
  activity_db: 9
  adv_db: ${Object.keys(ADV_DB_ADVNAME).join(' ')}
  douyin_follow_config: 1
  money_tree_config: 1

  part_db: 11011
  part_type_db: 1..9 100
  part_tag_db: 1..10
  role_db: 1..5 9..11
  fairy_tale_db: 1 9
  coloring_colors_db: 1..5
  soil_block_db: 1..8
  stage_chapter_db: 1..5 999

  course_class_db: 1..4
  course_role_db: 1..8
  course_music_config_db: 1
  flower_part_type_db: 61..68
  new_flower_part_type_db: 61..63

  interaction_config_db: magic purify date ball
  link_start_db: 1..21
  link_start_reward_db: 1
  purify_shape_db: 1..11
  purify_reward_db: 1
  invite_reward_db: 1
  ball_config_db: 1
  ball_reward_db: 5
  guess_guess_happy_db: 1 2
  part_2d_db: 18060 18061
  flower_celebration_config_db: 1
  flower_celebration_action_db: 1
  term_check_config_db: 1
  travelcheck_config_db: 1
  wonderlande_role_config_db: 1
  make_cloth_config_db: 1
  make_clothes_style_db: 1

  collect_rank_offline_db: 1
  like_rank_offline_db: 1
  sprite_rank_offline_db: 1
  pvp_progress_db: 1
`;

/** One of these is drawn by its number, from 1 to the last. */
const DRAWN = ['pvp_conversation_db', 'course_role_db', 'purify_shape_db'];

export function* called(tables: Tables): Iterable<Complaint> {
  for (const [, table, keys] of CALLED.matchAll(/(\w+): (.+)/g)) {
    const known = new Set(tables.rows(table).map((row) => String(keyOf(table, row))));
    for (const key of keys.split(' ').flatMap(series)) {
      if (!known.has(key)) yield [{}, `${table}: code asks for ${key}`];
    }
  }
}

export function* gaps(tables: Tables): Iterable<Complaint> {
  for (const table of DRAWN) {
    for (const [i, row] of tables.rows(table).entries()) {
      if (row.id !== i + 1) yield [row, `${i + 1} is missing, but may be drawn`];
    }
  }
}

/** `3..5` is 3, 4, 5. */
function series(keys: string) {
  const [from, to = from] = keys.split('..');
  if (from === to) return [from];
  return Array.from({ length: Number(to) - Number(from) + 1 }, (_, i) => String(Number(from) + i));
}
