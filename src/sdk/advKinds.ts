/*
 * Holds a fixed table of setting names and commands for six kinds of ad, and finds out from the
 * configured table s_sdk_adv_info which type and group an ad id belongs to. Both searches go
 * through groupOf, which asks CVConfig on each call, so nothing is cached here. The type that
 * searchAdvTypeByAdvId returns can be handed to kindOf, which picks the matching entry of the
 * fixed table. An unknown id logs a warning and yields null as its type, but itself as its group.
 */
import { CVConfig } from './CVConfig.ts';
import { CVConst } from './CVConst.ts';
import { CVSDK } from './CVSDK.ts';

/** For each kind of ad, the settings that limit it and how channel modules are told to show it. */
export const advKinds = {
  interstitial: {
    timeout: 'i_sdk_adv_inter_timeout',
    launchCd: 'i_sdk_adv_inter_launch_cd',
    cd: 'i_sdk_adv_type_interstitial_cd',
    dailyLimit: 'i_sdk_adv_type_interstitial_daily_limit',
    prepare: CVConst.CMD_SDK_PREPARE_SHOW_INTER_ADV,
    show: CVConst.CMD_SDK_SHOW_INTER_ADV,
    close: CVConst.CMD_SDK_CLOSE_INTER_ADV,
  },
  banner: {
    timeout: 'i_sdk_adv_banner_timeout',
    launchCd: 'i_sdk_adv_banner_launch_cd',
    cd: 'i_sdk_adv_type_banner_cd',
    dailyLimit: 'i_sdk_adv_type_banner_daily_limit',
    prepare: CVConst.CMD_SDK_PREPARE_SHOW_BANNER_ADV,
    show: CVConst.CMD_SDK_SHOW_BANNER_ADV,
    close: CVConst.CMD_SDK_CLOSE_BANNER_ADV,
  },
  embedded: {
    timeout: 'i_sdk_adv_embedded_timeout',
    launchCd: 'i_sdk_adv_embed_launch_cd',
    cd: 'i_sdk_adv_type_embedded_cd',
    dailyLimit: 'i_sdk_adv_type_embedded_daily_limit',
    prepare: CVConst.CMD_SDK_PREPARE_SHOW_EMBEDDED_ADV,
    show: CVConst.CMD_SDK_SHOW_EMBEDDED_ADV,
    close: CVConst.CMD_SDK_CLOSE_EMBEDDED_ADV,
  },
  video: {
    timeout: 'i_sdk_adv_video_timeout',
    launchCd: 'i_sdk_adv_video_launch_cd',
    cd: 'i_sdk_adv_type_video_cd',
    dailyLimit: 'i_sdk_adv_type_video_daily_limit',
    prepare: CVConst.CMD_SDK_PREPARE_SHOW_VIDEO_ADV,
    show: CVConst.CMD_SDK_SHOW_VIDEO_ADV,
    close: CVConst.CMD_SDK_CLOSE_VIDEO_ADV,
  },
  url: {
    timeout: 'i_sdk_adv_url_timeout',
    launchCd: 'i_sdk_adv_url_launch_cd',
    cd: 'i_sdk_adv_type_url_cd',
    dailyLimit: 'i_sdk_adv_type_url_daily_limit',
    prepare: CVConst.CMD_SDK_PREPARE_SHOW_URL_ADV,
    show: CVConst.CMD_SDK_SHOW_URL_ADV,
    close: CVConst.CMD_SDK_CLOSE_URL_ADV,
  },
  paster: {
    timeout: 'i_sdk_adv_paster_timeout',
    launchCd: 'i_sdk_adv_paster_launch_cd',
    cd: 'i_sdk_adv_type_paster_cd',
    dailyLimit: 'i_sdk_adv_type_paster_daily_limit',
    prepare: CVConst.CMD_SDK_PREPARE_SHOW_PASTER_ADV,
    show: CVConst.CMD_SDK_SHOW_PASTER_ADV,
    close: CVConst.CMD_SDK_CLOSE_Paster_ADV,
  },
} as const;

/**
 * A union of the six entries. Because of the const assertion the setting names stay literal types,
 * so a misspelt one can be caught when compiling.
 */
export type AdvKind = (typeof advKinds)[keyof typeof advKinds];

/** Ids may belong to other kinds too, such as icons, which only channel modules know. */
export function kindOf(advType: string | null): AdvKind | undefined {
  // Comparing names instead of indexing the table lets null and unlisted types end as undefined,
  // and an inherited name such as toString finds nothing.
  return Object.entries(advKinds).find(([name]) => name === advType)?.[1];
}

/**
 * Gives the type as configured, even one that kindOf does not know: with the built-in table, id 7
 * gives icon, for which kindOf returns undefined.
 */
export function searchAdvTypeByAdvId(advId: string) {
  const type = groupOf(advId)?.type;
  if (type) return type;
  CVSDK.console.warn('CVAdvBase.searchAdvTypeByAdvId advType not found! advId:', advId);
  return null;
}

/** An id without a group is a group of its own. */
export function searchAdvGroupIdByAdvId(advId: string) {
  // A group's id is its key in the table, not an ad id. If entry 4 had the group a and b, both
  // would give 4.
  const id = groupOf(advId)?.id;
  if (id) return id;
  CVSDK.console.warn('CVAdvBase.calcAdvGroupIdByAdvId adbGroupId not found! advId:', advId);
  return advId;
}

/**
 * The first entry that lists the id wins, so an id should stand in one group only. The comparison
 * is strict: a number 4 in a group does not match the text 4.
 */
function groupOf(advId: string) {
  for (const [id, entry] of Object.entries(CVConfig.getTable('s_sdk_adv_info'))) {
    // Destructuring null would throw, so an empty entry becomes an object without a group and is
    // passed over.
    const { type, group } = (entry ?? {}) as { type?: unknown; group?: unknown };
    if (Array.isArray(group) && group.includes(advId)) return { id, type: String(type) };
  }
  return undefined;
}
