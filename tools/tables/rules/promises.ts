import { globSync } from 'tinyglobby';
import { isTooMuch } from '../../../content/sounds/songs/index.ts';
import { BASE_ACTION_ID } from '../../../src/core/BASE_ACTION_ID.ts';
import type { Row, TableName } from '../../../src/core/db.ts';
import { sum } from '../bestScore.ts';
import type { Complaint, Tables } from '../Tables.ts';

const REAL_MONEY = 1003;
const DIAMONDS = 1;
const HAIR = 0;
const DRESS = 2;
const NARRATOR = 3;

/** Nobody reports these, so a goal on them never moves. The old sign-in has been retired. */
const NEVER_REPORTED: string[] = [
  BASE_ACTION_ID.SIGN,
  BASE_ACTION_ID.ROLE_TEST_ROLE_COUNT,
  BASE_ACTION_ID.ROLE_TEST_ROLE_OR,
  BASE_ACTION_ID.ROLE_TEST_ROLE_ADD,
  BASE_ACTION_ID.FAIRY_TEST_ADD,
  BASE_ACTION_ID.GOT_FAIRY_COUNT,
  BASE_ACTION_ID.SWITCH_FAIRY,
];

const screens = new Set(
  globSync('content/ui/*/*.xml').map((file) => file.replace(/.*\/|\.xml$/g, '')),
);
const isNowhere = ({ viewName }: { viewName: string }) => !screens.has(viewName.split('_')[0]);

/** What must be in the bag to open a song, a cut or a journey. It stays there. */
const KEYS = [
  'course_music_song_db.unlockNeedItemId',
  'make_clothes_model_db.unlockItemId',
  'travelcheck_config_db.unlockNeedItemId',
];

const isEightLong = (...lists: unknown[][]) => lists.every(({ length }) => length === 8);

