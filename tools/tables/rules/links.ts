import { keyOf, type AnyRow, type Complaint, type Tables } from '../Tables.ts';

/** Everything that lies in the bag shares one range of ids. */
const BAG = [
  'item_db',
  'seed_db',
  'fragment_db',
  'part_db',
  'paint_color_db',
  'paint_print_db',
  'paint_hangings_db',
];

/** Which column names rows of which table. `[0]` means the first of each pair. */
const LINKS = `
  quest_db: goals > goal_db, dropId > drop_db, switchId > switch_db
  drop_db: switchId > switch_db
  goal_db: actionId > goal_router_db
  item_db: sellItemId > bag, switch > switch_db
  pay_db: costItemId > bag, firstCostItemId > bag, getItemId > bag, dropId > drop_db
  sign_db: rewardItemId > bag
  online_reward_db: rewardItemId > bag
  auto_increase_db: itemId > bag, maxCheckItemId > bag
  adv_db: rewardItemId > bag
  alert_router_db: weightFromCopKey > sub_cop, orderFromCopKey > sub_cop, cdFromCopKey > sub_cop
  douyin_follow_config: partIds > part_db
  guide_db: nextId > guide_db, soundId > sound_db

  part_db: sellItemId > bag, type > part_type_db, modelId > model_db, assignAnimation > animation_db
  suit_db: partIds > part_db, collectionRewards[0] > bag, showAnimationId > animation_db
  suit_lotto_db: partIds > part_db, suitId > suit_db
  stage_db: rewards[0] > bag, storyId > story_db, unlockAids > goal_db
  stage_chapter_db: stageIds > stage_db
  story_db: startMovieId > movie_db, startMovieId > story_play_db
  story_play_db: id > movie_db, nextMovieId > movie_db
  movie_db: bodyAnim > animation_db, sfxSoundId > sound_db

  role_db: partIds > part_db, suitId > suit_db, fragments > fragment_db, passWord > coloring_colors_db
  role_db: moZhangModelId > model_db, switchOutAnim > animation_db, switchInAnim1 > animation_db
  role_db: switchInAnim2 > animation_db, switchIdleAnim > animation_db, inSoundId > sound_db
  role_db: idleAnim > animation_db, helloAnim > animation_db
  role_db: outSoundId > sound_db, flowerCelebrationStartSound > sound_db
  fairy_tale_db: fragments > fragment_db, passWord > coloring_colors_db, seedId > seed_db
  fairy_tale_db: suitId > suit_db, modelId > model_db
  seed_db: fairyID > fairy_tale_db, dropPartIds > part_db, id > pay_db
  plant_db: seedId > seed_db, model1Id > model_db, model2Id > model_db, model3Id > model_db
  plant_db: model4Id > model_db, model5Id > model_db
  seed_level_up_db: seedId > seed_db, consumeItemId > bag
  soil_block_db: unlockItemId > bag

  course_class_db: dropId > drop_db, previewSoundId > sound_db
  course_role_db: spineId > spine_db
  course_music_song_db: unlockNeedItemId > bag
  course_music_record_db: roleId > course_role_db, songId > course_music_song_db, soundId > sound_db
  course_music_config_db: partId1s > part_db, suit1Id > suit_db
  course_music_role_feedback_db: roleIds > course_role_db, soundIds > sound_db
  new_flower_part_db: type > new_flower_part_type_db, oldPartIds > flower_part_db
  new_flower_part_type_db: defaultId > new_flower_part_db
  flower_part_db: type > flower_part_type_db
  flower_part_type_db: defaultId > flower_part_db

  interaction_config_db: buyConsumeItemId > bag
  guess_guess_happy_db: collectPartIds > part_db, freeCount > bag, freeCount > auto_increase_db
  guess_guess_happy_db: roleId2d > role_2d_db, randomPartTypes > part_2d_type_db
  guess_guess_happy_db: guessPartType > part_2d_type_db, entrySoundId > sound_db
  role_2d_db: partIds > part_2d_db
  part_2d_db: type > part_2d_type_db
  npc_db: modelId > model_db, idleAnim > animation_db, moveAnim > animation_db
  npc_db: celebrationInAnim > animation_db, celebrationInSoundId > sound_db
  npc_db: celebrationBeRefusedAnim > animation_db, celebrationBeRefusedSoundId > sound_db
  date_db: npcId > npc_db, stageId > stage_db, stage1MovieId > movie_db
  date_db: stage21MovieId > movie_db, stage22MovieId > movie_db, stage23MovieId > movie_db
  date_db: stage24MovieId > movie_db, stage3RightStoryId > story_db, stage3WrongStoryId > story_db
  flower_celebration_config_db: rewardPartIds > part_db, suitId > suit_db, preSoundId > sound_db
  flower_celebration_config_db: backgroundSoundId > sound_db
  flower_celebration_option_db: modelId > model_db
  flower_celebration_action_db: roleAnims > animation_db, fairyAnims > animation_db
  flower_celebration_action_db: npc1Anims > animation_db, soundId > sound_db
  flower_celebration_support_role_db: id > role_db, supportRoleIds > role_db, limitedRoleIds > role_db
  flower_celebration_support_role_db: limitedNpcIds > npc_db, limitedFairyIds > fairy_tale_db
  wonderlande_role_config_db: rewardItems > part_db, willUnlockRoleId > role_db
  wonderlande_role_db: id > role_db

  check_item_feedback_db: id > _2d_role_item_db, options > check_item_feedback_option_db
  check_item_feedback_option_db: checkerActionIds > check_role_action_db
  check_item_feedback_option_db: checkedActionIds > check_role_action_db
  check_role_action_db: clickActions > check_role_action_db, soundIds > sound_db
  check_main_role_action_db: clickActions > check_main_role_action_db, soundIds > sound_db
  term_check_config_db: willUnlockRoleId > role_db
  travelcheck_item_feedback_db: id > travelcheck_item_db
  travelcheck_item_feedback_db: options > travelcheck_item_feedback_option_db
  travelcheck_item_feedback_option_db: checkerActionIds > travelcheck_role_action_db
  travelcheck_item_feedback_option_db: checkedActionIds > travelcheck_role_action_db
  travelcheck_fake_ticket_db: checkerActionIds > travelcheck_role_action_db
  travelcheck_fake_ticket_db: checkedActionIds > travelcheck_role_action_db, roleID > course_role_db
  travelcheck_role_action_db: clickActions > travelcheck_role_action_db, soundIds > sound_db
  travelcheck_config_db: rewardPartIds > part_db, suitId > suit_db, unlockNeedItemId > bag

  make_clothes_style_db: partId > part_db, modelId > model_db
  make_clothes_style_db: colorId > paint_color_db, printingId > paint_print_db
  make_clothes_style_db: decorativeId > paint_hangings_db
  make_clothes_model_db: unlockItemId > bag, partId > part_db, modelId > model_db
  make_clothes_level_db: itemsId > bag
  make_clothes_customer_db: id > role_db, supportRoleIds > role_db
  make_cloth_drop_items_db: id > part_db
  make_cloth_config_db: preSoundId > sound_db
  paint_hangings_db: modelId > model_db
  anim_to_face_db: id > animation_db, faceName > animation_db
`;

