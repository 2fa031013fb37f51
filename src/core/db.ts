import { cop_db } from './cop_db.ts';
import { ADV_DB_ADVNAME } from './ids/ADV_DB_ADVNAME.ts';
import { ANIMATION_DB_ID } from './ids/ANIMATION_DB_ID.ts';
import { MODEL_DB_ID } from './ids/MODEL_DB_ID.ts';
import { SPINE_DB_ID } from './ids/SPINE_DB_ID.ts';
import { Logger } from './Logger.ts';
import type * as assets from './tables/assets.ts';
import type * as checks from './tables/checks.ts';
import type * as contest from './tables/contest.ts';
import type * as economy from './tables/economy.ts';
import type * as garden from './tables/garden.ts';
import type * as play from './tables/play.ts';
import type * as school from './tables/school.ts';
import type * as screens from './tables/screens.ts';
import type * as stories from './tables/stories.ts';
import type * as tailor from './tables/tailor.ts';
import type * as wardrobe from './tables/wardrobe.ts';

/** Every configuration table: what a row holds, and the column by which it is found. */
export const tables = {
  // The bag, and what fills it
  item_db: table<economy.ItemRow>('id'),
  fragment_db: table<economy.FragmentRow>('id'),
  auto_increase_db: table<economy.AutoIncreaseRow>('itemId'),
  drop_db: table<economy.DropRow>('id'),
  pay_db: table<economy.PayRow>('id'),
  switch_db: table<economy.SwitchRow>('id'),
  goal_db: table<economy.GoalRow>('id'),
  goal_router_db: table<economy.GoalRouterRow>('type'),
  quest_db: table<economy.QuestRow>('id'),
  sign_db: groups<economy.SignRow>(),
  online_reward_db: groups<economy.OnlineRewardRow>(),
  money_tree_config: table<economy.MoneyTreeConfigRow>('id'),
  item_add_sub_statis_db: table<economy.ItemAddSubStatisRow>('index'),

  // Clothes, suits and letters
  part_db: table<wardrobe.PartRow>('id'),
  part_type_db: table<wardrobe.PartTypeRow>('id'),
  part_tag_db: table<wardrobe.PartTagRow>('id'),
  suit_db: table<wardrobe.SuitRow>('id'),
  suit_lotto_db: table<wardrobe.SuitLottoRow>('id'),
  stage_db: table<wardrobe.StageRow>('id'),
  stage_chapter_db: table<wardrobe.StageChapterRow>('id'),

  // Stories
  story_db: table<stories.StoryRow>('id'),
  story_play_db: table<stories.StoryPlayRow>('id'),
  movie_db: table<stories.MovieRow>('id'),
  movie_pic_db: table<stories.MoviePicRow>('id'),
  npc_db: table<stories.NpcRow>('id'),
  date_db: table<stories.DateRow>('id'),

  // The garden, its fairies and the heroines
  seed_db: table<garden.SeedRow>('id'),
  seed_level_up_db: table<garden.SeedLevelUpRow>('id'),
  plant_db: table<garden.PlantRow>('id'),
  soil_block_db: table<garden.SoilBlockRow>('id'),
  fairy_tale_db: table<garden.FairyTaleRow>('id'),
  role_db: table<garden.RoleRow>('id'),
  coloring_colors_db: table<garden.ColoringColorsRow>('id'),
  sprite_num_to_title_db: table<garden.SpriteNumToTitleRow>('id'),

  // The school
  course_class_db: table<school.CourseClassRow>('id'),
  course_role_db: table<school.CourseRoleRow>('id'),
  course_seat_db: table<school.CourseSeatRow>('id'),
  course_yuwen_db: table<school.CourseYuwenRow>('id'),
  course_music_config_db: table<school.CourseMusicConfigRow>('id'),
  course_music_record_db: table<school.CourseMusicRecordRow>('id'),
  course_music_role_feedback_db: table<school.CourseMusicRoleFeedbackRow>('id'),
  course_music_song_db: table<school.CourseMusicSongRow>('id'),
  flower_part_db: table<school.FlowerPartRow>('id'),
  flower_part_type_db: table<school.FlowerPartTypeRow>('id'),
  new_flower_part_db: table<school.NewFlowerPartRow>('id'),
  new_flower_part_type_db: table<school.NewFlowerPartTypeRow>('id'),

  // Satchels at the school gate, luggage at the bus
  _2d_role_item_db: table<checks.CheckItemRow>('id'),
  check_item_feedback_db: table<checks.CheckItemFeedbackRow>('id'),
  check_item_feedback_option_db: table<checks.CheckItemFeedbackOptionRow>('id'),
  check_main_role_action_db: table<checks.CheckRoleActionRow>('id'),
  check_role_action_db: table<checks.CheckRoleActionRow>('id'),
  term_check_config_db: table<checks.TermCheckConfigRow>('id'),
  travelcheck_config_db: table<checks.TravelcheckConfigRow>('id'),
  travelcheck_fake_ticket_db: table<checks.TravelcheckFakeTicketRow>('id'),
  travelcheck_item_db: table<checks.CheckItemRow>('id'),
  travelcheck_item_feedback_db: table<checks.CheckItemFeedbackRow>('id'),
  travelcheck_item_feedback_option_db: table<checks.CheckItemFeedbackOptionRow>('id'),
  travelcheck_part_game_db: table<checks.TravelcheckPartGameRow>('id'),
  travelcheck_role_action_db: table<checks.CheckRoleActionRow>('id'),

  // Small games, the festival and the cloud road
  interaction_config_db: table<play.InteractionConfigRow>('gameName'),
  ball_config_db: table<play.BallConfigRow>('id'),
  ball_reward_db: table<play.StarRewardRow>('id'),
  invite_reward_db: table<play.StarRewardRow>('id'),
  link_start_db: table<play.LinkStartRow>('id'),
  link_start_reward_db: table<play.StarRewardRow>('id'),
  purify_shape_db: table<play.PurifyShapeRow>('id'),
  purify_reward_db: table<play.StarRewardRow>('id'),
  guess_guess_happy_db: table<play.GuessGuessHappyRow>('id'),
  part_2d_db: table<play.Part2dRow>('id'),
  part_2d_type_db: table<play.Part2dTypeRow>('id'),
  role_2d_db: table<play.Role2dRow>('id'),
  flower_celebration_action_db: table<play.FlowerCelebrationActionRow>('id'),
  flower_celebration_config_db: table<play.FlowerCelebrationConfigRow>('id'),
  flower_celebration_option_db: table<play.FlowerCelebrationOptionRow>('id'),
  flower_celebration_support_role_db: table<play.FlowerCelebrationSupportRoleRow>('id'),
  wonderlande_level_db: table<play.WonderlandeLevelRow>('id'),
  wonderlande_role_config_db: table<play.WonderlandeRoleConfigRow>('id'),
  wonderlande_role_db: table<play.WonderlandeRoleRow>('id'),

  // The tailor's shop
  make_cloth_config_db: table<tailor.MakeClothConfigRow>('id'),
  make_cloth_drop_items_db: table<tailor.MakeClothDropItemsRow>('id'),
  make_clothes_customer_db: table<tailor.MakeClothesCustomerRow>('id'),
  make_clothes_level_db: table<tailor.MakeClothesLevelRow>('id'),
  make_clothes_model_db: table<tailor.MakeClothesModelRow>('id'),
  make_clothes_style_db: table<tailor.MakeClothesStyleRow>('id'),
  paint_color_db: table<tailor.PaintColorRow>('id'),
  paint_print_db: table<tailor.PaintPrintRow>('id'),
  paint_hangings_db: table<tailor.PaintHangingsRow>('id'),

  // Rivals
  collect_rank_offline_db: table<contest.RankOfflineRow>('id'),
  like_rank_offline_db: table<contest.RankOfflineRow>('id'),
  sprite_rank_offline_db: table<contest.RankOfflineRow>('id'),
  pvp_conversation_db: table<contest.PvpConversationRow>('id'),
  pvp_progress_db: table<contest.PvpProgressRow>('id'),
  random_name_db: list<contest.RandomNameRow>('word1'),

  // Screens: tutorial, activities, offers, statistics
  guide_db: table<screens.GuideRow>('id'),
  activity_db: table<screens.ActivityRow>('id'),
  alert_router_db: groups<screens.AlertRouterRow>(),
  sub_cop: table<screens.SubCopRow>('subCopKey'),
  adv_db: table<screens.AdvRow>('advName'),
  adv_banner_int_db: table<screens.AdvRow>('advName'),
  ad_banner_int_ui_db: table<screens.AdBannerIntUiRow>('viewName'),
  jump_point_event_db: table<screens.JumpPointEventRow>('viewName'),
  douyin_follow_config: table<screens.DouyinFollowConfigRow>('id'),
  ui_statis_button_db: table<screens.UiStatisRow>('viewName'),
  ui_statis_duration_db: table<screens.UiStatisRow>('viewName'),
  view_method_call_point_event_db: groups<screens.ViewMethodCallPointEventRow>(),

  // What the game shows and plays
  model_db: table<assets.ModelRow>('id'),
  animation_db: table<assets.AnimationRow>('id'),
  anim_to_face_db: table<assets.AnimToFaceRow>('id'),
  spine_db: table<assets.SpineRow>('id'),
  sound_db: table<assets.SoundRow>('id'),

  // The format has them, nothing reads them
  ad_suit_db: table('id'),
  barrage_color_db: table('id'),
  barrage_db: table('id'),
  coloring_db: table('id'),
  course_card_db: table('id'),
  cube_map_db: table('id'),
  fairy_illustrate_book_db: table('id'),
  flower_synthetise_db: table('id'),
  imoge_db: table('id'),
  light_map: table('id'),
  make_clothes_reward_db: table('id'),
  mote_db: table('id'),
  part_animation_change_db: table('id'),
  pvp_offline_db: table('id'),
  pvp_offline_subject_db: table('id'),
  random_name_girl_part0_db: table('word'),
  random_name_girl_part1_db: table('word'),
  random_name_girl_part2_db: table('word'),
  random_tip_db: table('word1'),
  scene_db: table('id'),
  suit_type_db: table('id'),
  wish_pool_db: groups(),
};

