/** How far a quest has come. The save record holds these numbers. */
export enum QUEST_STATE {
  /** The player does not have the quest. Only messages use it. */
  NONE,
  /** Its goals are not reached yet. */
  UPDATABLE,
  FAIL,
  /** Its reward waits. */
  COMMITABLE,
  FINISHED,
}