export function* links(tables: Tables): Iterable<Complaint> {
  const keysOf = (names: string[]) =>
    new Set(names.flatMap((name) => tables.rows(name).map((row) => String(keyOf(name, row)))));
  const keys = new Map([['bag', keysOf(BAG)]]);

  for (const [, table, columns] of LINKS.matchAll(/(\w+): (.+)/g)) {
    for (const [, column, target] of columns.matchAll(/([^\s,]+) > (\w+)/g)) {
      if (!keys.has(target)) keys.set(target, keysOf([target]));
      for (const { value, row } of tables.values(`${table}.${column}`)) {
        if (!keys.get(target)?.has(String(value))) {
          yield [row, `${column}: there is no ${value} in ${target}`];
        }
      }
    }
  }
}

/** Nothing may have the id of another, nor of what lies in the bag with it. */
export function* doubles(tables: Tables): Iterable<Complaint> {
  const others = tables.names.filter((name) => !BAG.includes(name));
  for (const family of [BAG, ...others.map((name) => [name])]) {
    const seen = new Map<unknown, string>();
    for (const name of family) {
      for (const row of tables.rows(name) as AnyRow[]) {
        const key = keyOf(name, row);
        if (key === undefined) continue;
        if (seen.has(key)) yield [row, `${key} stands in ${seen.get(key)} already`];
        seen.set(key, name);
      }
    }
  }
}
