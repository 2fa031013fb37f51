/*
 * Arranges what players do into rows of columns and hands them to `_report`, which the subclass
 * supplies. Actions and point events are counted in the tallies on the way. The share,
 * subscription and cdk methods take another road: they dispatch a command on the event bus, in
 * words for a legacy server and as an id with parameters for the others. Columns are told apart by
 * position alone, so a value that is missing needs an empty one in its place.
 */
import { cConfig } from './cConfig.ts';
import { CVConfig } from './CVConfig.ts';
import { CVConst } from './CVConst.ts';
import type { Payload } from './CVEvent.ts';
import { CVEventDispatcher } from './CVEventDispatcher.ts';
import { CVSDK } from './CVSDK.ts';
import { channel, CVStatisReports, typeId, versions } from './CVStatisReports.ts';
import { StatisTallies } from './StatisTallies.ts';

/** How many values of a player's action stand before the columns that every record has. */
const VALUES_BEFORE: Record<string, number> = {
  [CVConst.STATIS_TYPE_COMMON_EVENT]: 3,
  [CVConst.STATIS_TYPE_LEVEL_START_EVENT]: 2,
  [CVConst.STATIS_TYPE_LEVEL_COMPLETE_EVENT]: 8,
  [CVConst.STATIS_TYPE_VIDEO_POINT_EVENT]: 2,
  [CVConst.STATIS_TYPE_BUY_ACTION]: 3,
  [CVConst.STATIS_TYPE_COIN_CHANGE_EVENT]: 4,
  [CVConst.STATIS_TYPE_ITEM_BUY]: 3,
};

const LARGEST_ID = 65535;

/** Turns what players do into records. */
export abstract class CVStatisEvents extends CVStatisReports {
  readonly tallies = new StatisTallies();

  reportUserEvent(values: unknown[]) {
    const { channelName } = channel();
    const columns = [...this.who(), ...values, ...versions(), channelName];
    this._report(typeId(CVConst.STATIS_TYPE_USER_EVENT), columns);
  }

  /** One of the player's actions. The columns that every record has stand between its values. */
  reportUserActionEvent(values: unknown[], typeid: string) {
    // Goes back from a full id such as 61-8 to the bare type 8. The prefix comes from the
    // configuration, so the full ids are built anew for each call. An id that fits none of the
    // types above is dropped before anything is counted.
    const type = Object.keys(VALUES_BEFORE).find((number) => typeId(number) === typeid);
    if (!type) return;

    this.tallies.count(type, values);
    // A copy, because pop and shift empty it and the caller's array has to stay whole.
    const rest = [...values];
    const fixed: unknown[] = [...versions(), channel().copChannelId];
    // A level's seconds come last and belong before the versions.
    if (type === CVConst.STATIS_TYPE_LEVEL_COMPLETE_EVENT) fixed.unshift(rest.pop());
    // Has to follow the pop, or the seconds of a short list would be taken for an ordinary value.
    // The ten values 3 1 2 0 0 0 0 0 guide 42 first lose 42; eight are taken here, then come 42,
    // the versions and the channel id, and guide is left for the end. Missing values become empty
    // texts.
    const before = Array.from({ length: VALUES_BEFORE[type] ?? 0 }, () => rest.shift() ?? '');
    this._report(typeid, [...this.who(), ...before, ...fixed, ...rest]);
  }

  reportPointEvent(eventId: unknown, parameterId: unknown) {
    const event = pointId(eventId);
    const open = CVConfig.getText('s_sdk_tallyhub_point_event_open_category_ids').split(';');
    // The category is the id without its last three digits: 104 lies in category 0, 11000 in 11.
    // Points of a category that is not open are neither counted nor reported.
    if (!open.includes(String(Math.floor(event / 1000)))) return;

    const channelId = CVConfig.getText('s_sdk_cop_channel_id');
    const parameter = pointId(parameterId);
    this.tallies.countPoint(event, parameter);
    const columns = [shortUserId(), channelId, event, parameter];
    this._report(typeId(CVConst.STATIS_TYPE_POINT_EVENT), columns);
  }

