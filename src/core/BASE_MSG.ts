import type { GoalOwner } from './GOAL_TYPE.ts';
import type { ItemRow, QuestRow } from './tables/economy.ts';

export type Id = string | number;

/** Tells how the amount of an item changed. It is used again at once: listeners copy what they need. */
export interface ItemChangeEvent {
  uid: string;
  itemId: Id;
  /** The new amount. */
  count: number;
  lastCount: number;
  /** Negative when something was spent. */
  changeCount: number;
  reason?: string;
  itemDb?: ItemRow;
}

/** Tells that a goal was reached, or lost again. It is used again at once, too. */
export interface GoalStateChangeEvent {
  userData: GoalOwner;
  goalId: string;
  isDone: boolean;
}

/** An advertisement that a screen has asked for. */
export interface AdvRequest {
  advName: string;
  params?: unknown;
}

/** What there was to get: amounts in the order of the items. */
interface Gift {
  rewardItemIds: Id[];
  rewardAmounts: number[];
}

interface Point {
  x: number;
  y: number;
}

/** Asks for a place in a 3D scene. The listener calls back before the send returns. */
type AskForPlace = (answer: Point & { z: number }) => void;

const nothing = carries<void>();

/** The messages that everybody knows, with what they carry. */
const messages = {
  VIEW_RESIZE: nothing,
  SYS_SHOW: nothing,
  SYS_HIDE: nothing,
  SYS_KEY_DOWN: carries<KeyboardEvent>(),
  SYS_KEY_UP: carries<KeyboardEvent>(),
  SYS_MOUSE_WHEEL: carries<WheelEvent>(),
  SYS_RIGHT_MOUSE_DOWN: carries<MouseEvent>(),
  SYS_MOUSE_UP: carries<MouseEvent>(),

  RES_LOAD_START: carries<string>(),
  /** From 0 to 1. */
  RES_LOAD_PROGRESS: carries<number>(),
  RES_LOAD_END: nothing,
  CFG_LOAD_FINISH: nothing,
  BASE_MGR_LOADED: nothing,

  UI_SHOW_TIP: carries<string>(),
  PANEL_OPEN_COMPLETE: nothing,
  UI_PANEL_CLOSED: carries<object>(),

  ITEM_CHANGE: carries<ItemChangeEvent>(),
  ITEM_USE: carries<{ uid: string; itemId: Id; count: number }>(),
  GOAL_STATE_CHANGE: carries<GoalStateChangeEvent>(),
  DAILY_SWITCH_ACTIVE: nothing,
  QUEST_STATE_CHANGE: carries<{ state: number; questDb: QuestRow }>(),
  UP_STATE_CHANGE: nothing,
  /** What was bought, as the pay table calls it. */
  PAY_SUC: carries<Id>(),
  MSG_GUIDE_FINISH: nothing,

  SDK_EXIT_GAME: nothing,
  SDK_VIDEO_VISIBLE: carries<boolean>(),
  /** Requests to the channel get back the user data that they came with. */
  SDK_SHARE_SUC: carries<unknown>(),
  SDK_SHARE_FAIL: carries<unknown>(),
  SDK_LOGIN_STATE: carries<boolean>(),
  SDK_LOGIN_RESULT: carries<boolean>(),
  SDK_INSTALL_SHORTCUT_SUC: carries<unknown>(),
  SDK_GET_SHORTCUT_STATE_SUC: carries<{
    state: number;
    bHasPrompt: boolean;
    userData?: unknown;
  }>(),
  SDK_COP_CHANGED: carries<object | void>(),
  SDK_VIDEO_SHARE_SUC: nothing,
  SDK_VIDEO_SHARE_FAIL: nothing,
  SDK_OPEN_JUMP_RESULT: carries<{ jumpInfo: unknown; type: string }>(),
  SDK_JUMP_GAME_SUC: carries<unknown>(),
  SDK_JUMP_GAME_REWARD: carries<unknown>(),
  SDK_FOLLOW_OFFICIAL_ACCOUNT_SUC: carries<object>(),
  SDK_GET_FOLLOW_OFFICIAL_ACCOUNT_STATE_SUC: carries<object>(),
  /** Something bought before this start and not yet handed over. */
  SDK_PRE_PAY: carries<Id>(),
  SDK_ADD_ITEM: carries<{ itemId: Id; count: number; reason: string }>(),

  ADV_SHOW_SUC: carries<AdvRequest>(),
  ADV_SHOW_FAIL: carries<AdvRequest>(),
  ADV_CLICK_SUC: carries<AdvRequest>(),
  NATIVE_ADV_LOADED: carries<{ nativeData: unknown; userData: AdvRequest }>(),
  ADV_CLOSE_NATIVE_BANNER: nothing,
};

type KnownMessages = typeof messages;

/**
 * What each message carries; `void` if nothing. A feature whose messages carry its own classes adds
 * them where it defines these: `declare module '../core/BASE_MSG.ts' { interface Messages { … } }`.
 */
export interface Messages extends KnownMessages {
  MSG_OPEN_PANEL: string | object;
  MSG_LOADING_PANEL_FINISHED: void;
  MSG_RECORD_RESET: void;
  MSG_GUIDE_EVENT: { id: string };
  MSG_GUIDE_MOVE_GARDEN_CAMERA: void;
  MSG_GUIDE_UI_FADE_IN: void;
  MSG_SOURCE_GOLD: void;
  /** A way ends behind this button of home, if one is there. */
  MSG_TAP_DOOR: string;
  MSG_GET_FAIRY_FLOWER_POS: AskForPlace;
  MSG_GET_FAIRY_MASTER_BACK_POS: AskForPlace;
  MSG_GET_FAIRY_OUT_RANDOM_POS: AskForPlace;
  MSG_ONLINE_REWARD_POS: AskForPlace;
  MSG_FAIRY_MAIN_DIALOGUE: { text: string };
  MSG_FAIRY_MAIN_OPEN_ONLINE_PANEL: void;
  /** Where the gift is on the screen. */
  MSG_MAIN_FAIRY_UPDATE_GIFT: Point;
  /** The player has taken the fairy's gift, or would not have it. */
  MSG_ONLINE_SIGNED: { result: Gift; bReward: boolean };
  MSG_PANEL_MAIN_CAMERA_2_ONLINE: void;
  MSG_PANEL_MAIN_CAMERA_2_NORMAL: void;
  MSG_REFRESH_SUIT: void;
  MSG_DAILY_HARD_IN_COUNT_CHANGED: void;
  MSG_STAGE_RATING_CHAGNED: { stageId: Id; rating: number };
  /** The plot that was tapped, or 0 after a cancelled operation. */
  MSG_GARDEN_CLICK_SOIL: number;
  MSG_GARDEN_EXTRACT_TRUN: Id;
  MSG_GARDEN_EXTRACT_TRUN_END: Id;
  MSG_SHOW_SOIL_UPDATE_UI: void;
  MSG_START_CLASS: number;
  MSG_DIAMINT_SUC: { studentId: Id };
  MSG_STUDENT_UNLOCKED: void;
  MSG_REFRESH_COUNT: void;
  GLOBAL_LATE_UPATE: void;
}

/** The name of each message that everybody knows. */
export const BASE_MSG = { ...namesOf(messages), SYS_RIGHT_MOUSE_UP: 'SYS_MOUSE_UP' } as const;

function carries<Payload>() {
  return undefined as Payload;
}

function namesOf<Table extends object>(table: Table) {
  const names = Object.keys(table).map((name) => [name, name]);
  return Object.fromEntries(names) as { readonly [Name in keyof Table]: Name };
}