/** What code takes for granted about a row, beside its columns and links: each complaint, and when it is due. */
const PROMISES: {
  [Name in TableName]?: Record<string, (row: Row<Name>, tables: Tables) => boolean>;
} = {
  item_db: {
    'it is needed once, and a second one is worth nothing': ({ id, autoSell }, tables) =>
      !autoSell && KEYS.some((column) => tables.values(column).some(({ value }) => value === id)),
  },
  auto_increase_db: { 'it never grows': ({ increaseDelta }) => increaseDelta <= 0 },
  drop_db: {
    'the rates are not 10000 in all': ({ type, items }) =>
      type === 2 && sum(items.map(({ rate }) => rate)) !== 10000,
    'an entry has no flag in bDrops': ({ items, bDrops }) =>
      items.some(({ idx }) => bDrops[idx] === undefined),
  },
  switch_db: {
    'nobody can read when it opens': ({ type, params }) =>
      type === 0 && !/^\d+:\d+(:\d+:\d+:\d+)?$/.test(params),
  },
  goal_db: {
    'nobody counts this': ({ actionId }) => NEVER_REPORTED.includes(actionId),
    'a suit is collected once': ({ actionId, value }) =>
      actionId === BASE_ACTION_ID.COURSE_COLLECT_SUIT && value !== 1,
  },
  quest_db: {
    'the name needs one number, which counts down': ({ name }) => name.match(/\d+/g)?.length !== 1,
  },
  pay_db: {
    'the channel sells only 1 and 2': ({ costItemId, payCode }) =>
      costItemId === REAL_MONEY && payCode !== 1 && payCode !== 2,
  },
  sign_db: {
    'each item needs its amount': ({ rewardItemId, rewardAmount }) =>
      rewardItemId.length !== rewardAmount.length,
  },
  online_reward_db: { 'the fairy needs time to fetch it': ({ rewardGap }) => rewardGap <= 0 },

  part_db: {
    'she wears nothing below it: whole clothes have a dress_, a coat_ or a skirt_ in modelId': ({
      type,
      modelId,
    }) => type === DRESS && !modelId.some((id) => /^(dress|coat|skirt|paper)_/.test(id)),
  },
  suit_db: {
    'it has no parts': ({ partIds }) => !partIds.length,
    'diamonds come first': ({ collectionRewards }) => collectionRewards[0]?.[0] !== DIAMONDS,
  },
  suit_lotto_db: { 'the wheel shows six parts at most': ({ partIds }) => partIds.length > 6 },
  stage_db: {
    'hair never counts': ({ typeWeights }) => typeWeights[HAIR] !== 0,
    'there are ten styles': ({ tagWeights }) => tagWeights.length !== 10,
    'its story begins with nobody on the scene': ({ storyId }, tables) => {
      const { startMovieId = 0 } = tables.row('story_db', storyId) ?? {};
      return tables.row('movie_db', startMovieId)?.roleType === NARRATOR;
    },
  },

  ui_statis_duration_db: { 'there is no such screen': isNowhere },
  ui_statis_button_db: { 'there is no such screen': isNowhere },
  view_method_call_point_event_db: { 'there is no such screen': isNowhere },

  seed_db: {
    'the wheel needs eight different parts': ({ dropPartIds }) =>
      dropPartIds.length !== 8 || new Set(dropPartIds).size !== 8,
    'a new player has some of its clothes already': ({ initCount, dropPartIds }, tables) =>
      initCount > 0 && dropPartIds.some((id) => tables.row('part_db', id)?.bDefaultHave),
    'its fairy belongs to another seed': ({ id, fairyID }, tables) =>
      tables.row('fairy_tale_db', fairyID)?.seedId !== id,
    'it needs four stages of growth': ({ id }, tables) =>
      tables.rows('plant_db').filter(({ seedId }) => seedId === id).length !== 4,
  },
  role_db: {
    'who can be chosen first must also come by colours': (role) =>
      !!role.bPrimary &&
      (role.routerId !== 9 || role.gameResVersion !== 0 || role.passWord.length !== 5),
    'without colours she matches every order': ({ routerId, passWord }) =>
      routerId === 9 && !passWord.length,
  },
  fairy_tale_db: {
    'she is gained elsewhere, so she must not be drawn': ({ router, randomWeight }) =>
      router !== 10 && randomWeight > 0,
  },

  course_class_db: {
    'one thing must always come': ({ dropId }, tables) => {
      const drop = tables.row('drop_db', dropId);
      return !!drop && (drop.type === 1 || (drop.type === 3 && !drop.loop));
    },
  },
  course_role_db: {
    'she has not learnt every song, for both stages': ({ id }, tables) => {
      const records = tables.rows('course_music_record_db').filter(({ roleId }) => roleId === id);
      const sung = new Set(records.map(({ songId, singType }) => `${songId} ${singType}`));
      return sung.size !== tables.rows('course_music_song_db').length * 2;
    },
  },
  course_music_record_db: {
    'the child does not sing it so': ({ roleId, songId, singType, congnitionType }) =>
      (congnitionType === 2) !== (singType === 1 && isTooMuch(roleId, songId)),
  },
  flower_part_db: {
    'its id begins with its type': ({ id, type }) => Math.floor(id / 1000) !== type,
  },

  ball_config_db: {
    'nobody is so quick': ({ canOperateTime, minTime }) => canOperateTime < 0.25 || minTime < 0.85,
  },
  wonderlande_level_db: { 'nobody grows so tall': ({ needScale }) => needScale >= 2 },

  check_item_feedback_db: { 'a right answer must be free': hasNoAnswer('check') },
  travelcheck_item_feedback_db: { 'a right answer must be free': hasNoAnswer('travelcheck') },
  check_item_feedback_option_db: {
    'each child needs its action': ({ checkerActionIds, checkedActionIds }) =>
      !isEightLong(checkerActionIds, checkedActionIds),
  },
  travelcheck_item_feedback_option_db: {
    'each child needs its action': ({ checkerActionIds, checkedActionIds }) =>
      !isEightLong(checkerActionIds, checkedActionIds),
  },
  travelcheck_fake_ticket_db: {
    'each child needs its action': ({ checkerActionIds, checkedActionIds }) =>
      !isEightLong(checkerActionIds, checkedActionIds),
  },

  make_clothes_level_db: {
    'halves and thirds must be whole': ({ amounts }) => amounts.some((amount) => amount % 6 !== 0),
  },
  make_clothes_customer_db: {
    'nobody is her own customer': ({ id, supportRoleIds }) => supportRoleIds.includes(id),
    'each customer needs a type': ({ supportRoleIds, customerType }) =>
      supportRoleIds.length !== customerType.length,
    'three come in and two are announced': ({ customerType }) =>
      customerType.filter((type) => type === 1).length < 3 ||
      customerType.filter((type) => type === 2).length < 2,
  },
};

export function* promises(tables: Tables): Iterable<Complaint> {
  for (const [name, conditions] of Object.entries(PROMISES)) {
    for (const row of tables.rows(name)) {
      for (const [complaint, isBroken] of Object.entries(conditions)) {
        if ((isBroken as (row: object, tables: Tables) => boolean)(row, tables)) {
          yield [row, complaint];
        }
      }
    }
  }
}

function hasNoAnswer(check: 'check' | 'travelcheck') {
  return ({ options }: { options: number[] }, tables: Tables) => {
    const answers = options.map((id) => tables.row(`${check}_item_feedback_option_db`, id));
    return !answers.some((one) => one?.cognitionType === 1 && !one.isNeedWatchAd);
  };
}