  reportJumpGame(a: unknown, b: unknown, c: unknown, d: unknown, targetIconId: string) {
    const [gameIndex = ''] = targetIconId.split('_');
    const wanted = CVConfig.getText('s_sdk_jump_game_statis_game_indexes').split(';');
    // An empty setting splits into one empty text, which an empty index would match, so that case
    // is turned away first. Of an icon id such as 12_3 only the 12 is compared.
    if (!gameIndex || !wanted.includes(gameIndex)) {
      const message = 'CVStatisManager.reportJumpGame 当前跳转的游戏数据上报没开,targetIconId:';
      CVSDK.console.log(message, targetIconId);
      return;
    }
    const typeid = CVConfig.getText('s_sdk_tallyhub_server_jump_game_type_id');
    // This row has no time, player or version columns, and its type id is taken whole from the
    // configuration instead of being built by `typeId`.
    this._report(typeid, [a, b, c, d, targetIconId]);
  }

  /** @public */
  reportShareSuccess(kind = 0) {
    this.reportCommon('open_share', ['openShare', 'success', kind], 1, kind);
  }

  /** @public */
  reportShareFail(kind = 0) {
    this.reportCommon('open_share', ['openShare', 'fail', kind], 0, kind);
  }

  /** @public */
  reportAppShare(kind = 0) {
    this.reportCommon('open_share', ['openShare', 'appShare', kind], 2, kind);
  }

  /** @public */
  reportShareClick(position: unknown = '') {
    this.reportCommon('click_share', ['clickShare', position], position);
  }

  /** @public */
  reportAddSubcrible(subscription: unknown = '') {
    this.reportCommon('add_subscrible', ['addSubscrible', subscription], subscription);
  }

  /** @public */
  reportSubcribleClick(subscription: unknown = '') {
    this.reportCommon('click_subscrible', ['clickSubscrible', subscription], subscription);
  }

  reportOpenCdk(code?: unknown) {
    // Without a code the wording ends in an empty text, while the numbered form carries 0.
    this.reportCommon('open_cdk', ['openCdk', code ?? ''], code ?? 0);
  }

  /** @public */
  reportClickMoreGameIcon(icon: string, number: unknown = '') {
    const isOther = icon !== 'single' && icon !== 'reward';
    const event = `click_more_game_icon_${isOther ? 'list' : icon}`;
    // As a point event it also has to pass the open categories; as a common event it does not.
    if (isLegacy()) this.reportPointEvent(commonId(event), number);
    else this.reportCommon(event, [], number);
  }

  /** @public */
  reportClickMoreGameButtonToChannelSystem() {
    const event = 'click_more_game_channel_system_button';
    if (isLegacy()) this.reportPointEvent(commonId(event), 0);
    else this.reportCommon(event, []);
  }

  /** Goes the way of the game's own events. Older servers only know words. */
  private reportCommon(event: string, words: unknown[], a: unknown = '', b: unknown = '') {
    const bus = CVEventDispatcher.getInstance();
    const kind = CVConst.STATIS_USER_ACTION_EVENT_COMMON_EVENT;
    // A successful share of kind 0 is openShare_success_0 in words, or else the id of open_share
    // followed by 1 and 0.
    if (isLegacy()) bus.dispatch(CVConst.CMD_TALLYHUB_SERVER, [kind, words.join('_')]);
    else bus.dispatch(CVConst.CMD_POST_TALLYHUB, [kind, commonId(event), a, b]);
  }
}

function isLegacy() {
  const host = CVConfig.getText('s_sdk_tallyhub_legacy_host');
  // Every address contains the empty text, so without the first test an unset host would make each
  // server a legacy one.
  return host !== '' && CVConfig.getText('s_sdk_tallyhub_url').includes(host);
}

/** Ids that the server's answer leaves out are the built-in ones. */
function commonId(event: string) {
  const builtIn = cConfig.t_sdk_common_event_ids as Payload;
  return CVConfig.getTable('t_sdk_common_event_ids')[event] ?? builtIn[event];
}

function pointId(value: unknown) {
  // What is no number becomes 0 and fractions are cut off. Then the range is enforced: -3 gives 0,
  // and 70000 gives 65535, which puts it in category 65.
  return Math.min(Math.max(parseInt(String(value)) || 0, 0), LARGEST_ID);
}

/** The random part of the player's id, which is the same wherever she plays. */
function shortUserId() {
  const { _sdkUserId } = channel();
  const [, middle = ''] = /^\d+_(.+)_\d/.exec(_sdkUserId) ?? [];
  // In 1_ab0123456789012345678x_0 the middle has 22 characters, of which the last 20 are used. An
  // id of another shape or length goes out whole.
  return middle.length === 22 ? middle.slice(2) : _sdkUserId;
}