type Tables = typeof tables;
export type TableName = keyof Tables;

/** All rows of a table: `Rows<'part_db'>`. */
export type Rows<Name extends TableName> = NonNullable<Tables[Name]['rows']>;

/** One row of a table: `Row<'part_db'>`. */
export type Row<Name extends TableName> = NonNullable<Tables[Name]['row']>;

/**
 * `db.get_seed_db(id)` finds a row of `seed_db`, `db.get_seed_db_map()` gives them all. In a table of
 * groups, a row is found by its group and its place there: `db.get_sign_db(day, place)`.
 */
type Accessors = {
  [Name in TableName as `get_${Name}`]: (
    ...keys: Tables[Name]['kind'] extends 'groups' ? [group: Key, index: Key] : [key: Key]
  ) => Row<Name> | undefined;
} & {
  [
    Name in TableName as `get_${Name}_${Tables[Name]['kind'] extends 'list' ? 'arr' : 'map'}`
  ]: () => Rows<Name>;
};

type LoadedTables = Record<string, object | undefined>;

export const db = {
  cop_db,
  ADV_DB_ADVNAME,
  ANIMATION_DB_ID,
  MODEL_DB_ID,
  SPINE_DB_ID,
  INTERACTION_CONFIG_DB_GAMENAME: { magic: 'magic', purify: 'purify', date: 'date', ball: 'ball' },
  /** Nothing until the tables have been loaded. */
  _allDbs: undefined as LoadedTables | undefined,
  ...accessors(),

  setAllDbs(loaded: LoadedTables) {
    db._allDbs = loaded;
  },

  getDb(name: string): object | undefined {
    const found = db._allDbs?.[name];
    if (!found) Logger.error(`[警告] db.getDb db not found! dbName=[${name}]`);
    return found;
  },
};

type Key = string | number;

/** Only the compiler needs `rows` and `row`. */
interface Table<Kind extends 'rows' | 'groups' | 'list', All, One> {
  kind: Kind;
  column: string;
  rows?: All;
  row?: One;
}

function table<One>(column: keyof One & string): Table<'rows', Record<Key, One>, One> {
  return { kind: 'rows', column };
}

function groups<One>(): Table<'groups', Record<Key, Record<Key, One>>, One> {
  return { kind: 'groups', column: 'index' };
}

function list<One>(column: keyof One & string): Table<'list', One[], One> {
  return { kind: 'list', column };
}

function accessors() {
  const all: Record<string, unknown> = {};
  for (const [name, { kind, column }] of Object.entries(tables)) {
    const rows = () => (db.getDb(name) ?? {}) as Record<Key, Record<Key, unknown>>;
    all[`get_${name}_${kind === 'list' ? 'arr' : 'map'}`] = rows;
    all[`get_${name}`] = (key: Key, index?: Key) => {
      const row = index === undefined ? rows()[key] : rows()[key]?.[index];
      if (!row) Logger.log(`can't find data in ${name} by ${column} [${index ?? key}]`);
      return row;
    };
  }
  return all as Accessors;
}
