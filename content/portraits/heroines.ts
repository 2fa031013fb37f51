/** The twelve heroines in the suits that they dream of. Players know them by their hands. */
import * as arm from '../clips/heroine/arms.ts';
import { both, left, look, right } from '../clips/heroine/gestures.ts';
import { MOODS, type Sitter } from './sitter.ts';

const sewing = () =>
  Promise.all([
    import('../models/doll/recipes/body.ts'),
    import('../models/doll/recipes/faces.ts'),
    import('../models/doll/recipes/hairLong.ts'),
    import('../models/doll/recipes/hairShort.ts'),
    import('../models/doll/recipes/hairUp.ts'),
    import('../models/doll/recipes/makeup.ts'),
    import('../models/doll/recipes/suits/rose.ts'),
    import('../models/doll/recipes/suits/star.ts'),
    import('../models/doll/recipes/suits/starThings.ts'),
    import('../models/doll/recipes/suits/sea.ts'),
    import('../models/doll/recipes/suits/seaThings.ts'),
    import('../models/doll/recipes/suits/forest.ts'),
    import('../models/doll/recipes/suits/forestThings.ts'),
    import('../models/doll/recipes/suits/frost.ts'),
    import('../models/doll/recipes/suits/candy.ts'),
    import('../models/doll/recipes/suits/candyThings.ts'),
    import('../models/doll/recipes/suits/moon.ts'),
    import('../models/doll/recipes/suits/moonThings.ts'),
    import('../models/doll/recipes/suits/sky.ts'),
    import('../models/doll/recipes/suits/cherry.ts'),
    import('../models/doll/recipes/suits/stage.ts'),
    import('../models/doll/recipes/suits/stageThings.ts'),
    import('../models/doll/recipes/suits/petal.ts'),
    import('../models/doll/recipes/suits/petalThings.ts'),
    import('../models/doll/recipes/suits/snow.ts'),
  ]);

const heroine = (wears: string, mood: keyof typeof MOODS, pose: Sitter['pose']): Sitter => ({
  wears: ['fairy_shenti', ...wears.split(' ')],
  sewing,
  mood: MOODS[mood],
  pose,
  scale: 720,
});
const TO_LEFT = { turn: [-18], ...look(2, 12, 6) };
const TO_RIGHT = { turn: [18], ...look(2, -12, -6) };

const girls: Record<string, Sitter> = {
  petal: heroine(
    'face_petal hair_rose_waves dress_rose_ball head_rose_tiara makeup_rose_petals neck_rose_heart hand_rose_lace ear_rose_drops',
    'smile',
    { ...TO_LEFT, ...left(arm.ear) },
  ),
  star: heroine(
    'face_star hair_lilac_straight dress_star_witch head_star_hat makeup_star_sparkles neck_star_moon ear_star_moons wing_star_cape',
    'wink',
    { ...TO_RIGHT, ...right(arm.chin) },
  ),
  sea: heroine(
    'face_sea hair_sea_curls dress_sea_song head_sea_coral makeup_sea_pearls neck_sea_pearls hand_sea_fins ear_sea_fins',
    'sing',
    { ...TO_LEFT, ...left(arm.collar) },
  ),
  forest: heroine(
    'face_forest hair_forest_braid dress_forest_tunic head_forest_wreath makeup_forest_leaves hand_forest_beads ear_forest_leaves wing_forest_hood',
    'laugh',
    { ...TO_LEFT, ...right(arm.wave) },
  ),
  frost: heroine(
    'face_frost hair_frost_knot dress_frost_tutu head_frost_crown makeup_frost_flakes neck_frost_flakes ear_frost_drops hand_frost_tulle wing_frost_ice',
    'shy',
    { ...TO_RIGHT, ...right(arm.collar) },
  ),
  candy: heroine(
    'face_candy hair_candy_tails dress_candy_tea head_candy_cupcake makeup_candy_hearts hand_candy_beads ear_candy_cherries',
    'giggle',
    { ...TO_LEFT, ...both(arm.cheek) },
  ),
  moon: heroine(
    'face_moon hair_moon_buns dress_moon_silk head_moon_pins makeup_moon_flower ear_moon_tassels wing_moon_ribbon',
    'smile',
    { ...TO_RIGHT, ...right(arm.collar) },
  ),
  sky: heroine(
    'face_sky hair_copper_cut top_sky_blouse skirt_sky_breeches coat_sky_jacket head_sky_goggles neck_sky_scarf',
    'laugh',
    { ...TO_LEFT, ...left(arm.ear) },
  ),
  school: heroine(
    'face_school hair_ribbon_layers top_cherry_sailor skirt_cherry_pleats head_cherry_beret wing_cherry_satchel',
    'smile',
    { ...TO_RIGHT, ...left(arm.wave) },
  ),
  stage: heroine(
    'face_stage hair_stage_tail dress_stage_star head_stage_hat makeup_stage_stars neck_stage_star hand_stage_cuffs ear_stage_hearts',
    'laugh',
    { ...TO_LEFT, ...right(arm.high) },
  ),
  bloom: heroine(
    'face_bloom hair_honey_waves dress_petal_bloom head_petal_flower neck_petal_garland ear_petal_buds wing_petal_butterfly',
    'laugh',
    { ...TO_LEFT, ...left(arm.chin) },
  ),
  snow: heroine(
    'face_snow hair_winter_braids coat_snow_wool head_snow_cap neck_snow_scarf hand_snow_gloves',
    'laugh',
    { ...TO_RIGHT, ...both(arm.cheek) },
  ),
};

/** 千歌 on her four cards, from the first note to the bow. */
const SONG: [keyof typeof MOODS, Sitter['pose']][] = [
  ['shy', right(arm.chin)],
  ['sing', left(arm.collar)],
  ['laugh', right(arm.high)],
  ['giggle', both(arm.cheek)],
];

/** From head to foot. */
const whole = (girl: Sitter, shoes: string): Sitter => ({
  ...girl,
  wears: [...girl.wears, shoes],
  scale: 364,
  neck: [320, 202],
});

/**
 * On the cards of the first choice a model takes the place of the portrait. It comes without these, so that
 * the first page opens soon, and the portrait must look alike.
 */
const LEFT_AT_HOME = /^(makeup|neck|hand|ear)_/;

export const sitters: Record<string, Sitter> = {
  ...girls,
  ...Object.fromEntries(
    Object.entries(girls).map(([name, girl]) => [
      `choice-${name}`,
      { ...girl, wears: girl.wears.filter((part) => !LEFT_AT_HOME.test(part)) },
    ]),
  ),
  'whole-petal': whole(girls.petal, 'shoe_rose_heels'),
  'whole-star': whole(girls.star, 'shoe_star_boots'),
  ...Object.fromEntries(
    SONG.map(([mood, pose], i) => [
      `stage-${i + 1}`,
      { ...girls.stage, mood: MOODS[mood], pose: { ...(i % 2 ? TO_LEFT : TO_RIGHT), ...pose } },
    ]),
  ),
};
