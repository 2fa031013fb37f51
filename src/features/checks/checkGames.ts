import { db } from '../../core/db.ts';
import type {
  CheckItemFeedbackOptionRow,
  CheckItemFeedbackRow,
  CheckItemRow,
  CheckRoleActionRow,
} from '../../core/tables/checks.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import type { CheckRecord } from './CheckRecord.ts';
import { mgrTermBeginCheck } from './mgrTermBeginCheck.ts';
import { mgrTravelCheck } from './mgrTravelCheck.ts';
import type { ViewCheckStudent } from './ViewCheckStudent.ts';
import { ViewTermCheckStudent } from './ViewTermCheckStudent.ts';
import { ViewTravelCheckStudent } from './ViewTravelCheckStudent.ts';

/** How children behave in a place: what they say there, and the video that unlocks one of them. */
export interface Manners {
  readonly actions: () => Record<number, CheckRoleActionRow>;
  readonly unlockStudent: string;
  readonly View: typeof ViewCheckStudent;
}

/** Dialogs that both inspections have, each in its own colours. */
interface CheckPanels {
  select: 'PanelTermBeginCheckerSelect' | 'PanelTravelCheckerSelect';
  option: 'PanelTermBeginItemOption' | 'PanelTravelCheckItemOption';
  recheck: 'PanelTermBeginRecheckDialog' | 'PanelTravelCheckRecheckDialog';
  unlock: 'PanelTermBeginUnlockStudentDialog' | 'PanelTravelCheckUnlockStudentDialog';
  settlement: 'PanelTermCheckSettlement' | 'PanelTravelCheckSettlement';
  reward: 'PanelTermCheckReward' | 'PanelTravelCheckReward';
}

type Find<Row> = (id: number) => Row | undefined;

/** All in which the two inspections differ, but for their rooms. */
export interface CheckGame extends Manners {
  readonly record: typeof CheckRecord;
  readonly panels: CheckPanels;
  /** False if there is no round to be played. */
  start(roleIds: number[]): boolean;
  readonly item: Find<CheckItemRow>;
  readonly feedback: Find<CheckItemFeedbackRow>;
  readonly option: Find<CheckItemFeedbackOptionRow>;
  /** Videos, by their names in `adv_db`. */
  readonly unlockChecker: string;
  readonly adOption: string;
  readonly forceCheck: string;
  readonly reward: string;
  /** What the player can win by now. None if she has it all. */
  readonly prizes: () => number[];
  /** What the checker wears on her arm. */
  readonly armband: string;
  /** To which side the checker looks. The child who is checked looks at her. */
  readonly checkerFacesRight: boolean;
}

const isMissing = (itemId: number) => !BaseFacade.mItem.isOwned(itemId);

export const LOBBY: Manners = {
  actions: () => db.get_check_main_role_action_db_map(),
  unlockStudent: 'term_begin_unlock_student',
  View: ViewTermCheckStudent,
};

export const TERM: CheckGame = {
  record: mgrTermBeginCheck,
  panels: {
    select: 'PanelTermBeginCheckerSelect',
    option: 'PanelTermBeginItemOption',
    recheck: 'PanelTermBeginRecheckDialog',
    unlock: 'PanelTermBeginUnlockStudentDialog',
    settlement: 'PanelTermCheckSettlement',
    reward: 'PanelTermCheckReward',
  },
  start: (roleIds) => mgrTermBeginCheck.startTermBeginCheck(roleIds),
  actions: () => db.get_check_role_action_db_map(),
  item: (id) => db.get__2d_role_item_db(id),
  feedback: (id) => db.get_check_item_feedback_db(id),
  option: (id) => db.get_check_item_feedback_option_db(id),
  unlockStudent: 'term_begin_unlock_student',
  View: ViewTermCheckStudent,
  unlockChecker: 'term_begin_unlock_checker',
  adOption: 'term_begin_ad_option',
  forceCheck: 'term_begin_force_check',
  reward: 'term_begin_raise_student',
  // Pieces of a heroine, one after the other, and then what she likes to wear.
  prizes() {
    const { willUnlockRoleId = 0 } = db.get_term_check_config_db(1) ?? {};
    const {
      fragments = [],
      partIds: worn = [],
      suitId = 0,
    } = db.get_role_db(willUnlockRoleId) ?? {};
    const piece = fragments.find(isMissing);
    if (piece) return [piece];
    const { partIds = [] } = db.get_suit_db(suitId) ?? {};
    return partIds.filter((id) => isMissing(id) && !worn.includes(id));
  },
  armband: 'res/icon/bizhang.png',
  checkerFacesRight: false,
};

export const TRAVEL: CheckGame = {
  record: mgrTravelCheck,
  panels: {
    select: 'PanelTravelCheckerSelect',
    option: 'PanelTravelCheckItemOption',
    recheck: 'PanelTravelCheckRecheckDialog',
    unlock: 'PanelTravelCheckUnlockStudentDialog',
    settlement: 'PanelTravelCheckSettlement',
    reward: 'PanelTravelCheckReward',
  },
  start: (roleIds) => mgrTravelCheck.startTravelCheck(roleIds),
  actions: () => db.get_travelcheck_role_action_db_map(),
  item: (id) => db.get_travelcheck_item_db(id),
  feedback: (id) => db.get_travelcheck_item_feedback_db(id),
  option: (id) => db.get_travelcheck_item_feedback_option_db(id),
  unlockStudent: 'travel_check_unlock_student',
  View: ViewTravelCheckStudent,
  unlockChecker: 'travel_check_unlock_checker',
  adOption: 'travel_check_ad_option',
  forceCheck: 'travel_check_super_check',
  reward: 'travel_check_reward',
  prizes: () => (db.get_travelcheck_config_db(1)?.rewardPartIds ?? []).filter(isMissing),
  armband: 'res/icon/bizhang2.png',
  checkerFacesRight: true,
};
