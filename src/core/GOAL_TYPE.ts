/** What has set a goal. It stands in the goal's user data, so that quests and switches heed only their own. */
export const GOAL_TYPE = { QUEST: 'QUEST', SWITCH: 'SWITCH' } as const;

export type GOAL_TYPE = (typeof GOAL_TYPE)[keyof typeof GOAL_TYPE];

/** The quest or the switch that waits for a goal. */
export interface GoalOwner {
  type: GOAL_TYPE;
  data: string | number;
}
